/*
 * Declares the signatures that handlers must match before the dispatcher can call them.
 * EDispatcher pairs them with fields and events of its own, and each of its methods passes the
 * arguments through in the order given here. All return void, so a handler can give nothing back
 * to the code that raised it. A changed parameter list therefore has to be followed by the raising
 * method and by every handler.
 */
namespace Qinglan;

// The kinds of handlers that the dispatcher calls.
sealed partial class EDispatcher
{
    public delegate void HandleWindowName(string name);
    /// <summary>
    /// Serves two events, CollisionEnter and CollisionExit. A handler added to both gets the same
    /// kind of argument and cannot tell from it which of them was raised.
    /// </summary>
    public delegate void CollisionHandler(HitArea other);
    public delegate void EventMapSelect(Node map, MapDataItem data);
    public delegate void EventSelectFightLevel(Global.eFightLevel level);
    public delegate void EventPlayerProperty();
    public delegate void EventPlayerHpChange();
    public delegate void EventPlayerMpChange();
    public delegate void EventPlayerAngerChange();
    public delegate void EventPetHpChange();
    public delegate void EventDetailPlayerProperty(Character c);
    public delegate void EventActiveNoticeChange();
    public delegate void EventMiniMapNoticeAdd(MiniMapNoticeType type, int id);
    public delegate void EventMiniMapNpcNoticeAdd(MiniMapNoticeType type, KeepPosInCamera pos);
    public delegate void EventMiniMapNoticeRemove(int id);
    public delegate void EventLoginSuccess();
    public delegate void EventToQueue(int numb, int timeOnce);
    public delegate void EventLoginRequestList();
    public delegate void EventGetServerList();
    public delegate void EventGetUserServerRoleList();
    public delegate void EventEventInfo();
    public delegate void EventEquipItemChange();
    public delegate void EventEquipStoneChange();
    public delegate void EventUpdateTrail(string animation);
    public delegate void EventBagItemChange();
    public delegate void EventPlayerAsset();
    public delegate void EventPetPointNotify();
    public delegate void EventLoadMMOMonster();
    public delegate void EventPlayerLevel();
    public delegate void EventPlayerPower();
    public delegate void EventPlayerExp();
    public delegate void EventConnectedServer();
    public delegate void EventLostConnectServer();
    /// <summary>
    /// Shared by the fight events for HP, MP and EXP. The value does not say which of the three it
    /// belongs to, so use a separate handler for each.
    /// </summary>
    public delegate void HandleFightChangeSlider(int value);
    public delegate void HandleDialogSure(eDialogSureType type);
    public delegate void HandleApplicationExit();
    public delegate void HandleDialogCancel(eDialogSureType type);
    public delegate void HandleOpenFucn(bool isOpen);
    public delegate void HandleMissionReceiveChange(bool bReceive);
    public delegate void EventCloseOtherWindow();
    public delegate void HandleBuffDisappear(BUFF_TYPE buffType);
    public delegate void HandlePathFindingArrived();
    public delegate void chargeSuccessResult();
    public delegate void HandleAttackActived();
    public delegate void HandleHUDNeedHideShow(bool bVisible);
    public delegate void EventUpdateMask();
    public delegate void EventUpdateLoginAward();
    public delegate void EventUpdateByteMask();
    public delegate void EventNewDayCome();
    public delegate void EventEnterScene();
    public delegate void EventUpdateCityWarList();
    public delegate void EventUpdateCityWarFlag();
    public delegate void EventDisappearAllHUD();
    public delegate void EventUpdateCityWarHistory();
    public delegate void EventPlayerActionEnd(Appear.BATTLE_STATE bs, int param);
    public delegate void TaskTimeUpdate(TaskType tt);
    public delegate void EventEquipPartNotifyUpdate(Table table);
    public delegate void EventMountChange();
    public delegate void EventFenShenExp();
    public delegate void EventFenShenPropertyChange();

    /// <summary>
    /// The asset can be null, so a handler has to test it before use.
    /// </summary>
    public delegate void EventLoadFromWWW(Asset? asset);
    public delegate void ModeCreate(Node model);
}
