using System.Text;

namespace Pack.Tables;

/// <summary>The static tables and the texts, which travel together. content/tables/list.txt names all tables that the
/// game asks for; those without a file have no rows.</summary>
sealed class TableFamily : Family
{
    const string bundle = "config";
    static readonly byte[] noRows = Encoding.UTF8.GetBytes("<RECORDS/>");

    public override string Name => "tables";
    public override string[] AlsoReads => ["build/Pack/maps/walk/Places.cs"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        string[] places = repository.Files("maps", "*.places");
        yield return new("all", ["content/tables", "content/texts", "content/ui", .. places], output =>
        {
            var lists = new Lists(Path.Combine(repository.Content, "tables", "lists"));
            var cells = new MapPlaces(places);
            string list = Path.Combine(repository.Content, "tables", "list.txt");
            var files = repository.Files("tables", "*.xml").ToDictionary(f => Path.GetFileNameWithoutExtension(f));
            foreach (string name in File.ReadLines(list).Where(line => line.Length > 0))
                output.Add(bundle, name + ".xml", files.Remove(name, out string? file) ? new Sheet(file, lists, cells).Write() : noRows);
            if (files.Count > 0)
                throw new SourceException(list, 1, $"the game asks for no {string.Join(", ", files.Keys)}");
            output.Add(bundle, "Ui_Path.xml", Encoding.UTF8.GetBytes(WindowRegistry.Of(Path.Combine(repository.Content, "ui"))));
            foreach (string file in repository.Files("texts")) output.Add(bundle, Path.GetFileName(file), File.ReadAllBytes(file));
        });
    }
}
