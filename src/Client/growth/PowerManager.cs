namespace Qinglan;

/// <summary>Collects the player's gains and losses, and has them shown. The first values after a login are no gains. The messages that bring them set
/// the flags below, and only later changes are collected.</summary>
sealed class PowerManager
{
    const string Window = "ui_power";
    public const string RiseWindow = "floot_fightPower";

    /// <summary>True once the label of a gain has disappeared. Only scripts read this.</summary>
    public static bool isTiaoZiJieShu;

    public static PowerManager Instance => One<PowerManager>.Instance;

    public PowerVo Vo { get; } = new();
    /// <summary>True from a change of the fight power until the next rise is shown.</summary>
    public bool IsShowPower;
    /// <summary>The last change of the fight power.</summary>
    public int AddPower;
    public bool IsFristGetExp, IsFristGetAttibute, IsFristGetCurrency;

    /// <summary>The fight power from which gains are counted.</summary>
    public int PowerAttack { get => Vo.PowerAttack; set => Vo.PowerAttack = value; }

    static int Power => CharacterPlayer.character_property.m_nFightPower;

    public void init() => IsFristGetExp = IsFristGetAttibute = IsFristGetCurrency = false;

    public void PushAttribute(eFighintPropertyCate type, int value)
    {
        if (value == 0) return;
        Push(new(true, type, default, value));
        IsShowPower = true;
    }

    public void PushResources(eGoldType type, long value)
    {
        if (value != 0) Push(new(false, default, type, value));
    }

    /// <summary>Shows the gains and losses that were collected.</summary>
    public void OpenWindow()
    {
        IsShowPower = Power != PowerAttack;
        if (IsShowPower || Vo.AttibuteList.Count > 0)
        {
            UIManager.canOpenWindow = true;
            UIManager.Instance.openWindow(Window);
            UIManager.Instance.getUIFromMemory(Window)?.GetOrAdd<PowerView>();
            Gate.instance.sendNotification(MsgConstant.MSG_POWER_SHOW);
            UIManager.canOpenWindow = true;
        }
        OpenFightPower();
    }

    /// <summary>Remembers the fight power. Only a rise is shown, in a window of its own.</summary>
    public void OpenFightPower()
    {
        int old = PowerAttack;
        PowerAttack = Power;
        AddPower = Power - old;
        if (AddPower <= 0) return;
        IsShowPower = true;
        lock (Vo.PowerList) Vo.PowerList.Enqueue(new(old, Power));
        var windows = UIManager.Instance;
        if (windows.isWindowOpen(RiseWindow)) windows.closeWindow(RiseWindow);
        UIManager.canOpenWindow = true;
        windows.openWindow(RiseWindow, isCloseAll: false);
        if (windows.getUIFromMemory(RiseWindow) is { } window && window.GetOrNull<FloatFightPower>() is null)
        {
            window.Add<FloatFightPower>();
            window.Get<FloatFightPower>().StartShow();
        }
    }

    public void CloseWindow() => UIManager.Instance.closeWindow(Window, needFree: true);
    public bool CheckIsHaveAttribute() => Vo.AttibuteList.Any(static change => change.IsAttribute);
    public string ChangeInfoData(long value) => $"{value}";

    /// <summary>Forgets the gains and losses that wait to be shown, as the player leaves the world.</summary>
    public void AttributeQueue() => Vo.AttibuteList.Clear();

    void Push(PowerAttribute change)
    {
        lock (Vo.AttibuteList) Vo.AttibuteList.Enqueue(change);
    }
}

sealed class PowerMediator(PowerView view) : ViewMediator<PowerView>(view, MediatorName.POWER_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_POWER_SHOW] = _ => View.DisplayPower(),
        [MsgConstant.MSG_POWER_CLOSE] = _ => PowerManager.Instance.CloseWindow(),
    };
}
