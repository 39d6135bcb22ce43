/*
 * Runs one player against one monster on a real server, built from small tables, and checks what
 * blows, skills, levels and buffs do over time. xUnit makes a new object for each test, so the
 * constructor starts a fresh server with the player already on the map. Tests send requests
 * through the visitor, let time pass with server.Step, and then compare the messages and the state
 * of Me and Prey. Times in the tables are milliseconds, while Step takes seconds.
 */
using static Rules.eG2CType;

namespace RealmTests;

/// <summary>A player stands two cells left of a monster that has 100 health and cannot dodge.</summary>
public sealed class FightTests : IDisposable
{
    const uint Swing = 101001001, OtherCareer = 102001001;

    /// <summary>
    /// The tests lean on these numbers, such as the swing's 400 and 500 ms or the 100 experience
    /// for level 2, so changing a row means changing their sums.
    /// </summary>
    readonly Content content = new(
        ("Monsterdata.xml", """<RECORDS><Row ID="1001" hp="100" attack_power="30" level="1" eFPC_Precise="9999" exp="60" move_speed="1"/></RECORDS>"""),
        ("monsterspawn.xml", """<RECORDS><Row ID="1" MapID="100000010" MonsterDataID="1001" MonsterSpawnPos="32,0,56" MonsterSpawnCD="5000" SkillID0="300001001"/></RECORDS>"""),
        ("Role.xml", """<RECORDS><Row ID="10001" upgradeExp="100" maxHP="200" maxMP="50" attack="40"/><Row ID="10002" upgradeExp="900" maxHP="300" maxMP="50" attack="50"/></RECORDS>"""),
        ("Skilldata.xml", """
            <RECORDS>
              <Row ID="101001001" SkillType="1" weaponType="1" attack_range="3" attackType="1" attackCoefficient="1" damageNum="1" cooldown="500" action_persist_time="300" skillDamageInterval="400"/>
              <Row ID="102001001" SkillType="1" weaponType="2" attack_range="3" attackType="1" attackCoefficient="9" damageNum="1" skillDamageInterval="400"/>
              <Row ID="201001001" SkillType="5" weaponType="1" isshow="1" activeLevel="1" Radius="3" attackType="1" attackCoefficient="2" damageNum="9" cooldown="4000" Expend="30,0,0,0" skillDamageInterval="300,200"/>
              <Row ID="201001002" SkillType="5" weaponType="1" isshow="1" activeLevel="2" Radius="3"/>
              <Row ID="201002001" SkillType="5" weaponType="1" isshow="1" activeLevel="2" Radius="3"/>
              <Row ID="201003001" SkillType="5" weaponType="1" isshow="1" activeLevel="1" Radius="3" attackType="1" attackCoefficient="0.1" damageNum="9" BuffID="1" BuffValue="20" skillDamageInterval="100"/>
              <Row ID="201004001" SkillType="16" weaponType="1" isshow="1" activeLevel="1" BuffID="2" BuffValue="30" skillDamageInterval="100"/>
              <Row ID="300001001" SkillType="1" attack_range="3" attackType="1" attackCoefficient="1" damageNum="1" skillDamageInterval="400"/>
            </RECORDS>
            """),
        ("SkillBuff.xml", """<RECORDS><Row ID="1" Buff_Type="2" Buff_Effect_Type="1,7" Buff_SingleTime="2000"/><Row ID="2" Buff_Type="1" Buff_Effect_Type="6" Buff_SingleTime="3000"/></RECORDS>"""));
    readonly Server server;
    readonly Visitor visitor;

    public FightTests()
    {
        server = new(new() { Content = content.Folder, Log = Assert.Fail });
        var account = server.Accounts.Add("mei", "secret");
        account.Roles.Add(new() { Id = 1, Name = "青岚", Career = 1, Sex = 1 });
        visitor = new(server, server.GamePort);
        // The session exists only after the server has taken a step. The account is then set by
        // hand, which skips the login, and Read drops the messages of the entry.
        server.Step();
        var session = Assert.Single(server.Sessions);
        session.Account = account;
        Player.Enter(session, account.Roles[0]);
        visitor.Read();
    }

    Player Me => server.Players[1];
    /// <summary>
    /// Throws when the monster is dead and gone, as Single needs exactly one; a caller that may
    /// have killed it has to check first.
    /// </summary>
    Monster Prey => server.Instances.Of(Content.Meadow)!.Beings.OfType<Monster>().Single();

    public void Dispose()
    {
        server.Dispose();
        content.Dispose();
    }

    [Fact]
    public void A_blow_takes_health_when_the_swing_ends()
    {
        Use(Swing, Prey.Key);
        Assert.DoesNotContain(visitor.Read(), m => m.Id == GSSkillDamageRes);
        // 0.38 and 0.02 seconds make up the 400 ms of the swing, so the blow must fall in the
        // second step.
        server.Step(0.38);
        Assert.Equal(100, Prey.Hp);
        server.Step(0.02);
        var blow = visitor.Read().First(m => m.Id == GSSkillDamageRes).Body;
        Assert.Equal((Me.Key, Swing, 1), (BitConverter.ToUInt64(blow), BitConverter.ToUInt32(blow, 8), blow[16]));
        Assert.Equal((Prey.Key, Prey.Hp), (BitConverter.ToUInt64(blow, 17), BitConverter.ToInt32(blow, 25)));
        Assert.Equal(100 - Prey.Hp, BitConverter.ToInt32(blow, 29));
    }

    /// <summary>Whatever a client requests, only what the rules allow may happen.</summary>
    [Theory]
    [InlineData("too soon")]
    [InlineData("too far")]
    [InlineData("another career's")]
    [InlineData("unknown skill")]
    [InlineData("nobody there")]
    [InlineData("dead")]
    public void Nobody_strikes_against_the_rules(string fault)
    {
        ulong target = Prey.Key;
        uint skill = Swing;
        switch (fault)
        {
            // Spend uses up the swing's cooldown beforehand. In the other cases, X 20 is far
            // outside the range of 3 from the monster at 32, and the stranger's key is tried away
            // from the monster.
            case "too soon": Assert.True(Me.Spend(server.Skills[Swing]!)); break;
            case "too far": Me.Role.Place = Me.Role.Place with { X = 20 }; break;
            case "another career's": skill = OtherCareer; break;
            case "unknown skill": skill = 7; break;
            case "nobody there": target = 12345; Me.Role.Place = Me.Role.Place with { Z = 40 }; break;
            case "dead": Me.Suffer(9999, Prey); break;
        }
        Use(skill, target);
        server.Step(0.5);
        Assert.Equal(100, Prey.Hp);
    }

    [Fact]
    public void The_dead_come_back_and_their_victor_learns()
    {
        ulong first = Prey.Key;
        // One blow is not enough, so it swings until the monster is gone; 0.7 seconds outlast the
        // cooldown. The break comes before the loop's condition reads Prey, which would throw
        // without a monster.
        for (int i = 0; i < 200 && Prey.Key == first && Prey.Alive; i++)
        {
            Use(Swing, first);
            server.Step(0.7);
            if (!server.Instances.Of(Content.Meadow)!.Beings.OfType<Monster>().Any()) break;
        }
        Assert.Equal((1u, 60ul), (Me.Role.Level, Me.Role.Exp));
        var told = visitor.Read();
        Assert.Contains(told, m => m.Id == G2C_NotifyObjectDisappear && m.Body[8] == 1);
        Assert.Contains(told, m => m.Id == GSNotifyExtraExpChange);
        server.Step(6.5);
        Assert.NotEqual(first, Prey.Key);
        Me.GainExperience(60);
        // 60 and 60 experience make 120; level 2 takes 100 of it, 20 stay, and health is filled to
        // the new 300.
        Assert.Equal((2u, 20ul, 300), (Me.Role.Level, Me.Role.Exp, Me.Hp));
    }

    /// <summary>The experience beyond the last level is kept, as the player pays for his inner arts with it.</summary>
    [Fact]
    public void Nobody_grows_beyond_the_last_level_of_the_table()
    {
        Me.GainExperience(5000);
        // Of the 5000, level 2 takes 100. The 900 in its own row are not taken, as the table has
        // no third level.
        Assert.Equal((2u, 4900ul, 50), (Me.Role.Level, Me.Role.Exp, Me.Value(eFighintPropertyCate.eFPC_MaxMP)));
    }

    [Fact]
    public void Who_strikes_is_struck_back_and_can_rise_again()
    {
        Use(Swing, Prey.Key);
        Me.Suffer(Me.Hp - 1, Prey);
        for (int i = 0; i < 100 && Me.Hp > 0; i++) server.Step(0.1);
        Assert.Equal(0, Me.Hp);
        Assert.Contains(visitor.Read(), m => m.Id == G2C_NotifyBeKillEvent);
        visitor.Send(new FrameWriter(eC2GType.GC_GCReqLocalRelive));
        Assert.Equal(200, Me.Hp);
    }

    /// <summary>The player uses the skill twice, but his mana suffices for only one time.</summary>
    [Fact]
    public void Skills_cost_mana_and_come_with_levels()
    {
        const uint Whirl = 201001001;
        Assert.Equal([Whirl, 201003001u, 201004001u], Me.Role.Learned.Skills);
        Use(Whirl, 0);
        Assert.Equal(20, Me.Mp);
        server.Step(0.55);
        Assert.InRange(visitor.Read().Count(m => m.Id == GSSkillDamageRes && BitConverter.ToUInt32(m.Body, 8) == Whirl), 1, 2);
        // By now 5 seconds have passed and the cooldown of 4 is over, so only mana can stop the
        // second use: fewer than the 30 it costs are there.
        server.Step(4.5);
        Use(Whirl, 0);
        Assert.InRange(Me.Mp, 20, 29);
        // At level 1 this request changes nothing, as the next rank needs level 2. After the gain
        // of 100 experience the same request raises the skill in the list and in its slot.
        visitor.Send(new FrameWriter(eC2GType.C2G_AskUseItem).U16(4).U32(Whirl));
        Assert.Equal(Whirl, Me.Role.Learned.Skills[0]);
        Me.GainExperience(100);
        Assert.Contains(201002001u, Me.Role.Learned.Skills);
        visitor.Send(new FrameWriter(eC2GType.C2G_AskUseItem).U16(4).U32(Whirl));
        Assert.Equal((Whirl + 1, Whirl + 1, 0), (Me.Role.Learned.Skills[0], Me.Role.Learned.Slots[0], Me.Role.Purse[eGoldType.fushi]));
    }

    [Fact]
    public void Buffs_last_for_a_while()
    {
        for (int i = 0; i < 40 && !Prey.Buffs.Holds; i++)
        {
            Use(201003001, 0);
            server.Step(0.11);
        }
        int wounded = Prey.Hp;
        Assert.True(Prey.Buffs.Holds);
        // The buff lasts 2000 ms and began just before, so 1.985 seconds stay inside it and 0.1
        // more go past its end.
        server.Step(1.985);
        Assert.Equal(wounded - 4, Prey.Hp);
        server.Step(0.1);
        Assert.False(Prey.Buffs.Holds);
        Assert.Contains(visitor.Read(), m => m.Id == GS_GSNotifyBuffClear);

        // Without the monster no blow can disturb the player's health, which must start from
        // exactly 50 for the sum below.
        server.Instances.Of(Content.Meadow)!.Remove(Prey);
        Me.Suffer(Me.Hp - 50, Me);
        Use(201004001, 0);
        server.Step(2.2);
        Assert.Equal(50 + 2 * 20, Me.Hp);
    }

    void Use(uint skill, ulong target) => visitor.Send(new FrameWriter(eC2GType.C2G_GCUseSkill).U32(skill).I16(32).I16(56).U64(target));
}
