/*
 * Groups the XML sources under content/tables by file name and makes a Sheet for a table on
 * request, handing the same lists and map places to every one.
 */
namespace Pack.Tables;

/// <summary>The sources of all tables.</summary>
sealed class Sheets(Repository repository)
{
    readonly string folder = Path.Combine(repository.Content, "tables");
    readonly MapPlaces places = new(repository.Files("maps", "*.places"));
    readonly Lists lists = new(repository.Files("tables", "*.txt"));
    readonly ILookup<string, string> files = repository.Files("tables", "*.xml").ToLookup(file => Path.GetFileNameWithoutExtension(file));

    /// <summary>The source files, grouped by the name of their table.</summary>
    public IEnumerable<IGrouping<string, string>> Files => files;

    public Sheet this[string name]
    {
        get
        {
            // An unknown name gives an empty group, so common is null and the Sheet reads as a
            // table without rows.
            string? common = files[name].FirstOrDefault(file => Path.GetDirectoryName(file) == folder);
            return new(common, [.. files[name].Where(file => file != common)], lists, places);
        }
    }
}
