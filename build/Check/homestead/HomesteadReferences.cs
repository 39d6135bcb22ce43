/*
 * Declares the items that recipes, buildings, farms and furniture of the homestead use or yield.
 */
namespace Check;

sealed class HomesteadReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("homerecipe", "Item Item1 Item2"),
        .. Items("home", "Item1"),
        .. Items("homeplatform", "Item1"),
        .. Items("homefarm", "Item Item1"),
        .. Items("furniture", "NeedItem", of: 2),
    ];
}
