extern alias Packing;

using Packing::Pack;
using Packing::Pack.Tables;

namespace Check;

/// <summary>Finds the line that makes a row: a table has files in many folders.</summary>
sealed class RowPlaces
{
    readonly Sheets sheets = new(Repository.Find());
    readonly Dictionary<string, Sheet> read = [];

    /// <summary>As "content/tables/items/Item.xml:12"; null if no table of this name has such a row.</summary>
    public string? Find(string table, string id)
    {
        if (!read.TryGetValue(table, out var sheet))
        {
            read[table] = sheet = sheets[table];
            sheet.Read();
        }
        return sheet.PlaceOf(id) is var (file, line) ? $"{Path.GetRelativePath(Rules.Checkout.Root, file)}:{line}" : null;
    }
}
