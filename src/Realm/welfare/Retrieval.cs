namespace Realm;

[Saved("retrieval")]
sealed class RetrievalState
{
    /// <summary>The last day on which the player has played, and how often he has done each activity on that day.</summary>
    public DateOnly Day { get; set; }
    public Dictionary<int, int> Done { get; } = [];
    /// <summary>How often the player has missed each activity yesterday.</summary>
    public Dictionary<int, int> Missed { get; } = [];
}

[Table("richang")]
sealed record ActivityNameRow(string Name);

/// <summary>Sells the experience of the activities that were missed yesterday: half of it for gold, or all of it for tickets.</summary>
static class Retrieval
{
    const int GoldPerPoint = 200, PointsPerTicket = 10, LevelsInPoints = 1000;

    /// <summary>What a missed activity is worth. This depends on the points of liveness that it would have brought.</summary>
    sealed record Entry(int Points, int Experience)
    {
        public Goods Price(bool inFull) =>
            inFull ? new(WelfareRules.RetrievalTicket, (Points + PointsPerTicket - 1) / PointsPerTicket) : Money.Gold(Points * GoldPerPoint);

        public Goods[] Reward(bool inFull) =>
            inFull ? [Money.Experience(Experience), Money.Gold(Points * GoldPerPoint / 2)] : [Money.Experience(Experience / 2)];
    }

    [OnFinish]
    public static void Count(Player player, Deed deed, int id)
    {
        if (deed != Deed.Activity || player.Resident is not null) return;
        var done = player.Role.State<RetrievalState>().Done;
        done[id] = done.GetValueOrDefault(id) + 1;
    }

    /// <summary>Takes back one count of an activity, for example because its fight was cut short. It is then missed unless the player does it
    /// again.</summary>
    public static void TakeBack(Player player, int activity)
    {
        var done = player.Role.State<RetrievalState>().Done;
        if (done.TryGetValue(activity, out int times)) done[activity] = times - 1;
    }

    [OnNewDay]
    public static void BeginDay(Player player)
    {
        if (player.Resident is not null) return;
        var (state, today) = (player.Role.State<RetrievalState>(), player.Server.Today);
        if (state.Day != today.AddDays(-1)) state.Done.Clear();
        state.Missed.Clear();
        if (state.Day != default && player.Level >= WelfareRules.RetrievalLevel)
            foreach (var row in player.Server.Rows<ActivityRow>().Where(row => CouldJoin(player, row, today.AddDays(-1))))
                if (PayingTimes(row) - state.Done.GetValueOrDefault(row.Id) is > 0 and var missed) state.Missed[row.Id] = missed;
        state.Day = today;
        state.Done.Clear();
        Remind(player);
    }

    /// <summary>Returns how often the activity brings liveness in a day. Some activities can be done more often than that.</summary>
    static int PayingTimes(ActivityRow row) => row.Liveness is [> 0 and var each, var most] ? Math.Min(row.Limit, (most + each - 1) / each) : 0;

    static bool CouldJoin(Player player, ActivityRow row, DateOnly day) =>
        row.Level <= player.Level && row.IsOn(day.DayOfWeek) && (row.Id is not (GuildTreasury.Activity or GuildBeasts.Activity) || player.Guild is not null);

    [OnEnter]
    public static void Remind(Player player)
    {
        if (player.Resident is null && player.Role.State<RetrievalState>().Missed.Keys.Any(id => EntryOf(player, id) is not null))
            player.Send(ScriptMessages.Of(ScriptType.OfferRetrieval, second: 1));
    }

    /// <param name="buys">0 to ask for the list of missed activities, otherwise to buy one.</param>
    [Performs(WelfareActions.Retrieve)]
    public static Result Perform(Player player, uint buys, uint activity, uint inFull)
    {
        var missed = player.Role.State<RetrievalState>().Missed;
        if (buys == 0)
        {
            foreach (int id in missed.Keys) Tell(player, id);
            return Result.Answered;
        }
        if (EntryOf(player, (int)activity) is not { } entry) return Result.AlreadyClaimed;
        var outcome = player.Exchange([entry.Price(inFull != 0)], entry.Reward(inFull != 0));
        // The client has already removed the activity from its list, so after a refusal it is sent again.
        if (outcome.Refused) Tell(player, (int)activity);
        else missed.Remove((int)activity);
        return outcome;
    }

    /// <summary>Returns what the player can buy back for an activity; null if he has not missed it. It is also null at the highest level, where
    /// experience is of no use.</summary>
    static Entry? EntryOf(Player player, int activity)
    {
        ulong level = player.Role.ExpOfLevel(player.Server.Tables);
        if (level == 0 || !player.Role.State<RetrievalState>().Missed.TryGetValue(activity, out int times)
            || player.Server.Row<ActivityRow>(activity) is not { Liveness: [var each, var most] }) return null;
        int points = Math.Min(times * each, most);
        return new(points, int.CreateSaturating(level * (ulong)points / LevelsInPoints));
    }

    static void Tell(Player player, int activity)
    {
        if (EntryOf(player, activity) is not { } entry) return;
        string name = player.Server.Row<ActivityNameRow>(activity)!.Name, prices = $"{entry.Price(false).Count}|{entry.Price(true).Count}";
        player.Send(ScriptMessages.Of(ScriptType.OfferRetrieval, (uint)activity, text: $"{name}|{entry.Experience}|{prices}|{Pairs(false)}|{Pairs(true)}"));

        string Pairs(bool inFull) => string.Join(',', entry.Reward(inFull).Select(goods => $"{goods.Item}_{goods.Count}"));
    }
}
