namespace Qinglan;

/// <summary>Holds what the ranks of the arena bring, for now.</summary>
[Unbuilt]
sealed class ArenaManager
{
    public static ArenaManager Instance => One<ArenaManager>.Instance;

    /// <summary>In the order of the table.</summary>
    public List<AwardMsg> AwardList { get; } = [];

    public void AddAward(AwardMsg award) => AwardList.Add(award);

    // Called at the logout.
    [Unbuilt] public void restInit() { }

    /// <returns>Whether the request was sent.</returns>
    [Unbuilt] public bool AskArenaInfo() => false;
    [Unbuilt] public void AskArenaRankList() { }
}
