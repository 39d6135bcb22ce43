using System.Text.RegularExpressions;
using Rules;
using static Rules.eItemType;

namespace Check;

/// <summary>Checks that different things have different pictures. Only clothes and weapons may look alike, and items that differ only by a level, a
/// number or a term.</summary>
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

    /// <summary>Treats amber and gold as the same colour, as the player can't tell them apart on a small picture.</summary>
    static string? ColourFamily(string? icon) => icon?.Replace("_amber", "_gold");

    static bool IsWorn(Row cells) => cells.Attribute("TypeDis")?.Value == "神兵"
        || (eItemType)int.Parse(cells.Attribute("ItemType")!.Value) is eEquip or eFashionCloth or ePetEquip;

    /// <summary>The parts of a name that do not make another thing of it: the codes of its colour, and its level or number.</summary>
    [GeneratedRegex(@"\[.*?\]|·?\d+级?|[一二三四五六七八]级|\(.*\)")]
    private static partial Regex Step();
}
