/*
 * The tests write small XML tables into temporary content and read them in two ways: Tables turns
 * rows into records and leaves out faulty ones, while TableFaults describes what is wrong. Both
 * work from the Offer record, whose parameters define the columns.
 */
namespace RealmTests;

public sealed class TableTests
{
    /// <summary>
    /// BasePrice is read from base_price unless a Column names another. A parameter with a default
    /// may be missing, and "rate#" gathers rate1, rate2 and so on.
    /// </summary>
    [Table("Offer")]
    sealed record Offer(int Id, int BasePrice, [Column("kind")] eGoldType Currency = eGoldType.gold, Goods[] Gives = null!,
        [Column("rate#")] float[] Rates = null!, OnceFlag? Flag = null);

    const string Sound = """<Row ID="1" base_price="5" kind="2" gives="11,3|11,4" rate1="0.5" rate3="2" flag="3"/>""";

    [Fact]
    public void Cells_become_typed_values_and_a_faulty_row_does_not_exist()
    {
        // Row 3 has no base_price, which has no default, so the row is dropped.
        using var content = With("Offer", Sound + """<Row ID="2" base_price="7"/><Row ID="3"/>""");
        var rows = new Tables(content.Folder, _ => { }).Rows<Offer>();
        Assert.Equal([(1, 5, eGoldType.zuanshi), (2, 7, eGoldType.gold)], rows.Values.Select(row => (row.Id, row.BasePrice, row.Currency)));
        Assert.Equal([new(11, 3), new(11, 4)], rows[1].Gives);
        // There is no rate2, and the gap becomes 0 so that rate3 keeps its position.
        Assert.Equal([0.5f, 0, 2], rows[1].Rates);
        Assert.Equal((0, null), (rows[2].Gives.Length, rows[2].Flag));
    }

    [Theory]
    [InlineData("Ofer", "", "", "no such table")]
    [InlineData("Offer", "kind=", "knid=", "no row has a column kind")]
    [InlineData("Offer", "/>", "/><Row ID=\"2\" base_prize=\"1\"/>", "row 2: BasePrice is missing")]
    [InlineData("Offer", "\"5\"", "\"five\"", "row 1: BasePrice is no Int32")]
    [InlineData("Offer", "11,4", "11", "row 1: Gives is no Goods[]")]
    [InlineData("Offer", "11,4", "12,4", "there is no item 12")]
    [InlineData("Offer", "flag=\"3\"", "flag=\"128\"", "OnceFlag 128 is out of range")]
    [InlineData("Offer", "flag=\"3\"", "flag=\"17\"", "OnceFlag 17 is taken by MaskNumbers.cs: DragonStoneLevel")]
    public void The_check_names_each_fault(string table, string right, string wrong, string fault)
    {
        // Each case spoils one spot of the sound row, and exactly one fault may result.
        using var content = With(table, right == "" ? Sound : Sound.Replace(right, wrong));
        Assert.Contains(fault, Assert.Single(TableFaults.Find(content.Folder, [typeof(Offer)])));
    }

    /// <summary>
    /// Item 11 is the only one, so a reference to 12 is a fault.
    /// </summary>
    static Content With(string table, string rows) =>
        new(($"{table}.xml", $"<RECORDS>{rows}</RECORDS>"), ("Item.xml", """<RECORDS><Row ID="11" ItemType="2"/></RECORDS>"""));
}
