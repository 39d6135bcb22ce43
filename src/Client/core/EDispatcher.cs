/*
 * Holds lists of handlers and the methods that call them. A listener takes the one instance from
 * GetInstance and adds itself with +=, and the code where something happened calls the matching
 * method, which runs the handlers on the caller's own thread before it returns. With no handlers
 * the list is null, and ?. turns the call into nothing. If a handler throws, the ones after it are
 * not run and the exception reaches the caller. The instance keeps a reference to each handler's
 * object until it is removed with -=, except for MountDown, which empties itself.
 */
namespace Qinglan;

/// <summary>Where parts of the game tell each other what happened, with typed arguments: any manager or window may listen.
/// Handlers run at once, in the order in which they were added.</summary>
sealed partial class EDispatcher
{
    public static EDispatcher GetInstance() => One<EDispatcher>.Instance;

    /// <summary>
    /// A plain delegate field and not an event, so outside code can also assign or call it. Use +=
    /// to listen: a single = would drop the handlers that others have added.
    /// </summary>
    public HandleWindowName? EventWindowName;
    public void OnSetWindowName(string name) => EventWindowName?.Invoke(name);

    /// <summary>
    /// As an event it can only be raised or cleared inside this class. Code elsewhere is limited to
    /// += and -=, and therefore needs RaiseCollisionEnter to call the handlers.
    /// </summary>
    public event CollisionHandler? CollisionEnter;
    public void RaiseCollisionEnter(HitArea other) => CollisionEnter?.Invoke(other);

    public event CollisionHandler? CollisionExit;
    public void RaiseCollisionExit(HitArea other) => CollisionExit?.Invoke(other);

    public event EventMapSelect? MapSelect;
    public void OnMapSelect(Node map, MapDataItem data) => MapSelect?.Invoke(map, data);

    public event EventSelectFightLevel? SelectFightLevel;
    public void OnSelectFightLevel(Global.eFightLevel level) => SelectFightLevel?.Invoke(level);

    public event EventPlayerProperty? PlayerProperty;
    public void OnPlayerProperty() => PlayerProperty?.Invoke();

    public event EventPlayerHpChange? PlayerHpChange;
    public void OnPlayerHpChange() => PlayerHpChange?.Invoke();

    public event EventPlayerMpChange? PlayerMpChange;
    public void OnPlayerMpChange() => PlayerMpChange?.Invoke();

    /// <summary>
    /// Also a plain field, unlike the HP and MP events above, so = replaces the whole list of
    /// handlers here too.
    /// </summary>
    public EventPlayerAngerChange? PlayerAngerChange;
    public void OnPlayerAngerChange() => PlayerAngerChange?.Invoke();

    public event EventPetHpChange? PetHpChange;
    public void OnPetHpChange() => PetHpChange?.Invoke();

    public event EventDetailPlayerProperty? PlayerDetailProperty;
    public void OnPlayerDetailProperty(Character c) => PlayerDetailProperty?.Invoke(c);

    /// <summary>
    /// The event is spelled ActiveNotiveChange and its method OnActiveNoticeChange. A search for
    /// one spelling does not find the other.
    /// </summary>
    public event EventActiveNoticeChange? ActiveNotiveChange;
    public void OnActiveNoticeChange() => ActiveNotiveChange?.Invoke();

    public event EventMiniMapNoticeAdd? MiniMapNoticeAdd;
    public void OnMiniMapNoticeAdd(MiniMapNoticeType type, int id) => MiniMapNoticeAdd?.Invoke(type, id);

    public event EventMiniMapNpcNoticeAdd? MiniMapNpcNoticeAdd;
    public void OnMiniMapNpcNoticeAdd(MiniMapNoticeType type, KeepPosInCamera pos) => MiniMapNpcNoticeAdd?.Invoke(type, pos);

    public event EventMiniMapNoticeRemove? MiniMapNoticeRemove;
    public void OnMiniMapNoticeRemove(int id) => MiniMapNoticeRemove?.Invoke(id);

    public event EventLoginSuccess? LoginSuccess;
    public void onLoginSuccess() => LoginSuccess?.Invoke();

    public event EventToQueue? LoginToQueue;
    public void onLoginToQueue(int numb, int timeOnce) => LoginToQueue?.Invoke(numb, timeOnce);

    public event EventLoginRequestList? LoginRequestList;
    public void OnLoginRequestList() => LoginRequestList?.Invoke();

    public event EventGetServerList? LoginGetServerList;
    public void OnLoginGetServerList() => LoginGetServerList?.Invoke();

    public event EventGetUserServerRoleList? LoginGetUserServerRoleList;
    public void OnLoginGetUserServerRoleList() => LoginGetUserServerRoleList?.Invoke();

    public event EventEventInfo? EventInfo;
    public void onEventInfo() => EventInfo?.Invoke();

    public event EventEquipItemChange? EquipItemChange;
    public void OnEquipItemChange() => EquipItemChange?.Invoke();

    public event EventEquipStoneChange? EquipStoneChange;
    public void OnEquipStoneChange() => EquipStoneChange?.Invoke();

    public event EventUpdateTrail? UpdateTrail;
    public void OnEventUpdateTrail(string animation) => UpdateTrail?.Invoke(animation);

    public event EventBagItemChange? BagItemChange;
    public void OnBagItemChange() => BagItemChange?.Invoke();

    public event EventPlayerAsset? PlayerAsset;
    public void OnPlayerAsset() => PlayerAsset?.Invoke();

    public event EventPetPointNotify? PetPointNotify;
    public void OnPetPointNotify() => PetPointNotify?.Invoke();

    public event EventLoadMMOMonster? LoadMMOMonster;
    public void OnLoadMMOMonster() => LoadMMOMonster?.Invoke();

    public event EventPlayerLevel? PlayerLevel;
    public void OnPlayerLevel() => PlayerLevel?.Invoke();

    public event EventPlayerPower? PlayerPower;
    public void OnPlayerPower() => PlayerPower?.Invoke();

    public event EventPlayerExp? PlayerExp;
    public void OnPlayerExp() => PlayerExp?.Invoke();

    public event EventConnectedServer? ConnectedServer;
    public void OnConnectedServer() => ConnectedServer?.Invoke();

    public event EventLostConnectServer? LostConnectServer;
    public void OnLostConnectServer() => LostConnectServer?.Invoke();

    /// <summary>
    /// The names of this event and the next are spelled differently from their methods,
    /// OnFightChangeHP and OnFightChangeMP. Listeners must use the spelling of the event, callers
    /// that of the method.
    /// </summary>
    public event HandleFightChangeSlider? FightChgangeHP;
    public void OnFightChangeHP(int value) => FightChgangeHP?.Invoke(value);

    public event HandleFightChangeSlider? FightChangMP;
    public void OnFightChangeMP(int value) => FightChangMP?.Invoke(value);

    public event HandleFightChangeSlider? FightChangeEXP;
    public void OnFightChangeEXP(int value) => FightChangeEXP?.Invoke(value);

    public event HandleDialogSure? DialogSure;
    public void OnDialogSure(eDialogSureType type) => DialogSure?.Invoke(type);

    public event HandleApplicationExit? ApplicationExit;
    public void OnApplicationExit() => ApplicationExit?.Invoke();

    public event HandleDialogCancel? DialogCancel;
    public void OnDialogCancel(eDialogSureType type) => DialogCancel?.Invoke(type);

    /// <summary>
    /// A public field like EventWindowName, so add handlers with += to keep those already there.
    /// </summary>
    public HandleOpenFucn? EventOpenFunc;
    public void OnOpenFunc(bool isOpen) => EventOpenFunc?.Invoke(isOpen);

    public event HandleMissionReceiveChange? MissionReceiveChange;
    public void OnMissionReceiveChange(bool bReceive) => MissionReceiveChange?.Invoke(bReceive);

    /// <summary>
    /// Another field that outside code can overwrite with =, which would remove the other windows'
    /// handlers without any error.
    /// </summary>
    public EventCloseOtherWindow? CloseOtherWindow;
    public void OnCloseOtherWindow() => CloseOtherWindow?.Invoke();

    public event HandleBuffDisappear? BuffDisappear;
    public void OnBuffDisappear(BUFF_TYPE buffType) => BuffDisappear?.Invoke(buffType);

    public event HandlePathFindingArrived? PathFindingArrived;
    public void OnPathFindingArrived() => PathFindingArrived?.Invoke();

    public event chargeSuccessResult? ChargeSuccess;
    public void OnChargeSuccess() => ChargeSuccess?.Invoke();

    public event HandleAttackActived? AttackActived;
    public void OnAttackActived() => AttackActived?.Invoke();

    public event HandleHUDNeedHideShow? HUDNeedHideShow;
    public void OnHUDNeedHideShow(bool bVisible) => HUDNeedHideShow?.Invoke(bVisible);

    public event EventUpdateMask? updateMask;
    public void OnUpdateMask() => updateMask?.Invoke();

    public event EventUpdateLoginAward? loginAward;
    public void OnUpdateLoginAward() => loginAward?.Invoke();

    public event EventUpdateByteMask? updateByteMask;
    public void OnUpdateByteMask() => updateByteMask?.Invoke();

    public event EventNewDayCome? eventNewDayCome;
    public void OnEventNewDayCome() => eventNewDayCome?.Invoke();

    public event EventEnterScene? enterScene;
    public void OnEnterScene() => enterScene?.Invoke();

    public event EventUpdateCityWarList? updateCityWarList;
    public void OnUpdateCityWarList() => updateCityWarList?.Invoke();

    public event EventUpdateCityWarFlag? updateCityWarFlags;
    /// <summary>
    /// Differs from its event, updateCityWarFlags, only in the case of the first letter, and has no
    /// On in front. Outside this class the lower-case name is for += and -=, and this one raises
    /// it.
    /// </summary>
    public void UpdateCityWarFlags() => updateCityWarFlags?.Invoke();

    public event EventDisappearAllHUD? disappearAllHUD;
    public void OnDisappearAllHUD() => disappearAllHUD?.Invoke();

    public event EventUpdateCityWarHistory? updateCityWarHistory;
    public void UpdateCityWarHistory() => updateCityWarHistory?.Invoke();

    public event EventPlayerActionEnd? playerActionEnd;
    public void OnPlayerActionEnd(Appear.BATTLE_STATE bs, int param) => playerActionEnd?.Invoke(bs, param);

    public event TaskTimeUpdate? ttu;
    public void OnTaskTimeUpdate(TaskType tt) => ttu?.Invoke(tt);

    public event EventEquipPartNotifyUpdate? UpdateEquipPartNotify;
    public void OnUpdateEquipPartNotify(Table table) => UpdateEquipPartNotify?.Invoke(table);

    public event EventMountChange? MountChange;
    public void OnMountChange() => MountChange?.Invoke();

    /// <summary>
    /// Listeners must add themselves again for each dismount that they want to hear of, because
    /// OnMountDown empties the list.
    /// </summary>
    public event Action? MountDown;

    /// <summary>Calls the listeners and then removes them, so that each is called only once.</summary>
    public void OnMountDown()
    {
        // The call works on the list as it is now. A handler that adds another one during the call
        // does not get it run this time.
        MountDown?.Invoke();
        // Comes after the call, so it also drops handlers that were added while the call ran. If a
        // handler throws, this line is not reached and the list stays as it was.
        MountDown = null;
    }

    public event EventFenShenExp? FenShenExp;
    public void OnFenShenExp() => FenShenExp?.Invoke();

    public event EventFenShenPropertyChange? FenShenPropertyChange;
    public void OnFenShenPropertyChange() => FenShenPropertyChange?.Invoke();

    /// <summary>
    /// Outside code cannot read an event, so these five properties tell it whether anyone listens.
    /// A list becomes null again when its last handler is removed, so the answer can change between
    /// the test and a later +=. Testing first keeps a listener from being added twice, since +=
    /// does not look for duplicates.
    /// </summary>
    public bool IsConnectedServerNull => ConnectedServer is null;
    public bool IsLostConnectServerNull => LostConnectServer is null;
    public bool IsDialogSureNull => DialogSure is null;
    public bool IsApplicationExitNull => ApplicationExit is null;
    public bool IsDialogCancelNull => DialogCancel is null;
}
