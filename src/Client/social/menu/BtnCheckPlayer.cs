/*
 * Carries out the clicks in the menu about another player: inspecting, chatting, friendship,
 * blacklist, teams and riding. Clicks maps button names to actions, which largely work on Other,
 * the contact selected in FriendManager. Actions wrapped in Closing hide the menu before they run,
 * while Whisper, TeamUp and Expel leave it open when a check refuses. InspectCastellan takes the
 * city's lord from CityWarManager instead of Other.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The buttons of <see cref="PlayerCheckView"/>, and the one in the window of worship that shows the city's lord.</summary>
sealed class BtnCheckPlayer : Buttons
{
    const float RidingReach = 5;
    const uint VisitHome = 3;

    static FriendManager Friends => FriendManager.Instance;
    static TeamManager Team => TeamManager.Instance;
    /// <summary>
    /// Read anew at each use, so it follows the selection. With nobody selected it yields an empty
    /// contact, so that reads of its members do not fail on null.
    /// </summary>
    static WhisperVo Other => Friends.SelectWhisperOpt ?? new();
    static uint OtherId => (uint)Other.RoleId;
    static bool IsMe => OtherId == TeamManager.MyId;

    protected override Dictionary<string, Action> Clicks => new()
    {
        ["playerInfo"] = Closing(Inspect),
        ["playerChat"] = Whisper,
        ["addFriend"] = Closing(() => Friends.SendAddFriendMsg(Other.Name)),
        ["deleteFriend"] = AskAboutDeleting,
        ["Button_Delete_Agree"] = DeleteFriend,
        ["Button_Delete_Rufuse"] = () => Gate.Send(MSG_DELETE_CANSEL),
        ["blackList"] = Closing(AskAboutBlackList),
        ["deleteEnemy"] = Closing(() => Friends.RequestDeleteEnemy(Other)),
        ["inviteTeam"] = TeamUp,
        ["mountson"] = RideTogether,
        ["presentFlower"] = Closing(() => new GCQueryFlowerInfoReq(OtherId).Send()),
        ["btnInviteFriendInToGangs"] = Closing(() => Friends.RequestInviteFriendInToGangs(OtherId)),
        ["JoinHome"] = Closing(() => NetBase.GetInstance().Require901(VisitHome, Other.RoleId, 0)),
        ["quitTeam"] = Closing(Quit),
        ["moveLeader"] = Closing(() => Team.changeLeader(OtherId)),
        ["moveTeam"] = Expel,
        ["playerCheck_mask"] = () => Node.Parent!.Active = false,
        ["BtnCloseTip"] = () => Node.Parent!.Parent!.Active = false,
        ["Bg"] = InspectCastellan,
    };

    static void Hide() => PlayerCheckView._playerCheckView?.ShowOrHideTips(false);
    /// <summary>
    /// Joins two delegates that run in order, Hide first. The result is built here but runs when it
    /// is called.
    /// </summary>
    static Action Closing(Action act) => (Action)Hide + act;

    static void Inspect()
    {
        if (UIManager.Instance.isWindowOpen("ui_team")) NPCManager.Instance.createCamera(false);
        // If the player comes from the rankings, the windows with the other player's pet and skills return to him when they close.
        if (UIManager.Instance.isWindowOpen(RankManager.Window)) RankManager._roleId = OtherId;
        if (!IsMe) OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo(OtherId, 0, 0);
    }

    static void InspectCastellan()
    {
        // The pattern also fails on null, so nothing happens in a city without a lord.
        if (CityWarManager.Instance.CurCastellanVo is not { ID: > 0 } lord) return;
        if (lord.ID == TeamManager.MyId)
        {
            ViewHelper.DisplayMessageLanguage("Dontlookmyself");
            return;
        }
        OtherPlayerInfoManager.Instance.SendAskOtherPlayerInfo((uint)lord.ID, 0, 0);
        OtherPlayerInfoManager.ShowCityOwnerModel(false);
    }

    /// <summary>
    /// Refusals return before Hide and leave the menu open. The contact is marked online whatever
    /// the stored record says.
    /// </summary>
    static void Whisper()
    {
        if (IsMe) return;
        if (CharacterPlayer.character_property.getLevel() < FriendRules.FirstLevel)
        {
            FriendManager.RefuseWhisper(ViewHelper.FormatLanguage("msg_function_need_level_open", FriendRules.FirstLevel));
            return;
        }
        var contact = Other.As<FriendVo>();
        contact.IsOnline = true;
        Hide();
        Friends.WriteTo(contact);
    }

    /// <summary>Asks the player whether he ends a friendship. The main screen has a question of its own for this, but it would be hidden below any
    /// other window with this menu.</summary>
    static void AskAboutDeleting()
    {
        if (TopLeftView._topLeftView is { ShowsCheck: true }) Gate.Send(MSG_SHOW_DELETE_FRIEND, true);
        else
        {
            // The id is read now, because the answer comes later and Other may be someone else by
            // then.
            int friend = Other.RoleId;
            Ask("friend_delete", () => Friends.EndFriendship(friend));
        }
        Hide();
    }

    static void Ask(string question, Action sure)
    {
        UIManager.canOpenWindow = true;
        UIManager.Instance.ShowMessageBox(ViewHelper.FormatLanguage(question, Other.Name), sure, null, 0, "", "确定", "取消");
    }

    static void DeleteFriend()
    {
        Friends.DeleteFriend();
        // The same message as from the refusing button, so the question ends alike in both cases.
        Gate.Send(MSG_DELETE_CANSEL);
    }

    static void AskAboutBlackList()
    {
        var other = Other.As<WhisperVo>();
        // Fixed before the question, so the answer does what the text asked even if the blacklist
        // has changed in the meantime.
        bool adds = !Friends.CheckIsMyBlack(other.Name);
        Ask(adds ? "add_black_list_sure" : "delete_black_list_sure", () =>
        {
            Friends.AskAddBlackList(other, adds);
            if (!adds) ViewHelper.DisplayMessageLanguage("pleas_start_your_performance", other.Name);
        });
    }

    // ---- teams

    static void TeamUp()
    {
        // The checks run in this order, and the first that fails ends the click with the menu
        // still open. A player in a team invites the other; one without a team applies with the
        // other's id.
        if (Global.InMapType(MapCate.WudaohuiLounge)) ViewHelper.DisplayMessageLanguage("wudaohui_lounge_cannot_invite");
        else if (IsMe) ViewHelper.DisplayMessageLanguage("eTeam_CanNotInvite");
        else if (!Team.CheckCanBuildOrJoinTeam(true)) return;
        else if (TeamManager.InTeam && Team.TeamMemList.Count >= TeamManager.FULL_TEAM) ViewHelper.DisplayMessageLanguage("eTeam_FullTeam");
        else
        {
            TeamPlatformManager.Instance.needYell = false;
            if (TeamManager.InTeam) Team.invitePlayer(OtherId, Other.Name);
            else Team.applyTeam(OtherId, 0, 0, 0);
            Hide();
        }
    }

    static void Quit()
    {
        Team.quitTeam();
        TeamPlatformManager.Instance.requestTeamMachingList(false);
    }

    static void Expel()
    {
        if (Global.bInGloryField) ViewHelper.DisplayMessage("该战场不能退出队伍");
        else Closing(() => Team.teamKickOut(OtherId))();
    }

    static void RideTogether()
    {
        // Needs a locked target, since dismounting depends on whether the player rides with that
        // target, not with Other.
        if (CharacterPlayer.sPlayerMe is not { FightPropert.m_kLockedEnemy: { } target } me) return;
        var mounts = MountManager.Instance;
        if (PlayerCheckView.RidesWith(target))
        {
            mounts.DownByDialog(false);
            return;
        }
        // A player who is not found gets the same message as one too far off. The limit itself is
        // refused: 5 is too far, 4.9 is not. With a mount (mountId other than -1) the player
        // invites the other; without one he applies to him.
        if (PlayerManager.Instance.getPlayerOther(Other.RoleId) is not { } other || Vector3.Distance(me.mirroPos, other.mirroPos) >= RidingReach)
            ViewHelper.DisplayMessage("距离过远!!!");
        else if (me.mountId != -1) mounts.InvitingMount(OtherId);
        else mounts.ApplyMountHelp(other, OtherId);
        Hide();
    }
}
