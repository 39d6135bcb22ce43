namespace Qinglan;

/// <summary>What the main window does when others tell of changes. Panels of other features add their lines here.</summary>
sealed class MainMediator(MainView view) : ViewMediator<MainView>(view, MediatorName.MAIN_MEDIATOR)
{
    static TopLeftView? TopLeft => TopLeftView._topLeftView;
    static TopRightView? TopRight => TopRightView._instance;

    public override void handleNotification(INotification notification)
    {
        if (View.Exists) base.handleNotification(notification);
    }

    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_CLOSE_UI] = _ => UIManager.Instance.closeAllUI(false, false),
        [MsgConstant.MSG_MAIN_INIT] = _ => View.Init(),

        // the chat
        [MsgConstant.MSG_MAIN_CHAT_DISPLAY] = _ => View.DisplayChat(true),
        [MsgConstant.MSG_MAIN_CHANGE_CHAT_DISPLAY] = _ => View.ChangeChatDisplay(),
        [MsgConstant.MSG_MAIN_UPDATA_TALK] = _ => View.UpdateTalkMsg(),
        [MsgConstant.MSG_MAIN_CHAT_SHOW_MORE] = _ => View.chatShowMore(),

        // the player and his companions
        [MsgConstant.MSG_MAIN_UPDATE_PKVALUE] = _ => View.updatePkValue(),
        [MsgConstant.MSG_SHOW_FIGHT_STATE] = _ => View.FightState(true),
        [MsgConstant.MSG_CLOSE_FIGHT_STATE] = _ => View.FightState(false),
        [MsgConstant.MSG_CHANGE_FIGHT_STATE] = mode => TopLeft?.changeFightState((int)mode!),
        [MsgConstant.MSG_CHANGE_FIGHT_STATE_ICON] = _ => TopLeft?.changeStateName(),
        [MsgConstant.MSG_MAIN_ANGERVALUE_UPDATE] = _ => TopLeft?.UpdatePlayerAnger(),
        [MsgConstant.MSG_MAIN_BIANSHEN_START] = _ => TopLeft?.StartBianshen(),
        [MsgConstant.MSG_MAIN_BIANSHEN_END] = _ => TopLeft?.StopBianshen(),
        [MsgConstant.MSG_MAIN_UPDATE_PET_INFO] = _ => View.UpdatePetInfo(),
        [MsgConstant.MSG_MAIN_HIDE_PET_INFO] = _ => TopLeft?.HidePetInfo(false),
        [MsgConstant.MSG_DISPLA_MEDICINE_BUFF] = _ => View.DisPlayBuffIconList(),
        [MsgConstant.MSG_TEAM_UPDATE_LEADER] = leads => TopLeft?.ShowTeamLeaderObj((bool)leads!),

        // the target
        [MsgConstant.MSG_SHOW_OR_HIDE_TARGET] = show => ShowTarget((bool)show!),
        [MsgConstant.MSG_UPDATE_TARGET_INFO] = target => NewTarget(target as Character),
        [MsgConstant.MSG_SET_TARGET_INFO] = target => MainManager.Instance.UpdateCurrentSelectTarget(target as Character),
        [MsgConstant.MSG_UPDATE_TARGET_HP] = target => View.updateTargetHp(target as Character),
        [MsgConstant.MSG_CHANGE_TARGE] = target => View.DisPlayTargetInfo(target as Character),

        // features
        [MsgConstant.MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL] = guide => View.ShowOrHideChoicePanel((bool)guide!, true),
        [MsgConstant.MSG_CHANGE_FUNCTION_PANEL] = _ => View.ChangeFunSkill(),
        [MsgConstant.MAG_FUNCTION_REFRESH] = _ => View.UpdateFuction(),
        [MsgConstant.MSG_MAIN_SHOW_RIGHT_TOP_FUNC] = _ => TopRight?.showPanel(),
        [MsgConstant.MSG_MIAN_UPDATE_CHANNEL] = _ => TopRight?.UpdateChannel(),
        [MsgConstant.MSG_SHENGWANG_NOTIFY] = _ => TopRight?.ShowShengWangNotiy(),
        [MsgConstant.MSG_MAIN_UPDATE_BAG_FULL_NOTIFY] = _ => View.UpdataBagFullNotify(),

        // panels
        [MsgConstant.MSG_HIDE_TEAM_CHECK] = _ => LeftView._leftView?.HideTeamCheck(),
        [MsgConstant.MSG_CLOSE_BTN_RENWU] = _ => View.ShowBtn(false),
        [MsgConstant.MSG_OPEN_BTN_RENWU] = _ => View.ShowBtn(true),
        [MsgConstant.MSG_SHOWWAITTAG] = show => View.ShowWaitTag((bool)show!),
        [MsgConstant.MSG_OPEN_LOCKINGPANEL] = _ => View.ShowLockingScreen(),
    };

    void ShowTarget(bool show)
    {
        if (!show) MainManager.Instance.ClearSelectTarget();
        View.ShowOrHideTarget(show);
    }

    void NewTarget(Character? target)
    {
        MainManager.Instance.UpdateCurrentSelectTarget(target);
        View.DisPlayTargetInfo(target);
    }
}
