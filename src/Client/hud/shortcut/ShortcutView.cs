namespace Qinglan;

/// <summary>The bar at the lower right: the basic attack, eight skills on two pages, the transformation, and the medicines.</summary>
sealed partial class ShortcutView : UIBase
{
    const float PanelSpring = 35, ShowDelay = 0.05f, HideDelay = 0.2f;
    static readonly Vector3 panelShown = new(-10, 86, 0), panelAside = new(400, 86, 0);

    public static ShortcutView? _shortCutView;
    public static ShortcutView? instance => _shortCutView;

    [Child("Bottom_Right/Skill_Function")] Node panel = null!;
    [Child("Bottom_Right/Skill_Function/Skill_Auto_Attack")] Node autoFight = null!;
    [Child("Bottom_Right/Skill_Function/Skill_Attack/Sprite")] Image CommonAttackSpr = null!;
    [Child("Bottom_Right/Skill_Function/Skill_target")] Node switchTarget = null!;
    [Child("Bottom_Right/Skill_Function/Skill_turnSkill")] Node switchPage = null!;

    public override void Wake()
    {
        One.AtEnd(static () => _shortCutView = null);
        _shortCutView = this;
        _skills = panel.All<FightSkillItem>(inactive: true);
        anger.Events.Click = OnButtonClick;
        switchTarget.Events.Click = OnButtonClick;
        potions = medicine.All<BtnMedicineItem>(inactive: true);
        medicine.Active = mediciPanel.Active = false;
    }

    public override void Start() => ShortcutManager.Instance.bDisplayedSkill = true;

    public override void OnEnable()
    {
        Gate.instance.removeMediator(MediatorName.SHORTCUT_MEDIATOR);
        Gate.instance.registerMediator(new ShortcutMediator(this));
        StopListening();
        EDispatcher.GetInstance().PlayerLevel += UnlockAnger;
        EDispatcher.GetInstance().PlayerLevel += DisplaySkills;
        EDispatcher.GetInstance().PlayerAngerChange += UpdateAngerValue;
        medicine.Active = autoFight.Active = !Global.bInGloryField;
    }

    public override void OnDisable() { }

    public override void OnDestroy()
    {
        Gate.instance.removeMediator(MediatorName.SHORTCUT_MEDIATOR);
        StopListening();
    }

    public override void Update()
    {
        foreach (var skill in _skills) skill.UpdateDdTime();
        BtnFightMsg.CountPause();
        if (mediciPanel.Active && PressOutside.Began && !PressOutside.IsWithin(medicine)) CloseMedicinePanel();
    }

    /// <summary>Called when the player has entered a map, and when the server has sent his skills.</summary>
    public void Init()
    {
        CloseMedicinePanel();
        MainView.mainView?.ChangeFunSkill();
        autoFight.Active = !Global.InMapType(MapCate.LifeTree, MapCate.Home) && !Global.inFirstFB();
        medicine.Active = !Global.InMapType(MapCate.Home) && !Global.bInGloryField && !Global.bInArena;
        switchTarget.Active = !Global.bInArena;
        foreach (var potion in potions) potion.ResetPicture();
        UnlockAnger();
        UnlockMedicine();
        DisplaySkills();
        UpdateAngerValue();
        // The server may have sent the bag before this bar existed. So the medicines are filled in here as well.
        if (medicine.Active && ItemManager.GetInstance().items.Count > 0) InitMedicine();
    }

    public void SetCommonAttackSprGray(bool b) => CommonAttackSpr.Grey = b;

    /// <summary>Slides the skills in, or slides them out to make room for the buttons of the features.</summary>
    public void ShowOrHideSkillPanel(bool bol)
    {
        Cancel(HidePanel);
        Cancel(ShowPanel);
        if (bol)
        {
            panel.Active = true;
            After(ShowDelay, ShowPanel);
            return;
        }
        Tween.Spring(panel, panelAside, PanelSpring);
        After(HideDelay, HidePanel);
    }

    public void OnButtonClick(Node clicked)
    {
        bool transforms = ReferenceEquals(clicked, anger);
        if (ChargeDartManager.Instance.IsInChargeDart(false))
            ViewHelper.DisplayMessage(transforms ? NotNow : "押镖状态不能进行此操作");
        else if (transforms) SendAskBianShen(clicked);
        else SwitchTarget();
    }

    public void PressTarget()
    {
        if (switchTarget.Active) OnButtonClick(switchTarget);
    }

    static void SwitchTarget()
    {
        var (battle, fight) = (BattleManager.Instance, CharacterPlayer.sPlayerMe?.FightPropert);
        var before = fight?.m_kLockedEnemy;
        battle.SwitchBattleTarget();
        // If there is only one enemy, the change of target has just released him, which needs no message.
        if (fight?.m_kLockedEnemy is null && !battle.CanBeAttackByMe(before, false)) ViewHelper.DisplayMessageLanguage("CanNotAttack_2");
    }

    void ShowPanel()
    {
        Tween.Spring(panel, panelShown, PanelSpring);
        DisplaySkillCD();
    }

    void HidePanel() => panel.Active = false;

    void StopListening()
    {
        EDispatcher.GetInstance().PlayerLevel -= UnlockAnger;
        EDispatcher.GetInstance().PlayerLevel -= DisplaySkills;
        EDispatcher.GetInstance().PlayerAngerChange -= UpdateAngerValue;
    }
}
