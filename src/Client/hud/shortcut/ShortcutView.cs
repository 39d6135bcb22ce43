namespace Qinglan;

/// <summary>The bar at the lower right: the basic attack, eight skills on two pages, the transformation, and what is drunk in a
/// fight.</summary>
sealed partial class ShortcutView : UIBase
{
    const float PanelSpring = 35;
    static readonly Vector3 panelShown = new(-10, 86, 0), panelAside = new(400, 86, 0);

    public static ShortcutView? _shortCutView;
    public static ShortcutView? instance => _shortCutView;

    [Child("Bottom_Right/Skill_Function")] Node panel = null!;
    [Child("Bottom_Right/Skill_Function/Skill_Auto_Attack")] Node autoFight = null!;
    [Child("Bottom_Right/Skill_Function/Skill_Attack/Sprite")] Image CommonAttackSpr = null!;
    [Child("Bottom_Right/Skill_Function/Skill_target")] Node switchTarget = null!;
    [Child("Bottom_Right/Skill_Function/Skill_turnSkill")] public Node? switchPage;

    public override void Wake()
    {
        One.AtEnd(static () => _shortCutView = null);
        _shortCutView = this;
        _skills = panel.All<FightSkillItem>(inactive: true);
        anger.Events.Click = OnButtonClick;
        switchTarget.Events.Click = OnButtonClick;
        medicine.Active = false;
    }

    public override void OnEnable()
    {
        Gate.instance.removeMediator(MediatorName.SHORTCUT_MEDIATOR);
        Gate.instance.registerMediator(new ShortcutMediator(this));
        StopListening();
        EDispatcher.GetInstance().PlayerLevel += UnlockAnger;
        EDispatcher.GetInstance().PlayerLevel += DisplaySkills;
        EDispatcher.GetInstance().PlayerAngerChange += UpdateAngerValue;
        autoFight.Active = !Global.bInGloryField;
    }

    public override void OnDisable() { }

    public override void OnDestroy()
    {
        Gate.instance.removeMediator(MediatorName.SHORTCUT_MEDIATOR);
        StopListening();
    }

    public override void Update()
    {
        foreach (var skill in _skills)
            if (skill.SkillId != 0) skill.UpdateDdTime();
    }

    /// <summary>The player has come to a map.</summary>
    public void Init()
    {
        if (MainView.mainView is { ChoicePanelOpen: true })
            Gate.instance.sendNotification(MsgConstant.MSG_MAIN_SHOW_OR_HIDE_CHOICE_PANEL, false);
        autoFight.Active = !Global.InMapType(MapCate.LifeTree, MapCate.Home) && !Global.inFirstFB();
        switchTarget.Active = !Global.bInArena;
        UnlockAnger();
        UnlockMedicine();
        DisplaySkills();
        UpdateAngerValue();
    }

    public void SetCommonAttackSprGray(bool b) => CommonAttackSpr.Grey = b;
    public void SetCommonAttackGray(bool grey) => SetCommonAttackSprGray(grey);

    /// <summary>Makes room for the buttons of the features, or takes it back.</summary>
    public void ShowOrHideSkillPanel(bool bol)
    {
        Cancel(HidePanel);
        if (bol)
        {
            panel.Active = true;
            Tween.Spring(panel, panelShown, PanelSpring);
            DisplaySkillCD();
            return;
        }
        Tween.Spring(panel, panelAside, PanelSpring);
        After(0.2f, HidePanel);
    }

    public void OnButtonClick(Node clicked)
    {
        bool escorts = ChargeDartManager.Instance.IsInChargeDart(false);
        if (clicked.Name == "Skll_anger")
        {
            if (escorts) ViewHelper.DisplayMessage("当前状态不能变身");
            else ShortcutManager.Instance.SendAskBianShen();
        }
        else if (escorts) ViewHelper.DisplayMessage("押镖状态不能进行此操作");
        else BattleManager.Instance.SwitchBattleTarget();
    }

    void HidePanel() => panel.Active = false;

    void StopListening()
    {
        EDispatcher.GetInstance().PlayerLevel -= UnlockAnger;
        EDispatcher.GetInstance().PlayerLevel -= DisplaySkills;
        EDispatcher.GetInstance().PlayerAngerChange -= UpdateAngerValue;
    }
}
