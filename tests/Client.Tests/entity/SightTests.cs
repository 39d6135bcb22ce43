/*
 * Sends messages in awkward orders through Sight and checks who is on the map afterwards and in
 * what state. While the map or a model loads, newcomers are held back, and later messages about
 * them must change or cancel what waits. Load and Enter mark the time of loading, and Wait gives
 * the held-back characters the frames they need to appear. Where two messages concern the same
 * character, they differ in name, place or health, so the result shows which one counted.
 */
using Realm;
using Rules;

namespace Client.Tests;

/// <summary>Tests what happens in real networks: messages arrive late, twice or at the wrong moment.</summary>
public sealed class SightTests : IDisposable
{
    /// <summary>
    /// Added to a character's number, these give the key that Vanish expects. Appear and Monster
    /// take the bare number, and player 1 and monster 1 have different keys.
    /// </summary>
    const ulong Player = BeingMessages.Player, Monster = BeingMessages.Monster;

    readonly Sight sight = new();

    public void Dispose() => sight.Dispose();

    [Fact]
    public void Whoever_appears_twice_is_there_once()
    {
        sight.Appear(7, name: "苏晴");
        // The other name shows which message wins: for a player who is already there, the second
        // one changes nothing.
        sight.Appear(7, name: "另一个");
        Assert.Equal("苏晴", Assert.Single(Sight.Players.player_other_list).GetProperty()!.GetName());
        sight.Vanish(Player + 7);
        Assert.Empty(Sight.Players.player_other_list);
    }

    [Fact]
    public void Whoever_comes_while_the_map_loads_appears_where_he_has_gone()
    {
        sight.Load();
        sight.Appear(7, x: 10);
        // While the map loads, the newer place counts. The step then leads one cell on along x,
        // from 14 to 15, and that is where he must stand in the end.
        sight.Appear(7, x: 14);
        sight.Appear(8);
        sight.Hear(PlayerMessages.Step(7, 14, 20, 3));
        sight.Vanish(Player + 8);
        Assert.Empty(Sight.Players.player_other_list);
        sight.Enter();
        sight.Wait(1);
        Assert.Equal(PathGrid.Center(15, 20), Assert.Single(Sight.Players.player_other_list).mirroPos);
    }

    [Fact]
    public void A_monster_that_goes_before_its_model_is_there_is_never_seen()
    {
        sight.Load();
        sight.Monster(1);
        sight.Monster(2);
        // Announced twice while waiting, monster 2 must still come once. Monster 1 is cancelled
        // before it was ever created.
        sight.Monster(2);
        sight.Vanish(Monster + 1);
        sight.Enter();
        sight.Wait(1);
        Assert.Equal(2, Assert.Single(Sight.Monsters.getAllMonsterList()).monster_property.instance_id);
    }

    /// <summary>The first monster of a kind appears only when its model has been loaded.</summary>
    [Theory]
    [InlineData("gone", 0)]
    [InlineData("dead", 0)]
    [InlineData("gone again", 1)]
    [InlineData("again", 1)]
    [InlineData("map", 0)]
    [InlineData("map again", 1)]
    public void What_happens_while_a_model_loads_counts(string news, int left)
    {
        sight.Monster(1);
        // Starts loading the model. The message stays in the queue and waits for the callback,
        // which is the moment at which the news of the test arrives.
        LoadMMOObjects.Instance.UpdateMonster();
        Assert.True(Assert.Single(LoadMMOObjects.Instance.Messages).WaitCallBack);
        // Plays the words in order. With "gone again", the waiting message is cancelled and a new
        // one with 7 health follows, so one monster is left; with "map" the change of map drops it
        // and none is left.
        foreach (string word in news.Split(' '))
            if (word == "again") sight.Monster(1, hp: 7);
            else if (word == "map") sight.ChangeMap();
            else sight.Vanish(Monster + 1, dead: word == "dead");
        sight.Wait(0.5f);
        // Compares number and health at once. A monster with 50 health would come from the first
        // message, which must not survive.
        Assert.Equal(Enumerable.Repeat(7, left), Sight.Monsters.getAllMonsterList().Select(monster => monster.monster_property.getHP()));
        Assert.Empty(LoadMMOObjects.Instance.Messages);
    }

    [Fact]
    public void Whoever_waits_for_a_map_that_is_left_never_comes()
    {
        sight.Load();
        sight.Appear(7);
        sight.Monster(1);
        // The first map was never entered, so player and monster still wait when it is left. They
        // belong to the old map and must not turn up on the next.
        sight.ChangeMap();
        sight.Wait(0.5f);
        Assert.Empty(Sight.Players.player_other_list);
        Assert.False(Sight.Monsters.BExistMonster(1, Sight.Rabbit));
    }

    [Fact]
    public void Whoever_still_waits_his_turn_after_the_loading_walks_on()
    {
        sight.Load();
        sight.Appear(7);
        sight.Appear(8, x: 10);
        sight.Enter();
        // No frame has passed since Enter, so player 8 still waits behind player 7. His step from
        // 10 to 11 must be remembered until he is created.
        sight.Hear(PlayerMessages.Step(8, 10, 20, 3));
        sight.Wait(0.5f);
        Assert.Equal(PathGrid.Center(11, 20), Sight.Players.getPlayerOther(8)!.mirroPos);
    }

    [Fact]
    public void A_monster_comes_back_under_its_old_number_once_its_corpse_has_gone()
    {
        sight.Monster(1);
        sight.Wait(0.5f);
        sight.Vanish(Monster + 1, dead: true);
        // The corpse still holds number 1. The message has to wait until it has gone, and the
        // health of 7 tells the newcomer from the dead one.
        sight.Monster(1, hp: 7);
        sight.Wait(2);
        Assert.Equal(7, Assert.Single(Sight.Monsters.getAllMonsterList()).monster_property.getHP());
        // Destroys the node without telling the manager, which must then no longer count this
        // monster.
        Sight.Monsters.GetMonster(1)!.Node.Destroy();
        Assert.False(Sight.Monsters.IsThereMonster());
    }

    [Fact]
    public void The_model_of_a_dead_monster_becomes_a_living_one()
    {
        sight.Monster(1);
        sight.Wait(0.5f);
        var model = Sight.Monsters.GetMonster(1)!.Node;
        // Gives the monster a cast before it dies, so that the empty skill_caches of its successor
        // mean something.
        sight.Hear(BeingMessages.Cast(new Caster(Monster + 1), 300001001, 12, 21));
        sight.Vanish(Monster + 1, dead: true);
        // Long enough for the dying and for the corpse to go, after which the model is free for
        // monster 2.
        sight.Wait(3);
        Assert.Empty(Sight.Monsters.getAllMonsterList());
        sight.Monster(2);
        sight.Wait(0.5f);
        var next = Sight.Monsters.GetMonster(2)!;
        Assert.Same(model, next.Node);
        Assert.False(next.m_bIsNetDead);
        Assert.Empty(next.skill_caches);
        Assert.Equal(50, next.monster_property.getHP());
        Assert.Equal(Appear.BATTLE_STATE.BS_IDLE, next.GetState());
    }

    [Theory]
    [InlineData(1, "CS_COLLECT")]
    [InlineData(4, "CS_XIULIAN")]
    [InlineData(7, "CS_IDLE")]
    public void Another_player_turns_to_his_work(int kind, string state)
    {
        sight.Appear(7);
        sight.Wait(0.2f);
        // The -2 is the x of a direction that is not of unit length. The facing is expected at -1,
        // so it is normalised, and this holds even for kind 7, which leaves him idle.
        sight.Hear(new FrameWriter(eG2CType.GS2G_GCCollectAction).U32(7).I32(kind).F32(-2).Zeros(20).F32(3).U32(0));
        var player = Sight.Players.getPlayerOther(7)!;
        Assert.Equal((state, -1f), (player.GetAI().GetCharacterState().ToString(), player.getFaceDir().X));
    }

    [Theory]
    [InlineData(0, "action_caiji")]
    [InlineData(1, "action_wakuang")]
    public void Another_player_gathers_or_digs(int kind, string clip)
    {
        sight.Appear(7);
        // Here the direction is zero as well: the 24 zero bytes cover the float that the test
        // above fills and the 20 bytes after it.
        sight.Hear(new FrameWriter(eG2CType.GS2G_GCCollectAction).U32(7).I32(kind).Zeros(24).F32(3).U32(0));
        Assert.Equal(clip, Sight.Players.getPlayerOther(7)!.CurrentAppear!.GetAnimationName());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_is_put_elsewhere_in_the_middle_of_a_step_stands_there(bool seen)
    {
        sight.Appear(7, x: 10);
        sight.Hear(PlayerMessages.Step(7, 10, 20, 3));
        sight.Wait(0.1f);
        var player = Sight.Players.getPlayerOther(7)!;
        Assert.Equal(Appear.BATTLE_STATE.BS_MOVE, player.GetState());
        player.m_bVisible = seen;
        // Both messages lead to cell 15: the first names it directly, the second is a step from
        // 14, although he is still between 10 and 11. The step under way must not carry him on
        // from the old place.
        sight.Hear(seen ? new FrameWriter(eG2CType.GS_GCNotifyMoveSceneImpl).U32(7).I32(15).I32(20) : PlayerMessages.Step(7, 14, 20, 3));
        sight.Wait(2);
        Assert.Equal((PathGrid.Center(15, 20), CharacterAI.CHARACTER_STATE.CS_IDLE), (player.mirroPos, player.GetAI().GetCharacterState()));
    }

    [Fact]
    public void A_script_leads_another_player_along_a_line()
    {
        sight.Appear(7, x: 10);
        sight.Wait(0.2f);
        var player = Sight.Players.getPlayerOther(7)!;
        var mover = player.Node.Add<OtherMove>(one => one.newFaceDir = System.Numerics.Vector3.UnitX);
        var (from, to) = (player.mirroPos, PathGrid.Center(14, 20));
        // The result is not used; the call itself sets him walking, at one unit a second, as the
        // check after half a second shows.
        mover.GetWalkTime(from, to);
        sight.Wait(0.5f);
        Assert.Equal(from.X + 0.5f, player.mirroPos.X, 0.05f);
        Assert.Equal((from.Z, 1, Appear.BATTLE_STATE.BS_MOVE), (player.mirroPos.Z, player.getFaceDir().X, player.GetState()));
        sight.Wait(1);
        Assert.Equal((to, 1, Appear.BATTLE_STATE.BS_IDLE), (player.mirroPos, player.getFaceDir().X, player.GetState()));
    }

    [Fact]
    public void Steps_that_come_at_once_lead_to_the_last_cell()
    {
        sight.Appear(7, x: 10);
        sight.Wait(0.2f);
        // Four steps arrive without a frame between them, from 10 to 11 up to 13 to 14. They have
        // to be walked one after another or caught up with, but none may be lost.
        for (int x = 10; x < 14; x++) sight.Hear(PlayerMessages.Step(7, x, 20, 3));
        sight.Wait(2);
        Assert.Equal(PathGrid.Center(14, 20), Sight.Players.getPlayerOther(7)!.mirroPos);
    }

    /// <summary>
    /// The least that a cast message needs: a key and the cell 12, 20, where Sight puts its
    /// monsters. Appearance is not needed for that and throws.
    /// </summary>
    sealed record Caster(ulong Key) : IBeing
    {
        public int X => 12;
        public int Z => 20;
        public FrameWriter Appearance() => throw new NotSupportedException();
    }
}
