/*
 * Draws the window of the guild list from the data in GuildListManager. Clicks go to the manager
 * directly or, for closing, through a message; the mediator calls Init when the window opens and
 * DisplayTable when a page has arrived. The view stores nothing itself, so each redraw shows the
 * manager's current page.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class GuildListView : UIBase
{
    static GuildListManager List => GuildListManager.Instance;

    public override ViewMediator Register() => new GuildListMediator(this);

    public void Init()
    {
        updateBtnCreate();
        updatePageNum();
    }

    public void DisplayTable()
    {
        ViewHelper.FormatTemplate(F("guildList/temp"), F("guildList/Grid"), List.GuildListVo.GuildList, (guild, position, row) =>
        {
            // The rank runs on across pages: with 10 rows to a page, position 0 on page 2 gives 1
            // * 10 + 0 + 1 = 11.
            row.SetLabel("ladder", (List.CurPage - 1) * GuildListManager.RowsOfPage + position + 1);
            row.SetLabel("name", guild.name);
            row.SetLabel("level", guild.level);
            row.SetLabel("leader", guild.leader);
            row.SetLabel("num", $"{guild.curCount}/{guild.maxCount}");
            row.Find("apply").Active = !GuildManager.HasGuild;
        });
        // The reply may have changed the number of pages, so the label is drawn again.
        updatePageNum();
    }

    public void updateBtnCreate() => F("btn/create").Active = F("btn/btnJoinAll").Active = !GuildManager.HasGuild;
    public void updatePageNum() => Node.SetLabel("page/num", $"{List.CurPage}/{List.MaxPage}");
}

sealed class GuildListMediator(GuildListView view) : ViewMediator<GuildListView>(view, MediatorName.GUILD_LIST_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_GUILD_LIST] = _ => UIManager.Instance.closeWindow(UiNameConst.ui_guildlist),
        [MSG_DISPLAY_GUILD_LIST_PANEL] = _ => View.DisplayTable(),
        [MSG_GUILD_LIST_INIT] = _ => View.Init(),
    };
}

sealed class BtnGuildListMsg : Buttons
{
    static GuildListManager List => GuildListManager.Instance;

    /// <summary>
    /// The row to apply to is read from the name of the button's parent, so the rows must be named
    /// by their position in the list.
    /// </summary>
    protected override Dictionary<string, Action> Clicks => new()
    {
        ["close"] = () => Gate.Send(MSG_CLOSE_GUILD_LIST),
        ["prev"] = () => Turn(List.prevPage),
        ["next"] = () => Turn(List.nextPage),
        ["create"] = () => UIManager.Instance.openWindowUI(UiNameConst.ui_guildcreate, null),
        ["apply"] = () => List.SendAskJionGuild(Cells.Int(Node.Parent!.Name)),
        ["btnJoinAll"] = List.SendAskJionAllGuild,
    };

    static void Turn(Action page)
    {
        // Turns the page first, so that the label shows the new number before the rows arrive. If
        // the window is not found, only the label is skipped.
        page();
        UIManager.Instance.ViewOf<GuildListView>(UiNameConst.ui_guildlist)?.updatePageNum();
    }
}
