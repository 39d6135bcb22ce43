/*
 * Declares the items, monsters and maps that the tables of bounties, cutscenes and Taobao refer
 * to.
 */
namespace Check;

sealed class GuideReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("Xuanshang", "zhuiji_item"),
        new("Xuanshang", "ID", "Monsterdata"),
        new("Xuanshang", "map_ID", "Map"),
        new("CutScene", "MapID", "Map"),
        new("Taobao", "ID", "Item"),
    ];
}
