extern alias Packing;

using Packing::Pack;
using Packing::Pack.Tables;

namespace Check;

/// <summary>Finds the source line that defines a row of a table, as a table is joined from files in many folders.</summary>
sealed class RowPlaces
{
    readonly Sheets sheets = new(Repository.Find());
    readonly Dictionary<string, Sheet> read = [];

    /// <summary>Finds the place of a row, such as "content/tables/items/Item.xml:12"; null if no table of this name has such a row.</summary>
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
