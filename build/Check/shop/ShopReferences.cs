/*
 * Names the columns of both shop tables that hold items.
 */
namespace Check;

sealed class ShopReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("Shop", "itemID"),
        .. Items("duihuanshangdian", "ItemID"),
    ];
}
