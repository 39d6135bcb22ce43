/*
 * Links each button of the member menu to its action by the name of the button's node, so renaming
 * a node cuts it off from its action. TeamView shows or hides the buttons by the same names.
 * Perform refuses some clicks by map, and otherwise runs the action and closes the menu.
 */
namespace Qinglan;

/// <summary>The buttons of the menu about the member that is selected in the side panel. The menu closes after each click, unless the click is
/// refused.</summary>
sealed class BtnTeamStringMsg : Buttons
{
    static TeamManager Team => TeamManager.Instance;
    /// <summary>
    /// Without a selected row this is an empty record with role ID 0.
    /// </summary>
    static TeamMemVo Member => Team.SelectTeamDisplayRefresh?.TeamMemVoInfo ?? new();

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["askLeader"] = NetBase.GetInstance().Ask909,
        ["quit"] = Team.quitTeam,
        ["fasongxiaoxi"] = () => FriendManager.Instance.WriteTo(Member.AsContact<FriendVo>()),
        ["playerInfo"] = () => Team.RseqTeamMember(Member.roleID),
        ["kickOut"] = () => Team.teamKickOut(Member.roleID),
        ["changeLeader"] = () => Team.changeLeader(Member.roleID),
        ["addFriend"] = () => FriendManager.Instance.SendAddFriendMsg(Member.name),
        ["gensuiduizhang"] = Team.reqFollow,
        ["quxiaogensui"] = Team.reqFollow,
        ["quanyuangensui"] = Team.reqFollow,
        ["oneKeyForSit"] = MountManager.Instance.Click_oneKeyForSit,
    };

    protected override void Perform(Action click)
    {
        // The pattern covers both names before the map is tested, so in the field of glory neither
        // button works.
        if (Node.Name is "quit" or "kickOut" && Global.bInGloryField) ViewHelper.DisplayMessage("该战场不能退出队伍");
        else if (Node.Name == "kickOut" && Global.InMapType(MapCate.WudaohuiLounge, MapCate.WudaohuiFight))
            ViewHelper.DisplayMessage("该活动过程中无法离队");
        else
        {
            click();
            Gate.Send(MsgConstant.MSG_TEAMMEN_SHOW_CHECK_PLAYER, downList.downList_close);
        }
    }
}
