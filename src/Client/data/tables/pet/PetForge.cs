using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What forging gives to pets. The game itself has no such table, but scripts may bring one.</summary>
sealed class DataReadPetforge() : TableReader<ReadPetforge>(columns)
{
    static readonly Columns<ReadPetforge> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
    };

    public override string getRootNodeName() => "Forge";

    /// <summary>The chance to reach a level from 1 to 5; a large negative number for any other level.</summary>
    public int getSuccessRateByIDAndLevel(int id, int level) => level switch
    {
        1 => data[id].Lv1_Success,
        2 => data[id].Lv2_Success,
        3 => data[id].Lv3_Success,
        4 => data[id].Lv4_Success,
        5 => data[id].Lv5_Success,
        _ => -999999,
    };
}

sealed class ReadPetforge
{
    public int id, Lv1_Success, Lv2_Success, Lv3_Success, Lv4_Success, Lv5_Success, Atk_Forge, Def_Forge, Hp_Forge,
        Mingzhong_Forge, Shanbi_Forge, Baoji_Forge, Renxing_Forge, Poji_Forge, Gedang_Forge;
}
