using static Qinglan.downList;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The row of another member in the side panel. While the member is out of sight, his name is pale and his health bar is full.</summary>
sealed class TeamDisplayRefresh : Component
{
    const string OutOfSight = "C7B28A";

    [Child("name")] Label nameLabel = null!;
    [Child("hp")] Slider bar = null!;
    [Child("tips")] Node tips = null!;
    bool seen;

    public TeamMemVo TeamMemVoInfo { get; private set; } = new();
    /// <summary>The menu that a click on this member opens.</summary>
    public downList Menu => Team.BSelfLeader() ? downList_selfLeader : TeamMemVoInfo.isLeader ? downList_teamLeader : downList_teamMem;
    public Character? Figure => PlayerManager.Instance.getPlayerOther((int)TeamMemVoInfo.roleID);

    static TeamManager Team => TeamManager.Instance;

    public void Show(TeamMemVo member)
    {
        (TeamMemVoInfo, Active, seen) = (member, true, false);
        Node.Get<Image>("icon").Sprite = ViewHelper.GetTeamIconByCareer(member.careerID);
        Node.Find("leader").Active = member.isLeader;
        Node.Find("offline").Active = !member.onLineState;
        Node.Find("follow").Active = member.followState == TeamFollowState.TFS_FOLLOW;
        tips.Active = !Global.bInGloryField;
        tips.Events.Click = _ => Select(Menu);
        updateBlood();
        ShowName();
    }

    public void IsSelect(bool sele) => Node.Find("select").Active = sele;

    public override void Update() => updateBlood();

    public override void OnClick()
    {
        if (!Global.InMapType(MapCate.Dungeon)) Select(downList_close);
    }

    void Select(downList menu)
    {
        Team.SelectTeamDisplayRefresh = this;
        Gate.Send(MSG_TEAM_UPDATE_SELECT_TEAMMEM_INFO, true);
        Gate.Send(MSG_TEAMMEN_SHOW_CHECK_PLAYER, menu);
    }

    void updateBlood()
    {
        var figure = Figure?.GetProperty();
        if (figure is not null) (TeamMemVoInfo.hp, TeamMemVoInfo.maxHP) = (figure.getHP(), figure.getHPMax());
        bar.Value = figure is null ? 1 : (float)TeamMemVoInfo.hp / Math.Max(TeamMemVoInfo.maxHP, 1);
        if (seen == figure is not null) return;
        seen = !seen;
        // In the field of glory the server does not tell the levels of team mates, so the level is taken from the member's figure.
        if (figure is not null && TeamMemVoInfo.lev == 0) TeamMemVoInfo.lev = figure.getLevel();
        ShowName();
    }

    void ShowName()
    {
        string text = TeamMemVoInfo.lev > 0 ? $"{TeamMemVoInfo.lev}  {TeamMemVoInfo.name}" : TeamMemVoInfo.name;
        nameLabel.Text = seen ? text : ColorConst.Format(OutOfSight, text);
    }
}
