using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each further purchase of stamina costs and gives. The ID counts the purchases from 1.</summary>
sealed class DataReadEngery() : TableReader<EnergyData>(columns, SweepManager.Instance.EnergyHash)
{
    static readonly Columns<EnergyData> columns = new()
    {
        { "ID", (row, text) => row.addCount = Int(text) },
        { "VIP", (row, text) => row.needVIPLevel = Int(text) },
        { "dia_price", (row, text) => row.needDiamond = Int(text) },
        { "tili_num", (row, text) => row.addEngeryNum = Int(text) },
    };
}

sealed class EnergyData
{
    public int addCount, needVIPLevel, needDiamond, addEngeryNum;
}
