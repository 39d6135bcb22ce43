namespace Qinglan;

// What the shop sells.
sealed partial class ShopManager
{
    public Dictionary<int, ShopVo> ShopHash { get; } = [];
    /// <summary>The first offer of each item.</summary>
    public Dictionary<int, ShopVo> _shopHashItem { get; } = [];

    public ShopVo? FindVoByShopId(int id) => ShopHash.GetValueOrDefault(id);
    public ShopVo? FindShopVoByItemId(int itemId) => _shopHashItem.GetValueOrDefault(itemId);

    public int SelectItemBuyCount = 1;
}
