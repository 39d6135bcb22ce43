/*
 * Ties button names to actions for the team's windows. Actions that the kind of map or the
 * player's role can forbid go through Unless, which shows a message in their place. The managers
 * do the work; where the open window must react, as for the shout channels or cleared applicants,
 * a message goes through Gate and TeamPlatformMediator hands it to the view.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the team's windows. The two of the side panel are named after their captions.</summary>
sealed class BtnTeamPlatformMsg : Buttons
{
    static TeamManager Team => TeamManager.Instance;
    static TeamPlatformManager Platform => TeamPlatformManager.Instance;
    static bool InTournament => Global.InMapType(MapCate.WudaohuiLounge, MapCate.WudaohuiFight);

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["createteam"] = Create,
        ["创建"] = Create,
        ["quitteam"] = Quit,
        ["退队"] = Quit,
        ["找队"] = () => Unless(InTournament, "wudaohui_lounge_cannot_invite", Platform.OpenRapidTeam),
        ["匹配"] = ChooseTarget,
        ["tiaoZheng"] = ChooseTarget,
        ["邀请"] = () => Unless(Global.InMapType(MapCate.WudaohuiLounge), "wudaohui_lounge_cannot_invite", () => Invite(alone: true)),
        ["yaoQingDuiYuan"] = () => Invite(alone: false),
        ["btn_add"] = () => Invite(alone: false),
        ["single"] = () => Platform.autoSearchGo(false),
        ["kaiShiPiPei"] = () => Platform.autoSearchGo(false),
        ["refresh"] = () => Platform.requestTeamMachingList(true),
        ["loud"] = () => Gate.Send(MSG_SHOW_TEAMTALK),
        ["clearapply"] = ClearApplicants,
        ["quickTeam"] = FindTeam,
        ["zhenfaname"] = OpenFormations,
        ["close"] = Platform.closeTeamPlatform,
        ["rapidClose"] = Platform.CloseRapidTeam,
        ["closeChangeTaeget"] = CloseWindow,
    };

    static void Unless(bool refused, string reason, Action act)
    {
        if (refused) ViewHelper.DisplayMessageLanguage(reason);
        else act();
    }

    static void Create() => Unless(InTournament, "该活动中无法创建队伍", () =>
    {
        // In a team, the click leaves it and asks for no new one; the lines below run in both
        // cases.
        if (TeamManager.InTeam) Team.quitTeam();
        else DungeonManager.Instance.AskCreateTeam();
        Platform.isOpenTeam = Platform.needYell = true;
        Platform.CloseRapidTeam();
    });

    static void Quit() => Unless(InTournament, "该活动过程中无法离队", () =>
    {
        Team.quitTeam();
        Platform.requestTeamMachingList(false);
    });

    /// <summary>
    /// An empty member list passes, so a player without a team may invite; with three members
    /// listed, only their leader gets through.
    /// </summary>
    static void Invite(bool alone) => Unless(Team.TeamMemList.Count > 0 && !Team.BSelfLeader(), "eTeam_NotLeader", () =>
    {
        // Closing comes first, or it would also close the invitation window opened next.
        if (alone) UIManager.Instance.closeAllUI(false, false);
        Platform.OpenInviteTeam(Table.Table1);
    });

    static void ChooseTarget() => Platform.openTeamPlatform(Platform.TeamTarget == TeamPlatformManager.NoTarget ? -1 : Platform.TeamTarget);

    static void ClearApplicants()
    {
        Team.clearApplyList();
        // Makes TeamPlatformView.ClearApplyList run, which redraws the applicants.
        Gate.Send(MSG_TEAM_CLEAR_APPLYLIST);
    }

    static void FindTeam()
    {
        Platform.OpenRapidTeam();
        Platform.isOpenTeam = true;
    }

    static void OpenFormations()
    {
        if (EngageManager.Instance.GetZhenFaIsUse()) Platform.closeTeamPlatform();
        EngageManager.Instance.OpenZhenFa();
    }
}
