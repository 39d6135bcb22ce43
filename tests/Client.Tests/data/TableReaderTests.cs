/*
 * Checks how TableReader turns the cells of XML rows into typed records. Reader maps column names
 * to the parsers of Qinglan.Cells, and Row has one field for each kind of result. Each test sends
 * rows through a Tables fixture, then looks at the records from getData and at the errors that the
 * fixture collected from the log.
 */
using System.Numerics;
using static Qinglan.Cells;

namespace Client.Tests;

public class TableReaderTests
{
    /// <summary>
    /// The starting values matter: an empty or unmatched cell must leave them alone, so Text starts
    /// as "none" to tell untouched from empty.
    /// </summary>
    sealed class Row
    {
        public int Int, First, Second;
        public uint UInt;
        public long Long;
        public float Float;
        public bool Flag;
        public string Text = "none";
        public Vector3 Vector;
        public List<int> Ints = [];
        public List<string> Pairs = [];
        public int[] Numbered = new int[3];
    }

    /// <summary>
    /// Columns are registered in lower case, and the cases show that Text also finds text while
    /// TEXT does not. The entry n# covers n1 to n3 and passes the number on, so n3='7' fills
    /// Numbered[2]; n4 is outside the range and is ignored without an error.
    /// </summary>
    sealed class Reader() : TableReader<Row>(new()
    {
        { "int", (row, text) => row.Int = Int(text) },
        { "uint", (row, text) => row.UInt = UInt(text) },
        { "long", (row, text) => row.Long = Long(text) },
        { "float", (row, text) => row.Float = Float(text) },
        { "flag", (row, text) => row.Flag = Flag(text) },
        { "text", (row, text) => row.Text = text },
        { "vector", (row, text) => row.Vector = Vector(text) },
        { "ints", (row, text) => AddInts(row.Ints, text) },
        { "two", (row, text) => TwoInts(text, ref row.First, ref row.Second) },
        { "pairs", (row, text) => EachPair(text, (a, b) => row.Pairs.Add(a + b)) },
        { "n#", 1, 3, (row, n, text) => row.Numbered[n - 1] = Int(text) },
    })
    {
        // Counts the calls of appendOver, which a row with a faulty cell does not reach.
        public int Finished;
        public override void appendOver(int key) => Finished++;
    }

    /// <summary>Each case has a cell, the value that the record then holds, and whether the cell was faulty.</summary>
    public static TheoryData<string, string, object, bool> Cells => new()
    {
        { "int=' -12 '", "Int", -12, false },
        { "int='12a'", "Int", 0, true },
        { "int='2147483648'", "Int", 0, true },
        { "int=''", "Int", 0, false },
        { "uint='4294967295'", "UInt", uint.MaxValue, false },
        { "uint='-1'", "UInt", 0u, true },
        { "long='3000000000'", "Long", 3_000_000_000L, false },
        { "float='1.5'", "Float", 1.5f, false },
        { "float='1,5'", "Float", 0f, true },
        { "flag='2'", "Flag", true, false },
        { "flag='0'", "Flag", false, false },
        { "text=' a&amp;b '", "Text", " a&b ", false },
        { "text=''", "Text", "none", false },
        { "TEXT='x'", "Text", "none", false },
        { "Text='x'", "Text", "x", false },
        { "Vector='1,2,3'", "Vector", new Vector3(1, 2, 3), false },
        { "Int='12a'", "Int", 0, true },
        { "vector='1,2.5,-3,9'", "Vector", new Vector3(1, 2.5f, -3), false },
        { "vector='1,2'", "Vector", Vector3.Zero, true },
        { "ints='1,2'", "Ints", new List<int> { 1, 2 }, false },
        { "ints='1,,3'", "Ints", new List<int> { 1 }, true },
        { "two='4,5,6'", "Second", 5, false },
        { "two='4'", "First", 4, true },
        { "pairs='1,a,2,b'", "Pairs", new List<string> { "1a", "2b" }, false },
        { "pairs='1,a,2'", "Pairs", new List<string> { "1a" }, true },
        { "n3='7'", "Numbered", new[] { 0, 0, 7 }, false },
        { "n4='7'", "Numbered", new[] { 0, 0, 0 }, false },
    };

    /// <summary>
    /// The field is found by reflection, so its name must match a public field of Row exactly. A
    /// faulty cell logs one error but keeps what was parsed before the fault: ints='1,,3' leaves
    /// the list with 1, and two='4' still sets First to 4.
    /// </summary>
    [Theory, MemberData(nameof(Cells))]
    public void Cells_fill_the_record(string cell, string field, object expected, bool bad)
    {
        using var tables = new Tables();
        var reader = tables.Read<Reader>($"<a ID='5' {cell}/>");
        Assert.Equal(expected, typeof(Row).GetField(field)!.GetValue(reader.getData()[5]));
        Assert.Equal(bad ? 1 : 0, tables.Errors.Count);
    }

    [Fact]
    public void A_bad_cell_drops_the_rest_of_its_row_only()
    {
        using var tables = new Tables();
        var reader = tables.Read<Reader>("<a ID='1' int='1' uint='x' text='lost'/><a ID='2' int='2'/>");
        // The message names the row's ID, the column and the rejected text; the test compares it
        // in full.
        Assert.Equal(["read config error!  请检查表table,id=1,字段=uint,字段值=x"], tables.Errors);
        // The cell before the fault is kept and the one after it is not read, so Int is 1 and Text
        // is still "none".
        Assert.Equal((1, "none"), (reader.getData()[1].Int, reader.getData()[1].Text));
        Assert.Equal(2, reader.getData()[2].Int);
        Assert.Equal(1, reader.Finished);
    }

    [Fact]
    public void A_repeated_id_goes_on_filling_its_record()
    {
        using var tables = new Tables();
        // The second row is nested one level deeper and has the same ID. It overwrites int,
        // appends to ints, and leaves text alone because it has no such cell.
        var rows = tables.Read<Reader>("<a ID='1' int='1' text='a' ints='1'/><b><a ID='1' int='2' ints='2'/></b>").getData();
        Assert.Equal((1, 2, "a"), (rows.Count, rows[1].Int, rows[1].Text));
        Assert.Equal([1, 2], rows[1].Ints);
    }

    [Fact]
    public void Rows_without_a_proper_id_are_skipped()
    {
        using var tables = new Tables();
        // Spaces around an ID are trimmed, so ' 3 ' becomes 3. A malformed ID and a missing one
        // each log an error, the latter with nothing after "id=".
        var reader = tables.Read<Reader>("<a ID='1x' int='1'/><a int='1'/><a ID=' 3 ' int='1'/>");
        Assert.Equal([3], reader.getData().Keys);
        Assert.Equal(["read config error!  请检查表table,id=1x", "read config error!  请检查表table,id="], tables.Errors);
    }
}
