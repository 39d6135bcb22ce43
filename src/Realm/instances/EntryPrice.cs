namespace Realm;

/// <summary>What the way into a fight has cost. It is saved until that fight is decided or left: no place in it outlasts the world, so whoever is
/// cut short by the end of the world has it back.</summary>
/// <param name="Count">The counter of entries that has gone up.</param>
/// <param name="Activity">The daily activity that was counted; 0 for none.</param>
/// <param name="Day">On which both were counted.</param>
sealed record EntryPrice(Goods[] Paid, Counter? Count, int Activity, DateOnly Day)
{
    /// <summary>What lay there for him when the world ended. It is his if he has nothing back: a turn of yesterday is worth nothing today.</summary>
    public Goods[] Loot { get; init; } = [];

    /// <summary>Any other place that he had in a fight was given up, or the fight was decided.</summary>
    [OnEnter(Order = -1)]
    public static void GiveBack(Player player)
    {
        var (server, home) = (player.Server, player.Role.State<WayHome>());
        if (home.Paid is not { } price || server.Instances.KeepingPlaceOf(player.Role) is not null) return;
        home.Paid = null;
        bool counts = price.Day == server.Today && (price.Count is not null || price.Activity != 0);
        if (counts && price.Count is { } count) player.Counters.Add(count, -1);
        if (counts && price.Activity != 0) Activities.TakeBack(player, price.Activity);
        player.Grant(price.Paid);
        string what = string.Join('和', new[] { price.Paid.Length > 0 ? "花费" : "", counts ? "次数" : "" }.Where(one => one != ""));
        if (what != "") player.Send(ScriptMessages.Notice($"上次的战斗因游戏关闭而中断，入场{what}已退还"));
        else Drops.SendLeftBehind(player, price.Loot);
    }
}

static class EntryPrices
{
    /// <summary>For the way into a private instance, which he must enter at once: pays the price, and counts the entry and the activity.</summary>
    /// <param name="limit">Of the counter.</param>
    public static Outcome PayEntry(this Player player, IEnumerable<Goods> price, Counter? count = null, int limit = int.MaxValue, int activity = 0)
    {
        var outcome = count is null ? player.Pay(price) : player.Claim(count, [], limit, price);
        if (outcome.Refused) return outcome;
        if (activity != 0) player.Finish(Deed.Activity, activity);
        player.Role.State<WayHome>().Paid = new([.. outcome.Paid], count, activity, player.Server.Today);
        return outcome;
    }

    /// <summary>For each who shares in a victory, where a turn is used up only by winning: counts the victory and the activity. Whoever has begun
    /// with a turn of yesterday uses up nothing of today.</summary>
    /// <param name="limit">Of the counter.</param>
    /// <returns>False if he had no turn left.</returns>
    public static bool CountVictory(this Player player, Counter? count = null, int limit = int.MaxValue, int activity = 0)
    {
        var fight = player.Instance as PrivateInstance ?? player.Server.Instances.KeepingPlaceOf(player.Role);
        bool today = fight?.CountsToday(player) != false;
        if (today && count is not null)
        {
            if (player.Counters[count] >= limit) return false;
            player.Counters.Add(count);
        }
        if (activity == 0) return true;
        player.Finish(Deed.Activity, activity);
        if (!today) Activities.TakeBack(player, activity);
        return true;
    }
}
