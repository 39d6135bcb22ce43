using Realm;

namespace Showcase;

/// <summary>Checks the rewards of activities. After each activity, the player must have got every reward that its row in the list promises, in the
/// promised number, and the activities' liveness must add up to the day's.</summary>
sealed class Promises(Complaints complaints)
{
    /// <summary>Seconds after the end of an activity within which its rewards must come.</summary>
    const double Patience = 5;
    /// <summary>If the list promises a reward without a number, a gain of that item counts only within this number of seconds after the activity, or
    /// if a fight has brought it.</summary>
    const double Moment = 0.1;

    const int Escort = 8, TeamEscort = 9, GuildEscort = 31, Tournament = 50, Duels = 51, GuildEvening = 15;

    /// <summary>Activities that pay only one of the listed rewards, or less to the loser.</summary>
    static readonly int[] paysPart = [TreasureRules.Activity, HeroRules.TrialActivity, LifeTreeRules.Activity, Tournament, Duels];
    /// <summary>Activities that are counted when they begin, so that a player who gives up gets nothing, and digging, which may bring an item that is
    /// not listed.</summary>
    static readonly int[] mayPayNothing =
    [
        TreasureRules.Activity,
        TowerRules.Activity, GoblinRules.Activity, LifeTreeRules.Activity, GloryRules.Activity, PetRules.DreamlandActivity,
        Tournament, Duels,
    ];
    /// <summary>
    /// Activities that are counted long before they pay: an escort when the cart sets out, and the guild's evening when its award can be claimed.
    /// They are checked at the end of the chapter, and only if the first reward has come, as the cart may still be on its way or have been robbed.
    /// </summary>
    static readonly int[] paysLater = [Escort, TeamEscort, GuildEscort, GuildEvening];
    /// <summary>Added to the experience for each level, so that a gain which raises the level counts as a large one.</summary>
    const long Level = 1L << 40;

    /// <summary>An item or a currency that the player has got.</summary>
    readonly record struct Gain(uint Item, long Count, double At, bool InFight)
    {
        /// <summary>Whether this gain is the promised reward. A gain from before the activity's end is not. The loot of the last enemy may come in
        /// the same moment, so the gain may be larger than promised.</summary>
        public bool Pays(ItemInfo award, double deed, bool later) => Item == award.Id && At >= deed && (Count > Level / 2
            || (award.Num == 1 ? Count == 1 || InFight || later || At < deed + Moment : Count >= award.Num && (Count < award.Num * 2 || InFight)));
    }

    /// <summary>The gains since the first activity whose rewards are still awaited.</summary>
    readonly List<Gain> gains = [];
    /// <summary>Activities whose rewards are awaited, with the time at which each was done.</summary>
    readonly Dictionary<int, double> due = [];
    readonly Dictionary<int, int> done = [];
    readonly Dictionary<uint, long> owned = [];
    Player? watched;
    (object? Bag, long Money, ulong Exp) lastWealth;

    static IEnumerable<uint> Promised => ActivitysManager.Table.GetAllActivitys().SelectMany(row => row.ConsumeItem).Select(award => award.Id).Distinct();

    /// <summary>Notes new gains and finished activities. To be called after each frame, and with <c>excused</c> after a chapter has made the realm
    /// count an activity that was not played.</summary>
    public void Watch(Player player, bool excused = false)
    {
        var counts = player.Role.State<RetrievalState>().Done;
        bool isNew = player != watched || excused;
        if (isNew)
        {
            watched = player;
            gains.Clear();
            due.Clear();
            owned.Clear();
        }
        double now = player.Server.Timers.Now;
        if (due.Count == 0) gains.Clear();
        // PERF: gains are counted only when the bag or the purse has changed, and finding that out allocates nothing.
        long money = 0;
        foreach (int amount in player.Role.Purse.Amounts.Values) money += amount;
        var (bag, lastMoney, exp) = lastWealth;
        if (isNew || !ReferenceEquals(bag, player.Role.Bag.Stacks) || lastMoney != money || exp != player.Role.Exp) CountGains(player);
        lastWealth = (player.Role.Bag.Stacks, money, player.Role.Exp);
        if (counts.Count == 0) done.Clear();
        foreach (var (activity, times) in counts)
        {
            if (!isNew && times > done.GetValueOrDefault(activity)) due[activity] = now;
            done[activity] = times;
        }
        // During a fight no activity is checked, since its rewards may come only when the fight ends.
        if (due.Count == 0 || player.Instance is PrivateInstance) return;
        foreach (int activity in due.Where(one => one.Value + Patience <= now && !paysLater.Contains(one.Key)).Select(one => one.Key).ToArray())
            Judge(activity);
    }

    /// <summary>Checks all activities that are left at the end of a chapter.</summary>
    public void End()
    {
        if (watched?.Instance is PrivateInstance) return;
        foreach (int activity in due.Keys.ToArray()) Judge(activity);
    }

    void CountGains(Player player)
    {
        var role = player.Role;
        foreach (uint item in owned.Count > 0 ? [.. owned.Keys] : Promised.ToArray())
        {
            long now = item == CurrencyItems.First + (uint)eGoldType.exp ? role.Level * Level + role.Owns(item) : role.Owns(item);
            if (owned.TryGetValue(item, out long before) && now > before)
                gains.Add(new(item, now - before, player.Server.Timers.Now, player.Instance is PrivateInstance));
            owned[item] = now;
        }
    }

    void Judge(int activity)
    {
        due.Remove(activity, out double deed);
        if (ActivitysManager.Table.Find(activity) is not { } row) return;
        bool later = paysLater.Contains(activity);
        var missing = row.ConsumeItem.FindAll(award => !gains.Exists(gain => gain.Pays(award, deed, later)));
        int[] excused = missing.Count == row.ConsumeItem.Count ? mayPayNothing : paysPart;
        bool isOnTheWay = later && missing.Contains(row.ConsumeItem[0]);
        if (missing.Count > 0 && !isOnTheWay && !excused.Contains(activity))
            complaints.Add($"{row.name} promises what it has not paid: {string.Join(", ", missing.Select(award => $"{award.Num} {award.Item.name}"))}");
        if (ActivitysManager.Instance.Points.Values.Sum() is var sum && sum != ActiveValueManager.Instance.ActiveValue)
            complaints.Add($"The activities show {sum} points, and the day {ActiveValueManager.Instance.ActiveValue}");
    }
}
