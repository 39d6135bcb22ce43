/*
 * Feeds short rows to the table readers of several features and checks the values derived from
 * them. Some readers are queried directly, while others put their records into managers such as
 * GuildManager or HomeSteadManager, which the tests then reach through Instance. A new Tables
 * fixture at the start of each test resets these shared objects, so it must be created before any
 * Instance is used. Many expected values come from the digits of an ID or from a number's position
 * in a list.
 */
namespace Client.Tests;

/// <summary>Tests the tables of guilds, homes, dungeons, contests and social life.</summary>
public class WorldTableTests
{
    [Fact]
    public void Guilds_know_their_levels()
    {
        using var tables = new Tables();
        tables.Read<DataReadGuildBase>("<g ID='3' ContributeLv1='2,50' ContributeLv2_reward='100,0,5'/>");
        var guild = GuildManager.Instance;
        var level = guild.XmlGuildBase[3];
        // The row's ID becomes Level while Id stays 0, and the second number of ContributeLv1
        // becomes the donation's value.
        Assert.Equal((3, 0, 50), (level.Level, level.Id, level.Donates[DonateLevel.Low].Value));
        // Award IDs come from the position in the list, starting at 8: the numbers 100, 0 and 5
        // belong to 8, 9 and 10. A zero keeps its entry.
        Assert.Equal([(8, 100), (9, 0), (10, 5)], level.Awards[DonateLevel.Middle].Select(a => (a.Id, a.Value)));

        tables.Read<DataReadGuildOffcer>("<g ID='1' OfficerModify='0,3,0,5' MessageSend='2'/>");
        Assert.Equal([GuildOffice.Statesman, GuildOffice.Masses], guild.XmlGuildOffice[1].ChangOffices);
        tables.Read<DataReadGuildBoss>("<g ID='1' Boss_StrengthResource='5001,1,5002,1'/>");
        // The list keeps 5001 and 5002 but not the 1 that follows each.
        Assert.Equal([5001, 5002], guild.XmlGuildBoss[1].Boss_StrengthResource);
        // The limit is the highest Level for a Type and BuildSkillLv. The later row has 3, so
        // [1][2] must stay 5. Its unreadable need_gold causes the only error in this test.
        tables.Read<DataReadGuildSkill>("<g ID='1' Type='1' BuildSkillLv='2' Level='5'/><g ID='2' Type='1' BuildSkillLv='2' Level='3' need_gold='x'/>");
        Assert.Equal(5, guild.InfoSkillMaxLimitLvl[1][2]);
        var log = tables.Read<DataReadGuildLog>("<g ID='20150'/><g ID='99'/><g ID='30250'/>");
        // The index matches the hundreds digit of the ID: 20150 gives 1, 99 gives 0 and 30250
        // gives 2.
        Assert.Equal([1, 0, 2], log.getData().Values.Select(line => line.index));
        Assert.Single(tables.Errors);
    }

    [Fact]
    public void Life_skills_list_their_yields_by_level()
    {
        using var tables = new Tables();
        var skills = tables.Read<DataReadShengHuoGet>("""
            <s ID="1" Skilltype="3" Needlv="10" GetitemID="1" Name="a"/><s ID="2" Skilltype="3" Needlv="1" GetitemID="2" Name="b"/>
            <s ID="3" Skilltype="3" Needlv="5" GetitemID="3"/><s ID="4" Skilltype="3" Needlv="5" GetitemID="4"/>
            """);
        var yields = skills.getLifeItemListBySkillType(SkillLifeType.SKILL_LIFE_DIAOYU)!;
        // Sorted by Needlv, the levels 1, 5, 5 and 10 give items 2, 3, 4 and 1. The two items of
        // level 5 keep the order of their rows.
        Assert.Equal([2, 3, 4, 1], yields.GetitemIDs);
        // The name is that of the first row read, not that of the lowest level, which would be
        // "b".
        Assert.Equal("a", yields.name);
        Assert.Null(skills.getLifeItemListBySkillType(SkillLifeType.SKILL_LIFE_CAIJI));
    }

    [Fact]
    public void City_awards_are_stored_whole_or_not_at_all()
    {
        using var tables = new Tables();
        // The first row has three full pairs, and its incomplete fourth part does no harm. The
        // second row breaks off in its second pair, so even its good first pair is not stored.
        var awards = tables.Read<DataReadCityWarReward>("<c ID='1' reward='5,1|6,2|7,3|8'/><c ID='2' reward='5,1|6'/>");
        Assert.Equal((7, 3), (awards.getStorageReward(1).Getitem_3, awards.getStorageReward(1).Num_3));
        Assert.Equal(0, awards.getStorageReward(2).Getitem_1);
    }

    [Fact]
    public void Buildings_are_told_by_their_ids()
    {
        using var tables = new Tables();
        // An amount belongs to the item before it in the row, whatever its number. Num1 precedes
        // every item and is lost, Num2 gives 5001 its 2, and Num3 gives 5002 its 3.
        tables.Read<DataReadHomeBase>("<h ID='4' Num1='9' Item1='5001' Num2='2' Item3='5002' Num3='3' GoldType='1,500'/>");
        tables.Read<DataReadHomeBuild>("<h ID='812' BoxSize='3,4'/>");
        tables.Read<DataReadHomePrescription>("<h ID='10203' Item='7' Item1='8' Num1='2'/>");
        var home = HomeSteadManager.Instance;
        Assert.Equal((4, Home_Build_Type.Type_Home, 500), (home.XmlHomeBase[4].level, home.XmlHomeBase[4].type, home.XmlHomeBase[4].GoldValue));
        Assert.Equal([(5001u, 2u), (5002u, 3u)], home.XmlHomeBase[4].ConsumeItem.Select(i => (i.Id, i.Num)));
        // ID 812 splits into the type, from the leading 8, and level 12.
        Assert.Equal((12, Home_Build_Type.Type_Depot, 4), (home.XmlHomeBuild[812].level, home.XmlHomeBuild[812].type, home.XmlHomeBuild[812].boxSize.Value2));
        var recipe = home.XmlHomePrescription[10203];
        // Here the level is in the middle digits: 10203 gives level 2.
        Assert.Equal((2, Home_Build_Type.Type_Forging, 7, 8u), (recipe.level, recipe.type, recipe.GoodsID, recipe.ConsumeItem[0].Id));
    }

    [Fact]
    public void Floors_with_rewards_are_listed_by_difficulty()
    {
        using var tables = new Tables();
        var tower = tables.Read<DataReadTower>("""
            <t ID="20005" towerReward="5,1,0" itemID="1001,5,1"/><t ID="20006" towerReward="-1" itemID="-1"/><t ID="5" towerReward="5,1,0"/>
            """);
        // ID 20005 belongs to Level2. Row 20006 has the same leading digit but a reward of -1, so
        // it is not listed.
        Assert.Equal([20005], DemonManager.Instance.GetLevelHash(DemonDiffEnum.Level2)!.Keys);
        // The count is the second number of itemID; a value of -1 and the unknown floor 9 both
        // give 0.
        Assert.Equal([5, 0, 0], new[] { 20005, 20006, 9 }.Select(id => tower.getTowerData(id).itemNum));
        Assert.Single(tables.Errors);
    }

    [Fact]
    public void Rankings_form_a_tree()
    {
        using var tables = new Tables();
        var rankings = tables.Read(tables.Manager._rank = new(), "<r ID='1' owner='-1'/><r ID='3' owner='2'/><r ID='2' owner='1'/><r ID='4' owner='-1'/>");
        Assert.Equal([1, 4], RankManager.Instance.RankTableList);
        Assert.Equal([2], rankings.getData()[1].childIds);
        // A child is linked only to an owner that was read before it. Row 3 names owner 2 but
        // comes first, so 2 has no children.
        Assert.Empty(rankings.getData()[2].childIds);
    }

    [Fact]
    public void Escorts_are_told_by_their_ids()
    {
        using var tables = new Tables();
        var escorts = tables.Read<DataReadChargeDartConfig>("""
            <c ID="152" FinishNpc="1,2,3,4,5,6" Doubletime1="12:00,14:30"/><c ID="153" Doubletime1="12:00,13:00,14:00"/>
            """);
        var escort = escorts.getBagData(152);
        // ID 152 splits into level 15 and the type from its last digit. A time range is shown only
        // for exactly two times, so row 153 with three has an empty text.
        Assert.Equal((15, FairyType.FT_TEAM, "12:00~14:30"), (escort.level, escort.fairytype, escort.canFairyTime));
        // FinishNpc has six numbers, of which the first four are kept.
        Assert.Equal([1, 2, 3, 4], escort.finishNpcArr!);
        // Times are held as seconds since midnight: 14:30 is 14 * 3600 + 30 * 60 = 52200.
        Assert.Equal([43200, 52200], escort.doubleTime1!);
        Assert.Equal("", escorts.getBagData(153).canFairyTime);
        Assert.Null(escorts.getBagData(1).success);
    }

    [Fact]
    public void The_id_tells_what_a_value_means()
    {
        using var tables = new Tables();
        // The value 'x' of row 7 must not be parsed as a number, since the test ends by expecting
        // no errors.
        tables.Read<DataReadGloryBonus>("<g ID='19' Value='3'/><g ID='33' Value='5,1,0'/><g ID='7' Value='x'/>");
        var field = GloryFieldManager.Instance;
        Assert.Equal((3, 0), (field.GetBatFielComData(19, false)!.bonusType, field.GetBatFielComData(19, false)!.bonusValue));
        Assert.Single(field.GetBatFielComData(33, false)!.awardAdd);
        tables.Read<DataReadMarry>("<m ID='5' Value='1,2'/><m ID='6' Value='1000,1200,1400,1600'/>");
        // Row 6 lists times in pairs, so the starts are the first and third numbers.
        Assert.Equal([1000, 1400], MarryManager.Instance.marryTimeList.Select(t => t.startTime));
        tables.Read<DataReadArenaAward>("<a ID='1' RewardResource='1,500,2,20' Item='3001,2'/><a ID='2' Item='0'/>");
        // RewardResource gives two awards from its two pairs, and Item adds a third after them.
        Assert.Equal([ConsumeType.Gold, ConsumeType.Gold, ConsumeType.Item], ArenaManager.Instance.AwardList[0].award.Select(a => a.Type));
        Assert.Empty(tables.Errors);
    }

    [Fact]
    public void Aims_of_teams_are_found_among_ids_without_gaps()
    {
        using var tables = new Tables();
        var aims = tables.Read<DataReadPlatformConfig>("<p ID='2' dailyID='7'/><p ID='1' dailyID='7'/><p ID='4' dailyID='8'/>");
        // Two aims have daily 7, and ID 1 wins although row 2 was read first. Daily 8 is not found
        // because its ID 4 lies behind the gap at 3.
        Assert.Equal([1, null], new[] { 7, 8 }.Select(daily => aims.getPlatformByType(daily)?.id));
    }

    [Fact]
    public void Lines_are_sorted_by_kind_and_level()
    {
        using var tables = new Tables();
        var lines = tables.Read<DataReadTalkSendWords>("<t ID='10203'/><t ID='20512'/><t ID='10099'/><t ID='20513'/>");
        lines.getWordMData();
        // The repeated call must not add the lines a second time.
        lines.getWordMData();
        Assert.Equal([10203, 10099], TalkSendManager.Instance.WordMList.Select(line => line.id));
        // ID 20512 is filed under kind 2 and level 5, from its first digit and the next two.
        Assert.Equal([20512, 20513], lines.GetPetTalkSendWordsList(2)[5].Select(line => line.id));
    }
}
