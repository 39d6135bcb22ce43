namespace Qinglan;

/// <summary>Holds the categories of the market for now.</summary>
[Unbuilt]
sealed class ConSaleManager
{
    public static ConSaleManager Instance => One<ConSaleManager>.Instance;

    /// <summary>By the codes that items name.</summary>
    public Dictionary<int, ConSaleItem> ConsaleDic { get; } = [];

    /// <summary>The chosen listing; 0 for none.</summary>
    public ulong SelectConSaleID;
    [Unbuilt] public void OpenWindow(eDialogSureType purpose) => FastOpenManager.Open("ui_trade");

    [Unbuilt] public void AskItemNum(int category) { }

    /// <summary>The pet that was asked for is one of the player's own listings.</summary>
    public bool isAskPetMsg;
    public PetDataVo? CurSelectSalePet;
    [Unbuilt] public void askItemListBySelfReq() { }

    public void OpenPetSale(PetDataVo pet)
    {
        CurSelectSalePet = pet;
        FastOpenManager.Open("ui_salePet");
    }

    /// <summary>With no offer chosen.</summary>
    public void OpenMarket()
    {
        SelectConSaleID = 0;
        OpenWindow(eDialogSureType.eNone);
    }
}
