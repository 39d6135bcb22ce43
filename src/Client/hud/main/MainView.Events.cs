namespace Qinglan;

// Of what the window hears: it listens from its first showing to its end, also while it is hidden.
partial class MainView
{
    public override void OnEnable()
    {
        Gate.instance.removeMediator(MediatorName.MAIN_MEDIATOR);
        Gate.instance.registerMediator(new MainMediator(this));
        StopListening();
        var events = EDispatcher.GetInstance();
        events.PlayerLevel += topLeft.UpdatePlayerLevel;
        events.PlayerLevel += UpdateFuction;
        events.PlayerLevel += OnEquipNotify;
        events.PlayerExp += UpdatePlayerEXP;
        events.PlayerHpChange += topLeft.UpdatePlayerHP;
        events.PlayerMpChange += topLeft.UpdatePlayerMP;
        events.PetHpChange += topLeft.UpdatePetHP;
        events.PlayerAngerChange += topLeft.UpdatePlayerAnger;
        events.PlayerDetailProperty += updateTargetHp;
        events.PlayerAsset += OnEquipNotify;
        events.BagItemChange += OnEquipNotify;
        events.EquipItemChange += OnEquipNotify;
        events.FenShenPropertyChange += topLeft.UpdateFenShenHP;
        events.FenShenPropertyChange += topLeft.UpdateFenShenMP;
        BtnExitShow(Map?.worldTransLimit == 1);
        if (!Global.Instance.m_NeedShow) return;
        Gate.instance.sendNotification(MsgConstant.MSG_SHOW_YABIAO_BTN, true);
        Global.Instance.m_NeedShow = false;
    }

    public override void OnDisable() { }

    public override void OnDestroy()
    {
        Gate.instance.removeMediator(MediatorName.MAIN_MEDIATOR);
        StopListening();
    }

    void StopListening()
    {
        var events = EDispatcher.GetInstance();
        events.PlayerLevel -= topLeft.UpdatePlayerLevel;
        events.PlayerLevel -= UpdateFuction;
        events.PlayerLevel -= OnEquipNotify;
        events.PlayerExp -= UpdatePlayerEXP;
        events.PlayerHpChange -= topLeft.UpdatePlayerHP;
        events.PlayerMpChange -= topLeft.UpdatePlayerMP;
        events.PetHpChange -= topLeft.UpdatePetHP;
        events.PlayerAngerChange -= topLeft.UpdatePlayerAnger;
        events.PlayerDetailProperty -= updateTargetHp;
        events.PlayerAsset -= OnEquipNotify;
        events.BagItemChange -= OnEquipNotify;
        events.EquipItemChange -= OnEquipNotify;
        events.FenShenPropertyChange -= topLeft.UpdateFenShenHP;
        events.FenShenPropertyChange -= topLeft.UpdateFenShenMP;
    }
}
