namespace Qinglan;

/// <summary>Experience values of each level: for the next level, for fishing and for worship. The game itself has no such table, but scripts may
/// bring one.</summary>
sealed class DataReadLevelExp : TableReader<LevelExpData>;

sealed class LevelExpData
{
    public int ID, upgradeExp, fishExp, fishExp2, fishExp3, fishExp4, diamondWorship_exp, goldWorship_exp;
}
