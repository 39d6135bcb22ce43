namespace Qinglan;

/// <summary>The button that switches automatic fighting. Most other switches for it call this class, too. Duels, scripts, messages of the server and
/// a leader who begins to fight switch it directly.</summary>
sealed class BtnAutoFightMsg : Component
{
    public enum AutoFightState { Hand, Auto }

    const string Skill_Auto_Attack = "Skill_Auto_Attack";

    [Child("handoperation")] public Image? _handOperation;

    /// <summary>The button that was created last.</summary>
    public static BtnAutoFightMsg? instance;

    static CharacterPlayer? Me => CharacterPlayer.sPlayerMe.Exists ? CharacterPlayer.sPlayerMe : null;

    public override void Wake() => instance = this;

    public override void OnEnable()
    {
        ChangeAutoFightView();
        var record = CharacterPlayer.character_property;
        record.OnFightModeChangedAction = record.OnLockedTargetChangedAction = CheckAutoFightStatus;
    }

    /// <summary>Stops listening to the player's record. This does not happen when the button is hidden, as the player fights on while the buttons of
    /// the features stand in its place.</summary>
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
        bool starts = !AutoPlay.Fights, fought = Global.AutoFight;
        AutoPlay.Leave();
        // A player who follows his leader fights on. One who has only paused the fight acts by hand, and goes on with that.
        if (starts || fought && !Global.AutoFight) Me?.SwitchFight(starts);
        if (!starts) return;
        Me?.IgnoreHeldKeys();
        ChangeFightState(AutoFightState.Auto, false);
    }

    public void ChangeAutoFightView() => _handOperation?.Sprite = Global.AutoFight ? "BTN_guaji_dianji" : "BTN_guaji_zc";

    /// <summary>If the locked enemy may not be attacked any more, the player stops striking it, his pet and his clone let go of it, and automatic
    /// fighting turns to the next one.</summary>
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
        // A player who follows his leader cannot switch automatic fighting himself. He is told so, unless the game itself tries to switch it.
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
            // The player cannot fight on the back seat of a mount, so he gets off first.
            MountManager.Instance.downMount(Begin);
            return;
        }
        if (!ChooseEnemy()) return;
        // The guide's pointer at this button goes away as soon as a fight begins, whether by a click or for a task.
        if (!Global.AutoFight && instance?.Node.GetOrNull<TipBind>() is { } pointer && pointer.GetTipGuideTransform() is { ActiveInTree: true })
            pointer.OnClick();
        AutoPlay.Begin();
        if (Global.InMapType(MapCate.Exorcism) && TeamManager.Instance.BSelfLeader()) TaskManager.Instance.isQuMoFightAuto = true;
    }

    /// <summary>Replaces a locked enemy whom the player may not attack by the nearest one. False if he may not attack that one, either.</summary>
    static bool ChooseEnemy()
    {
        if (Me is not { FightPropert: { m_kLockedEnemy: { } enemy } fight } me || BattleManager.Instance.CanBeAttackByMe(enemy, false)) return true;
        var other = me.GetAI().GetNearestEnemy();
        fight.SetLockedEnemy(other);
        return other is null || BattleManager.Instance.CanBeAttackByMe(other, true);
    }
}

/// <summary>Switches automatic fighting in the windows of scripts, without any checks.</summary>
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

/// <summary>Shows the hint that the player is fighting automatically.</summary>
sealed class AutoFightHint : Component
{
    /// <summary>The hint's least distance from the left edge, in units: farther left it would cover the handle of the supplies.</summary>
    const float Nearest = 504;

    [Child("AutoBottom")] public Widget? bottom;
    [Child("AutoShow")] public Widget? text;

    public override void Update()
    {
        // On a locked screen the hint is hidden, as the lock's own text stands there and says the same.
        bool shown = Global.AutoFight && MainView.mainView is not { IsLocked: true };
        if (shown) StandFree();
        bottom?.Enabled = shown;
        text?.Enabled = shown;
    }

    /// <summary>Moves the hint to the middle of the screen, or a little to the right of it on a narrow one. Only its parts are moved, so that the
    /// layout still keeps the hint itself at the lower edge when the size of the screen changes.</summary>
    void StandFree()
    {
        if (Node.Root.GetOrNull<UiRoot>() is not { } screen) return;
        float right = MathF.Max(0, Nearest - screen.Size.X / 2);
        bottom?.Node.LocalPosition = bottom.Node.LocalPosition with { X = right };
        text?.Node.LocalPosition = text.Node.LocalPosition with { X = right };
    }
}

/// <summary>Switches the player's automatic fighting on or off, for example at the beginning of some instances.</summary>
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
