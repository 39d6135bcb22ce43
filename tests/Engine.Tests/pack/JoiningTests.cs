/*
 * Feeds files of two invented features, pet and shop, to the classes that join them: Sheet for
 * table rows, Lists for lists and Texts for texts. One test checks the joined result, another that
 * a key defined twice is refused. The last asks PropSources which source files a map depends on,
 * and uses the real repository for it, while the other files lie in a temporary folder.
 */
using System.Text;
using System.Xml.Linq;
using Pack;
using Pack.Maps;
using Pack.Tables;
using Sheet = Pack.Tables.Sheet;

namespace EngineTests;

/// <summary>Tests that the files of several features become one table, list or text.</summary>
public sealed class JoiningTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("joining-test-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Rows_of_features_take_the_common_cells_and_draw_on_the_lists_of_all()
    {
        // The rows of the features go where the features element stands, and the element around it
        // gives them Price 1. A row's own value wins, so row 7 keeps its 5.
        string common = Write("Item.xml", """<RECORDS><with Price="1"><features/></with></RECORDS>""");
        string[] features =
        [
            Write("pet/Item.xml", """<RECORDS><Row ID="7" Price="5"/></RECORDS>"""),
            Write("shop/Item.xml", """<RECORDS><each in="eggs" sorted="level"><Row ID="{id}"/></each></RECORDS>"""),
        ];
        // The two lists have their columns in different order, so cells must be matched by
        // heading. The shop's row draws on both files. Sorted as numbers, level 3 comes before 20,
        // so egg 9 precedes egg 8; as text it would be the other way round.
        var lists = new Lists([Write("pet/eggs.txt", "id  level\n8  20"), Write("shop/eggs.txt", "level  id\n3  9")]);

        var rows = XElement.Parse(Encoding.UTF8.GetString(new Sheet(common, features, lists, new([])).Write())).Elements();

        Assert.Equal(["7:5", "9:1", "8:1"], rows.Select(row => $"{row.Attribute("ID")?.Value}:{row.Attribute("Price")?.Value}"));
    }

    [Theory]
    [InlineData("Item.xml", "<RECORDS>\n<Row ID='7'/></RECORDS>")]
    [InlineData("eggs.txt", "id  level\n7  20")]
    [InlineData("texts.txt", "# A remark\nhello=你好")]
    public void A_key_that_two_features_define_is_refused_with_both_places(string name, string text)
    {
        string[] files = [Write("pet/" + name, text), Write("shop/" + name, text)];

        // Each case goes on until the joined result is asked for, so it doesn't matter whether the
        // fault shows up on creation or only on use. The second file is blamed, and the message
        // names the first as well.
        var told = Assert.Throws<SourceException>(() => _ = name switch
        {
            "Item.xml" => (object)new Sheet(null, files, new([]), new([])).Write(),
            "eggs.txt" => new Lists(files)["eggs"],
            _ => Texts.Join(files),
        });

        Assert.StartsWith($"{files[1]}:2: ", told.Message);
        Assert.Contains($"{files[0]}:2", told.Message);
    }

    [Fact]
    public void A_map_depends_on_the_code_of_its_props_and_of_their_parts_but_on_no_other()
    {
        string layout = Write("test.map", "map 7 size=2\npalm 1,1");

        string[] sources = [.. PropSources.With(Repository.Find(), layout).Select(file => Path.GetFileName(file))];

        // The layout itself counts as a source. Further files are allowed here; only Winter.cs is
        // ruled out, so that a change there does not concern this map.
        Assert.Superset(new HashSet<string> { "test.map", "Desert.cs", "BambooValley.cs", "Rocks.cs" }, sources.ToHashSet());
        Assert.DoesNotContain("Winter.cs", sources);
    }

    /// <summary>
    /// The names may contain a feature's folder, which is created first, as WriteAllText does not
    /// do so.
    /// </summary>
    string Write(string name, string text)
    {
        string file = Path.Combine(folder, name);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return file;
    }
}
