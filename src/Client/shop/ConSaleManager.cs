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

    /// <summary>With no offer chosen.</summary>
    public void OpenMarket()
    {
        SelectConSaleID = 0;
        OpenWindow(eDialogSureType.eNone);
    }
}
