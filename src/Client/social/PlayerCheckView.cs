/*
 * Offers actions on the player in FriendManager.SelectWhisperOpt. Init writes his name and binds
 * the buttons; TeamShowTip then fits them to a member of the player's own team.
 */
namespace Qinglan;

/// <summary>The menu about another player. Only what concerns teams is built.</summary>
[Unbuilt]
sealed class PlayerCheckView : Component
{
    static TeamManager Team => TeamManager.Instance;

    public void Init()
    {
        // With nobody selected, name and buttons stay as they were. The actions below keep this
        // player even if the selection changes, so Init must run again for another.
        if (FriendManager.Instance.SelectWhisperOpt is not { } other) return;
        Node.Get<Label>("name").Text = $"{other.Name}  {other.Level}级";
        Bind("Btns/playerInfo", () => FastOpenManager.Open(UiNameConst.ui_otherPlayerInfo));
        Bind("Btns/playerChat", () => FastOpenManager.Open(UiNameConst.ui_friend));
        Bind("Btns/addFriend", () => FastOpenManager.Open(UiNameConst.ui_friend));
        Bind("Btns/inviteTeam", () => TeamUpWith(other));
        Bind("Btns/quit", Team.quitTeam);
        Bind("Leading/changeLeader", () => Team.changeLeader((uint)other.RoleId));
        Bind("Leading/kickOut", () => Team.teamKickOut((uint)other.RoleId));
    }

    /// <summary>For a member of the player's own team.</summary>
    public void TeamShowTip(TeamTipType kind)
    {
        // The player's own entry loses these three buttons; only MeLeader shows the leader's.
        foreach (string name in (string[])["playerInfo", "playerChat", "addFriend"]) Node.Find($"Btns/{name}").Active = kind != TeamTipType.Me;
        Node.Find("Btns/inviteTeam").Active = false;
        Node.Find("Btns/quit").Active = true;
        Node.Find("Leading").Active = kind == TeamTipType.MeLeader;
    }

    static void TeamUpWith(ContactVo other)
    {
        TeamPlatformManager.Instance.needYell = false;
        // Someone in a team invites the other by name; someone without one applies with the
        // other's role ID.
        if (TeamManager.InTeam) Team.TeamInviteByName(other.Name);
        else Team.applyTeam((uint)other.RoleId, TeamPlatformManager.AnyTarget, 0, 0);
    }

    void Bind(string button, Action act) => Node.Find(button).Events.Click = _ =>
    {
        Node.Active = false;
        act();
    };
}
