namespace Qinglan;

// The tables with the rules of guilds.
sealed partial class GuildManager
{
    readonly Dictionary<int, AnabasisiData> expeditions = [];

    /// <summary>The map IDs of the expeditions, in the order of their table.</summary>
    public List<int> AnabasisiList { get; } = [];
    public Dictionary<int, GuildBaseVo> XmlGuildBase { get; } = [];
    public Dictionary<int, GuildBossVo> XmlGuildBoss { get; } = [];
    public Dictionary<int, GuildBulidVo> XmlGuildBuild { get; } = [];
    public Dictionary<int, GuildCenterVo> XmlGuildBuildCenter { get; } = [];
    public Dictionary<int, GuildEventVo> XmlGuildEvent { get; } = [];
    public Dictionary<int, GuildFlagVo> XmlGuildBuildFlag { get; } = [];
    public Dictionary<int, GuildOffcerVo> XmlGuildOffice { get; } = [];
    public Dictionary<int, GuildShopVo> XmlGuildShop { get; } = [];
    public Dictionary<int, GuildSkillVo> XmlGuildSkill { get; } = [];

    /// <summary>The highest level that a guild of each level allows for each skill.</summary>
    public Dictionary<int, Dictionary<int, int>> InfoSkillMaxLimitLvl { get; set; } = [];

    /// <summary>Adds an expedition to the table. Two expeditions on the same map cause an exception.</summary>
    public void insertData(AnabasisiData ad)
    {
        expeditions.Add(ad.mapid, ad);
        AnabasisiList.Add(ad.mapid);
    }

    public AnabasisiData? getAnabasisiData(int mapId) => expeditions.GetValueOrDefault(mapId);

    /// <summary>The expedition at this position of the table; null if there is none.</summary>
    public AnabasisiData? getAnabasisiDataByID(int position) =>
        position >= 0 && position < AnabasisiList.Count ? expeditions[AnabasisiList[position]] : null;
}
