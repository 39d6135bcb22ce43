namespace Qinglan;

/// <summary>Holds the categories of the market for now.</summary>
[Unbuilt]
sealed class ConSaleManager
{
    public static ConSaleManager Instance => One<ConSaleManager>.Instance;

    /// <summary>By the codes that items name.</summary>
    public Dictionary<int, ConSaleItem> ConsaleDic { get; } = [];
}
