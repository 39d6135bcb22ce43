/*
 * Keeps the current page of the guild list, asks the server for other pages and sends applications
 * to join. A request leaves through SendAskGuildList; the reply arrives as NotifyGuildListInfo,
 * which replaces the rows, recalculates the page count and tells the window to redraw. The manager
 * is shared, so the row indices it accepts refer to the page received last.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>A row of the list of guilds.</summary>
sealed record GuildInfo(uint id, string name, int level, int curCount, string leader)
{
    /// <summary>
    /// An unknown level gives 0, and SendAskJionGuild then treats the guild as full.
    /// </summary>
    public int maxCount => GuildManager.Instance.FindBaseVoByLevel(level)?.MaxMember ?? 0;

    public static GuildInfo Read(ref FrameReader r) => new(r.U32(), r.Text(Global.NameLength), r.I32(), r.I32(), r.Text(Global.NameLength));
}

sealed class GuildListVo
{
    public List<GuildInfo> GuildList { get; set; } = [];
}

[ServerMessage(eG2CType.G2C_NotifyGuildListRes)]
sealed class NotifyGuildListInfo : ServerMessage
{
    int total;
    List<GuildInfo> rows = [];

    /// <summary>
    /// The total comes first, then the number of rows, then the rows. The tuple is evaluated from
    /// left to right, so its order is the order of reading.
    /// </summary>
    protected override void Read(ref FrameReader r) => (total, rows) = (r.I32(), r.List(r.I32(), GuildInfo.Read));

    protected override void Apply()
    {
        // Totals and rows are stored before the message goes out, because the redraw reads both.
        GuildListManager.Instance.AccountGuildPage(total);
        GuildListManager.Instance.GuildListVo.GuildList = rows;
        Global.curGuildlist = rows.Count;
        Gate.Send(MSG_DISPLAY_GUILD_LIST_PANEL);
    }
}

/// <summary>Holds one page of the server's guilds.</summary>
sealed class GuildListManager
{
    public const int RowsOfPage = Constant.GUILD_LIST_NUM_IN_PAGE;

    public static GuildListManager Instance => One<GuildListManager>.Instance;

    public GuildListVo GuildListVo { get; } = new();
    /// <summary>The number of the current page, counted from 1.</summary>
    public int CurPage { get; set; }
    public int MaxPage { get; set; } = 1;

    public void OpenWindow()
    {
        // Set before the messages, since the window draws the page number from it.
        CurPage = 1;
        UIManager.Instance.openWindowUI(UiNameConst.ui_guildlist, null);
        Gate.Send(MSG_GUILD_LIST_INIT);
        SendAskGuildList(CurPage);
    }

    public void AccountGuildPage(int memberNum)
    {
        if (memberNum <= 0) CurPage = MaxPage = 1;
        else MaxPage = (memberNum - 1) / RowsOfPage + 1;
    }

    public void SendAskGuildList(int page) => new GCAskGuildList(page).Send();

    public void prevPage()
    {
        // The page number changes when the request is sent, not when the reply arrives.
        if (CurPage <= 1) ViewHelper.DisplayMessageLanguage("eGuildList_first_page");
        else SendAskGuildList(--CurPage);
    }

    public void nextPage()
    {
        if (CurPage >= MaxPage) ViewHelper.DisplayMessageLanguage("eGuildList_last_page");
        else SendAskGuildList(++CurPage);
    }

    public void SendAskJionGuild(int row)
    {
        var guild = GuildListVo.GuildList[row];
        if (guild.curCount >= guild.maxCount) ViewHelper.DisplayMessageLanguage("eGuild_is_full");
        else new GCAskJionGuild(guild.id).Send();
    }

    /// <summary>Applies to a guild of the highest level on this page. If there are several, one is chosen at random.</summary>
    public void SendAskJionAllGuild()
    {
        // Levels 3, 5 and 5 leave the two guilds of level 5 to choose from. An empty page has no
        // group, so MaxBy gives null and the message appears.
        if (GuildListVo.GuildList.GroupBy(guild => guild.level).MaxBy(group => group.Key)?.ToList() is { } best)
            new GCAskJionGuild(best[Dice.Shared.Next(best.Count)].id).Send();
        else ViewHelper.DisplayMessage("没有可加入的帮会！");
    }
}
