/*
 * Tests how the player moves and how his record follows the server. Movement is driven by key
 * events through Hold and Step of the PlayerStage and checked by the cell he ends on. Messages are
 * built by hand and given to Receive, which decodes and applies them at once, so their effects can
 * be asserted without a frame in between. Buffs are added and cleared directly on the character.
 */
namespace Client.Tests;

public class PlayerTests
{
    /// <summary>
    /// The third value is the last direction, which a stick at rest keeps: (0, 0) after 6 gives 6.
    /// So does (1, 0.5) after 7, although 7 is otherwise what a push to the left, (-1, 0), gives.
    /// </summary>
    [Theory]
    [InlineData(1, 0.5f, 7, 7)]
    [InlineData(0.5f, 0.5f, 7, 4)]
    [InlineData(0.707f, -0.707f, 7, 2)]
    [InlineData(-1, 0, 0, 7)]
    [InlineData(0.1f, 0.2f, 0, 5)]
    [InlineData(0, -1, 0, 1)]
    [InlineData(0, 0, 6, 6)]
    public void A_stick_shows_a_direction(float x, float y, int last, int direction) =>
        Assert.Equal(direction, CharacterPlayer.DirectionOf(x, y, last));

    [Fact]
    public void The_player_walks_from_middle_to_middle_of_cells()
    {
        using var stage = new PlayerStage();
        stage.Hold(1.1f, Key.D);
        // Gives the player time to finish the cell he was entering when the key was released; his
        // position is then exactly its middle.
        stage.Step(1);
        Assert.Equal((25, 20), stage.Cell);
        Assert.Equal(PathGrid.Center(25, 20), stage.Me.mirroPos);
        Assert.Equal(CharacterAI.CHARACTER_STATE.CS_IDLE, stage.Me.player_ai.GetCharacterState());
        stage.Hold(0.1f, Key.W, Key.A);
        stage.Step(1);
        // A tenth of a second is enough for a full diagonal step: one cell to the left and one up.
        Assert.Equal((24, 21), stage.Cell);
        stage.Me.SetBuffState(BUFF_TYPE.BT_DINGSHEN);
        stage.Hold(1, Key.D);
        Assert.Equal((24, 21), stage.Cell);
    }

    [Fact]
    public void Walls_are_not_entered_and_standing_costs_no_memory()
    {
        using var stage = new PlayerStage();
        for (int z = 0; z < stage.Map.CellH; z++) stage.Map.gridArray[z, 22] = 3;
        // The search for paths works on its own reading of the map, so it has to be repeated after
        // the grid was changed.
        AStarAlgorithm.GetInstance().ParseMapPathFile(stage.Map);
        stage.Hold(2, Key.D);
        stage.Step(1);
        Assert.Equal(21, stage.Cell.X);
        // Measured after three seconds of play, so that what is allocated once at the start is not
        // counted. The updates are called directly, which keeps the rest of the frame out of the
        // sum.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 600; i++)
        {
            stage.Me.Update();
            stage.Me.LateUpdate();
            stage.Me.Node.Get<RenderProperty>().Update();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void The_server_changes_the_record_and_the_windows_hear_of_it()
    {
        using var stage = new PlayerStage();
        var heard = new List<string>();
        EDispatcher.GetInstance().PlayerHpChange += () => heard.Add("hp");
        EDispatcher.GetInstance().PlayerDetailProperty += c => heard.Add(c == stage.Me ? "me" : "?");
        stage.Record.setHPMax(500);
        // Drops what setting the maximum may have reported.
        heard.Clear();
        // The upper 32 bits of the id are the kind, 1 for a player, and the lower ones the number.
        PlayerStage.Receive(eG2CType.GSNotifyHpRoleUpdate, w => w.U64(1UL << 32 | 77).I32(320).U32(0).I32(500));
        Assert.Equal((320, "me,hp"), (stage.Record.getHP(), string.Join(",", heard)));
        // Kind 2 is a monster. It shares the number 77, but the player's health must not change.
        PlayerStage.Receive(eG2CType.GSNotifyHpRoleUpdate, w => w.U64(2UL << 32 | 77).I32(1).U32(0).I32(0));
        Assert.Equal(320, stage.Record.getHP());
        PlayerStage.Receive(eG2CType.G2C_NotifyUpdatePlayerProperty, w => w.U32(77).U16(9).U32(400).U32(90).U32(700).U32(300));
        Assert.Equal((9, 400, 90, 700, 300),
            (stage.Record.getLevel(), stage.Record.getHP(), stage.Record.getMP(), stage.Record.getHPMax(), stage.Record.getMPMax()));
    }

    /// <summary>The server reports a buff again when it is renewed, but ends it only once.</summary>
    [Theory]
    [InlineData("BT_DIZZY", true, 1f)]
    [InlineData("BT_BUFF_SPEED", false, 0.7f)]
    public void A_renewed_buff_leaves_nothing_behind(string type, bool forbids, float speed)
    {
        using var stage = new PlayerStage();
        var (me, kind, rows) = (stage.Me, Enum.Parse<BUFF_TYPE>(type), ConfigDataManager.GetInstance().getSkillBuffConfig());
        // Takes the first row whose leading type is the wanted one; First throws if the table has
        // none.
        int buff = Enumerable.Range(1, 200_000).First(id => rows.getSkillBuffData(id).buffType is [var first, ..] && first == kind);
        me.AddBuff(buff, 0, [50], 1000);
        me.AddBuff(buff, 0, [30], 1000);
        Assert.Equal((1, forbids, forbids), (me.Buffs.Count, me.NotUseSkillByBuff, !me.CanPetFollowCharacter()));
        // The renewal replaces the first amount: 1 - 0.3 = 0.7, not 0.5 and not 0.2.
        Assert.Equal(speed, stage.Record.fightProperty.GetBuffSpeed(), 1e-5f);
        me.ClearBuff(buff);
        Assert.Equal((false, false, 1f), (me.HasAnyBuff(), me.NotUseSkillByBuff, stage.Record.fightProperty.GetBuffSpeed()));
    }
}
