/*
 * Ties the window's life to the message mediators, the event dispatcher and a clock that ticks
 * each second. OnEnable renews the mediator and the handlers, then brings the exit button, clock
 * and wait tag up to date. OnDisable stops only the clock, and OnDestroy undoes the rest. Listen
 * and StopListening must therefore stay mirror images of each other.
 */
namespace Qinglan;

// The events to which the window listens. It listens from its first opening until it is destroyed, even while it is hidden.
partial class MainView
{
    public override void OnEnable()
    {
        Gate.instance.removeMediator(MediatorName.MAIN_MEDIATOR);
        Gate.instance.registerMediator(new MainMediator(this));
        CommonMediator.EnsureRegistered();
        // Handlers survive OnDisable, so without this a second opening would add them again and
        // each event would run them twice. On the first opening there is nothing to remove, which
        // does no harm.
        StopListening();
        Listen();
        // A missing map row compares as false and hides the button, except in a guild war, where
        // BtnExitShow leaves it as it is.
        BtnExitShow(Map?.worldTransLimit == 1);
        Every(0, 1, ShowLeftTime);
        ShowWaitTag(!ActivityTargetManager.Instance.IsTimeOver());
        // The flag is a single request, cleared once served. Steps needed at each opening belong
        // above this return.
        if (!Global.Instance.m_NeedShow) return;
        Send(MsgConstant.MSG_SHOW_YABIAO_BTN, true);
        Global.Instance.m_NeedShow = false;
    }

    /// <summary>
    /// OnEnable starts this clock anew each time.
    /// </summary>
    public override void OnDisable() => Cancel(ShowLeftTime);

    public override void OnDestroy()
    {
        Gate.instance.removeMediator(MediatorName.MAIN_MEDIATOR);
        Gate.instance.removeMediator(MediatorName.COMMON_MEDIATOR);
        StopListening();
    }

    void Listen()
    {
        var events = EDispatcher.GetInstance();
        events.PlayerPower += UpdatePlayerPower;
        events.PlayerLevel += UpdatePlayerLevel;
        events.PlayerLevel += UpdateFuction;
        events.PlayerLevel += topRight.ShowActiveNotify;
        events.PlayerLevel += topRight.ShowShengWangNotiy;
        events.PlayerExp += UpdatePlayerEXP;
        events.PlayerHpChange += UpdatePlayerHP;
        events.PlayerMpChange += UpdatePlayerMP;
        events.PetHpChange += UpdatePetHP;
        events.PlayerDetailProperty += updateTargetHp;
        events.PlayerAsset += OnEquipNotify;
        events.PlayerAsset += GuideInfoManager.Instance.OnWealthChanged;
        events.PlayerLevel += OnEquipNotify;
        events.BagItemChange += OnEquipNotify;
        events.EquipItemChange += OnEquipNotify;
        events.BagItemChange += UpdateMountsNotify;
        events.PlayerLevel += UpdateMountsNotify;
        events.updateCityWarFlags += topRight.UpdateFlag;
        events.PetPointNotify += UpdatePetPointNotify;
        events.FenShenPropertyChange += UpdateFenShenHP;
        events.FenShenPropertyChange += UpdateFenShenMP;
        // A resize repeats the whole pass over the features, as a new level does.
        App.Resized += UpdateFuction;
        App.Resized += UpdateTalkMsg;
    }

    /// <summary>
    /// Removal matches both object and method, so topRight must still be the object that Listen
    /// used, or its handlers would remain.
    /// </summary>
    void StopListening()
    {
        var events = EDispatcher.GetInstance();
        events.PlayerPower -= UpdatePlayerPower;
        events.PlayerLevel -= UpdatePlayerLevel;
        events.PlayerLevel -= UpdateFuction;
        events.PlayerLevel -= topRight.ShowActiveNotify;
        events.PlayerLevel -= topRight.ShowShengWangNotiy;
        events.PlayerExp -= UpdatePlayerEXP;
        events.PlayerHpChange -= UpdatePlayerHP;
        events.PlayerMpChange -= UpdatePlayerMP;
        events.PetHpChange -= UpdatePetHP;
        events.PlayerDetailProperty -= updateTargetHp;
        events.PlayerAsset -= OnEquipNotify;
        events.PlayerAsset -= GuideInfoManager.Instance.OnWealthChanged;
        events.PlayerLevel -= OnEquipNotify;
        events.BagItemChange -= OnEquipNotify;
        events.EquipItemChange -= OnEquipNotify;
        events.BagItemChange -= UpdateMountsNotify;
        events.PlayerLevel -= UpdateMountsNotify;
        events.updateCityWarFlags -= topRight.UpdateFlag;
        events.PetPointNotify -= UpdatePetPointNotify;
        events.FenShenPropertyChange -= UpdateFenShenHP;
        events.FenShenPropertyChange -= UpdateFenShenMP;
        App.Resized -= UpdateFuction;
        App.Resized -= UpdateTalkMsg;
    }
}
