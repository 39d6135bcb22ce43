namespace Qinglan;

/// <summary>Holds the bounties of the table for now.</summary>
[Unbuilt]
sealed class MonsterRewardManager
{
    public static MonsterRewardManager Instance => One<MonsterRewardManager>.Instance;

    public Dictionary<int, MonsterRewardVo> DicMonsterReward { get; } = [];
    /// <summary>The same in the order of the table.</summary>
    public List<MonsterRewardVo> MonsterRewardList { get; } = [];

    /// <summary>Turns the pages of the list, to be written.</summary>
    [Unbuilt] public void NextPage() { }
    [Unbuilt] public void PrevPage() { }

    [Unbuilt] public void MonsterRewardShow() { }
}
