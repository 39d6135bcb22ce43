namespace Qinglan;

/// <summary>Holds what the exchange shop sells, for now.</summary>
[Unbuilt]
sealed partial class ShopActiveManager
{
    public static ShopActiveManager Instance => One<ShopActiveManager>.Instance;

    public Dictionary<int, ShopActiveVo> ShopActiveHash { get; } = [];
    public Dictionary<int, ShopActiveNewVo> ShopActiveNewHash { get; } = [];

    // Called at the logout.
    [Unbuilt] public void ClearDaiBiNewData() { }
}
