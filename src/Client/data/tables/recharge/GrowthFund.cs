using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the growth fund pays at each level.</summary>
sealed class DataReadGrowupBonus() : TableReader<GrowUpVo>(columns, SignInManager.Instance.GrowUpBonusHash)
{
    static readonly Columns<GrowUpVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "money", SetMoney },
    };

    /// <summary>Reads what the fund pays: "currency,amount".</summary>
    static void SetMoney(GrowUpVo row, string text)
    {
        if (text.Contains(',')) TwoInts(text, ref row.type, ref row.value);
    }
}

sealed class GrowUpVo
{
    public int id, level, value;
    /// <summary>The currency that the fund pays.</summary>
    public int type;
}
