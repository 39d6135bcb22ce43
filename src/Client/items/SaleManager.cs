namespace Qinglan;

sealed class SaleManager
{
    public static SaleManager Instance => One<SaleManager>.Instance;

    public void ShowOpenInfo(ItemInfo item, uint endTime) => FastOpenManager.Open("ui_open");
}
