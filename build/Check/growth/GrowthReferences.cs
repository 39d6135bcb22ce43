namespace Check;

sealed class GrowthReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("shenghuojinengGet", "GetitemID"),
    ];
}
