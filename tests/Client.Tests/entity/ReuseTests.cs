/*
 * Lets one character leave and another appear, then checks that the newcomer gets the same model
 * or name board with nothing left on it. The constructor empties the map, so that the monsters in
 * a test are those that Come sends by hand. The tests about reuse first mark the object, with a
 * rim colour, a child node, a hidden figure or an active sign, and then compare the node itself,
 * since a fresh object would look clean without any reuse. One test stands apart and checks the
 * health bar of a nearly dead monster.
 */
using Rules;

namespace Client.Tests;

/// <summary>Tests that models and name boards from the pools keep nothing of their last owner.</summary>
public sealed class ReuseTests : IDisposable
{
    const uint Mushroom = 1002, MushroomKing = 1008;

    readonly FightStage stage = new();

    public ReuseTests()
    {
        // The realm sends no more messages about the map to the player.
        stage.OnRealm.Instance!.Release(stage.OnRealm);
        // The condition never holds, so the call just lets the time pass. Messages that are
        // already on their way arrive now and are cleared by the next line instead of disturbing a
        // test.
        stage.World.Until(() => false, 2);
        LoadMMOObjects.Instance.ClearMessages();
        // Comes after the queue is emptied, because a message left waiting there could still bring
        // a monster onto the cleared map.
        MonsterManager.Instance.destroyAllMonster();
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_model_of_a_hidden_elite_becomes_a_plain_monster_with_its_name()
    {
        var king = Come(1, MushroomKing);
        // Model and mesh part are kept in variables because the king is gone when they are
        // checked.
        var (model, skin) = (king.Node, king.Node.Add<MeshPart>());
        king.ShowRank();
        Assert.NotEqual(Color.Clear, skin.Material.Rim);
        // A foreign child under the model. It has to be gone when the next monster gets the model.
        _ = new Node("quan", model);
        king.skill!.setHurtHide(true);
        ((CharacterMonsterNetElse)king).SetMovePath(PathGrid.Center(20, 20));
        model.Get<RenderProperty>().HideGameObj();
        MonsterManager.Instance.Vanish(1, ELeaveReson.ELR_NORMAL);

        // The newcomer has another number and another kind, 1008 before and 1002 now, and still
        // has to get the same node.
        var plain = Come(2, Mushroom);
        Assert.Same(model, plain.Node);
        Assert.Equal((Color.Clear, true, 1f), (skin.Material.Rim, skin.Enabled, model.LocalScale.X));
        Assert.Equal(PathGrid.Center(34, 53), plain.mirroPos);
        Assert.Equal("咕咕菇", plain.m_hud!.nameLab!.Text);
        Assert.False(plain.skill!.getHurtHide());
        Assert.Null(model.FindOrNull("quan"));
        // Exactly one shadow: it must neither be lost with the foreign child nor be added a second
        // time.
        Assert.Single(model.Children, part => part.Name == "shadow");
    }

    [Fact]
    public void The_figure_of_a_hidden_pet_becomes_one_with_its_name()
    {
        const uint fox = 6001;
        var master = PlayerManager.Instance.createPlayerOther(
            new() { server_id = 9, career = CHARACTER_CAREER.CC_MOMEI }, default, stage.Me.mirroPos)!;
        master.CreatePet(master, fox, 9ul << 32, master.mirroPos, 1);
        var figure = master.m_kPet!.Node;
        figure.Get<RenderProperty>().HideGameObj();
        // The first pet has not been dismissed. The new key, with 10 instead of 9 in its upper
        // half, makes the call replace it, and its figure goes straight to the successor.
        master.CreatePet(master, fox, 10ul << 32, master.mirroPos, 1);
        Assert.Same(figure, master.m_kPet.Node);
        Assert.True(stage.FramesUntil(() => master.m_kPet.m_hud!.headPanel is { Active: true }, 60) >= 0);
    }

    [Fact]
    public void Whoever_has_the_least_of_health_left_keeps_his_bar()
    {
        var king = Come(1, MushroomKing);
        // Leaves 1 of the 9999 points that Come has sent, so hardly anything of the bar is filled,
        // yet it has to stay active.
        king.monster_property.setHP(1);
        stage.FramesUntil(() => false, 2);
        Assert.True(king.m_hud!.headPanel!.Get<HeadBoard>().hp.Active);
    }

    [Fact]
    public void A_board_keeps_nothing_of_a_leader_with_a_guild_and_a_title()
    {
        var players = PlayerManager.Instance;
        players.Appear(new()
        {
            m_un32ObjID = 9, m_bCareerID = CHARACTER_CAREER.CC_MOMEI, m_un32CurHp = 1, m_un32MaxHp = 9, m_fCurPosX = 34, m_fCurPosZ = 53,
            m_u8IsLeader = true, m_teamID = 1, m_guildID = 1, m_guildIDName = "青岚盟", m_pkValue = 50,
        });
        var hud = players.getPlayerOther(9)!.m_hud!;
        Assert.True(stage.FramesUntil(() => hud.headPanel is { Active: true }) >= 0);
        hud.UpdateHpSprite(true);
        var board = hud.headPanel!.Get<HeadBoard>();
        board.title.Active = true;
        Node[] marks = [board.teamName, board.guildLab.Node, board.lowBloodSpr, board.title];
        // Proves that the marks were on. Without this, finding them off at the end would say
        // nothing.
        Assert.All(marks, mark => Assert.True(mark.Active));
        players.destroyPlayerOther(9);

        // Other boards may be handed out first. Monsters therefore come one after another, and
        // none leaves, until one holds the board; at number 41 the search fails.
        uint id = 1;
        while (Come(id, Mushroom).m_hud!.headPanel != board.Node) Assert.InRange(++id, 0u, 40u);
        Assert.All(marks, mark => Assert.False(mark.Active));
        Assert.Equal((id.ToString(), 1f, ColorConst.Clolor_JinHuang_Color), (board.Node.Name, board.health.Fill, board.nameLab.Color));
    }

    /// <summary>Lets a monster appear that has more health than any real one, and waits until its name is shown.</summary>
    CharacterMonster Come(uint id, uint kind)
    {
        // The order of the fields is fixed: number, kind, cell 34, 53, then after twelve zero
        // bytes the health.
        stage.OnRealm.Send(new FrameWriter(eG2CType.G2C_NotifyObjectAppear).U32(id).U32(kind).I32(34).I32(53).Zeros(12).I32(9999).U32(1).Zeros(10));
        Assert.True(stage.FramesUntil(() => MonsterManager.Instance.GetMonster((int)id)?.m_hud?.headPanel is { Active: true }) >= 0);
        return MonsterManager.Instance.GetMonster((int)id)!;
    }
}
