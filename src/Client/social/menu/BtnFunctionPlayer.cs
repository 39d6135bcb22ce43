/*
 * Runs the clicks of the speaker menu through one path. Clicks pairs each button name with an
 * action. Perform first closes the open tips, then looks the speaker up by the ID in TalkManager's
 * SelectURL, fills speaker and teamId from what it finds, and only then runs the action. The
 * actions read these two fields when they run, so they depend on Perform having set them.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of the chat's small menu about a speaker. They only work while the speaker is in sight.</summary>
sealed class BtnFunctionPlayer : Buttons
{
    WhisperVo speaker = new();
    uint teamId;

    static FriendManager Friends => FriendManager.Instance;

    uint Role => (uint)speaker.RoleId;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["playerInfo"] = () => OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo(Role, speaker.Name, GCAskOtherPlayerInfo.Contact),
        ["pingBi"] = () => Friends.AskAddBlackList(speaker, Node.Get<Label>("Label").Text == PlayerCheckView.Ignore),
        ["addFriend"] = () => Friends.SendAddFriendMsg(speaker.Name),
        ["inviteTeam"] = () => TeamManager.Instance.selectPlayerToTeam(Role, 0, speaker.Name),
        ["addTeam"] = () => TeamManager.Instance.selectPlayerToTeam(Role, teamId, speaker.Name),
        ["playerChat"] = () => Friends.WriteTo(speaker.As<FriendVo>()),
        ["presentFlower"] = () => new GCQueryFlowerInfoReq(Role).Send(),
        ["deleteFriend"] = () => Gate.Send(MSG_DELETEFRIEND_PANEL, true),
        ["Button_Delete_Rufuse"] = () => Gate.Send(MSG_DELETEFRIEND_PANEL, false),
        ["Button_Delete_Agree"] = () => Friends.EndFriendship(speaker.RoleId),
    };

    protected override void Perform(Action click)
    {
        Gate.Send(MSG_TALK_HIDDEN_PLAYER_TIP);
        Gate.Send(MSG_TALK_HIDDEN_TASK_HELP);
        // The question about ending the friendship must also close if the speaker is no longer in sight.
        Gate.Send(MSG_DELETEFRIEND_PANEL, false);
        if (PlayerManager.Instance.getPlayerOther(TalkManager.Instance.SelectURL.Id)?.GetProperty() is not CharacterOtherProperty other)
        {
            // A whisper is refused through FriendManager, the other buttons through a plain
            // message; either way the action is skipped.
            Action<string> tell = Node.Name == "playerChat" ? FriendManager.RefuseWhisper : ViewHelper.DisplayMessage;
            tell("当前玩家距离过远或已下线");
            return;
        }
        (speaker, teamId) = (ContactVo.InSight<WhisperVo>(other), (uint)other.teamID);
        // Comes after the closing messages above: deleteFriend opens the panel that they close,
        // and would be undone in the other order.
        click();
    }
}
