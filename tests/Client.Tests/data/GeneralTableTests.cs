/*
 * Rows are read through Tables and checked for where their cells end up: in a list chosen by type,
 * in lines taken from child elements, or in a list ordered by the table.
 */
namespace Client.Tests;

public class GeneralTableTests
{
    /// <summary>
    /// Type 9 takes the last two digits as minutes and pads both sides, so 5 is 00:05 and 12345 is
    /// 123:45. Type 13 fills none of these lists.
    /// </summary>
    [Theory]
    [InlineData(1, "1,2", "1 2")]
    [InlineData(5, "1,a,2,b", "1a 2b")]
    [InlineData(6, "a,1", "a1")]
    [InlineData(8, "1.5,2", "1.5 2")]
    [InlineData(9, "930,5,12345", "09:30 00:05 123:45")]
    [InlineData(10, "1,2|3,4", "1 2 3 4")]
    [InlineData(11, "5,6", "5 6")]
    [InlineData(13, "5", "")]
    public void Public_data_goes_where_its_type_says(int type, string value, string expected)
    {
        using var tables = new Tables();
        var row = tables.Read<DataReadPublicData>($"<a ID='7' Type='{type}' Value='{value}'/>").getPublicData(7);
        string[] lists =
        [
            .. row.type1List.Select(n => $"{n}"), .. row.type5Data.Select(p => $"{p.num}{p.str}"),
            .. row.type6Data.Select(p => $"{p.str}{p.num}"), .. row.type8List.Select(n => $"{n}"),
            .. row.type9List, .. row.type10List.Select(n => $"{n}"), .. row.type12List.Select(n => $"{n}"),
        ];
        Assert.Equal(expected, string.Join(' ', lists));
    }

    [Fact]
    public void Help_pages_take_their_lines_from_child_elements()
    {
        using var tables = new Tables();
        // The XML comment between the elements must be skipped without adding a line or an error.
        var help = tables.Read<DataReadHelp>("<a ID='1' help_name='t'><!-- note --><l c='x'/><l c='y'/></a>", type: 1);
        Assert.Equal(["x", "y"], help.getHelpInfo(1).helpContent);
        Assert.Equal("t", help.getHelpInfo(1).helpTitle);
        Assert.Empty(tables.Errors);
    }

    [Fact]
    public void Features_are_listed_once_in_the_order_of_their_table()
    {
        using var tables = new Tables();
        tables.Read<DataReadFunction>("<a ID='9' MinMax_Lev='10,80'/><a ID='3' noticeType='0'/><a ID='9' noticeType='2'/>");
        var list = FastOpenManager.Instance.FastOpenList;
        // The repeated ID 9 adds no second entry; it keeps its first place and the levels of its
        // first row.
        Assert.Equal([9, 3], list.Select(f => f.Id));
        Assert.Equal((10, 80, true), (list[0].minLevel, list[0].maxlevel, list[0].IsNotice));
        Assert.False(list[1].IsNotice);
    }
}
