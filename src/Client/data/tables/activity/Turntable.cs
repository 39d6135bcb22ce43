using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What players get in exchange for items that they have won at the treasure turntable.</summary>
sealed class DataReadDuoBaoZhuanPan() :
    TableReader<TreasureTurnTableExchangeVo>(columns, TreasureTurnTableDialManager.Instance.TreasureTurnTableHash)
{
    static readonly Columns<TreasureTurnTableExchangeVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Picture", (row, text) => row.icon = text },
        { "ItemID", (row, text) => row.itemAwardID = Int(text) },
        { "Spend", (row, text) => TwoInts(text, ref row.itemUseID, ref row.itemUseNum) },
    };
}

sealed class TreasureTurnTableExchangeVo
{
    public int id, itemAwardID, ModelID, DisplayModelType;
    public string icon = "";
    /// <summary>The item that an exchange takes, and its count.</summary>
    public int itemUseID, itemUseNum;
}
