/*
 * Reads what each office of the guild may do, for the XmlGuildOffice collection of GuildManager.
 * Most columns are flags that each switch one right. "OfficerModify" is a list instead, which
 * AddOffices turns into the offices that the holder can hand out.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The offices of the guild and their rights.</summary>
sealed class DataReadGuildOffcer() : TableReader<GuildOffcerVo>(columns, GuildManager.Instance.XmlGuildOffice)
{
    /// <summary>
    /// Each key ties a column to a right, and the names often differ: "GongHuiLeave" sets
    /// CptKickingGuild and "NoticeModify" sets CptChangPost. Check the pair here before using a
    /// right elsewhere.
    /// </summary>
    static readonly Columns<GuildOffcerVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "OfficerLv", (row, text) => row.OfficeLevel = (GuildOffice)Int(text) },
        { "CheckApply", (row, text) => row.CptCheckApply = Flag(text) },
        { "NoticeModify", (row, text) => row.CptChangPost = Flag(text) },
        { "OfficerModify", AddOffices },
        { "MessageSend", (row, text) => row.CptSendMsg = Flag(text) },
        { "MessageSend_cost", (row, text) => row.SendMsgConsume = Pair(text) },
        { "GongHuiDestroy", (row, text) => row.CptDestroyGuild = Flag(text) },
        { "GongHuiLeave", (row, text) => row.CptKickingGuild = Flag(text) },
        { "EventDemon", (row, text) => row.CptEventDemon = Flag(text) },
        { "EventBossTime_set", (row, text) => row.CptBossTimeChang = Flag(text) },
        { "CentreUp", (row, text) => row.CptCenterUp = Flag(text) },
        { "CentreUp_time", (row, text) => row.CptCenterSpeedUp = Flag(text) },
        { "FlagUp", (row, text) => row.CptFlagUp = Flag(text) },
        { "FlagUp_time", (row, text) => row.CptFlagSpeedUp = Flag(text) },
        { "SkillUp", (row, text) => row.CptSkillUp = Flag(text) },
        { "SkillUp_time", (row, text) => row.CptSkillSpeedUp = Flag(text) },
        { "SkillUp_yanjiu", (row, text) => row.CptSkillStudy = Flag(text) },
        { "GongHuiLog", (row, text) => row.EventId = Int(text) },
        { "gonggaoID", (row, text) => row.PostId = Int(text) },
    };

    /// <summary>
    /// Adds to the list that the row already has, so a second reading of the same cell would enter
    /// its offices twice.
    /// </summary>
    static void AddOffices(GuildOffcerVo row, string text)
    {
        // The pattern "var given" matches any value and only names it; the real test is that it is
        // not None. The cast does not check the number, so one without a named office is still
        // added. Duplicates stay too.
        foreach (string office in Texts(text))
            if ((GuildOffice)Int(office) is var given and not GuildOffice.None) row.ChangOffices.Add(given);
    }
}

sealed class GuildOffcerVo
{
    public int Id, EventId, PostId;
    public string Name = "";
    /// <summary>
    /// A right is false until its cell is read, so a missing column refuses it.
    /// </summary>
    public bool CptCheckApply, CptChangPost, CptSendMsg, CptDestroyGuild, CptKickingGuild, CptEventDemon,
        CptBossTimeChang, CptCenterUp, CptCenterSpeedUp, CptFlagUp, CptFlagSpeedUp, CptSkillUp, CptSkillSpeedUp,
        CptSkillStudy;
    /// <summary>
    /// The rank comes from "OfficerLv" and is separate from Id, so neither can stand in for the
    /// other.
    /// </summary>
    public GuildOffice OfficeLevel;
    /// <summary>The offices that the holder of this office can give to others.</summary>
    public List<GuildOffice> ChangOffices = [];
    /// <summary>The price of a message to all members. Nothing in the game reads it.</summary>
    public IdStruct? SendMsgConsume;
}
