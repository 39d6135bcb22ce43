using static Realm.GuildRefusal;

namespace Realm;

enum OfferState : byte { Open, Taken, Finished, GivenUp }

sealed record GuildTaskOffer(uint Task, OfferState State = OfferState.Open);

[Saved("guild tasks")]
sealed class GuildTaskState
{
    public List<GuildTaskOffer> Offers { get; set; } = [];
}

[Table("Task")]
sealed record GuildRewardRow([Column("reward_banggong")] int Contribution = 0, [Column("reward_caifu")] int Wealth = 0);

/// <summary>The tasks of a guild. A member is offered four and does one at a time. When none of the four is left open, four new ones are
/// drawn.</summary>
static class GuildTasks
{
    const TaskType Line = TaskType.TaskType_Guild;
    /// <summary>How many tasks are offered at once, and among how many of the hardest tasks that the player's level allows they are drawn.</summary>
    const int Offered = 4, Choices = 6;
    const int Activity = 12;

    static readonly Counter done = Counter.Weekly("guild.tasks");

    [OnNewDay]
    public static void Tell(Player player)
    {
        if (player.Resident is not null) return;
        // A player who has left his guild loses its running task, which would bring him nothing.
        if (player.Guild is null && player.Tasks.OfLine(Line) is { } running) player.Tasks.Drop(running);
        var state = player.Role.State<GuildTaskState>();
        if (player.Guild is not null && state.Offers.TrueForAll(offer => offer.State >= OfferState.Finished)) Draw(player);
        GuildTaskOffer?[] offers = [.. ItemMessages.Padded(state.Offers, Offered)];
        player.Send(new FrameWriter(eG2CType.G2C_GSNotifyGuildTaskData).All(offers, (w, offer) => w.U32(offer?.Task ?? 0))
            .All(offers, (w, offer) => w.U8((byte)(offer?.State ?? 0))).U16((ushort)player.Counters[done]));
    }

    /// <param name="id">The task that the player wants; 0 for the first offer that is open.</param>
    [HandsOut(Line)]
    public static Result Take(Player player, uint id)
    {
        if (player.Guild is null) return NoGuild;
        if (player.Tasks.OfLine(Line) is not null) return TaskRunning;
        if (HasDoneAll(player)) return DoneForWeek;
        var offer = player.Role.State<GuildTaskState>().Offers.Find(offer => offer.State == OfferState.Open && (id == 0 || offer.Task == id));
        if (offer is null || player.Server.Row<TaskRow>(offer.Task) is not { } task) return TaskRequests.NotOffered;
        player.Tasks.Start(task);
        Mark(player, task, OfferState.Taken);
        return Result.Done;
    }

    [Answers(eC2GType.C2G_GCAskRefreshGuildTask)]
    public static Result Refresh(Player player, ref FrameReader r)
    {
        if (player.Guild is null) return NoGuild;
        if (player.Tasks.OfLine(Line) is not null) return TaskRunning;
        if (HasDoneAll(player)) return DoneForWeek;
        int need = Math.Max(player.Role.State<GuildTaskState>().Offers.Count(offer => offer.State == OfferState.Open) - 1, 0);
        int bought = r.Bool() ? Math.Max(need - player.Role.Owns(GuildRules.TaskTicket), 0) : 0;
        var cost = (Goods[])[new(GuildRules.TaskTicket, need - bought), Money.Crystals(bought * GuildRules.TicketPrice)];
        if (player.Pay(cost) is { Refused: true } refusal) return refusal;
        Draw(player);
        Tell(player);
        return Result.Answered;
    }

    [OnTaskEnd]
    public static void Pay(Player player, TaskRow task, TaskEnd how)
    {
        if (task.Line != Line) return;
        if (how == TaskEnd.Rewarded && player.Guild is { } guild)
        {
            var reward = player.Server.Row<GuildRewardRow>(task.Id)!;
            player.Counters.Add(done);
            player.Grant(Money.Of(eGoldType.gongxiandu, reward.Contribution));
            player.Server.Guilds.ChangeTreasury(guild, reward.Wealth);
            GuildStore.Put(player.Server, guild, player.Role, new(GuildRules.BeastFeed), StockEvent.TaskReward);
            player.Finish(Deed.Activity, Activity);
        }
        Mark(player, task, how == TaskEnd.Rewarded ? OfferState.Finished : OfferState.GivenUp);
    }

    static bool HasDoneAll(Player player) => player.Counters[done] >= player.Server.Tables.Setting(GuildRules.WeeklyTasksSetting, 20);

    static void Mark(Player player, TaskRow task, OfferState state)
    {
        var held = player.Role.State<GuildTaskState>();
        held.Offers = held.Offers.ConvertAll(offer => offer.Task == task.Id ? offer with { State = state } : offer);
        Tell(player);
    }

    /// <summary>Draws new offers. Tasks that were not among the last offers come first, as the player may have paid to get other ones.</summary>
    static void Draw(Player player)
    {
        var state = player.Role.State<GuildTaskState>();
        state.Offers =
        [
            .. Story.Fitting(player, Line).TakeLast(Choices)
                .OrderBy(task => state.Offers.Exists(offer => offer.Task == task.Id)).ThenBy(_ => Dice.Shared.Next())
                .Take(Offered).Select(task => new GuildTaskOffer(task.Id)),
        ];
    }
}
