using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The gifts for the diamonds that a player has bought in all.</summary>
sealed class DataReadBackAward() : TableReader<BackAwardVo>(columns, SignInManager.Instance.BackAwardHash)
{
    static readonly Columns<BackAwardVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "getitem_1", (row, text) => SetItem(text, ref row.itemtype1, ref row.itemvalue1) },
        { "getitem_2", (row, text) => SetItem(text, ref row.itemtype2, ref row.itemvalue2) },
        { "getitem_3", (row, text) => SetItem(text, ref row.itemtype3, ref row.itemvalue3) },
    };

    static void SetItem(string text, ref int type, ref int value)
    {
        if (text.Contains(',')) TwoInts(text, ref type, ref value);
    }
}

sealed class BackAwardVo
{
    public int id, needmoney;
    /// <summary>How many diamonds a player must have bought before this step is shown to him.</summary>
    public int showNeedMoney;
    public int itemtype1, itemvalue1, itemtype2, itemvalue2, itemtype3, itemvalue3;
}
