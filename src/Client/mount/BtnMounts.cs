/*
 * A click goes to AskMount, which checks whether the player may mount, starts the cooldown and
 * leaves the rest to MountManager.MountsOp. Update then counts the cooldown and draws it as a
 * shrinking mask. While the view is shown, each MountChange event decides anew whether the button
 * is visible.
 */
namespace Qinglan;

/// <summary>The HUD's button that mounts and dismounts.</summary>
sealed class BtnMounts : HelperView
{
    const float CD_TIME = 5;

    [Child("Sprite")] Node _btnMountUp = null!;
    [Child("mask")] Image _maskSprite = null!;
    bool isCdTime;
    float _curCDTime;

    /// <summary>
    /// Reads as null once the button no longer exists, so callers need only a null check.
    /// </summary>
    public static BtnMounts? _BtnMounts { get => field.Exists ? field : null; private set; }

    static MountManager Mounts => MountManager.Instance;

    public override void Wake()
    {
        _BtnMounts = this;
        _btnMountUp.Events.Click = _ => AskMount();
    }

    public override void Start() => initMount();

    public override void OnEnable() => WhileShown(() => Dispatcher.MountChange += UpdateMountBtnState, () => Dispatcher.MountChange -= UpdateMountBtnState);

    public override void OnDisable()
    {
        // Hiding the view ends a running cooldown early instead of pausing it.
        base.OnDisable();
        EndCoolDown();
    }

    /// <summary>Shows or hides the button. A passenger sees it even without a mount of his own, as he gets off with it.</summary>
    public void initMount() => _btnMountUp.Active = CharacterPlayer.sPlayerMe?.m_mount.Exists == true
        || Mounts.MountOpen(false) && Mounts.CurSelectMountIndex != MountManager.NoMount;

    public void AskMount()
    {
        if (isCdTime || CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        // The conditions apply only in MS_NULL, so they can't keep a rider from getting off. A
        // refusal returns before the cooldown starts.
        if (me.MSState == MountState.MS_NULL && !IsCanUpMount(me)) return;
        isCdTime = true;
        if (me.m_eAppearState == Appear.BATTLE_STATE.BS_CASUAL) me.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
        Mounts.MountsOp();
    }

    public override void Update()
    {
        if (!isCdTime) return;
        // After 2 of the 5 seconds the mask is filled to 1 - 2/5 = 0.6.
        _curCDTime += Time.Delta;
        (_maskSprite.Active, _maskSprite.Fill) = (true, 1 - _curCDTime / CD_TIME);
        if (_curCDTime > CD_TIME) EndCoolDown();
    }

    static bool IsCanUpMount(CharacterPlayer me)
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.Mounts, true)) return false;
        string? reason = Mounts.ChosenMount is not { } mount ? "MOUNT_SKILL_NOT_SELECT" : MountManager.MayRideHere(mount) ? null : "scence_ride_forbiden";
        // A hindrance of the player himself takes precedence over a missing or forbidden mount.
        if (MountManager.Refuses(MountManager.HindranceOf(me) ?? reason)) return false;
        // Automatic fighting only brings up a message; the result is still true.
        if (Global.AutoFight) ViewHelper.DisplayMessageLanguage("CANNOT_DO_ON_HOOK");
        return true;
    }

    void UpdateMountBtnState()
    {
        initMount();
        if (CharacterPlayer.sPlayerMe is { Exists: true } me) me.Node.GetOrNull<RenderProperty>()?.RefrashMeshRender();
    }

    void EndCoolDown() => (isCdTime, _curCDTime, _maskSprite.Active) = (false, 0, false);
}
