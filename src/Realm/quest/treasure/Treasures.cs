namespace Realm;

/// <summary>Where a treasure map leads, and what may lie there. The row's ID is the item of the treasure map.</summary>
[Table("Taobao")]
sealed record TreasureRow(uint MapId, [Column("Pos")] GridCell Cell, Goods[] Prizes, int[] Weights);

[Saved("treasure")]
sealed class TreasureState
{
    /// <summary>The prize that the player has dug up and that lies under the cards until he turns one.</summary>
    public Goods? Prize { get; set; }
}

/// <summary>The innkeeper pays for errands with treasure maps. The prize is drawn when the player digs, and lies under whichever card he
/// turns.</summary>
static class Treasures
{
    const int Innkeeper = 10000008, Reach = 3;
    const byte Joined = 1, Bought = 2;
    /// <summary>Seconds after which a player who turns no card gets his prize all the same.</summary>
    const double LongestChoice = 30;
    const Result NoTriesLeft = (Result)(-99990180), NoErrandsLeft = (Result)(-99990181),
        FreeTriesLeft = (Result)(-99990186), NoneToBuy = (Result)(-99990187);

    public static readonly Counter Digs = Counter.Daily("treasure.digs");
    static readonly Counter errands = Counter.Daily("treasure.errands"), bought = Counter.Daily("treasure.bought");

    [OnEnter, OnNewDay]
    public static void Tell(Player player)
    {
        player.Send(new FrameWriter(eG2CType.GS_UpdateTreasureCount).U8(Joined).U8((byte)player.Counters[Digs]));
        player.Send(new FrameWriter(eG2CType.GS_UpdateTreasureCount).U8(Bought).U8((byte)player.Counters[bought]));
    }

    [ReportsDay]
    public static void Report(Player player, DayReport report) =>
        (report.TreasureMapJoins, report.TreasureMapBuys) = ((byte)player.Counters[Digs], (byte)player.Counters[bought]);

    /// <summary>Sells one more dig for today, together with the errand that earns the map for it.</summary>
    [Performs(QuestActions.BuyTreasureTask)]
    public static Result Buy(Player player, uint first, uint second)
    {
        if (player.Counters[Digs] < TreasureRules.FreeDigs) return FreeTriesLeft;
        if (player.Counters[bought] >= TreasureRules.MostBought) return NoneToBuy;
        if (player.Pay(Money.Crystals(TreasureRules.Price)) is { Refused: true } refusal) return refusal;
        player.Counters.Add(bought);
        Tell(player);
        // If the player is still on another errand, this fails, and he can take the new one from the innkeeper later.
        TaskRequests.Take(player, TaskType.TaskType_TaoBao);
        return Result.Answered;
    }

    [Performs(QuestActions.AskInnkeeper)]
    public static Result AskInnkeeper(Player player, uint first, uint second) =>
        player.IsNearNpc(Innkeeper) ? TaskRequests.Take(player, TaskType.TaskType_TaoBao) : Result.TooFar;

    [HandsOut(TaskType.TaskType_TaoBao)]
    public static Result TakeErrand(Player player, uint id)
    {
        if (Story.Hardest(player, TaskType.TaskType_TaoBao) is not { } task) return Result.LevelTooLow;
        if (player.Tasks.OfLine(task.Line) is not null) return TaskRequests.AlreadyHeld;
        if (player.Counters[errands] >= TriesOf(player)) return NoErrandsLeft;
        player.Tasks.Start(task);
        return Result.Done;
    }

    /// <summary>Counts the day's errands. Only an errand that has earned its map counts, so one that was given up can be done again.</summary>
    [OnTaskEnd]
    public static void Count(Player player, TaskRow task, TaskEnd how)
    {
        if (task.Line == TaskType.TaskType_TaoBao && how == TaskEnd.Rewarded) player.Counters.Add(errands);
    }

    [Uses(eItemType.eTreasureMap)]
    public static Result Dig(Player player, ItemUse use)
    {
        if (player.Server.Row<TreasureRow>(use.Item.Id) is not { } row || !player.Alive) return Result.Invalid;
        var at = player.Role.Place;
        if (at.Map != row.MapId || Math.Max(Math.Abs(at.X - row.Cell.X), Math.Abs(at.Z - row.Cell.Z)) > Reach) return Result.TooFar;
        if (player.Counters[Digs] >= TriesOf(player)) return NoTriesLeft;
        var prize = Prizes.Draw(row.Prizes.Zip(row.Weights), one => one.Second).First;
        if (player.Pay(Goods.At(use.Place)) is { Refused: true } refusal) return refusal;
        HandOver(player);
        player.Role.State<TreasureState>().Prize = prize;
        int dig = player.Counters.Add(Digs);
        Tell(player);
        player.Send(ScriptMessages.Of(ScriptType.DealTreasure, QuestActions.TurnCard,
            text: string.Join('_', row.Prizes.Select(one => one.Item)), third: prize.Item));
        player.Finish(Deed.Activity, TreasureRules.Activity);
        player.Server.Timers.After(LongestChoice, () =>
        {
            if (player.IsOnline && player.Counters[Digs] == dig) HandOver(player);
        });
        return Result.Answered;
    }

    /// <summary>Gives the player the prize that was drawn. The item that the client names is ignored.</summary>
    [Performs(QuestActions.TurnCard)]
    public static Result TurnCard(Player player, uint item, uint unused)
    {
        HandOver(player);
        return Result.Answered;
    }

    [OnEnter(Order = 1)]
    public static void HandOver(Player player)
    {
        var state = player.Role.State<TreasureState>();
        if (state.Prize is not { } prize) return;
        state.Prize = null;
        player.Grant(prize);
    }

    static int TriesOf(Player player) => TreasureRules.FreeDigs + player.Counters[bought];
}
