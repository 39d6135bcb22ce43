namespace Realm;

/// <summary>The puzzle is played in the client alone, so the server trusts its report that the puzzle is solved, but only for the puzzle's own
/// task.</summary>
static class StarPuzzle
{
    const uint Task = 38001;

    [Performs(EventActions.SolvePuzzle)]
    public static Result Solve(Player player, uint task, uint second)
    {
        if (player.Server.Row<TaskRow>(task) is not { } row || !player.Tasks.Holds(task)) return Result.Invalid;
        if (task == Task) player.Tasks.Complete(row);
        else player.Tasks.Tell(row);
        return Result.Answered;
    }
}
