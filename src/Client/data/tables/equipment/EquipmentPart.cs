using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The gem holes of each part of the body. The ID is 10001 + 100 * part.</summary>
sealed class DataReadEquipmentPart() : TableReader<EquipmentPartVo>(columns, StrengThenManager.Instance.EquipPart)
{
    static readonly Columns<EquipmentPartVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "UsedZhiYe", (row, text) => row.Career = (CHARACTER_CAREER)Int(text) },
        { "Gem_kong", (row, text) => row.MaxInlaySize = Int(text) },
        { "GemUnlockLV", (row, text) => AddInts(row.UnLockLevel, text) },
        { "GemUnlockVIP", (row, text) => AddInts(row.UnLockVip, text) },
    };
}

sealed class EquipmentPartVo
{
    public int Id;
    public List<int> UnLockVip = [];
    public eEquipPart Part;
    public CHARACTER_CAREER Career;
    /// <summary>The level that opens each hole.</summary>
    public List<int> UnLockLevel = [];
    /// <summary>For scripts: the number of holes.</summary>
    public int MaxInlaySize;
}
