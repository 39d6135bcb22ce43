/*
 * Checks that the server judges a client's skill requests by its own rules: chains, dashes,
 * prices, levels and the settings for automatic fights. Each test gets a fresh server on the small
 * tables below. Requests go out through the visitor, and results are read from the player or from
 * the messages sent back. Use names the monster as the target each time, whatever the place.
 */
using static Rules.eC2GType;

namespace RealmTests;

/// <summary>Tests what the realm allows when a client uses skills. The player stands a few cells from a monster.</summary>
public sealed class SkillTests : IDisposable
{
    const uint Dash = 201001001, Link = 201001101, Secret = 201002001, Later = 201003001, Pill = 5000001;

    /// <summary>
    /// Link is reached through Dash, whose row names it as nextSkill, and itself carries neither
    /// isshow nor activeLevel. The four rows of Citta.xml stand for levels 0 to 3 and add 0, 40, 80
    /// and 120.
    /// </summary>
    readonly Content content = new(
        ("Monsterdata.xml", """<RECORDS><Row ID="1001" hp="1000" level="1"/></RECORDS>"""),
        ("monsterspawn.xml", """<RECORDS><Row ID="1" MapID="100000010" MonsterDataID="1001" MonsterSpawnPos="36,0,56"/></RECORDS>"""),
        ("Skilldata.xml", """
            <RECORDS>
              <Row ID="201001001" SkillType="10" weaponType="1" isshow="1" activeLevel="1" moveDis="8" action_persist_time="900" nextSkill="201001101"/>
              <Row ID="201001101" SkillType="5" weaponType="1" Radius="9" attackCoefficient="1" skillDamageInterval="300,300"/>
              <Row ID="201002001" SkillType="5" weaponType="1" isshow="1" activeLevel="1" SkillShowType="1" needpoint="3"/>
              <Row ID="201002002" SkillType="5" weaponType="1" isshow="1" activeLevel="1" SkillShowType="1"/>
              <Row ID="201003001" SkillType="5" weaponType="1" isshow="1" activeLevel="9" jiesuo_jiage="1,500"/>
            </RECORDS>
            """),
        ("Item.xml", """<RECORDS><Row ID="5000001" OverlapNum="99"/></RECORDS>"""),
        ("Citta.xml", $"""
            <RECORDS>{string.Concat(Enumerable.Range(0, 4).Select(level =>
                $"""<Row ID="{1000 + level}" shuxing_type="1" TotalAdd="{40 * level}" NeedMoney="100" NeedEXP="10" NeedXiuLianD="2"/>"""))}</RECORDS>
            """));
    readonly Server server;
    readonly Visitor visitor;

    public SkillTests()
    {
        server = new(new() { Content = content.Folder, Log = Assert.Fail });
        visitor = Visitor.Enter(server, 1, "me");
        visitor.Read();
    }

    Player Me => server.Players[1];
    Monster Prey => server.Instances.Of(Content.Meadow)!.Beings.OfType<Monster>().Single();

    public void Dispose()
    {
        server.Dispose();
        content.Dispose();
    }

    /// <summary>
    /// The link's blows fall 0.3 and 0.6 seconds after the request. The test waits 0.8 in two
    /// halves, so a stun at 0.4 lets the first through and stops the second; asking twice still
    /// gives two blows, not four.
    /// </summary>
    [Theory]
    [InlineData("after its dash", 2)]
    [InlineData("by itself", 0)]
    [InlineData("long after", 0)]
    [InlineData("twice", 2)]
    [InlineData("stunned between its blows", 1)]
    public void The_link_of_a_chain_strikes(string when, int blows)
    {
        if (when != "by itself") Use(Dash, 35, 56);
        if (when == "long after") server.Step(4);
        Use(Link, 0, 0);
        if (when == "twice") Use(Link, 0, 0);
        server.Step(0.4);
        if (when.StartsWith("stunned", StringComparison.Ordinal)) Me.Buffs.Add(new(1, false, [BUFF_TYPE.BT_DIZZY], 1), 0, Prey);
        server.Step(0.4);
        Assert.Equal(blows, visitor.Read().Count(m => m.Id == eG2CType.GSSkillDamageRes && BitConverter.ToUInt32(m.Body, 8) == Link));
    }

    [Theory]
    [InlineData(35, 56, false, true)]
    [InlineData(35, 56, true, false)]
    [InlineData(55, 56, false, false)]
    public void A_dash_leads_only_where_it_may(int x, int z, bool rooted, bool moves)
    {
        if (rooted) Me.Buffs.Add(new(1, false, [BUFF_TYPE.BT_DINGSHEN], 1), 0, Prey);
        Use(Dash, x, z);
        Assert.Equal(moves, (Me.X, Me.Z) == (x, z));
    }

    [Fact]
    public void The_bar_and_the_choices_for_automatic_fights_are_told_again()
    {
        visitor.Send(new FrameWriter(ToGSFromGC_GCReqSwitchTalentPage).U8(1).Text("打怪专用", 20));
        visitor.Send(new FrameWriter(ToGSFromGC_GCReqSetSkillAutoRelease).U8(2).U32(Later).U8(0).U8(10).U32(Dash).U8(0).U8(200));
        SkillBook.Tell(Me);
        var told = visitor.Read();
        byte[] book = told.Single(m => m.Id == eG2CType.G2C_NotifySkillBookChange).Body;
        // Each of these characters takes three bytes in UTF-8, so nine bytes from offset 10 give
        // the first three of the name.
        Assert.Equal((1, "打怪专"), (book[0], System.Text.Encoding.UTF8.GetString(book, 10, 9)));
        // Later is left out because it is not learned, the 200 for Dash is cut to 100, and Secret,
        // which the client did not mention, comes with 1 and 50.
        Assert.Equal([2, .. BitConverter.GetBytes(Dash), 0, 100, .. BitConverter.GetBytes(Secret), 1, 50],
            told.Single(m => m.Id == eG2CType.ToGCFromGS_GSNotifySkillAutoRelease).Body);
    }

    [Fact]
    public void Skills_are_learned_only_at_their_price()
    {
        AskForAll();
        Assert.Equal([Dash, Secret, 0u], [.. Me.Role.Learned.Skills, (uint)Me.Role.Purse[eGoldType.fushi]]);
        // Level 3 is still below the 9 in the row of Later, so that skill does not come by itself
        // and has to be bought.
        Me.Role.Level = 3;
        Me.Give(Money.Of(eGoldType.gold, 2600));
        // Each round asks for the upgrade before it buys points, so the second round can spend
        // what the first has bought. In all, 2500 of the 2600 gold must be gone, with Later paid
        // for only once.
        AskForAll();
        AskForAll();
        Assert.Equal([Dash, Secret + 1, Later, 1u], [.. Me.Role.Learned.Skills, (uint)Me.Role.Purse[eGoldType.fushi]]);
        Assert.Equal((100, Later), (Me.Role.Owns(eGoldType.gold), Me.Role.Learned.Slots[2]));

        void AskForAll()
        {
            visitor.Send(new FrameWriter(c2s_804_GCReqLevelUpEXSkill).U32(Secret));
            visitor.Send(new FrameWriter(C2G_AskUseItem).U16(6).U32(Later - 1));
            visitor.Send(new FrameWriter(C2G_AskBuySkillPoint).U32(1));
        }
    }

    /// <summary>
    /// A level costs 100 gold, or 2 pills instead. So 250 gold pay for 2 levels, plenty of gold
    /// stops at the table's last level 3, 3 pills pay for one level, and art 6 has no rows.
    /// </summary>
    [Theory]
    [InlineData(0, 10, false, 250, 0, 2)]
    [InlineData(0, 10, false, 9999, 0, 3)]
    [InlineData(0, 1, false, 9999, 0, 1)]
    [InlineData(0, 10, true, 9999, 3, 1)]
    [InlineData(6, 1, false, 9999, 0, 0)]
    public void An_art_rises_as_far_as_it_is_paid(byte art, byte times, bool withPills, int gold, int pills, int level)
    {
        int health = Me.Value(eFighintPropertyCate.eFPC_MaxHP);
        Me.Role.Exp = 100;
        Me.Give(Money.Of(eGoldType.gold, gold));
        if (pills > 0) Me.Give(new Goods(Pill, pills));
        visitor.Send(new FrameWriter(ToGSFromGC_GCAskCittaLevel).U8(art).U8(times).Bool(withPills));
        visitor.Send(new FrameWriter(ToGSFromGC_GCAskCittaData));
        Assert.Equal(level, BitConverter.ToUInt16(visitor.Read().Last(m => m.Id == eG2CType.ToGCFromGS_GSNotifyCittaData).Body));
        Assert.Equal((health + 40 * level, withPills ? gold : gold - 100 * level),
            (Me.Value(eFighintPropertyCate.eFPC_MaxHP), Me.Role.Owns(eGoldType.gold)));
    }

    void Use(uint skill, int x, int z) => visitor.Send(new FrameWriter(C2G_GCUseSkill).U32(skill).I16((short)x).I16((short)z).U64(Prey.Key));
}
