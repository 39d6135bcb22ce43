namespace Qinglan;

/// <summary>Counts and shows the player's gains, to be written.</summary>
sealed partial class PowerManager
{
    public static PowerManager Instance => One<PowerManager>.Instance;

    /// <summary>A label of a gain has gone. Only scripts read this.</summary>
    public static bool isTiaoZiJieShu;

    /// <summary>The player's values are known: what comes now are gains.</summary>
    public bool IsFristGetAttibute;

    public void PushAttribute(eFighintPropertyCate type, int gain) { }

    /// <summary>The same for experience and for what the player owns.</summary>
    public bool IsFristGetExp, IsFristGetCurrency;
    /// <summary>The fight power from which gains are counted.</summary>
    public int PowerAttack;

    public void PushResources(eGoldType type, long gain) { }
    public void OpenWindow() { }
}
