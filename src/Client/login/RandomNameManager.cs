namespace Qinglan;

/// <summary>Makes up names for new roles. Holds only their parts for now.</summary>
sealed partial class RandomNameManager
{
    public static RandomNameManager GetInstance() => One<RandomNameManager>.Instance;

    public Dictionary<int, NamesVo> NamesHashtable { get; } = [];
}
