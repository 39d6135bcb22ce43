namespace Qinglan;

/// <summary>Knows what the shops sell, to be written.</summary>
[Unbuilt]
sealed partial class ShopManager
{
    public static ShopManager Instance => One<ShopManager>.Instance;

    /// <summary>What the current purchase is paid with: 0 diamonds, 1 bound diamonds.</summary>
    public int isOrNotBind;

    [Unbuilt] public void AskShopData(int table, int index) => OpenShopWindow(table, index);
    [Unbuilt] public void OpenShopWindow(int table, int index) => FastOpenManager.Open("ui_shop");

    /// <summary>Opens "BuyPanel" with the shop's offer of this item.</summary>
    [Unbuilt] public void OfferItem(int itemId) => FastOpenManager.Open(UiNameConst.ui_buypanel);

    // Called at the logout.
    [Unbuilt] public void ClearData() { }

    [Unbuilt] public bool isBagOpen;
    [Unbuilt] public void AskData() { }
    [Unbuilt] public int GetIndexByShopType(SellShopType type) => 0;
}
