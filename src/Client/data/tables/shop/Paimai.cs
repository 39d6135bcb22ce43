using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The categories of the market, as a tree.</summary>
sealed class DataReadConSale() : TableReader<ConSaleItem>(columns)
{
    static readonly Columns<ConSaleItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Name", (row, text) => row.name = text },
        { "Icon", (row, text) => row.icon = text },
        { "Type", (row, text) => row.type = Int(text) },
        { "ParentID", (row, text) => row.parentId = Int(text) },
        { "DetailedType", (row, text) => row.Dtype = Int(text) },
        { "Level", (row, text) => row.level = Texts(text) },
    };

    readonly ConSaleManager market = ConSaleManager.Instance;

    /// <summary>How many categories have no parent.</summary>
    public int totalMainFLagCount;

    protected override void Other(ConSaleItem row, string name, string value)
    {
        if (name == "confirm") market.ConsaleDic.TryAdd(row.confirm = Int(value), row);
        else base.Other(row, name, value);
    }

    public override void readOver()
    {
        foreach (var row in data.Values)
        {
            if (row.parentId == 0) totalMainFLagCount++;
            else if (data.TryGetValue(row.parentId, out var parent)) parent.childID.Add(row.id);
        }
        foreach (var row in data.Values) row.childID.Sort();
    }
}

sealed class ConSaleItem
{
    public int id, type, Dtype;
    public string name = "", icon = "";
    public string[] level = [];
    /// <summary>The code by which an item's category is found: 100000 + 1000 * the item's type + its detailed type.</summary>
    public int confirm;
    /// <summary>The category above this one; 0 for the main categories.</summary>
    public int parentId;
    public List<int> childID = [];
}
