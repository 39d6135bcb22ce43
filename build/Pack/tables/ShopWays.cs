using System.Xml.Linq;

namespace Pack.Tables;

/// <summary>Names the shop first among the ways to get an item, for each item that it sells.</summary>
static class ShopWays
{
    const string column = "FeedBackValue_function";

    /// <summary>If the shop offers an item several times, the first offer counts, as it does when the game leads a player to an item that he
    /// lacks.</summary>
    public static void AddTo(XElement items, XElement offers)
    {
        var tabs = new Dictionary<string, int>();
        foreach (var offer in offers.Elements()) tabs.TryAdd((string)offer.Attribute("itemID")!, (int)offer.Attribute("sort")!);
        foreach (var item in items.Elements())
        {
            if (!tabs.TryGetValue((string)item.Attribute("ID")!, out int tab) || WayTo(tab) is not { } way) continue;
            string others = (string?)item.Attribute(column) ?? "0";
            item.SetAttributeValue(column, others == "0" ? way : $"{way},{others}");
        }
    }

    /// <summary>The number of the way to the shop's page for diamonds, crystal or gold. Ways are numbered in hundreds. content/tables/Shop.xml lists
    /// the tabs.</summary>
    static string? WayTo(int tab) => tab switch
    {
        <= 5 => "100",
        <= 9 => "200",
        <= 13 => "300",
        _ => null,
    };
}
