/*
 * Lists the cells of the appearance tables that must name a row of Item or Monsterdata.
 */
namespace Check;

sealed class AppearanceReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("Wing", "evoCostItem", of: 2),
        .. Items("fashioncolor", "costitem1", of: 2),
        .. Items("zhuangban", "ID"),
        new("fruition", "kill", "Monsterdata"),
    ];
}
