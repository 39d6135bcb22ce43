namespace Qinglan;

// The tables of the guild.
sealed partial class GuildManager
{
    readonly Dictionary<int, AnabasisiData> expeditions = [];

    /// <summary>The maps of the expeditions.</summary>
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

    /// <summary>The highest level of each skill, by the level of the guild.</summary>
    public Dictionary<int, Dictionary<int, int>> InfoSkillMaxLimitLvl { get; set; } = [];

    /// <summary>Adds an expedition; a second one to the same map throws.</summary>
    public void insertData(AnabasisiData ad)
    {
        expeditions.Add(ad.mapid, ad);
        AnabasisiList.Add(ad.mapid);
    }

    public AnabasisiData? getAnabasisiData(int mapId) => expeditions.GetValueOrDefault(mapId);

    /// <summary>By its position in the table; null outside of it.</summary>
    public AnabasisiData? getAnabasisiDataByID(int position) =>
        position >= 0 && position < AnabasisiList.Count ? expeditions[AnabasisiList[position]] : null;
}
