namespace Qinglan;

/// <summary>Holds the luck stones of the table for now.</summary>
[Unbuilt]
sealed class LuckStoneManager
{
    public static LuckStoneManager Instance => One<LuckStoneManager>.Instance;

    public Dictionary<int, LuckStoneVo> LuckStoneHash { get; } = [];
}
