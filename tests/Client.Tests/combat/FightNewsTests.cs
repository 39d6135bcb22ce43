/*
 * Checks what the client makes of news about fights when it comes late, early, twice or about
 * beings who are not there. The constructor sets the player to ID 77 with 100 health and lets
 * monster 5 and player 6 appear; xUnit runs it anew for each case, which matters because the
 * player's record is static. Blow, Hurt and Cast write the messages, and Sight.Hear delivers them.
 * Between Sight.Load and Sight.Enter the map is loading, and news has to wait.
 */
using System.IO.Compression;
using Realm;

namespace Client.Tests;

/// <summary>Sends the client messages about fights between the monster 5, the player 6 and others. The test writes these messages itself.</summary>
public sealed class FightNewsTests : IDisposable
{
    /// <summary>
    /// In messages a being's key is the base of its kind plus its number. The client's managers
    /// look it up by the number alone.
    /// </summary>
    const ulong Beast = BeingMessages.Monster + 5, Other = BeingMessages.Player + 6;

    readonly Sight sight = new();

    public FightNewsTests()
    {
        CharacterPlayer.character_property.setRoleID(77);
        CharacterPlayer.character_property.setHPMax(100);
        CharacterPlayer.character_property.setHP(100);
        sight.Monster(5);
        sight.Appear(6);
        sight.Wait(1);
    }

    static CharacterMonster Monster => Sight.Monsters.GetMonster(5)!;
    static CharacterPlayerOther He => Sight.Players.getPlayerOther(6)!;

    public void Dispose() => sight.Dispose();

    [Fact]
    public void The_dead_stay_dead_whatever_comes_after()
    {
        // The object is kept here because the manager no longer returns it once the body is gone.
        var monster = Monster;
        Blow(Other, Beast, 0);
        sight.Vanish(Beast, dead: true);
        Blow(Beast, Other, 0);
        // This and the next blow claim that 30 health are left. Whoever takes that over would
        // bring the dead back to life.
        Blow(Other, Beast, 30);
        Blow(Other, Other, 30);
        Assert.Equal(0, He.GetProperty()!.getHP());
        sight.Hear(Cast(Beast, 300001001));
        Assert.Equal((0, true), (monster.monster_property.getHP(), monster.m_bIsNetDead));
        sight.Wait(3);
        sight.Vanish(Other);
        // Attacker and target have both left by now, so these messages find nobody and must pass
        // without an exception.
        Blow(Other, Beast, 30);
        sight.Hear(Cast(Other, 101001001));
        Assert.Null(Sight.Monsters.GetMonster(5));
    }

    [Theory]
    [InlineData(30, 30)]
    [InlineData(0, null)]
    public void A_monster_that_is_struck_before_its_turn_appears_with_what_is_left(int left, int? shown)
    {
        sight.Load();
        sight.Monster(8);
        // The monster has been announced but not yet created. With 30 left it must appear wounded,
        // and with 0 it must not appear at all.
        Blow(Other, BeingMessages.Monster + 8, left);
        sight.Enter();
        sight.Wait(1);
        Assert.Equal(shown, Sight.Monsters.GetMonster(8)?.monster_property.getHP());
    }

    /// <summary>The ID of a clone contains the number of its master, so the client could mistake the clone's wound for the player's.</summary>
    [Fact]
    public void The_wound_of_a_clone_that_is_not_there_is_not_the_players()
    {
        // The upper half of the target is 8 and the lower half is 77, the player's own ID. A
        // comparison of the lower 32 bits alone would kill the player.
        Blow(BeingMessages.Monster + 99, 8ul << 32 | 77, 0);
        Assert.Equal(100, CharacterPlayer.character_property.getHP());
    }

    [Fact]
    public void Hurts_wait_for_the_map_and_keep_their_order()
    {
        sight.Load();
        sight.Hear(Hurt(6, 30, 70));
        sight.Hear(Hurt(6, 30, 40));
        Assert.Equal(100, He.GetProperty()!.getHP());
        sight.Enter();
        // Works off the waiting hurts at once. They report 70 and then 40 health left, so the
        // reverse order would end at 70.
        BattleMMOMain.GetInstance().recalculateHurm();
        Assert.Equal(40, He.GetProperty()!.getHP());
    }

    [Theory]
    [InlineData(101001001, false)]
    [InlineData(201002001, true)]
    public void Others_are_seen_to_cast_and_a_dash_takes_them_along(uint skill, bool dashes)
    {
        var from = He.mirroPos;
        sight.Hear(Cast(Other, skill));
        // Cast always names cell (14, 22). Only the dash moves the caster there; the other skill
        // leaves him where he was.
        Assert.Equal(((int)skill, dashes ? PathGrid.Center(14, 22) : from), (Assert.Single(He.skill_caches).skill_id, He.mirroPos));
    }

    /// <summary>The monster has 50 health before the hit.</summary>
    [Theory]
    [InlineData(true, 0, 20, 30, true)]
    [InlineData(true, 0, 999, 0, true)]
    [InlineData(true, 1, 20, 50, false)]
    [InlineData(false, 0, 20, 50, false)]
    [InlineData(false, 1, 20, 11, false)]
    public void The_host_decides_and_the_others_follow(bool hosts, byte fromHost, int hurt, int left, bool forwards)
    {
        var (mine, theirs) = MemoryLink.Pair();
        var sent = new List<byte[]>();
        // The bytes are copied, as they are read only after the callback has returned.
        theirs.Listen(bytes => sent.Add(bytes.ToArray()), _ => { });
        NetBase.Dial = _ => mine;
        NetBase.GetInstance().Connect("127.0.0.1", 1, false, false);
        while (NetBase.GetInstance().isConnecting) sight.Wait(0.05f);
        CharacterPlayer.character_property.setHostComputer(hosts);
        // Whatever was sent while connecting must not count as a forwarded hurt.
        sent.Clear();

        // The host acts on news that is not from a host: 50 - 20 = 30, and 999 stops at 0. It
        // ignores news from a host. The others do the opposite and take over the 11 health they
        // are told, without subtracting the 20.
        MessageManager.Instance.receiveMessageObjectHurtInMulti(new() { m_bHost = fromHost, m_un32ObjID = 5, m_n32HPValue = hurt, m_n32HP = 11 });
        Assert.Equal((left, forwards), (Monster.monster_property.getHP(), sent.Count == 1));
        if (!forwards) return;
        using var plain = new MemoryStream();
        // The compressed data starts after the first two bytes. The first twelve bytes of the
        // unpacked frame are left out of the comparison on both sides.
        new ZLibStream(new MemoryStream(sent[0][2..]), CompressionMode.Decompress).CopyTo(plain);
        Assert.Equal(new FrameWriter(eC2GType.C2G_ReportObjectHurm).U8(0).U32(0).U8(1).U32(5).I32(hurt).I32(left).I32(0).ToFrame()[12..],
            plain.ToArray()[12..]);
    }

    [Fact]
    public void A_world_boss_is_measured_at_its_surface_and_struck_by_each_for_himself()
    {
        SceneManager.Instance.GetCurMapData()!.mapCate = MapCate.WorldBoss;
        var (battle, me, boss) = (BattleWorldBoss.GetInstance(), CharacterPlayer.sPlayerMe!, Monster);
        (Character By, Character At)[] pairs = [(me, boss), (He, boss), (boss, me), (me, He)];
        // Only the player's own hits on the boss are judged here. Another player's hit on it is
        // not, nor are the boss's hits on the player.
        Assert.Equal([true, false, false, false], pairs.Select(pair => battle.CollisionJudegeValid(pair.By, pair.At)));
        (boss.Node.LocalScale, boss.Node.GetOrAdd<HitCapsule>().Radius, boss.mirroPos) = (new(2), 1.5f, default);
        me.mirroPos = new(10, 0, 0);
        me.Position = new(10, 0, 0);
        // The two places are 10 apart, but the distance ends at the surface of the scaled boss and
        // so comes to 6.
        Assert.Equal(6, BattleWorldBoss.CalculateDistFromeBoss(me, boss), 0.001);
        sight.Hear(Hurt(5, 50, 0));
        // This later message claims 9 health, but the boss died of the one before and must stay
        // dead.
        sight.Hear(Hurt(5, 1, 9));
        Assert.Equal((true, 0), (boss.m_bIsNetDead, boss.monster_property.getHP()));
    }

    [Fact]
    public void Anger_and_modes_reach_whom_they_mean()
    {
        sight.Hear(new FrameWriter(eG2CType.GSNotifyAngryValue).U8(100));
        Assert.True(ShortcutManager.Instance.AngerUnClock);
        sight.Hear(new FrameWriter(eG2CType.GSNotifyAngryValue).U8(99));
        Assert.False(ShortcutManager.Instance.AngerUnClock);
        // Role 6 is the other player and 77 the player himself. Nobody has the ID 999, so mode 3
        // must change neither of them.
        foreach (var (mode, role) in (ReadOnlySpan<(byte, uint)>)[(1, 6), (2, 77), (3, 999)])
            sight.Hear(new FrameWriter(eG2CType.G2C_GSNotifyChangeMode).U8(mode).U32(role));
        Assert.Equal((BATTLE_MODE.BM_FREE, BATTLE_MODE.BM_GOODWILL),
            (((CharacterOtherProperty)He.GetProperty()!).fightMode, CharacterPlayer.character_property.FightMode));
    }

    /// <summary>
    /// One target is struck, and hp is what the blow leaves, not what it takes. The amount is a
    /// fixed 9, and the mask has only bit 0 set.
    /// </summary>
    void Blow(ulong by, ulong target, int hp) =>
        sight.Hear(new FrameWriter(eG2CType.GSSkillDamageRes).U64(by).U32(0).U32(0).U8(1).U64(target).I32(hp).I32(9).I64(1));

    static FrameWriter Hurt(uint who, int hurt, int hp) =>
        new FrameWriter(eG2CType.G2C_NotifyObjectHurm).U8(2).U32(5).U8(0).U32(who).I32(hurt).I32(hp).I32(0);

    static FrameWriter Cast(ulong by, uint skill) => new FrameWriter(eG2CType.G2C_NotifySkillReleased).U64(by).U32(skill).Zeros(12).I32(14).I32(0).I32(22);
}
