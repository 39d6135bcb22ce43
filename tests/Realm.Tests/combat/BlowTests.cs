/*
 * Checks what a blow does: its damage, the message about it, and its effects on buffs, anger,
 * experience and monsters. Most tests build a Ring with two players and a monster, fix the coming
 * random numbers with Roll, let someone Strike, and then look at health or at the messages of a
 * visitor. Roll must come before Strike, and the numbers must stand in the order in which the blow
 * draws them. The rules for experience and changed values are tested directly, without a ring.
 */
using static Rules.DAMAGE_TYPE;
using static Rules.eFighintPropertyCate;
using static Rules.eG2CType;

namespace RealmTests;

public class BlowTests
{
    /// <summary>
    /// The numbers are drawn for hitting, luck, a critical blow and the damage, in this order. A 95
    /// misses and ends the drawing. A lucky blow draws no damage but takes the upper limit of 33,
    /// and a critical one doubles its 30 to 60. Immunity and parrying end it after the first
    /// number.
    /// </summary>
    [Theory]
    [InlineData("plain", Ring.Swing, new[] { 0, 99, 99, 30 }, 0, 30, new[] { DT_COMMON_DAMAGE })]
    [InlineData("magic", Ring.Spell, new[] { 0, 99, 99, 28 }, 0, 28, new[] { CSR_PSYATTACK })]
    [InlineData("missed", Ring.Swing, new[] { 95 }, 0, 0, new[] { DT_WITH_STAND })]
    [InlineData("lucky", Ring.Swing, new[] { 0, 0, 99 }, 0, 33, new[] { DT_COMMON_DAMAGE, CSR_LUCKY })]
    [InlineData("critical", Ring.Swing, new[] { 0, 99, 0, 30 }, 0, 60, new[] { DT_BLAST_DAMAGE, CSR_CRITICAL })]
    [InlineData("immune", Ring.Spell, new[] { 0 }, Ring.Immune, 0, new[] { DT_IMMUNITY })]
    [InlineData("parried", Ring.Swing, new[] { 0 }, Ring.Parry, 0, new[] { DT_BUFF_DAMAGE })]
    [InlineData("magic is never parried", Ring.Spell, new[] { 0, 99, 99, 30 }, Ring.Parry, 30, new[] { CSR_PSYATTACK })]
    public void A_blow_is_told_as_it_has_fallen(string _, uint skill, int[] rolls, int buff, int damage, DAMAGE_TYPE[] kinds)
    {
        using var ring = new Ring();
        if (buff != 0) ring.Put(buff, ring.Prey);
        ring.Roll(rolls);
        ring.Strike(ring.Me, ring.Prey, skill);
        var told = Assert.Single(ring.His.Read(), m => m.Id == GSSkillDamageRes).Body;
        // The body holds the health left at byte 25, the damage at 29 and, from 33 on, 64 bits
        // with one bit for each kind. The kinds of a case differ, so their sum equals the combined
        // bits.
        Assert.Equal((1000 - damage, damage, kinds.Sum(kind => 1L << (int)kind)),
            (BitConverter.ToInt32(told, 25), BitConverter.ToInt32(told, 29), BitConverter.ToInt64(told, 33)));
    }

    /// <summary>The target's defence of 120 halves a blow of level 1. The attacker's chances for a lucky and for a critical blow are 10, of which a
    /// third counts between players.</summary>
    [Theory]
    [InlineData(eFPC_MaxMP, 0, new[] { 0, 99, 99, 30 }, 2, 0)]
    [InlineData(eFPC_DefenseReduce, 2500, new[] { 0, 99, 99, 30 }, 3, 0)]
    [InlineData(eFPC_DefenseReduce, 20000, new[] { 0, 99, 99, 30 }, 10, 0)]
    [InlineData(eFPC_Thorns, 5000, new[] { 0, 99, 99, 30 }, 2, 1)]
    [InlineData(eFPC_n32Rever1, 250, new[] { 0, 99, 0, 249, 30 }, 2, 0)]
    [InlineData(eFPC_n32Rever1, 250, new[] { 0, 99, 0, 250, 30 }, 5, 0)]
    [InlineData(eFPC_n32Rever2, 250, new[] { 0, 0, 249, 99, 30 }, 2, 0)]
    [InlineData(eFPC_n32Rever2, 250, new[] { 0, 0, 250, 99 }, 3, 0)]
    public void Rare_properties_count(eFighintPropertyCate kind, int value, int[] rolls, int dealt, int reflected)
    {
        using var ring = new Ring();
        var (me, he) = (ring.Me, ring.He);
        Set(me, eFPC_Knowing, 10);
        Set(me, eFPC_n32Lucky, 10);
        Set(he, eFPC_PDefense, 120);
        // Both players get the attribute, as damage by thorns must not cause damage by thorns again.
        Set(me, kind, value);
        Set(he, kind, value);
        // Health is noted only after the attributes are set, so that the differences below come
        // from the blow alone.
        var (mine, his) = (me.Hp, he.Hp);
        ring.Roll(rolls);
        ring.Strike(me, he);
        Assert.Equal((dealt, reflected), (his - he.Hp, mine - me.Hp));

        // The attributes are stored from eFPC_MaxHP on, so the distance to it is the index.
        static void Set(Player player, eFighintPropertyCate property, int amount) => player.Role.Attributes()[property - eFPC_MaxHP] = amount;
    }

    [Fact]
    public void Buffs_strengthen_and_stuns_break_a_blow_off()
    {
        using var ring = new Ring();
        // The lucky blow of 33 is raised by 100 percent to 66. The stunned attacker then deals
        // nothing, so the health stays at 934.
        ring.Put(Ring.Fury, ring.Me, 100);
        ring.Roll(0, 0, 99);
        ring.Strike(ring.Me, ring.Prey);
        Assert.Equal(1000 - 66, ring.Prey.Hp);
        ring.Put(Ring.Stun, ring.Me);
        ring.Strike(ring.Me, ring.Prey);
        Assert.Equal(1000 - 66, ring.Prey.Hp);

        ring.Put(Ring.Steadfast, ring.He);
        ring.Put(Ring.Stun, ring.He);
        Assert.False(ring.He.Buffs.Holds);
    }

    [Fact]
    public void A_buff_that_is_renewed_lasts_from_then()
    {
        using var ring = new Ring();
        ring.Put(Ring.Root, ring.Me);
        ring.Server.Step(2);
        ring.Put(Ring.Root, ring.Me);
        // Four seconds have passed since the first buff, but only two since the second, and the
        // player must still be unable to walk. After another 1.1 seconds he is free, so the two
        // durations are not added up.
        ring.Server.Step(2);
        var before = ring.Me.Role.Place;
        // This asks for a step to the neighbouring cell.
        ring.Mine.Send(new FrameWriter(eC2GType.C2G_AskMove).U32(1).I32(before.X).I32(0).I32(before.Z).U8(1));
        Assert.Equal(before, ring.Me.Role.Place);
        ring.Server.Step(1.1);
        Assert.False(ring.Me.Buffs.Roots);
    }

    /// <summary>A monster bleeds to death while the player who wounded it is far away. He must get his reward all the same, and only once.</summary>
    [Fact]
    public void A_kill_by_bleeding_counts()
    {
        using var ring = new Ring();
        ring.Put(Ring.Wisdom, ring.Me, 50);
        ring.Put(Ring.Bleeding, ring.Prey, 600);
        ring.Server.Step(2.5);
        ring.Strike(ring.Me, ring.Prey);
        ring.Server.Step(2);
        Assert.Equal(90ul, ring.Me.Role.Exp);
        // The other player sees the monster vanish once, so bleeding on does not kill it a second
        // time.
        Assert.Single(ring.His.Read(), m => m.Id == G2C_NotifyObjectDisappear);
    }

    [Fact]
    public void Anger_grows_by_blows_and_buys_a_transformation()
    {
        using var ring = new Ring();
        var ask = new FrameWriter(eC2GType.C2G_GCBianShenReq);
        ring.Strike(ring.Me, ring.Prey);
        // One blow brings an anger of 2, which is too little for the transformation asked for
        // next.
        Assert.Equal([2], ring.Mine.Read().Single(m => m.Id == GSNotifyAngryValue).Body);
        ring.Mine.Send(ask);
        Assert.False(ring.Me.IsTransformed);

        // Without the monster no further blows can change the anger in the 20 seconds that follow.
        ring.Instance.Remove(ring.Prey);
        ring.Me.AddAnger(500);
        ring.Mine.Send(ask);
        Assert.Equal(42, ring.Me.Value(eFPC_PAttackUL));
        ring.Server.Step(20);
        Assert.Equal((0, 33), (ring.Me.Anger, ring.Me.Value(eFPC_PAttackUL)));
        Assert.Equal([1, 0], ring.His.Read().Where(m => m.Id == GSNotifyBianShenStatus).Select(m => m.Body[4]));
    }

    [Fact]
    public void An_orb_helps_the_first_who_is_near_enough()
    {
        using var ring = new Ring();
        var (near, far) = (Orb.Put(ring.Server, ring.Instance, 0, 32, 58), Orb.Put(ring.Server, ring.Instance, 0, 32, 40));
        ring.Server.Step(0.15);
        // The first request names the orb that is too far away and must have no effect. The last
        // one comes too late, as the near orb is already taken, so this player ends up without a
        // buff.
        ring.His.Send(new FrameWriter(eC2GType.C2G_GCGainMapBuff).U32(far.Id));
        ring.Mine.Send(new FrameWriter(eC2GType.C2G_GCGainMapBuff).U32(near.Id));
        ring.His.Send(new FrameWriter(eC2GType.C2G_GCGainMapBuff).U32(near.Id));
        Assert.Equal((1, 0), (ring.Me.Buffs.Count, ring.He.Buffs.Count));
        Assert.Equal(near.Id, BitConverter.ToUInt32(ring.His.Read().Single(m => m.Id == G2C_GSMapBuffDisApppear).Body));
    }

    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void Monsters_go_for_those_far_below_them(int level, bool attacks)
    {
        using var ring = new Ring(level);
        // Nobody strikes first, so a blow within these two seconds can only be the monster's own
        // decision.
        ring.Server.Step(2);
        Assert.Equal(attacks, ring.Mine.Read().Exists(m => m.Id == GSSkillDamageRes));
    }

    [Fact]
    public void A_monster_that_loses_its_enemy_is_whole_again()
    {
        using var ring = new Ring();
        ring.Strike(ring.Me, ring.Prey);
        // The attacker leaves for another map, which takes the monster's enemy away without
        // killing anyone.
        ring.Me.Travel(ring.Server.Maps.EntranceOf(Content.Forest)! with { X = 7, Z = 8 });
        ring.Server.Step(1);
        Assert.Equal(1000, ring.Prey.Hp);
    }

    /// <summary>
    /// Three levels below the player a monster still gives everything, four levels below it gives
    /// 85 percent. Two levels above him it gives 10 percent more. However large the gap, the share
    /// stays between 10 and 125 percent in these cases.
    /// </summary>
    [Theory]
    [InlineData(5, 5, 100)]
    [InlineData(2, 5, 100)]
    [InlineData(1, 5, 85)]
    [InlineData(1, 60, 10)]
    [InlineData(7, 5, 110)]
    [InlineData(60, 5, 125)]
    public void Experience_follows_the_levels(int monster, int player, int gained) => Assert.Equal(gained, FightGains.Experience(100, monster, player));

    /// <summary>
    /// A quarter more turns a defence of 40 into 50, and a loss of 150 percent stops at 0 instead
    /// of going below. For eFPC_Knowing the number is added as it is: 8 and 30 give 38.
    /// </summary>
    [Theory]
    [InlineData(eFPC_PDefense, 40, 25, 50)]
    [InlineData(eFPC_PDefense, 40, -150, 0)]
    [InlineData(eFPC_Knowing, 8, 30, 38)]
    public void Buffs_change_values(eFighintPropertyCate kind, int value, int percent, int changed) =>
        Assert.Equal(changed, BuffRules.Changed(kind, value, percent));

    [Fact]
    public void A_second_cure_takes_nothing_away()
    {
        using var ring = new Ring();
        // The player is left with a single point, so nearly all health at the end comes from the
        // cures.
        ring.Me.Suffer(ring.Me.Hp - 1, ring.Me);
        ring.Put(Ring.Cure, ring.Me, 30);
        ring.Server.Step(1.5);
        ring.Put(Ring.Cure, ring.Me, 6);
        ring.Server.Step(3.5);
        // The cures of 30 and 6 percent must add up. If the second replaced the first, the rest of
        // the first would be lost. The tolerance covers the point he started with and rounding.
        Assert.Equal(36, ring.Me.Hp * 100.0 / ring.Me.Value(eFPC_MaxHP), tolerance: 2);
    }
}
