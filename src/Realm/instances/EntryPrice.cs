namespace Realm;

/// <summary>What a player has paid to enter a fight. It is saved until the fight is decided or he has left it. No fight survives a restart of the
/// server, so a player whose fight is cut short by one gets the price back.</summary>
/// <param name="Count">The counter of entries that was raised.</param>
/// <param name="Activity">The daily activity that was counted; 0 for none.</param>
/// <param name="Day">The day on which the entry and the activity were counted.</param>
sealed record EntryPrice(Goods[] Paid, Counter? Count, int Activity, DateOnly Day)
{
    /// <summary>The loot that lay in the fight for the player when the server stopped. He is given it if he gets nothing else back, for example
    /// because his turn was yesterday's.</summary>
    public Goods[] Loot { get; init; } = [];

    /// <summary>Gives the price back at the log-in, if the server has cut the fight short. In all other cases the price was forgotten when the fight
    /// was decided or the player's place in it was given up.</summary>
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
        foreach (var diamonds in price.Paid.Where(static goods => goods.Currency == eGoldType.zuanshi))
            player.Role.State<DiamondLedger>().Add(price.Day, spent: -diamonds.Count);
        string what = string.Join('和', new[] { price.Paid.Length > 0 ? "花费" : "", counts ? "次数" : "" }.Where(one => one != ""));
        if (what != "") player.Send(ScriptMessages.Notice($"上次的战斗因游戏关闭而中断，入场{what}已退还"));
        else Drops.SendLeftBehind(player, price.Loot);
    }
}

static class EntryPrices
{
    /// <summary>Pays for the way into a private instance, and counts the entry and the activity. The player must enter right after this.</summary>
    /// <param name="limit">The highest value that the counter may reach.</param>
    public static Outcome PayEntry(this Player player, IEnumerable<Goods> price, Counter? count = null, int limit = int.MaxValue, int activity = 0)
    {
        var outcome = count is null ? player.Pay(price) : player.Claim(count, [], limit, price);
        if (outcome.Refused) return outcome;
        if (activity != 0) player.Finish(Deed.Activity, activity);
        player.Role.State<WayHome>().Paid = new([.. outcome.Paid], count, activity, player.Server.Today);
        return outcome;
    }

    /// <summary>Counts a victory and its activity for a player who shares in it, in fights where only a victory uses up a turn. A player who has
    /// begun the fight with a turn of yesterday uses up none of today's.</summary>
    /// <param name="limit">The highest value that the counter may reach.</param>
    /// <returns>False if the player had no turn left.</returns>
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
