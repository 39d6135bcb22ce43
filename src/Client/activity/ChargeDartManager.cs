namespace Qinglan;

/// <summary>Escorts of carts, to be written: the player has none yet.</summary>
sealed partial class ChargeDartManager
{
    public static ChargeDartManager Instance => One<ChargeDartManager>.Instance;

    public bool IsInChargeDart(bool showTips) => false;
}
