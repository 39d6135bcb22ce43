using static Rules.CHARACTER_CAREER;

namespace Qinglan;

/// <summary>The levels and careers that the player wants in a team for one target.</summary>
sealed class ChangeTypeData
{
    const int DefaultRangeRow = 8231001;

    public readonly Dictionary<CHARACTER_CAREER, bool> _careerSelect = new() { [CC_WUXUAN] = true, [CC_JIANXIAN] = true, [CC_MOMEI] = true };
    public bool isAutoMatch = true;
    /// <summary>True once the player has confirmed a range of levels.</summary>
    public bool isSet;

    public int minLevel { get => field < 0 ? Default(0) : field; set; } = -1;
    public int maxLevel { get => field < 0 ? Default(1) : field; set; } = -1;

    public string Levels => $"{minLevel}-{maxLevel}";
    public string Careers => string.Join('、', new[] { (CC_WUXUAN, "武玄"), (CC_JIANXIAN, "剑仙"), (CC_MOMEI, "魔魅") }
        .Where(career => _careerSelect[career.Item1]).Select(career => career.Item2));

    static int Default(int index) => ViewHelper.FindPublicById(DefaultRangeRow)?.type1List.ElementAtOrDefault(index) ?? 0;
}

/// <summary>A group of targets in the list of what a team can be for.</summary>
sealed record PlatformDataParent(int label, string label_name, List<PlatformData> DataList);

/// <summary>A member of a listed team.</summary>
/// <param name="teamType">The team's target; told only in the list of all targets.</param>
sealed record PlatformTeamMem(
    string name, uint roleID, int lev, CHARACTER_CAREER careerID, int sex, bool isLeader, uint powerBattle = 0, byte teamType = 0);

/// <summary>Whether the player, or his team, is being matched for a target.</summary>
/// <param name="TeamId">0 for the player alone.</param>
sealed record TeamPlatformMathState(uint TeamId, byte Id, byte State, byte Auto);

/// <summary>A range of levels, from <paramref name="Low"/> to <paramref name="High"/>. A range of twenty levels is called a band.</summary>
readonly record struct LevelRange(int Low, int High)
{
    const int Band = 20;

    public static LevelRange BandOf(int level, int top) =>
        level >= top ? new(top - Band + 1, top) : new(level / Band * Band + 1, level / Band * Band + Band);

    /// <summary>The next band of levels up or down. If this range is no band, it returns the band of the player's own level.</summary>
    public LevelRange Step(int direction, int level, int top) => High - Low != Band - 1 ? BandOf(level, top)
        : new(Math.Clamp(Low + direction * Band, 1, top - Band + 1), Math.Clamp(High + direction * Band, Band, top));

    public override string ToString() => $"{Low}-{High}";
}
