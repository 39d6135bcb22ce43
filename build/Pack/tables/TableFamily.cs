/*
 * Packs the static tables, the window registry and the texts in a single job, all into one bundle.
 * The tables pass through memory as XML first, because the ways to the shop are worked out from
 * two of them.
 */
using System.Text;

namespace Pack.Tables;

/// <summary>The static tables and the texts, which lie in one bundle. content/tables/list.txt names all tables that the game asks for; those without
/// a file have no rows.</summary>
sealed class TableFamily : Family
{
    const string bundle = "config";

    public override string Name => "tables";
    public override string[] AlsoReads => ["build/Pack/maps/walk/Places.cs"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        string[] places = repository.Files("maps", "*.places");
        // The place files are named as inputs because Sheets reads them to fill in cells.
        yield return new("all", ["content/tables", "content/texts", "content/ui", .. places], output =>
        {
            AddTables(repository, output);
            output.Add(bundle, "Ui_Path.xml", Encoding.UTF8.GetBytes(WindowRegistry.Of(Path.Combine(repository.Content, "ui"))));
            output.Add(bundle, "zh_cn.txt", Texts.Join(repository.Files("texts/zh_cn", "*.txt")));
            output.Add(bundle, "LeachDirty.txt", File.ReadAllBytes(Path.Combine(repository.Content, "texts", "LeachDirty.txt")));
        }, Realm: true);
    }

    static void AddTables(Repository repository, Output output)
    {
        var sheets = new Sheets(repository);
        string[] names = [.. File.ReadLines(Path.Combine(repository.Content, "tables", "list.txt")).Where(line => line.Length > 0)];
        // Only names in list.txt are written, so a source file that it does not name would be left
        // out without a word.
        if (sheets.Files.FirstOrDefault(table => !names.Contains(table.Key)) is { } unknown)
            throw new SourceException(unknown.First(), 1, $"list.txt names no table {unknown.Key}");
        // All tables are read before the first is written, since AddTo changes Item by the rows of
        // Shop. A name listed twice makes ToDictionary throw.
        var tables = names.ToDictionary(name => name, name => sheets[name].Read());
        ShopWays.AddTo(tables["Item"], tables["Shop"]);
        foreach (string name in names) output.Add(bundle, name + ".xml", Sheet.Bytes(tables[name]));
    }
}
