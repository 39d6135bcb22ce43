using static Qinglan.downList;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The menus of the side panel: for the leader, for another member, none, for the player himself, and for any other member while the player
/// leads the team.</summary>
enum downList { downList_teamLeader, downList_teamMem, downList_close, downList_self, downList_selfLeader }

/// <summary>The team in the side panel of the main window.</summary>
sealed class TeamView : HelperView
{
    const float HintSeconds = 2;

    [Child("tip")] Node tip = null!;
    [Child("list/item")] Node template = null!;
    [Child("list/grid")] Node grid = null!;
    [Child("buttons")] Node buttons = null!;
    [Child("popup")] Node popup = null!;
    [Child("hint")] Node hint = null!;
    /// <summary>The menu that was shown last.</summary>
    downList menu;

    static TeamManager Team => TeamManager.Instance;
    IEnumerable<TeamDisplayRefresh> Rows => grid.All<TeamDisplayRefresh>();

    public override ViewMediator Register() => new TeamMemMediator(this);

    public override void OnEnable()
    {
        base.OnEnable();
        hint.Active = false;
        WhileShown(Team.RegsiterEvent, Team.RemoveEvent);
        Team.sortList();
        updateTeamList();
    }

    public void updateTeamList()
    {
        uint? chosen = Team.SelectTeamDisplayRefresh?.TeamMemVoInfo.roleID;
        var members = Global.bInGloryField ? GloryFieldManager.Instance.OwnSide() : Team.TeamMemList;
        var others = members.FindAll(member => member.roleID != TeamManager.MyId);
        tip.Active = !TeamManager.InTeam && !Global.bInGloryField;
        ViewHelper.FormatTemplate(template, grid, others, (TeamMemVo member, Node row) => row.Get<TeamDisplayRefresh>().Show(member));
        Team.SelectTeamDisplayRefresh = Rows.FirstOrDefault(row => row.TeamMemVoInfo.roleID == chosen);
        UpdateTeamSelectState(false);
        // The menu stays open if it still suits the selected member. If it closed while the player is about to click on it, the click would hit what
        // lies below.
        if (popup.Active && Team.SelectTeamDisplayRefresh?.Menu == menu) ShowMenu();
        else showDonwList(downList_close);
        updateFollowBtnState();
        buttons.Active = others.Count < TeamManager.FULL_TEAM - 1 && !Global.bInGloryField;
        bool leads = CharacterPlayer.character_property.ism_u8IsLeader = Team.MyselefIsTeamLeader();
        if (leads) ChenghaoManager.ChanagTeamSprite(TeamManager.MyId, true);
        Gate.Send(MSG_TEAM_UPDATE_LEADER, leads);
    }

    /// <summary>Opens a menu of the side panel, or closes the one that is open.</summary>
    public void showDonwList(downList type)
    {
        popup.Active = type != downList_close && !popup.Active;
        menu = type;
        if (popup.Active) ShowMenu();
    }

    void ShowMenu()
    {
        bool leads = menu == downList_selfLeader, other = menu != downList_self;
        bool follows = Team.GetFollowState(TeamManager.MyId) == TeamFollowState.TFS_FOLLOW;
        string? name = Team.SelectTeamDisplayRefresh?.TeamMemVoInfo.name;
        Offer(other, "playerInfo", "fasongxiaoxi");
        Offer(leads, "kickOut", "changeLeader", "quanyuangensui", "oneKeyForSit");
        Offer(!leads, "askLeader");
        Offer(other && !FriendManager.Instance.MyFriendList.Exists(friend => friend.Name == name), "addFriend");
        Offer(!leads && follows, "quxiaogensui");
        Offer(!leads && !follows, "gensuiduizhang");
    }

    public void UpdateTeamSelectState(bool isSetLockedEnemy)
    {
        foreach (var row in Rows) row.IsSelect(row == Team.SelectTeamDisplayRefresh);
        if (isSetLockedEnemy && Team.SelectTeamDisplayRefresh is { } chosen) CharacterPlayer.sPlayerMe?.FightPropert?.SetLockedEnemy(chosen.Figure);
    }

    public void UpdateRows()
    {
        foreach (var row in Rows) row.Show(row.TeamMemVoInfo);
    }

    /// <summary>Shows for a moment a hint at the menu in which the player can stop following his leader.</summary>
    public void showblind()
    {
        if (!hint.Active) Run(Flash());

        IEnumerator Flash()
        {
            hint.Active = true;
            yield return Wait.Seconds(HintSeconds);
            hint.Active = false;
        }
    }

    void Offer(bool shown, params string[] names)
    {
        foreach (string name in names) popup.Find($"menu/grid/{name}").Active = shown;
    }

    /// <summary>Names the buttons after their captions, as a button's name decides what a click on it does.</summary>
    void updateFollowBtnState()
    {
        string[] captions = Team.TeamMemList.Count == 0 ? ["创建", "找队"] : [Team.BSelfLeader() ? "匹配" : "退队", "邀请"];
        foreach (var (button, caption) in buttons.Children.Zip(captions)) button.Name = button.Get<Label>("Label").Text = caption;
    }
}

sealed class TeamMemMediator(TeamView view) : ViewMediator<TeamView>(view, MediatorName.TEAM_MEM_LOOK_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_UPDATE_TEAMMEM_LIST] = _ => View.updateTeamList(),
        [MSG_TEAMMEN_SHOW_CHECK_PLAYER] = With<downList>(View.showDonwList),
        [MSG_UPDATE_TEAMMEM_FOLLOW_STATE] = _ => View.UpdateRows(),
        [MSG_TEAM_UPDATE_TEM_BLOOD] = _ => View.UpdateRows(),
        [MSG_BLIND_TEAMMEM_FOLLOW_STATE] = _ => View.showblind(),
        [MSG_TEAM_UPDATE_SELECT_TEAMMEM_INFO] = With<bool>(View.UpdateTeamSelectState),
    };
}
