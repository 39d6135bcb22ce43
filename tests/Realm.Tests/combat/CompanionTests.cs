/*
 * Checks the pets and the clone that fight beside a player: when they come, what they may do, and
 * what others see of them. Rise brings the player to the level that a test needs, Lead walks a
 * companion somewhere, Ask requests a blow, and Wait lets time pass. Requests go through the
 * visitor as bytes, so the server judges them as it would those of a client. The messages that
 * come back, read raw or through Heard, and the state of the server show the result.
 */
using static Rules.eG2CType;

namespace RealmTests;

/// <summary>A player stands two cells to the left of a monster that can't dodge. He gets pets at level 2, the egg of a clone at level 3, and a clone
/// that fights at level 4.</summary>
public sealed class CompanionTests : IDisposable
{
    /// <summary>
    /// Only Pounce is for pets. Swing and Whirl work for the clone, Whirl because Rise puts it into
    /// the clone's list of skills. NotForClones is missing from that list, and OtherCareer needs
    /// another type of weapon.
    /// </summary>
    const uint Pounce = 300002001, Swing = 101001001, OtherCareer = 102001001, Whirl = 201001001, NotForClones = 201002001;
    /// <summary>
    /// This is far more than the companions deal in a test, so the monster falls only where a test
    /// brings it down on purpose.
    /// </summary>
    const int Health = 5000;

    /// <summary>
    /// A level takes 100 points of experience, and there are rows for five levels. The two rows of
    /// Function.xml open the pets at level 2 and the clone at level 3.
    /// </summary>
    readonly Content content = new(
        ("Monsterdata.xml", $"""<RECORDS><Row ID="1001" hp="{Health}" attack_power="60" level="1" eFPC_Precise="9999" exp="7" move_speed="1"/></RECORDS>"""),
        ("monsterspawn.xml", """<RECORDS><Row ID="1" MapID="100000010" MonsterDataID="1001" MonsterSpawnPos="32,0,56" MonsterSpawnCD="99000" SkillID0="300001001"/></RECORDS>"""),
        ("Role.xml", $"<RECORDS>{string.Concat(Enumerable.Range(10001, 5).Select(id => $"""<Row ID="{id}" upgradeExp="100" maxHP="900" maxMP="100" attack="40" fenshen_AddProperty="50"/>"""))}</RECORDS>"),
        ("Function.xml", """<RECORDS><Row ID="901103" OpenValue="2"/><Row ID="900619" OpenValue="3"/></RECORDS>"""),
        ("PetData.xml", """<RECORDS><Row ID="6001" pet_Name="小狐狸" use_Level="2" eFPC_Hp="0.3,1" eFPC_Precise="1,1"/></RECORDS>"""),
        ("zhuansheng_dengji.xml", """<RECORDS><Row ID="1" RoleLevelLimit="4" fenshen_LevelLimit="10"/><Row ID="2" RoleLevelLimit="9" fenshen_LevelLimit="20"/></RECORDS>"""),
        ("Skilldata.xml", """
            <RECORDS>
              <Row ID="101001001" SkillType="1" weaponType="1" attack_range="3" attackType="1" attackCoefficient="1" cooldown="500" skillDamageInterval="400"/>
              <Row ID="102001001" SkillType="1" weaponType="2" attack_range="3" attackType="1" attackCoefficient="9" skillDamageInterval="400"/>
              <Row ID="201001001" SkillType="5" weaponType="1" isshow="1" Radius="3" attackType="1" attackCoefficient="2" Expend="60,0,0,0" skillDamageInterval="100"/>
              <Row ID="201002001" SkillType="5" weaponType="1" isshow="1" Radius="3" attackType="1" attackCoefficient="9" skillDamageInterval="100"/>
              <Row ID="300001001" SkillType="1" attack_range="3" attackType="1" attackCoefficient="1" skillDamageInterval="400"/>
              <Row ID="300002001" SkillType="1" attack_range="3" attackType="1" attackCoefficient="1" cooldown="1500" skillDamageInterval="400"/>
            </RECORDS>
            """));
    readonly Server server;
    readonly Visitor visitor;
    readonly Monster prey;

    public CompanionTests()
    {
        server = new(new() { Content = content.Folder, Log = Assert.Fail });
        // The player must have entered before the monster is looked up, because Instance is found
        // through him.
        visitor = Visitor.Enter(server, 1, "青岚");
        prey = Instance.Beings.OfType<Monster>().Single();
        // The buff holds the monster in its place, so that it does not wander off during a test.
        prey.Buffs.Add(new(1, false, [BUFF_TYPE.BT_DINGSHEN], 9999), 0, prey);
    }

    /// <summary>
    /// This and the properties below look things up at each use, so after a second login or a
    /// journey they give the player, map and companions of that moment.
    /// </summary>
    Player Me => server.Players[1];
    MapInstance Instance => server.Instances.Around(Me)!;
    /// <summary>
    /// Works only after Rise has given the player his first pet.
    /// </summary>
    Pet Pet => Me.Retinue.CompanionOf(Me.Pets.Pets[0]);
    Clone Clone => Me.Retinue.Clone!;

    public void Dispose()
    {
        server.Dispose();
        content.Dispose();
    }

    [Fact]
    public void Companions_come_with_the_levels_and_are_there_again_after_a_login()
    {
        Assert.Empty(Me.Retinue.Out);
        Assert.Equal([G2C_GCNotifyPetStatus, G2C_GCNotifyPlayerSetPetStatus, s2c_902_GSNotifyPetFightProperty], OfCompanions(Rise(2)));
        Assert.Contains(s2c_702_GSNotifyFSIsFight, Rise(3));
        Assert.Equal(1, Clone.Rebirths);
        Assert.Contains(s2c_702_GSNotifyFSIsFight, Rise(4));
        Assert.DoesNotContain(s2c_702_GSNotifyFSIsFight, Rise(5));

        // The clone is called back before the second login, so only the pet may be standing on the
        // map afterwards.
        visitor.Send(new FrameWriter(eC2GType.C2G_GCAction).U32(CloneActions.CallBack).Zeros(16));
        visitor.Read();
        Player.Enter(Me.Session!, Me.Role);
        var told = Heard();
        Assert.Equal([GS2G_NotifyPetList, GS_GSNotifySZPetResult, G2C_GCNotifyPetStatus, G2C_GCNotifyPlayerSetPetStatus], OfCompanions(told).Take(4));
        Assert.Contains(s2c_701_GSNotifyFSBaseInfo, told);
        Assert.Equal([Pet], Instance.Beings.OfType<Companion>());

        // The messages about pets are recognised by their names.
        static IEnumerable<eG2CType> OfCompanions(List<eG2CType> all) => all.Where(id => $"{id}".Contains("Pet"));
    }

    [Fact]
    public void A_pet_strikes_no_faster_than_its_skill_allows_and_the_kill_is_its_masters()
    {
        Rise(2);
        Lead(Pet, prey.X - 1, prey.Z);
        // Twenty requests are spread over about two seconds. With a cooldown of 1.5 seconds only
        // the first and one near the end can lead to a blow, which makes two results.
        for (int i = 0; i < 20; i++)
        {
            Ask(Pet, Pounce);
            Wait(0.1);
        }
        var results = visitor.Read().Where(message => message.Id == G2C_GSNotifyPetHurm).ToList();
        Assert.Equal(2, results.Count);
        var r = new FrameReader(results[^1].Body);
        Assert.Equal((Pet.Key, Pounce), (r.U64(), r.U32()));
        r.Skip(8);
        // One target was hit, and its key and remaining health follow. They are compared with the
        // monster's present health, which is why the last result is read and not the first.
        Assert.Equal((1, prey.Key, prey.Hp), (r.U8(), r.U64(), r.I32()));

        // One point of health is left, so the next blow of 1 kills. It is dealt by the pet, but
        // the monster's 7 points go to the player.
        prey.Suffer(prey.Hp - 1, Pet);
        server.Hits.Deal(Pet, prey, new(1, 0));
        Assert.Equal(7ul, Me.Role.Exp);
    }

    /// <summary>
    /// Skill 5 is in no table. A distance of 7 cells exceeds the range of 3, at level 3 the clone
    /// is still an egg, and a companion must not strike its own master.
    /// </summary>
    [Theory]
    [InlineData("pet", Pounce, "", true)]
    [InlineData("pet", Swing, "", false)]
    [InlineData("pet", 5u, "", false)]
    [InlineData("pet", Pounce, "far", false)]
    [InlineData("pet", Pounce, "back", false)]
    [InlineData("pet", Pounce, "master dead", false)]
    [InlineData("pet", Pounce, "at master", false)]
    [InlineData("clone", Swing, "", true)]
    [InlineData("clone", Whirl, "", true)]
    [InlineData("clone", OtherCareer, "", false)]
    [InlineData("clone", NotForClones, "", false)]
    [InlineData("clone", Swing, "far", false)]
    [InlineData("clone", Swing, "egg", false)]
    public void A_blow_comes_only_if_the_companion_can_deal_it(string who, uint skill, string how, bool comes)
    {
        Rise(how == "egg" ? 3 : 4);
        Companion companion = who == "pet" ? Pet : Clone;
        // The companion takes its place first. Only then is it called back or its master killed,
        // so that the refusal comes from that and not from the distance.
        Lead(companion, prey.X - (how == "far" ? 7 : 1), prey.Z);
        if (how == "back") companion.GoBack();
        if (how == "master dead") Me.Suffer(Me.Hp, prey);
        Ask(companion, skill, how == "at master" ? Me.Key : prey.Key);
        // Half a second is longer than the 0.4 seconds after which the slowest of these skills
        // strikes.
        Wait(0.5);
        var result = who == "pet" ? G2C_GSNotifyPetHurm : GSSkillDamageRes;
        // Both kinds of results begin with the key of the one who struck, so blows of the monster
        // are not counted.
        Assert.Equal(comes, visitor.Read().Exists(message => message.Id == result && new FrameReader(message.Body).U64() == companion.Key));
    }

    [Fact]
    public void A_clone_pays_for_its_skills_with_its_own_mana()
    {
        Rise(4);
        Lead(Clone, prey.X - 1, prey.Z);
        // Whirl costs 60 mana and has no cooldown in its row, so it is the lack of mana that stops
        // the second and third request. The player's own 100 points stay untouched.
        for (int i = 0; i < 3; i++) Ask(Clone, Whirl);
        Wait(0.2);
        Assert.Single(Heard(), GSSkillDamageRes);
        Assert.Equal(100, Me.Mp);
    }

    [Fact]
    public void A_companion_walks_to_the_cells_that_its_client_names_and_never_jumps_there()
    {
        Rise(2);
        var (x, z) = (Pet.X, Pet.Z);
        Send(Pet, x - 10, z);
        // Right after the request the pet has gone one or two of the ten cells. It arrives only
        // after more time has passed.
        Assert.InRange(Pet.X, x - 2, x - 1);
        Wait(2);
        Assert.Equal((x - 10, z), (Pet.X, Pet.Z));
        // The last target tries extreme numbers. Each refused request leaves the pet where it
        // stands.
        foreach (var (toX, toZ) in ((int, int)[])[(33, 54) /* a wall */, (30, 10) /* far from its master */, (-5, int.MaxValue)])
        {
            Lead(Pet, toX, toZ);
            Assert.Equal((x - 10, z), (Pet.X, Pet.Z));
        }
    }

    [Fact]
    public void A_fallen_pet_cannot_be_called_until_it_is_whole_again()
    {
        Rise(2);
        server.Hits.Deal(prey, Pet, new(9999, 0));
        // The status comes right after the eight bytes of the pet's key.
        Assert.Equal((byte)PetStatus.Fallen, visitor.Read().Single(message => message.Id == G2C_GCNotifyPetStatus).Body[8]);
        visitor.Send(new FrameWriter(eC2GType.C2G_GCRequestSetPetStatus).U64(Pet.Key).U8(2).Zeros(12));
        // The request made right after the fall changes nothing. The same request ten seconds
        // later brings the pet back with full health.
        Assert.DoesNotContain(Pet, Instance.Beings);
        Wait(10);
        visitor.Send(new FrameWriter(eC2GType.C2G_GCRequestSetPetStatus).U64(Pet.Key).U8(2).Zeros(12));
        Assert.Contains(G2C_GCNotifyPetStatus, Heard());
        Assert.Equal(Pet.MaxHp, Pet.Hp);
        Assert.Contains(Pet, Instance.Beings);
    }

    [Fact]
    public void A_badly_hurt_clone_outlives_the_share_of_its_pet_and_is_whole_after_a_rest()
    {
        Rise(4);
        // The clone keeps one point of health. Sending the pet away takes its share from the
        // clone, and that must not cost the clone its last point.
        server.Hits.Deal(prey, Clone, new(Clone.MaxHp - 1, 0));
        Pet.GoBack();
        Assert.Equal((true, 1), (Clone.Alive, Clone.Hp));
        Rest(5);
        Assert.InRange(Clone.Hp, 1, Clone.MaxHp - 1);
        Rest(20);
        Assert.Equal(Clone.MaxHp, Clone.Hp);

        // The clone recovers while it is away: after 5 seconds it is not yet whole, after 20 more
        // it is.
        void Rest(double seconds)
        {
            Clone.GoBack();
            Wait(seconds);
            Clone.ComeOut();
        }
    }

    [Fact]
    public void Others_see_companions_come_walk_and_go_with_their_master()
    {
        // These are lengths in bytes. The message about an appearing player has 202 for himself,
        // and each companion adds its own block, which makes 297 here.
        const int bare = 202, pet = 50, clone = 45;
        Rise(4);
        var other = Visitor.Enter(server, 2, "苏晴");
        Assert.Equal(bare + pet + clone, other.Read().Single(message => message.Id == G2C_RoleAppear).Body.Length);
        Lead(Pet, Pet.X - 1, Pet.Z);
        Lead(Clone, Clone.X - 1, Clone.Z + 1);
        Assert.Superset(new HashSet<eG2CType> { G2C_GSNotifyPetMove, s2c_703_GSNotifyFSMove }, other.Read().Select(message => message.Id).ToHashSet());
        // The master's own client is not told about the steps of his pet, only others are.
        Assert.DoesNotContain(G2C_GSNotifyPetMove, Heard());

        Me.Travel(server.Maps.EntranceOf(Content.Forest)!);
        // Instance now means the forest, where just the player and his two companions have
        // arrived.
        Assert.Equal([Me, Pet, Clone], Instance.Beings);
        Assert.Empty(server.Players[2].Seen.OfType<Companion>());
    }

    /// <summary>Raises the player to a level, and lists the types of the messages that he gets on the way.</summary>
    List<eG2CType> Rise(int level)
    {
        // Drops earlier messages, so that the list returned tells only of this rise.
        visitor.Read();
        // Each level costs 100 points, so the difference in levels times 100 leads exactly to the
        // level wanted.
        Me.GainExperience(100 * (level - Me.Level));
        // The pet is added by the first call only. Later calls find it in the list.
        if (Me.Pets.Pets.Count == 0) Me.Retinue.CompanionOf(Hatching.AddGrown(server, Me.Role, 6001, level, new(1))).ComeOut();
        var clone = Me.Role.State<CloneState>();
        // The left side is read before GrowUp runs, so a rebirth shows even if GrowUp changes this
        // very state. Swapping the sides could hide it.
        if (clone.Rebirths != CloneGrowth.GrowUp(server, Me.Role).Rebirths) CloneGrowth.Renew(Me);
        clone.Skills = [new() { Id = Whirl }];
        server.Step();
        return Heard();
    }

    List<eG2CType> Heard() => visitor.Read().ConvertAll(message => message.Id);

    /// <summary>
    /// A pet's target travels as 32-bit numbers and a clone's as 16-bit ones, so only a pet can be
    /// sent to extreme places unshortened.
    /// </summary>
    void Send(Companion companion, int x, int z) => visitor.Send(companion is Pet
        ? new FrameWriter(eC2GType.C2G_GCRequestPetAskMove).U64(companion.Key).I32(x).I32(0).I32(z).U32(1).Zeros(12)
        : new FrameWriter(eC2GType.c2s_701_GCReqFSMove).I16((short)x).I16((short)z));

    void Lead(Companion companion, int x, int z)
    {
        Send(companion, x, z);
        // Two seconds are enough for the ten cells that a test walks at most.
        Wait(2);
    }

    /// <summary>
    /// Without a target the request names the monster. The place sent along is the monster's in
    /// either case.
    /// </summary>
    void Ask(Companion companion, uint skill, ulong? target = null) => visitor.Send(
        new FrameWriter(companion is Pet ? eC2GType.G2C_GCReportPetHurm : eC2GType.c2s_702_GCReqFSUseSkill)
            .U32(skill).I16((short)prey.X).I16((short)prey.Z).U64(target ?? prey.Key));

    void Wait(double seconds)
    {
        // Time passes in small steps, so that walking, cooldowns and blows follow each other as in
        // play. The limit of 0.01 instead of 0 swallows rounding errors: 0.1 seconds make two
        // steps, not a third for a tiny remainder.
        for (; seconds > 0.01; seconds -= 0.05) server.Step(0.05);
    }
}
