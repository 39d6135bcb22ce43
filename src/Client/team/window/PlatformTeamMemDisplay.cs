/*
 * Fills the places of members and the rows of applicants from a TeamMemVo.
 * TeamPlatformView.updateMemList calls setTeamVo for each place that has a member and ClearTeamVo
 * for the others; the two switch between the Info and Info_null nodes. A place remembers its
 * member for the menu, while an applicant's row keeps nothing but its click handler.
 */
namespace Qinglan;

/// <summary>One of the five places for members in the team's window.</summary>
sealed class PlatformTeamMemDisplay : Component
{
    [Child("Info")] Node info = null!;
    [Child("Info_null")] Node vacancy = null!;
    [Child("Info/modelPos")] FigureStand stand = null!;
    /// <summary>
    /// Null while the place is vacant; ShowMenu then does nothing.
    /// </summary>
    TeamMemVo? _vo;

    public void setTeamVo(TeamMemVo vo)
    {
        _vo = vo;
        (info.Active, vacancy.Active) = (true, false);
        info.Get<Label>("name").Text = vo.name;
        info.Get<Label>("level").Text = vo.onLineState ? $"{vo.lev}级" : $"{vo.lev}级 离线";
        info.Get<Image>("icon").Sprite = ViewHelper.GetTeamIconByCareer(vo.careerID);
        info.Find("flag").Active = vo.isLeader;
        // Assigned, not added, so filling a place again leaves one handler.
        info.Find("modelPos/touch").Events.Click = _ => ShowMenu();
        stand.ShowHero(vo.Look);
    }

    public void ClearTeamVo(bool invites)
    {
        _vo = null;
        stand.Clear();
        (info.Active, vacancy.Active) = (false, true);
        vacancy.Find("btn_add").Active = vacancy.Find("words").Active = invites;
    }

    void ShowMenu()
    {
        if (_vo is null || !TeamManager.InTeam) return;
        FriendManager.Instance.SelectWhisperOpt = _vo.AsContact<WhisperVo>();
        var view = Node.Get<PlayerCheckView>("playerCheck");
        view.Active = true;
        view.Init();
        // The player's own entry wins, so a leader who touches himself gets Me, not MeLeader.
        view.TeamShowTip(_vo.roleID == TeamManager.MyId ? TEAM_SHOW.Me
            : TeamManager.Instance.MyselefIsTeamLeader() ? TEAM_SHOW.MeLeader : TEAM_SHOW.MeNotLeader);
    }
}

/// <summary>The row of an applicant in the team's window.</summary>
static class TeamPlatformApplyDisplay
{
    public static void SetApplyPlayerInfo(TeamMemVo vo, Node row)
    {
        row.Active = true;
        row.Get<Label>("name").Text = vo.name;
        row.Get<Label>("level").Text = $"等级：{vo.lev}";
        row.Get<Image>("bg").Texture = TeamManager.GetCharacterTextureByTeamMemVo(vo);
        row.Find("btn_apply").Events.Click = _ => TeamPlatformManager.Instance.ApplyOtherByRoleID(vo.roleID);
    }
}
