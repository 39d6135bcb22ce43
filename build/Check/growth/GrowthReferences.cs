/*
 * Declares the items that the tables of life skills, formations and books name, and the fruition
 * behind each chenghao of guanzhi.
 */
namespace Check;

sealed class GrowthReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("shenghuojinengGet", "GetitemID"),
        .. Items("Zhenfa", "ActiveCost Zhenfa_Book"),
        .. Items("tianshu", "Word"),
        .. Items("tianshu", "Award_item Award_roleResource", of: 2),
        new("guanzhi", "chenghao", "fruition"),
    ];
}
