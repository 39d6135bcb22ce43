using System.Text.RegularExpressions;
using Rules;
using static Rules.eItemType;

namespace Check;

/// <summary>One thing is told from another by its picture. Only clothes and weapons may look alike, and what differs by a level, a number or a term.</summary>
sealed partial class ItemPictures : Rule
{
    public override void Check(Report report)
    {
        var pictures = from row in GameTables.Table("Item").Rows
                       let name = row.Cells.Attribute("Name")?.Value
                       where name != null
                       group IsWorn(row.Cells) ? "a piece of equipment" : Step().Replace(name, "") by ColourFamily(row.Cells.Attribute("Icon")?.Value);
        foreach (var picture in pictures)
            if (picture.Distinct().ToArray() is { Length: > 1 } things)
                report.Add($"Item.xml: {picture.Key} is the picture of {string.Join(", ", things)}");
    }

    /// <summary>On a small picture amber is not told from gold.</summary>
    static string? ColourFamily(string? icon) => icon?.Replace("_amber", "_gold");

    static bool IsWorn(Row cells) => cells.Attribute("TypeDis")?.Value == "神兵"
        || (eItemType)int.Parse(cells.Attribute("ItemType")!.Value) is eEquip or eFashionCloth or ePetEquip;

    /// <summary>The colour of a name, and what tells the steps of one thing apart.</summary>
    [GeneratedRegex(@"\[.*?\]|·?\d+级?|[一二三四五六七八]级|\(.*\)")]
    private static partial Regex Step();
}
