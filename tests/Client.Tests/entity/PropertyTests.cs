/*
 * Feeds server messages to the client and checks the player's record, the events raised for it and
 * what hangs on it, such as his state and his child. The first three tests build messages by hand
 * on a PlayerStage, where they take effect at once. The last two use a FightStage with a running
 * realm, change the role there, and run frames until the client has caught up. Mine is the
 * client's record and OnRealm the realm's side, and the two must agree in the end.
 */
using static Client.Tests.PlayerStage;
using static Rules.eFighintPropertyCate;

namespace Client.Tests;

/// <summary>Tests the player's values, from the server's messages to the code that listens to their changes.</summary>
public class PropertyTests
{
    static CharacterProperty Mine => CharacterPlayer.character_property;

    [Fact]
    public void The_first_amounts_are_no_gains_and_later_losses_are_told()
    {
        using var stage = new PlayerStage();
        var heard = new List<string>();
        DataChangeNotifyer.GetInstance().EventChangeCurrency += gain => heard.Add($"gold {gain}");
        DataChangeNotifyer.GetInstance().EventChangeMoney += gain => heard.Add($"diamonds {gain}");
        Amounts(gold: 500, bound: 0);
        // The first message sets the amounts from nothing, which must not be announced as a gain.
        Assert.Empty(PowerManager.Instance.Vo.AttibuteList);
        heard.Clear();

        Amounts(gold: 380, bound: 0);
        Amounts(gold: 380, bound: 7);
        // The second message changes gold alone, 380 - 500 = -120. The third changes bound
        // diamonds alone: it raises the diamond event, but with a gain of 0, because the unbound
        // ones stay the same.
        Assert.Equal(["gold -120", "diamonds 0"], heard);
        Assert.Contains("120", Assert.Single(TalkManager.Instance.Contents).Content);
        var own = CharacterPlayer.character_asset!;
        // Nearly all amounts equal their place in the message, so a mixed-up field shows at once.
        // The eleventh is sent but not checked here.
        Assert.Equal([380, 2, 3, 4, 5, 6, 7, 8, 9, 10, 12, 7, 14],
        [
            own.gold, own.diamond, own.Crystal, own.Honor, own.Repute, own.Energy, own.CurFortuneExp, own.MaxFortuneExp,
            (int)SignInManager.Instance.TotalCost, own.MarryLoveNum, own.SG_cangkuJiFen, own.binddiamond, own.uELO,
        ]);

        // Range(2, 11) yields 2 to 12, the amounts between gold and bound diamonds.
        static void Amounts(int gold, int bound) => Receive(eG2CType.G2C_AssetChange,
            w => w.I32(gold).All([.. Enumerable.Range(2, 11)], (FrameWriter next, int amount) => next.I32(amount)).I32(bound).I32(14));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(30, true)]
    public void Only_health_raises_the_dead(int hp, bool rises)
    {
        using var stage = new PlayerStage();
        stage.Me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_DIE);
        // The second pair, 5 and 5, is the same in both cases, so the health alone decides.
        Receive(eG2CType.G2C_NotifyRoleRecover, w => w.U32(77).U16(0).I32(hp).U16(5).I32(5));
        Assert.Equal(rises, !CharacterAI.IsInState(stage.Me, CharacterAI.CHARACTER_STATE.CS_DIE));
    }

    [Fact]
    public void The_child_that_the_server_names_comes_before_a_summoned_one()
    {
        using var stage = new PlayerStage();
        var me = stage.Me;
        // Puts the player on (10, 30) with a wall to his right. The child therefore cannot stand
        // at (11, 30) and is expected at (11, 31).
        stage.Build("@#", "..");
        Receive(eG2CType.s2c_819, w => w.U32(77).U8(1).I32(2).I32(21));
        var child = me.m_XianTong!;
        Assert.Equal((1, 2, 2, PathGrid.Center(11, 31)), (me._xtType, me.nowShowXtSq, me.nowShowXtSzId, child.mirroPos));
        Receive(eG2CType.s2c_819, w => w.U32(77).U8(1).I32(2).I32(40));
        me.DelZhaoHuan();
        // With false as the second argument the summoned child must give way to the one from the
        // server; with true, below, it replaces him.
        me.CreateXianTong(Character.SummonedChild, false, 0, 0);
        Assert.Same(child, me.m_XianTong);
        me.CreateXianTong(Character.SummonedChild, true, 1, 3);
        Assert.Equal((false, 1, 3), (child.Exists, me._xtType, me.nowShowXtSzId));
        // A 0 in the second field takes the child away, and the type goes back to -1.
        Receive(eG2CType.s2c_819, w => w.U32(77).U8(0).I32(0).I32(0));
        Assert.Equal((false, -1), (me.m_XianTong.Exists, me._xtType));
    }

    [Fact]
    public void The_client_keeps_up_with_the_realm_through_wounds_rest_and_a_new_level()
    {
        using var fight = new FightStage();
        var there = fight.OnRealm;
        fight.FramesUntil(() => false, 10);
        Assert.Equal(((int)there.Role.Power, 200), (Mine.getFightPower(), Mine.currentEngery));
        // The values that arrive on entering must not open the window for a rise in power.
        Assert.False(UIManager.Instance.isWindowOpen(PowerManager.RiseWindow));

        there.Suffer(100, there);
        Assert.NotEqual(-1, fight.FramesUntil(() => fight.Me.FState == FightState.FS_IN));
        Assert.NotEqual(-1, fight.FramesUntil(() => Mine.getHP() < Mine.getHPMax(), 900));
        // When the lower health shows in the record, the fight has to be over and both sides must
        // hold the same number.
        Assert.Equal((FightState.FS_NONE, there.Hp), (fight.Me.FState, Mine.getHP()));

        there.GainExperience(200);
        fight.FramesUntil(() => false, 10);
        // The new level also fills health and mana, so the current values are compared with the
        // realm's maxima.
        Assert.Equal((2, (long)there.Role.Exp, there.Value(eFPC_MaxHP), there.Value(eFPC_MaxMP), (int)there.Role.Power),
            (Mine.getLevel(), Mine.getExperience(), Mine.getHP(), Mine.getMP(), Mine.getFightPower()));
        Assert.True(UIManager.Instance.isWindowOpen(PowerManager.RiseWindow));
    }

    [Fact]
    public void Leaving_the_world_heals_no_wounds()
    {
        using var fight = new FightStage();
        var there = fight.OnRealm;
        there.Suffer(100, there);
        // Taken before the role enters again, so that a healing on entry would show as a
        // difference.
        int left = there.Hp;
        Realm.Player.Enter(there.Session!, there.Role);
        Assert.NotEqual(-1, fight.FramesUntil(() => Mine.getHP() == left));
    }
}
