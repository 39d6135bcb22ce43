namespace Realm;

/// <summary>What is counted for a master: the apprentices he has taken, their reported lessons, the levels they have gained under him, and those who
/// have finished.</summary>
enum TeachingGoal { Apprentices = 1, Lessons, Levels, Graduates }

[Table("ShiTu_JiFen")]
sealed record TeachingGoalRow(int Id, TeachingGoal Type, [Column("Param")] int Need, [Column("integration")] int Points, uint Reward1, uint Reward2);

[Saved("teaching")]
sealed class TeachingState
{
    public Dictionary<TeachingGoal, int> Counts { get; } = [];
    /// <summary>The apprentices whom this master has ever taken. Each counts only once, however often he is taken.</summary>
    public HashSet<uint> Taught { get; } = [];
    public HashSet<int> Claimed { get; } = [];
}

/// <summary>The goals of a master. Progress counts over all his apprentices, and each goal is rewarded once.</summary>
static class Teaching
{
    const Result NotReached = (Result)(-99992261);
    const int GoalBytes = 10;

    public static int PointsOf(Server server, Role role) =>
        server.Rows<TeachingGoalRow>().Where(goal => IsReached(role, goal)).Sum(goal => goal.Points);

    public static void Count(Role master, TeachingGoal what, int amount = 1) =>
        master.State<TeachingState>().Counts[what] = CountOf(master, what) + amount;

    public static void CountApprentice(Role master, Role apprentice)
    {
        if (master.State<TeachingState>().Taught.Add(apprentice.Id)) Count(master, TeachingGoal.Apprentices);
    }

    public static Result Tell(Player player)
    {
        var (role, goals) = (player.Role, player.Server.Rows<TeachingGoalRow>().Take(MentoringRules.MostGoals).ToList());
        player.Send(new FrameWriter(eG2CType.G2C_NotifyResponseMasterTeach).I32(PointsOf(player.Server, role)).I32(goals.Sum(goal => goal.Points))
            .All(goals, (w, goal) => w.Bool(IsReached(role, goal)).Bool(role.State<TeachingState>().Claimed.Contains(goal.Id))
                .I32(goal.Need).I32(Math.Min(CountOf(role, goal.Type), goal.Need)))
            .Zeros((MentoringRules.MostGoals - goals.Count) * GoalBytes));
        return Result.Answered;
    }

    public static Result Claim(Player player, int id)
    {
        if (player.Server.Row<TeachingGoalRow>(id) is not { } goal) return Result.Invalid;
        if (!IsReached(player.Role, goal)) return NotReached;
        var claimed = player.Role.State<TeachingState>().Claimed;
        if (claimed.Contains(id)) return Result.AlreadyClaimed;
        if (player.Give(new Goods(goal.Reward1), new Goods(goal.Reward2)) is { Refused: true } refusal) return refusal;
        claimed.Add(id);
        player.Send(new FrameWriter(eG2CType.GSC_NotifyResponseAwardRes).U8(0).I32(id));
        return Result.Answered;
    }

    static int CountOf(Role role, TeachingGoal what) => role.State<TeachingState>().Counts.GetValueOrDefault(what);
    static bool IsReached(Role role, TeachingGoalRow goal) => CountOf(role, goal.Type) >= goal.Need;
}
