using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The hints of the loading screen. Row 0 is its fixed line, the others are drawn at random.</summary>
sealed class DataReadLoadingTips() : TableReader<LoadingTipsItem>(columns)
{
    static readonly Columns<LoadingTipsItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Tips", (row, text) => row.tip = text },
    };

    public LoadingTipsItem getTipData(int key) => RowOrNew(key);
    public int getTipSize() => data.Count;
}

sealed class LoadingTipsItem
{
    public int id;
    public string tip = "";
}
