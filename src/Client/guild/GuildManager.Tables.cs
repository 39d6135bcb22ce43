namespace Qinglan;

// The tables of the guild.
sealed partial class GuildManager
{
    readonly List<int> expeditionMaps = [];
    readonly Dictionary<int, AnabasisiData> expeditions = [];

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
        expeditionMaps.Add(ad.mapid);
    }

    /// <summary>By its position in the table; null outside of it.</summary>
    public AnabasisiData? getAnabasisiDataByID(int position) =>
        position >= 0 && position < expeditionMaps.Count ? expeditions[expeditionMaps[position]] : null;
}
