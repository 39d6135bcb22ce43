namespace Qinglan;

/// <summary>The button that lets the player fight by himself. Every other switch ends here too.</summary>
sealed class BtnAutoFightMsg : Component
{
    public enum AutoFightState { Hand, Auto }

    const string Skill_Auto_Attack = "Skill_Auto_Attack";

    [Child("handoperation")] public Image? _handOperation;

    /// <summary>The last one made.</summary>
    public static BtnAutoFightMsg? instance;

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;

    public override void Wake() => instance = this;

    public override void OnEnable()
    {
        ChangeAutoFightView();
        var record = CharacterPlayer.character_property;
        record.OnFightModeChangedAction = record.OnLockedTargetChangedAction = CheckAutoFightStatus;
    }

    /// <summary>Not when it is hidden: he fights on while the buttons of the features stand in its place.</summary>
    public override void OnDestroy()
    {
        if (instance != this) return;
        instance = null;
        var record = CharacterPlayer.character_property;
        record.OnFightModeChangedAction = record.OnLockedTargetChangedAction = null;
    }

    public override void OnClick()
    {
        if (Node.Name != Skill_Auto_Attack) return;
        Input.MeantOnce();
        bool starts = !AutoPlay.Fights;
        AutoPlay.Leave();
        if (!starts) return;
        Me?.IgnoreHeldKeys();
        ChangeFightState(AutoFightState.Auto, false);
    }

    public void ChangeAutoFightView() => _handOperation?.Sprite = Global.AutoFight ? "BTN_guaji_dianji" : "BTN_guaji_zc";

    /// <summary>The locked enemy may not be attacked any more: all let go of him, and whoever fights by himself turns to the next one.</summary>
    public static void CheckAutoFightStatus()
    {
        if (Me is not { FightPropert.m_kLockedEnemy: { } enemy } me || BattleManager.Instance.CanBeAttackByMe(enemy, false)) return;
        me.NeedAttackPersist = false;
        me.m_kPet?.FightPropert?.SetLockedEnemy(null);
        me.m_kFenShen?.FightPropert?.SetLockedEnemy(null);
        if (Global.AutoFight) ChooseEnemy();
    }

    public static void ChangeFightState(AutoFightState currentFightState, bool isChangeScene)
    {
        // With a new map the game ends the fight by itself: then there is nothing to refuse.
        if (TeamManager.Instance.BFollowState(!isChangeScene)) return;
        if (currentFightState == AutoFightState.Auto)
        {
            Begin();
            return;
        }
        AutoPlay.End(mayRest: !isChangeScene);
        if (!isChangeScene && TeamManager.Instance.BSelfLeader()) TaskManager.Instance.isQuMoFightAuto = false;
    }

    static void Begin()
    {
        if (testtest.gMap?.isMeInInvalidPkArea() == true)
        {
            ViewHelper.DisplayMessageLanguage("isininvalidpkarea");
            return;
        }
        if (ChargeDartManager.Instance.IsInChargeDart(true)) return;
        if (Me is { MSState: MountState.MS_2 })
        {
            // Nobody fights on the back seat.
            MountManager.Instance.downMount(Begin);
            return;
        }
        if (!ChooseEnemy()) return;
        // A task may begin it too: by the next fight the pointer at the button has been there long enough.
        if (!Global.AutoFight && instance?.Node.GetOrNull<TipBind>() is { } pointer && pointer.GetTipGuideTransform() is { ActiveInTree: true })
            pointer.OnClick();
        AutoPlay.Begin();
        if (Global.InMapType(MapCate.Exorcism) && TeamManager.Instance.BSelfLeader()) TaskManager.Instance.isQuMoFightAuto = true;
    }

    /// <summary>False if somebody is locked whom the player may not attack, and nobody else is there.</summary>
    static bool ChooseEnemy()
    {
        if (Me is not { FightPropert: { m_kLockedEnemy: { } enemy } fight } me || BattleManager.Instance.CanBeAttackByMe(enemy, false)) return true;
        var other = me.GetAI().GetNearestEnemy();
        fight.SetLockedEnemy(other);
        return other is null || BattleManager.Instance.CanBeAttackByMe(other, true);
    }
}

/// <summary>A plain switch for the windows of scripts: it asks nothing and refuses nothing.</summary>
sealed class BtnAutoFight : Component
{
    [Child("Background")] Image background = null!;

    public override void Start() => Show();

    public override void OnClick()
    {
        Global.AutoFight = Input.Switched(Global.AutoFight);
        Show();
    }

    void Show() => background.Sprite = Global.AutoFight ? "AutoDark" : "InAuto";
}

/// <summary>Tells the player that he fights by himself.</summary>
sealed class AutoFightHint : Component
{
    /// <summary>Units from the left edge: nearer the words would lie on the handle of the supplies.</summary>
    const float Nearest = 504;

    [Child("AutoBottom")] public Widget? bottom;
    [Child("AutoShow")] public Widget? text;

    public override void Update()
    {
        // The words of a locked screen stand there and say the same.
        bool shown = Global.AutoFight && MainView.mainView is not { IsLocked: true };
        if (shown && text is { Enabled: false }) StandFree();
        bottom?.Enabled = shown;
        text?.Enabled = shown;
    }

    /// <summary>In the middle, and a little to the right of it on a narrow screen.</summary>
    void StandFree()
    {
        if (Node.Root.GetOrNull<UiRoot>() is { } screen) Node.LocalPosition = Node.LocalPosition with { X = MathF.Max(0, Nearest - screen.Size.X / 2) };
    }
}

/// <summary>The team's leader has begun to fight by himself, or has stopped.</summary>
[ServerMessage(eG2CType.GS_GSNotifyTeamAutoFight)]
sealed class GSNotifyTeamAutoFight : ServerMessage
{
    byte bInFight;

    protected override void Read(ref FrameReader r) => bInFight = r.U8();

    protected override void Apply()
    {
        if (bInFight <= 1) Global.AutoFight = bInFight == 1;
    }
}
