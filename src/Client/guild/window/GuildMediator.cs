using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class GuildMediator(GuildView view) : ViewMediator<GuildView>(view, MediatorName.GUILD_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_GUILD_DISPLAY_TABLE] = With<Table>(ShowTab),
        [MSG_GUILD_DISPLAY_MEMBER_TOGGLE] = With<bool>(ShowOffline),
        [MSG_GUILD_DISPLAY_MEMBER_INFO] = With<int>(ShowMember),
        [MSG_GUILD_DISPLAY_MEMBER_OFFICE] = With<bool>(ShowOffices),
        [MSG_GUILD_SEND_ASK_CHANGE_OFFICE] = With<int>(View.SendAskChangeOffice),
        [MSG_UPDATE_GUILD_POST] = _ => View.UpdateGuildPost(),
        [MSG_GUILD_CLOSE] = _ => UIManager.Instance.closeWindow(GuildManager.Window),
        [MSG_UPDATE_CONTRIBUTION] = _ => View.UpdateGuildContribution(),
        [MSG_GUILD_DISPLAY_EVENT_TABLE] = With<int>(cell =>
        {
            View.resetEventButtonTxt(cell, NotificationType);
            View.ShowAwardNotify();
        }),
        [MSG_UPDATE_ANABASIS] = _ => View.ShowAwardNotify(),
        [MSG_GUILD_REFRESH_GUILD_WAR_INFO] = _ => View.ChoiceShow(),
        [MSG_GUILD_REFRESH_GUILD_ASSETS] = _ => View.UpdateGuildAssets(),
        [MSG_GUILD_REFRESH_GUILD_MEMBER] = _ =>
        {
            View.RefreshMember();
            if (View.curTable == Table.Table1) View.DisplayInfoTable();
        },
        [MSG_GUILD_APPLAY_SHOW_NOTIFY] = _ => View.ShowApplayNotify(),
        [MSG_GUILD_AUTO_APPLY_FLAG_STATE] = _ => View.SetAutoApplyState(),
        [MSG_GUILD_LOG_DISPLAY_LIST] = _ => View.DisplayLogTable(),
        [MSG_GUILD_DISPLAY_CHECK] = _ => View.DisplayCheckList(),
        [MSG_GUILD_OPEN_LOG_TABLE] = With<GuildLogType>(type => View.OpenLogTable(type, NotificationType == GuildManager.Redraw)),
        [MSG_COMMON_NOTICE_CENTER_DISPLAYTABLE] = _ => ShowNewLevel(),
    };

    /// <summary>Shows a tab. If it should only be redrawn after a change, this happens only while it is open. The tab of information is redrawn after
    /// any change, as it also names the leader and the player's office.</summary>
    void ShowTab(Table tab)
    {
        bool redraw = NotificationType == GuildManager.Redraw;
        if (redraw && tab != View.curTable) tab = View.curTable == Table.Table1 ? Table.Table1 : Table.None;
        if (tab == View.curTable && !redraw) return;
        switch (tab)
        {
            case Table.Table1: View.DisplayInfoTable(); break;
            case Table.Table2:
                GuildManager.Instance.RequestGuildMember();
                View.DisplayMemberTable();
                break;
            case Table.Table3: View.DisplayEventTable(); break;
            case Table.Table4: View.DisplayBuildTable(); break;
            case Table.Table5: View.DisplayMemberCheckTable(); break;
            case Table.Table6: View.OpenLogTable(GuildLogType.eGuildLogBuild, true); break;
            case Table.Table7: View.DisPlayGuildWarTab(); break;
        }
    }

    void ShowNewLevel()
    {
        if (View.curTable == Table.Table4) View.DisplayBuildTable();
        else if (View.curTable == Table.Table1) View.DisplayInfoTable();
    }

    void ShowOffline(bool shown)
    {
        GuildManager.Instance.MbShowOflineMember = shown;
        View.RefreshMember();
    }

    /// <param name="row">The index of the member's row; negative to hide the details.</param>
    void ShowMember(int row)
    {
        View.SetActiveMemberInfo(false);
        if (row < 0) return;
        GuildManager.Instance.SetSelectMember(row);
        View.DisplayMemberInfoPanel();
    }

    void ShowOffices(bool shown)
    {
        View.SetActiveOfficeManager(false);
        if (!shown) return;
        View.SetActiveMemberInfo(false);
        View.DisplayOfficeManager();
    }
}
