/*
 * Turns notifications into calls on the main window, so that managers, server messages and buttons
 * can change it by sending an id. Each one enters through handleNotification, which drops it if
 * the window is gone and otherwise hands it to the base class, for which Handlers supplies the
 * table of actions. Some handlers for the target also write the selected character to MainManager,
 * which other panels share. The collect progress needs a second step after its handler, because
 * its duration travels in the notification's type and not in its body.
 */
using System.Globalization;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>What the main window does at each notification.</summary>
sealed class MainMediator(MainView view) : ViewMediator<MainView>(view, MediatorName.MAIN_MEDIATOR)
{
    public override void handleNotification(INotification notification)
    {
        // The handlers use View without a check of their own, so a window that is gone is caught
        // here, before shared state is changed too.
        if (!View.Exists) return;
        // Runs first, so that the bar is shown or hidden before it gets its total time below.
        base.handleNotification(notification);
        // The type holds the seconds as text; without it no work begins. The invariant culture
        // reads "2.5" as two and a half on every system, also where a comma marks decimals. Text
        // that is no number, even an empty one, throws.
        if (notification is { notifyId: MSG_MAIN_SHOW_OR_HIDE_COLLECT_PROGRESS, type: { } seconds })
            BeginWork(float.Parse(seconds, CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Built anew at each read. The sender must give the body that the handler casts to: a missing
    /// bool or int throws, while a missing Character or link is passed on as null.
    /// MSG_MAIN_UPDATE_COLLECTION_PROGRESS needs a list of at least two numbers, taken by position.
    /// MSG_CLOSEOROPEN_MOHUNTA carries true while the way through the soul tower goes on and false
    /// for its result, as MainManager.CloseOrOpenUI works it out. Handlers that drop their argument
    /// can be sent without a body.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),
        [MSG_MAIN_INIT] = _ => View.Init(),
        [MSG_OPEN_LOCKINGPANEL] = _ => View.ShowLockingScreen(),
        [MSG_CLOSE_BTN_RENWU] = _ => View.ShowBtn(false),
        [MSG_OPEN_BTN_RENWU] = _ => View.ShowBtn(true),
        [MSG_SHOWWAITTAG] = show => View.ShowWaitTag((bool)show!),

        // the chat
        [MSG_MAIN_CHAT_DISPLAY] = _ => View.DisplayChat(true),
        [MSG_MAIN_CHANGE_CHAT_DISPLAY] = _ => View.ChangeChatDisplay(),
        [MSG_MAIN_UPDATA_TALK] = _ => View.UpdateTalkMsg(),
        [MSG_MAIN_CHAT_SHOW_MORE] = _ => View.chatShowMore(),
        [MSG_MAIN_CHAT_SHOW_SPEAK] = show => View.showSpeak((bool)show!),
        [MSG_MAIN_CHAT_SET_SPEAK] = speaking => View.SetSpeakIcon((bool)speaking!),
        [MSG_MAIN_CLICK_URL] = link => FollowLink((string?)link),

        // the player and his companions
        [MSG_MAIN_UPDATE_PKVALUE] = _ => View.updatePkValue(),
        [MSG_SHOW_FIGHT_STATE] = _ => View.FightState(true),
        [MSG_CLOSE_FIGHT_STATE] = _ => View.FightState(false),
        [MSG_CHANGE_FIGHT_STATE] = mode => View.changeFightState((int)mode!),
        [MSG_CHANGE_FIGHT_STATE_ICON] = _ => View.changeStateName(),
        [MSG_SHOW_RULE_CONTENT] = _ => View.ShowRuleContent(),
        [MSG_MAIN_ANGERVALUE_UPDATE] = _ => View.UpdatePlayerAnger(),
        [MSG_MAIN_BIANSHEN_START] = _ => View.StartBianshen(),
        [MSG_MAIN_BIANSHEN_END] = _ => View.StopBianshen(),
        [MSG_MAIN_UPDATE_PET_INFO] = _ => View.UpdatePetInfo(),
        [MSG_MAIN_HIDE_PET_INFO] = _ => View.HidePetInfo(),
        [MSG_DISPLA_MEDICINE_BUFF] = _ => View.DisPlayBuffIconList(),
        [MSG_TEAM_UPDATE_LEADER] = leads => View.UpdateTeamLeaderState((bool)leads!),

        // the target, and other players
        [MSG_SHOW_OR_HIDE_TARGET] = show => ShowTarget((bool)show!),
        [MSG_UPDATE_TARGET_INFO] = target => NewTarget((Character?)target),
        [MSG_SET_TARGET_INFO] = target => MainManager.Instance.UpdateCurrentSelectTarget((Character?)target),
        [MSG_UPDATE_TARGET_HP] = target => View.updateTargetHp((Character?)target),
        [MSG_CHANGE_TARGE] = target => View.DisPlayTargetInfo((Character?)target),
        [MSG_SHOW_OR_HIDE_CHECK] = _ => View.ShowOrHideCheck(),
        [MSG_HIDE_CHECK] = _ => View.HideCheck(),
        [MSG_HIDE_TEAM_CHECK] = _ => View.left.HideTeamCheck(),
        [MSG_SHOW_DELETE_FRIEND] = show => View.DisplayDeletePanle((bool)show!),
        [MSG_DELETE_CANSEL] = _ => KeepFriend(),

        // actions that take time, such as collecting
        [MSG_MAIN_SHOW_OR_HIDE_COLLECT_PROGRESS] = show => View.ShowOrHideCollectProgress((bool)show!),
        [MSG_MAIN_UPDATE_COLLECTION_PROGRESS] = done => View.UpdateCollectProgress(((List<int>)done!)[0], ((List<int>)done)[1]),
        [MSG_MAIN_SHOW_DIG_EFFECT] = _ => View.ShowDigEffect(true),
        [MSG_SHOW_COLLECTION_ICON] = show => View.ShowCollectionIconInMainVew((bool)show!),

        // the buttons of the features
        [MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL] = guide => View.ShowOrHideChoicePanel((bool)guide!, true),
        [MSG_CHANGE_FUNCTION_PANEL] = _ => View.ChangeFunSkill(),
        [MAG_FUNCTION_REFRESH] = _ => View.UpdateFuction(),
        [MSG_SHOW_ICON] = row => View.ShowFunIcon((FastOpenVo?)row),
        [MSG_MAIN_SHOW_RIGHT_TOP_FUNC] = _ => View.topRight.showPanel(),
        [MSG_MIAN_UPDATE_CHANNEL] = _ => View.topRight.UpdateChannel(),
        [MSG_SHOW_SEVENAWARD] = show => View.ShowSevenAward((bool)show!),
        [MSG_SHOW_SHENBING] = show => View.ShowShenbing((bool)show!),
        [MSG_SHOW_POS_ICON] = With<NPCColliderDetect>(View.ShowPosIcon),
        [MSG_HIDE_POS_ICON] = _ => View.HidePosIcon(),
        [MSG_MAIN_PUSH_TRIGGER] = _ => View.UpdateGuideInfo(),
        [MSG_QUICK_USE] = _ => View.UpdateQuickUseInfo(),
        [MSG_FARM_LIST_SHOW_OR_HIDE] = show => MainView.ShowOrHideFarmList((bool)show!),
        [MSG_DISPLAY_FARM_LIST] = _ => MainView.DisPlayFramCrop(),
        [MSG_DRAGONSTONETIPS] = _ => View.RefreshDragonStoneEffect(),
        [MSG_DRAGONSTONELEVEL] = _ => View.RefreshDragonStoneEffect(),

        [MSG_FIGHT_GUIDE_LEAVE_FB] = _ => View.guideLeaveFB(),

        // red dots
        [MSG_FRIEND_NOTIFY] = _ => View.UpdateFriendNotiy(),
        [MSG_FRIEND_UPDATE_WHISPER_NOTIFY] = _ => View.UpdateFriendNotiy(),
        [MSG_TEAM_APPLY_NOTICE] = _ => View.showTeamNoitfy(),
        [MSG_MAIN_UPDATE_BAG_FULL_NOTIFY] = _ => View.UpdataBagFullNotify(),
        [MSG_MOUNT_NOTIFY] = _ => View.UpdateMountsNotify(),
        [MSG_MOUNT_UPDATE_EXP] = _ => View.UpdateMountsNotify(),
        [MSG_GUANZHI_NOTIFY] = _ => View.UpdateGuanZhiNotify(),
        [MSG_RIGHT_FUNC_NOTIFY] = _ => View.topRight.OnFuncRightNotify(),
        [MSG_ACTIVITY_NOTIFY] = _ => View.topRight.ShowRewardNotiy(),
        [MSG_MAIN_SHOW_ACTIVE_NOTIFY] = _ => View.topRight.ShowActiveNotify(),
        [MSG_SEVENAWARD_NOTIFY] = _ => View.topRight.ShowSevenAward(),
        [MSG_SHENGWANG_NOTIFY] = _ => View.topRight.ShowShengWangNotiy(),
        [MSG_FIRST_CHARGE_NOTIFY] = _ => View.topRight.FirstChargeNotify(),
        [MSG_KAIFUYOULI_NOTIFY] = _ => View.topRight.OnFuncKaiFuYouLiNotify(),
        [MSG_JIERIHUODONG_NOTIFY] = _ => View.topRight.OnFuncJieRiHuoDongNotify(),
        [MSG_HEFUHUODONG_NOTIFY] = _ => View.topRight.OnFuncHeFuHuoDongNotify(),

        // dungeons, wars and escorts
        [MSG_SCENECOUNT] = _ => View.UpdateSceneCountPage(),
        [MSG_MAIN_FB_LEFTTIME] = _ => MainView.DisplayFBLefttime(),
        [MSG_MAIN_SHOW_SCOREBOARD] = show => View.ShowScoreBoard((bool)show!),
        [MSG_MAIN_UPDATE_SCOREBOARD] = _ => View.UpdateScoreBoard(),
        [MSG_GUILD_APPLAY_SHOW_NOTIFY] = _ => View.UpdateGuildNotify(),
        [MSG_MAIN_SHOW_GUILDWARUI] = show => View.showGuildWarUI((bool)show!),
        [MSG_MAIN_SHOW_CURRGUILDNAME] = _ => View.UpdateWarFlagRemainTime(),
        [MSG_CLOSEOROPEN_MOHUNTA] = goesOn => View.CloseOrOpenMoHunTaUI((bool)goesOn!),
        [MSG_CO_MOTASK] = show => View.COUI((bool)show!),
        [MSG_SHOW_YABIAO_BTN] = show => View.showYabiaoBtn((bool)show!),
        [CHANGE_BANGPAI_ACTIVE] = show => View.ChangeBangPaiActive((bool)show!),
        [MSG_ADDTIME] = _ => View.startaddTime(),
    };

    /// <summary>
    /// Hiding also forgets the selected character, and does so before the view is called. Showing
    /// leaves the stored one as it is.
    /// </summary>
    void ShowTarget(bool show)
    {
        if (!show) MainManager.Instance.ClearSelectTarget();
        View.ShowOrHideTarget(show);
    }

    /// <summary>
    /// Changes both the stored character and the panel. MSG_SET_TARGET_INFO changes only the stored
    /// one and MSG_CHANGE_TARGE only the panel, so a sender must choose between the three with
    /// care.
    /// </summary>
    void NewTarget(Character? target)
    {
        MainManager.Instance.UpdateCurrentSelectTarget(target);
        View.DisPlayTargetInfo(target);
    }

    /// <summary>Fills the progress bar. A player who stands idle also begins a teleport; one who is busy, for example collecting, goes on with
    /// that.</summary>
    void BeginWork(float seconds)
    {
        View.setCollectTotalTime(seconds);
        // The bar has its time even if there is no player yet; then just this message is left out.
        // Its values go by position: the seconds, then the map.
        CharacterPlayer.sPlayerMe?.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_TRANSFER, [seconds, MapIds.GuildLand]);
    }

    /// <summary>
    /// Clears the waiting friend together with the panel, so that the choice does not outlive the
    /// question.
    /// </summary>
    void KeepFriend()
    {
        View.DisplayDeletePanle(false);
        FriendManager.Instance.WaitforOpt = null;
    }

    /// <summary>
    /// An empty or missing link ends here, so GetURLLink gets only text with something in it.
    /// </summary>
    static void FollowLink(string? link)
    {
        if (!string.IsNullOrEmpty(link)) TalkManager.Instance.GetURLLink(link);
    }
}
