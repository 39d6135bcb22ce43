namespace Qinglan;

/// <summary>Holds the tree of rankings for now.</summary>
[Unbuilt]
sealed partial class RankManager
{
    public static RankManager Instance => One<RankManager>.Instance;

    /// <summary>The rankings that stand below no other.</summary>
    public List<int> rankTableList { get; } = [];

    /// <summary>Puts a ranking into the tree. Its owner must have been read before it.</summary>
    public void initRankTable(int index)
    {
        var rankings = ConfigDataManager.GetInstance().GetRankConfig().getData();
        int owner = rankings[index].ownerId;
        if (owner == -1) rankTableList.Add(index);
        else if (rankings.TryGetValue(owner, out var above)) above.childIds.Add(index);
    }

    [Unbuilt] public void OpenWindow() => FastOpenManager.Open("ui_rank");

    // Called at the logout.
    [Unbuilt] public void clearShowInfo() { }
}
