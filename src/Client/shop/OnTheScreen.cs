namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class ShopManager
{
    public void AskShopData(int table, int index) => OpenShopWindow(table, index);
    public void OpenShopWindow(int table, int index) => FastOpenManager.Open("ui_shop");
}
