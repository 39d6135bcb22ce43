using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Experience values of each level: for the next level, for fishing and for worship.</summary>
sealed class DataReadLevelExp() : TableReader<LevelExpData>(columns)
{
    static readonly Columns<LevelExpData> columns = new()
    {
        { "ID", (row, text) => row.ID = Int(text) },
        { "upgradeExp", (row, text) => row.upgradeExp = Int(text) },
        { "fishExp", (row, text) => row.fishExp = Int(text) },
        { "fishExp2", (row, text) => row.fishExp2 = Int(text) },
        { "fishExp3", (row, text) => row.fishExp3 = Int(text) },
        { "fishExp4", (row, text) => row.fishExp4 = Int(text) },
        { "diamondWorship_exp", (row, text) => row.diamondWorship_exp = Int(text) },
        { "goldWorship_exp", (row, text) => row.goldWorship_exp = Int(text) },
    };
}

sealed class LevelExpData
{
    public int ID, upgradeExp, fishExp, fishExp2, fishExp3, fishExp4, diamondWorship_exp, goldWorship_exp;
}
