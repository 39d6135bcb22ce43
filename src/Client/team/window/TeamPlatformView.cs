/*
 * Draws the team's window from the state of TeamManager, TeamPlatformManager and EngageManager,
 * and keeps little of its own besides the time of the last shout. Opening it draws everything
 * once; afterwards TeamPlatformMediator turns each message into a redraw of the part concerned.
 * The applicants' tab decides which of the two pages is active. Shouts to all three channels meet
 * in sendURL, which enforces a common waiting time.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The team's window: its members, target and formation, and those who apply.</summary>
sealed class TeamPlatformView : UIBase
{
    public const string Window = "ui_team";
    const int ShoutSeconds = 10;

    [Child("tabs/myteam")] Toggle memberTab = null!;
    [Child("tabs/applyTab")] Toggle applyTab = null!;
    [Child("members")] Node memberPage = null!;
    [Child("members/slots")] Node slots = null!;
    [Child("members/pindao")] Node channels = null!;
    [Child("members/topInfo")] Node topInfo = null!;
    [Child("members/zhenfaicon")] Image formationIcon = null!;
    [Child("members/zhenfaname/Label")] Label formationName = null!;
    [Child("members/order")] Node order = null!;
    [Child("applicants")] Node applyPage = null!;
    /// <summary>
    /// Server time of the last shout, in the same seconds as ShoutSeconds; shared by the three
    /// channels.
    /// </summary>
    uint _lastSendTime;

    static TeamManager Team => TeamManager.Instance;
    static TeamPlatformManager Platform => TeamPlatformManager.Instance;

    public override ViewMediator Register() => new TeamPlatformMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton("members/pindao/dangqian", () => sendURL(EChatChanel.eChatChannel_Nonce));
        RegistUIButton("members/pindao/zudui", () => sendURL(EChatChanel.eChatChannel_Group));
        RegistUIButton("members/pindao/gonghui", ShoutInGuild);
        // This tab alone drives both pages: its new state becomes ShowPage's argument, true for
        // applicants and false for members.
        applyTab.Changed += ShowPage;
    }

    public override void OnOpneUI(object? args)
    {
        ShowTeam();
        updateApplyList();
    }

    public void ShowTeam()
    {
        updateTeamBtn();
        updateMemList();
        updateMatchState();
    }

    public void updateMemList()
    {
        // A hidden page is not drawn. ShowPage calls this method again after switching, so changes
        // missed meanwhile still appear.
        if (!memberPage.Active) return;
        foreach (var (index, slot) in slots.All<PlatformTeamMemDisplay>().Index().ToList())
        {
            // With three members, indexes 0 to 2 are filled and the later places offer an
            // invitation. Without members, the places are vacant and offer none.
            if (index < Team.TeamMemList.Count) slot.setTeamVo(Team.TeamMemList[index]);
            else slot.ClearTeamVo(invites: Team.TeamMemList.Count > 0);
        }
        ShowFormation();
    }

    public void updateMatchState()
    {
        var row = TeamPlatformManager.RowOrAny(Platform.TeamTarget);
        topInfo.Get<Label>("mubiaoValue").Text = row?.name ?? "";
        topInfo.Get<Label>("dengjiValue").Text = row?._changeTypeData.Levels ?? "";
        bool matching = Platform.GetMatchStatue(Platform.targetID) == TeamPlatformManager.Matching;
        topInfo.Get<Label>("topBtn/kaiShiPiPei/Label").Text = TeamWidgets.MatchCaption(matching);
    }

    public void showChannel() => channels.Active = Input.Switched(channels.Active);

    public void updateApplyList()
    {
        applyTab.Node.Find("notify").Active = Team.teamApplyFlag;
        applyPage.Find("empty").Active = Team.TeamApply.Count == 0;
        ViewHelper.FormatTemplate(applyPage.Find("list/item"), applyPage.Find("list/grid"), Team.TeamApply,
            (TeamMemVo applicant, Node row) => TeamPlatformApplyDisplay.SetApplyPlayerInfo(applicant, row));
    }

    /// <summary>
    /// Also the handler of MSG_TEAM_CLEAR_APPLYLIST. The manager's list must be cleared before the
    /// redraw, which reads it.
    /// </summary>
    public void ClearApplyList()
    {
        Team.ClearApplyList();
        updateApplyList();
    }

    void updateTeamBtn()
    {
        bool inTeam = TeamManager.InTeam, leads = inTeam && Team.BSelfLeader();
        foreach (string path in (string[])["createteam", "quickTeam", "noneTeamTip"]) memberPage.Find(path).Active = !inTeam;
        foreach (string path in (string[])["quitteam", "yaoQingDuiYuan", "topInfo"]) memberPage.Find(path).Active = inTeam;
        // Handling applicants, shouting and matching are for the leader only; leads is false
        // outside a team.
        applyTab.Active = memberPage.Find("loud").Active = topInfo.Find("topBtn").Active = leads;
        // Without this, a player who loses the lead could stay on the applicants' page after its
        // tab is hidden.
        if (!leads) memberTab.On = true;
        if (!inTeam) Platform.ForgetChoice();
    }

    void ShowPage(bool applicants)
    {
        (applyPage.Active, memberPage.Active) = (applicants, !applicants);
        updateMemList();
        // Only a leader goes on to drop the old applicants and ask for the current ones;
        // MSG_UPDATE_APPLYLIST redraws them.
        if (!applicants || !Team.MyselefIsTeamLeader()) return;
        ClearApplyList();
        Team.getApplyTeamList();
    }

    void ShowFormation()
    {
        // In a team its common formation counts, otherwise the player's own; an id of 0 or less
        // shows as none.
        int id = TeamManager.InTeam ? EngageManager.Instance.TeamZhenFaId : EngageManager.Instance.UseZhenFaId;
        var formation = id > 0 ? EngageManager.RowOf(id) : null;
        formationName.Text = formation?.name ?? " 无   阵";
        formationIcon.Active = formation is not null;
        order.Active = formation is not null && TeamManager.InTeam;
        if (formation is null) return;
        formationIcon.Texture = SourceManager.Instance.getTextByIconName(formation.icon, "UI/Texture/zhenfa/");
        // Lines beyond the last description are emptied, so no text of an earlier formation
        // remains: with three descriptions, the line at index 3 becomes blank.
        foreach (var (index, line) in order.Children.Index()) line.Get<Label>().Text = formation.BuffDes.ElementAtOrDefault(index) ?? "";
    }

    void ShoutInGuild()
    {
        // Refused before sendURL, so the click starts no waiting time and leaves the channels
        // open.
        if (CharacterPlayer.character_property.getGuildID() == 0) ViewHelper.DisplayMessageLanguage("eNot_have_guild");
        else sendURL(EChatChanel.eChatChannel_Guild);
    }

    void sendURL(EChatChanel channel)
    {
        channels.Active = false;
        // After a shout at second 100, one at 109 is refused (9 < 10) and one at 110 goes out.
        if (Global.getServetTime() - _lastSendTime < ShoutSeconds)
        {
            ViewHelper.DisplayMessage(ViewHelper.FormatLanguage("chat_time_out_error", ShoutSeconds));
            return;
        }
        // Set before the shout, so the wait begins even if Shout returns false.
        _lastSendTime = Global.getServetTime();
        if (Platform.Shout(channel)) ViewHelper.DisplayMessage("[25da14]发送组队喊话成功[-]");
    }
}

sealed class TeamPlatformMediator(TeamPlatformView view) : ViewMediator<TeamPlatformView>(view, MediatorName.TEAM_PLATFORM_MEDIATOR)
{
    /// <summary>
    /// MSG_ZHENFA_TEAMSHOW redraws the members because updateMemList ends by showing the formation.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_UPDATE_TEAMMEM_LIST] = _ => View.ShowTeam(),
        [MSG_TEAM_MATCH_STATE] = _ => View.updateMatchState(),
        [MSG_SHOW_TEAMTALK] = _ => View.showChannel(),
        [MSG_UPDATE_APPLYLIST] = _ => View.updateApplyList(),
        [MSG_TEAM_CLEAR_APPLYLIST] = _ => View.ClearApplyList(),
        [MSG_ZHENFA_TEAMSHOW] = _ => View.updateMemList(),
    };
}
