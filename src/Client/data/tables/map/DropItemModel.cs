using static Qinglan.Cells;

namespace Qinglan;

/// <summary>How dropped things look on the ground.</summary>
sealed class DataReadDropItemModel() : TableReader<DropItemModel>(columns, DropItemManager.Instance.DropItemConfig)
{
    static readonly Columns<DropItemModel> columns = new()
    {
        { "ID", (row, text) => row.id = UInt(text) },
        { "modelID", (row, text) => row.model = text },
        { "IsCoin", (row, text) => row.coin = Int(text) },
    };
}

sealed class DropItemModel
{
    public uint id;
    public string model = "", sound = "", effect = "";
    /// <summary>1 if the dropped thing is money.</summary>
    public int coin;
}
