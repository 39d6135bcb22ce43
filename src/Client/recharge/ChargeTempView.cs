namespace Qinglan;

/// <summary>The gifts for accumulated recharges.</summary>
[Unbuilt]
sealed class ChargeTempView : UIBase
{
    [Unbuilt] public void OpenChargeAwardWnd() { }
}
