namespace Qinglan;

/// <summary>Counts and shows the player's gains, to be written.</summary>
sealed partial class PowerManager
{
    public static PowerManager Instance => One<PowerManager>.Instance;

    /// <summary>A label of a gain has gone. Only scripts read this.</summary>
    public static bool isTiaoZiJieShu;
}
