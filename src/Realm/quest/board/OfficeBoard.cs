namespace Realm;

[Saved("board")]
sealed class BoardState
{
    /// <summary>The task that the board offers to this role; 0 before the first one.</summary>
    public uint Offer { get; set; }
}

[Table("Task")]
sealed record StarsRow([Column("task_type_value1")] int Stars = 0);

[Table("richang")]
sealed record BoardActivityRow([Column("Num")] int EachDay = 0);

/// <summary>The office board offers one task at a time, of one to five stars. A task counts for the day when it is taken.</summary>
static class OfficeBoard
{
    const TaskType Line = TaskType.TaskType27_HuangBang;
    const int PriceValues = 8;
    const Result NoneLeft = (Result)(-99990185);

    /// <summary>How likely tasks with one, two, three, four and five stars are drawn.</summary>
    static readonly int[] weights = [30, 28, 22, 13, 7];
    static readonly Counter taken = Counter.Daily("board.taken"), rewarded = Counter.Daily("board.rewarded"), rerolls = Counter.Daily("board.rerolls");

    [OnEnter(Order = 1), OnNewDay]
    public static void Tell(Player player)
    {
        if (player.Resident is not null) return;
        var board = player.Role.State<BoardState>();
        if (player.Server.Row<TaskRow>(board.Offer) is null) HangNew(player);
        player.Send(TaskMessages.Count(Line, player.Counters[taken], player.Counters[rerolls], board.Offer));
    }

    [OnLevelUp]
    public static void OfferFirst(Player player, int before)
    {
        if (player.Role.State<BoardState>().Offer == 0 && Story.Hardest(player, Line) is not null) Tell(player);
    }

    [HandsOut(Line)]
    public static Result Take(Player player, uint id)
    {
        if (Refusal(player) is { } refusal) return refusal;
        player.Counters.Add(taken);
        player.Tasks.Start(player.Server.Row<TaskRow>(player.Role.State<BoardState>().Offer)!);
        Tell(player);
        return Result.Done;
    }

    public static Result Refresh(Player player)
    {
        if (Refusal(player) is { } refusal) return refusal;
        var prices = new BoardPrices([.. Enumerable.Range(0, PriceValues).Select(i => (int)player.Server.Tables.Setting(BoardPrices.Setting, 0, i))]);
        var (currency, amount) = prices.Of(player.Counters[rerolls]);
        if (player.Pay(Money.Of(currency, amount)) is { Refused: true } shortage)
        {
            // After its request the window waits for the offered task, so this is sent even though nothing has changed.
            Tell(player);
            return shortage;
        }
        player.Counters.Add(rerolls);
        HangNew(player);
        Tell(player);
        return Result.Answered;
    }

    [OnTaskEnd]
    public static void GoOn(Player player, TaskRow task, TaskEnd how)
    {
        if (task.Line != Line) return;
        if (how == TaskEnd.Rewarded)
        {
            player.Finish(Deed.Activity, BoardPrices.Activity);
            if (player.Counters.Add(rewarded) == EachDay(player)) player.Grant([.. player.Server.Row<LootRow>(BoardPrices.BonusLoot)!.Goods]);
        }
        HangNew(player);
        Tell(player);
    }

    static int EachDay(Player player) => player.Server.Row<BoardActivityRow>(BoardPrices.Activity)?.EachDay ?? 0;

    static Result? Refusal(Player player) =>
        player.Server.Row<TaskRow>(player.Role.State<BoardState>().Offer) is null ? Result.LevelTooLow
        : player.Tasks.OfLine(Line) is not null ? TaskRequests.AlreadyHeld
        : player.Counters[taken] >= EachDay(player) ? NoneLeft
        : null;

    static void HangNew(Player player)
    {
        if (Story.Hardest(player, Line) is not { } hardest) return;
        var board = player.Role.State<BoardState>();
        // The present task is left out, so that a player who pays for another task really gets another one.
        var fitting = Story.Line(player, Line).Where(task => task.Level == hardest.Level && task.Id != board.Offer).DefaultIfEmpty(hardest);
        board.Offer = Prizes.Draw(fitting, task => weights[player.Server.Row<StarsRow>(task.Id)!.Stars - 1]).Id;
    }
}
