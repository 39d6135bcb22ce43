using System.Globalization;

namespace Realm;

/// <summary>A kind of item, as its table tells it.</summary>
sealed class Item(uint id, Dictionary<string, string> row)
{
    /// <summary>Each currency is also an item: this number and its own.</summary>
    const uint Currencies = 1_000_000;

    public uint Id => id;
    /// <summary>Without the colour of its quality.</summary>
    public string Name => row.GetValueOrDefault("Name", "").Split('[', ']') is [_, _, var name, ..] ? name : row.GetValueOrDefault("Name", "");
    public eItemType Type => (eItemType)this["ItemType"];
    public int Quality => this["Quality"];
    public int Level => this["UsedLevel"];
    /// <summary>How many fit into one place of a bag.</summary>
    public int StackSize => Math.Clamp(this["OverlapNum"], 1, ushort.MaxValue);
    /// <summary>The gold that one fetches; 0 if it cannot be sold.</summary>
    public int Price => this["SiliverPrice"];
    public eGoldType Currency => Type == eItemType.eCurrency ? (eGoldType)(id - Currencies) : eGoldType.none;

    /// <summary>Any column that holds a number; 0 if it is empty.</summary>
    public int this[string column] => row.Whole(column);

    /// <summary>Null if there is no such item.</summary>
    public static Item? Of(Server server, uint id) => server.Tables["Item"].TryGetValue((int)id, out var row) ? new(id, row) : null;
}

static class ItemColumns
{
    public static int Whole(this Dictionary<string, string> row, string column) =>
        int.TryParse(row.GetValueOrDefault(column), CultureInfo.InvariantCulture, out int number) ? number : 0;
}
