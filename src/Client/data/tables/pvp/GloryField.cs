using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Settings of the field of glory.</summary>
sealed class DataReadGloryBonus() : TableReader<BatFieldComVo>(columns)
{
    static readonly Columns<BatFieldComVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Value", SetValue },
    };

    readonly GloryFieldManager field = GloryFieldManager.Instance;

    protected override BatFieldComVo Row(int key) => field.GetBatFielComData(key, true)!;

    /// <summary>Reads the value of a setting. The ID, which has been read before, tells what the value means.</summary>
    static void SetValue(BatFieldComVo row, string text)
    {
        if (row.id == GloryFieldManager.AWARD_ID) AddBoundItems(row.awardAdd, text);
        if (row.id is not (18 or 19 or 20)) return;
        string[] pieces = Texts(text);
        row.bonusType = Int(pieces[0]);
        if (pieces.Length > 1) row.bonusValue = Int(pieces[1]);
    }
}

sealed class BatFieldComVo
{
    public int id, bonusType, bonusValue;
    public List<ItemInfo> awardAdd = [];
}
