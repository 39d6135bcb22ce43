/*
 * Checks the rules of fights between players: who may be attacked, who counts as the aggressor,
 * and how long an outlaw's mark and the right to strike back last. Apart from the mode table and
 * the revival prices, the tests start from Feud(), which gives a Ring where the first player is in
 * BM_FREE and has not struck yet. Strike and Slay act directly on the server's hit logic,
 * Server.Step moves the time, and results are read from the players and from the messages their
 * visitors received.
 */
using static Rules.BATTLE_MODE;
using static Rules.eG2CType;

namespace RealmTests;

public class FeudTests
{
    /// <summary>
    /// The rows pin the edges. In BM_FREE level 29 is spared and 30 is not; in BM_GOODWILL guilt 19
    /// is spared and 20 is not. A target that has attacked may be struck even in BM_PEASE and at
    /// level 5, but BM_CAMP refuses even then.
    /// </summary>
    [Theory]
    [InlineData(BM_PEASE, 50, 99, false, false)]
    [InlineData(BM_PEASE, 5, 0, true, true)]
    [InlineData(BM_FREE, 29, 0, false, false)]
    [InlineData(BM_FREE, 30, 0, false, true)]
    [InlineData(BM_GOODWILL, 30, 19, false, false)]
    [InlineData(BM_GOODWILL, 30, 20, false, true)]
    [InlineData(BM_GOODWILL, 30, 0, true, true)]
    [InlineData(BM_UNION, 30, 0, false, true)]
    [InlineData(BM_CAMP, 30, 0, true, false)]
    public void The_mode_decides_who_may_be_attacked(BATTLE_MODE mode, int level, int guilt, bool hasAttacked, bool may) =>
        Assert.Equal(may, PkRules.MayAttack(mode, new(level, guilt, hasAttacked)));

    [Fact]
    public void Who_is_attacked_may_strike_back_for_a_minute()
    {
        using var ring = Feud();
        Assert.Equal((true, false), (Sides.MayStrike(ring.Me, ring.He), Sides.MayStrike(ring.He, ring.Me)));
        // A Read returns only what came since the one before, so Single holds here for the mode
        // change and below for the blow's message.
        Assert.Equal([1, 1, 0, 0, 0], ring.His.Read().Single(m => m.Id == G2C_GSNotifyChangeMode).Body);
        ring.Strike(ring.Me, ring.He);
        Assert.Equal(1u, BitConverter.ToUInt32(ring.His.Read().Single(m => m.Id == s2c_470).Body));
        ring.Server.Step(59);
        Assert.True(Sides.MayStrike(ring.He, ring.Me));
        ring.Server.Step(1.1);
        Assert.False(Sides.MayStrike(ring.He, ring.Me));
    }

    [Theory]
    [InlineData(true, 10, 0)]
    [InlineData(false, 0, 0)]
    public void Only_who_has_begun_is_blamed(bool attackerWins, int mine, int his)
    {
        using var ring = Feud();
        // The second blow is an answer and the third goes on with the quarrel, so neither moves
        // the blame: the first striker gets 10 guilt if he kills, and the other gets 0.
        ring.Strike(ring.Me, ring.He);
        ring.Strike(ring.He, ring.Me);
        ring.Strike(ring.Me, ring.He);
        var (victor, victim) = attackerWins ? (ring.Me, ring.He) : (ring.He, ring.Me);
        ring.Slay(victor, victim);
        Assert.Equal((mine, his), (ring.Me.Role.Guilt, ring.He.Role.Guilt));
        var told = (attackerWins ? ring.His : ring.Mine).Read().Single(m => m.Id == G2C_NotifyBeKillEvent).Body;
        Assert.Equal(victor.Role.Id, BitConverter.ToUInt32(told));
    }

    [Fact]
    public void Whoever_attacks_without_need_is_an_outlaw_for_a_minute()
    {
        using var ring = Feud();
        Visitor.Enter(ring.Server, 3, "third");
        var judge = ring.Server.Players[3];
        judge.SetMode(BM_GOODWILL);
        ring.Strike(ring.Me, ring.He);
        ring.Strike(ring.He, ring.Me);
        Assert.Equal((true, false), (judge.MayAttack(ring.Me), judge.MayAttack(ring.He)));
        byte[] told = [.. BitConverter.GetBytes(1u), 1, .. BitConverter.GetBytes(ring.Me.OutlawUntil)];
        Assert.Equal(told, ring.His.Read().Single(m => m.Id == G2C_GSRoleStatusUpdate).Body);

        // Striking and killing a marked player costs the judge neither a mark nor guilt, though he
        // was not attacked himself.
        ring.Strike(judge, ring.Me);
        ring.Slay(judge, ring.Me);
        Assert.Equal((0u, 0), (judge.OutlawUntil, judge.Role.Guilt));
        ring.Server.Step(61);
        Assert.Equal((0u, false), (ring.Me.OutlawUntil, judge.MayAttack(ring.Me)));
        Assert.Equal(new byte[5], ring.His.Read().Single(m => m.Id == G2C_GSRoleStatusUpdate).Body[4..]);
    }

    [Fact]
    public void Who_has_set_about_an_outlaw_may_end_the_fight_after_his_minute()
    {
        using var ring = Feud();
        Visitor.Enter(ring.Server, 3, "third");
        var judge = ring.Server.Players[3];
        ring.Strike(ring.Me, ring.He);
        // The mark from the first blow ends at 60 seconds. The judge attacks at 50, while it still
        // holds, and again at 61, when only the fight already under way can excuse him.
        ring.Server.Step(50);
        ring.Strike(judge, ring.Me);
        ring.Strike(ring.Me, judge);
        ring.Server.Step(11);
        ring.Strike(judge, ring.Me);
        ring.Slay(judge, ring.Me);
        Assert.Equal((0u, 0u, 0), (ring.Me.OutlawUntil, judge.OutlawUntil, judge.Role.Guilt));
    }

    [Fact]
    public void Companions_who_strike_back_let_a_quarrel_end()
    {
        using var ring = Feud();
        var (mine, his) = (new Companion(ring.Me), new Companion(ring.He));
        ring.Strike(ring.Me, ring.He);
        ring.Me.SetMode(BM_PEASE);
        // The companion's blows are answers and must not renew the quarrel. If they did, the
        // rights checked after the loop would still hold, as the last blow falls only one second
        // before.
        for (int second = 0; second < PkRules.Grudge; second++)
        {
            Assert.True(Sides.MayStrike(his, ring.Me));
            ring.Strike(his, ring.Me);
            ring.Me.RestoreFully();
            ring.Server.Step(1);
        }
        Assert.Equal((false, false), (Sides.MayStrike(his, ring.Me), Sides.MayStrike(mine, ring.He)));

        // The other player begins the quarrel again, and is killed by the companion of the player whom he attacks.
        ring.He.SetMode(BM_FREE);
        ring.Strike(ring.He, ring.Me);
        ring.Strike(mine, ring.He);
        ring.Slay(mine, ring.He);
        Assert.Equal((true, false, 0), (ring.Me.Alive, ring.He.Alive, ring.Me.Role.Guilt));
    }

    /// <summary>The player has begun the quarrel, and keeps the peace himself after that. His companions' attacks must still count as his
    /// own.</summary>
    [Fact]
    public void Whoever_has_begun_a_quarrel_answers_for_his_companions()
    {
        using var ring = Feud();
        var mine = new Companion(ring.Me);
        ring.Strike(ring.Me, ring.He);
        ring.Me.SetMode(BM_PEASE);
        ring.Strike(ring.He, ring.Me);
        ring.Server.Step(59);
        Assert.Equal((true, true), (Sides.MayStrike(mine, ring.He), Sides.MayStrike(ring.He, ring.Me)));
        ring.Slay(mine, ring.He);
        Assert.Equal(PkRules.GuiltOfKill, ring.Me.Role.Guilt);
    }

    /// <summary>Both players strike back whenever they may, like players who fight automatically.</summary>
    [Theory]
    [InlineData("nobody", 60)]
    [InlineData("me", 90)]
    [InlineData("he", 90)]
    public void A_quarrel_is_over_for_both_a_minute_after_the_last_attack(string whoAttacksAgain, int end)
    {
        using var ring = Feud();
        Attack(ring.Me, ring.He);
        // The checks fall on half seconds, clear of the limit itself. If nobody attacks again,
        // second 59 is tested at 59.5 and allowed, and second 60 at 60.5 and refused; an attack at
        // second 30 moves the end to 90.
        for (int second = 0; second <= end; second++)
        {
            if (second == 30 && whoAttacksAgain == "me") Attack(ring.Me, ring.He);
            if (second == 30 && whoAttacksAgain == "he") Attack(ring.He, ring.Me);
            ring.Server.Step(0.5);
            StrikeBack(ring.He, ring.Me);
            StrikeBack(ring.Me, ring.He);
            ring.Server.Step(0.5);

            // It reads the loop's second, so both the expected right and the blow itself stop at
            // end. Healing the victim keeps either side from being worn down, which would end the
            // fight early.
            void StrikeBack(Player by, Player victim)
            {
                Assert.Equal(second < end, Sides.MayStrike(by, victim));
                if (second < end) ring.Strike(by, victim);
                victim.RestoreFully();
            }
        }
        Assert.Equal((0u, 0u), (ring.Me.OutlawUntil, ring.He.OutlawUntil));

        // BM_FREE holds only for this one blow. Back in BM_PEASE, whatever a player may still do
        // to the other comes from the quarrel and not from his mode.
        void Attack(Player by, Player victim)
        {
            by.SetMode(BM_FREE);
            ring.Strike(by, victim);
            by.SetMode(BM_PEASE);
        }
    }

    [Fact]
    public void Whoever_kills_the_same_victim_again_is_blamed_again()
    {
        using var ring = Feud();
        ring.He.Give(Money.Of(eGoldType.shuijing, 99));
        for (int kills = 1; kills <= 3; kills++)
        {
            ring.Strike(ring.Me, ring.He);
            ring.Strike(ring.He, ring.Me);
            ring.Slay(ring.Me, ring.He);
            // Guilt adds up, 10 for each of the three kills: an earlier death must not turn the
            // killer's next attack into an answer.
            Assert.Equal(kills * PkRules.GuiltOfKill, ring.Me.Role.Guilt);
            ring.Me.SetMode(BM_PEASE);
            // The dead player's pet is attacked once more, and finishes a blow that it had begun.
            ring.Strike(ring.Me, new Companion(ring.He));
            // This late blow must not mark the dead master as an outlaw, or give either side a
            // right to strike after the revival.
            ring.Strike(new Companion(ring.He), ring.Me);
            ring.His.Send(new FrameWriter(eC2GType.GC_GCReqLocalRelive));
            ring.Server.Step(4);
            Assert.Equal((true, false, false), (ring.He.Alive, Sides.MayStrike(ring.Me, ring.He), Sides.MayStrike(ring.He, ring.Me)));
            Assert.Equal(0u, ring.He.OutlawUntil);
            ring.Me.SetMode(BM_FREE);
        }
    }

    [Fact]
    public void Whoever_has_begun_is_blamed_also_if_his_victim_outlives_him()
    {
        using var ring = Feud();
        ring.Strike(ring.Me, ring.He);
        ring.Slay(ring.He, ring.Me);
        // The dead player still kills his enemy, as a wound that he caused goes on bleeding.
        ring.Slay(ring.Me, ring.He);
        // The first kill answers an attack and costs nothing; the second still counts against the
        // one who began, although he is dead by then.
        Assert.Equal((PkRules.GuiltOfKill, 0), (ring.Me.Role.Guilt, ring.He.Role.Guilt));
    }

    [Fact]
    public void Whose_companion_attacks_without_need_is_to_blame()
    {
        using var ring = Feud();
        var companion = new Companion(ring.Me);
        ring.Strike(companion, ring.He);
        ring.Slay(companion, ring.He);
        Assert.Equal(PkRules.GuiltOfKill, ring.Me.Role.Guilt);
    }

    [Fact]
    public void Nobody_sheds_the_mark_of_an_outlaw_by_logging_out()
    {
        using var ring = Feud();
        ring.Strike(ring.Me, ring.He);
        uint until = ring.Me.OutlawUntil;
        ring.Mine.Leave();
        // The mark ends at a fixed moment that does not shift while the player is away: these 20
        // seconds and the 41 below pass the minute.
        ring.Server.Step(20);
        Visitor.Enter(ring.Server, ring.Server.Accounts.Find("me")!);
        Assert.Equal(until, ring.Server.Players[1].OutlawUntil);
        ring.His.Read();
        ring.Server.Step(41);
        Assert.Equal(0u, ring.Server.Players[1].OutlawUntil);
        Assert.Equal(new byte[5], ring.His.Read().Single(m => m.Id == G2C_GSRoleStatusUpdate).Body[4..]);
    }

    [Fact]
    public void The_slain_rise_under_a_truce_and_guilt_can_be_bought_off()
    {
        using var ring = Feud();
        ring.Strike(ring.Me, ring.He);
        ring.Slay(ring.Me, ring.He);
        ring.His.Read();
        ring.His.Send(new FrameWriter(eC2GType.GC_GCReqLocalRelive));
        Assert.False(Sides.MayStrike(ring.Me, ring.He));
        // If the client heard of the truce later, the automatic fight could strike the killer before, and so end the truce.
        Assert.Equal([GS_GSNotifyBuffAdd, G2C_GSNotifyRoleRelive],
            ring.His.Read().Select(m => m.Id).Where(id => id is GS_GSNotifyBuffAdd or G2C_GSNotifyRoleRelive));
        // The player's companions keep the truce too, until he has attacked somebody himself.
        ring.He.SetMode(BM_FREE);
        Assert.Equal((false, true), (Sides.MayStrike(new Companion(ring.He), ring.Me), Sides.MayStrike(ring.He, ring.Me)));

        var pardon = new FrameWriter(eC2GType.GC_GCClearPkValueReq);
        ring.Me.Give(Money.Of(eGoldType.shuijing, 999));
        // The pardon costs 1000: with 999 the request changes nothing, and with one more it takes
        // the whole sum and clears the guilt.
        ring.Mine.Send(pardon);
        Assert.Equal(10, ring.Me.Role.Guilt);
        ring.Me.Give(Money.Of(eGoldType.shuijing, 1));
        ring.Mine.Send(pardon);
        Assert.Equal((0, 0), (ring.Me.Role.Guilt, ring.Me.Role.Owns(eGoldType.shuijing)));
    }

    /// <summary>The player owns 12 of each currency.</summary>
    [Theory]
    [InlineData(0, eGoldType.shuijing, 10, true, 2)]
    [InlineData(0, eGoldType.shuijing, 999, true, 2)]
    [InlineData(0, eGoldType.shuijing, 0, false, 12)]
    [InlineData(0, eGoldType.zuanshi, 5, true, 7)]
    [InlineData(0, eGoldType.gold, 10, false, 12)]
    [InlineData(1, eGoldType.gold, 0, true, 12)]
    public void A_revival_costs_what_the_realm_asks(byte type, eGoldType money, uint offered, bool rises, int left)
    {
        using var ring = new Ring();
        ring.Me.Give(Money.Of(money, 12 - ring.Me.Role.Owns(money)));
        ring.Slay(ring.Prey, ring.Me);
        Assert.Equal(0u, BitConverter.ToUInt32(ring.Mine.Read().Single(m => m.Id == G2C_NotifyBeKillEvent).Body));
        // The request is sent twice, as by a double click.
        ring.Mine.SendMany(new FrameWriter(eC2GType.C2G_AskRelive).U8(type).U8((byte)money).U32(offered), 2);
        // The offer is only a limit: 999 still costs 10, and 0 is refused. The row with 5 zuanshi
        // shows that the second request is not charged, as a second payment would leave 2 and not
        // 7.
        Assert.Equal((rises, left), (ring.Me.Alive, ring.Me.Role.Owns(money)));
    }

    /// <summary>A pet that strikes as hard as its master.</summary>
    sealed class Companion(Player master) : IFighter
    {
        public ulong Key => 7;
        public int X => master.X;
        public int Z => master.Z;
        public int Level => master.Level;
        public int Hp => 1;
        public IFighter Master => master;
        public Buffs Buffs => field ??= new(master.Server, this);
        public FrameWriter Appearance() => throw new NotSupportedException();
        public int Value(eFighintPropertyCate kind) => master.Value(kind);
        /// <summary>
        /// Blows, healing and death leave no trace, so a companion stays at 1 health and can be
        /// struck any number of times.
        /// </summary>
        public void Suffer(int damage, IFighter by) { }
        public void Heal(int health) { }
        public void Fall(IFighter by) { }
    }

    static Ring Feud()
    {
        var ring = new Ring();
        // Below this level BM_FREE would not allow the attack. The second player's mode stays
        // untouched, so at first only the first player may strike.
        ring.Me.Role.Level = ring.He.Role.Level = PkRules.LeastLevel;
        ring.Mine.Send(new FrameWriter(eC2GType.G2C_GCReportFightMode).U8((byte)BM_FREE));
        return ring;
    }
}
