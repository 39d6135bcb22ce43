using Realm;

namespace Showcase;

/// <summary>Whenever the player has finished an activity, each thing that its row promises must have come to him, in the number that is
/// shown, and the row's liveness must be a part of the day's.</summary>
sealed class Promises(Complaints complaints)
{
    /// <summary>Seconds for which a reward may come later than the end.</summary>
    const double Patience = 5;
    /// <summary>Where the row shows no number, any gain of this thing would do, so that only one of the same moment is the reward, or one
    /// of the fight that the deed was.</summary>
    const double Moment = 0.1;

    const int Escort = 8, TeamEscort = 9, GuildEscort = 31, Tournament = 50, Duels = 51, GuildEvening = 15;

    /// <summary>They pay one of the things that they name, or less to who loses.</summary>
    static readonly int[] paysPart = [TreasureRules.Activity, HeroRules.TrialActivity, LifeTreeRules.Activity, Tournament, Duels];
    /// <summary>They count from their beginning on, and who gives up gets nothing. Who digs may also find something that the row does not
    /// name.</summary>
    static readonly int[] mayPayNothing =
    [
        TreasureRules.Activity,
        TowerRules.Activity, GoblinRules.Activity, LifeTreeRules.Activity, GloryRules.Activity, PetRules.DreamlandActivity,
        Tournament, Duels,
    ];
    /// <summary>They count long before they pay: a cart when it sets out, and the guild's evening when its award can be claimed. So they are
    /// judged when the chapter ends, if the first reward has come by then: a cart may still be on the road, or robbed.</summary>
    static readonly int[] paysLater = [Escort, TeamEscort, GuildEscort, GuildEvening];
    /// <summary>Stands for a gain of experience that has raised the level.</summary>
    const long Level = 1L << 40;

    /// <summary>Something that has come to the player.</summary>
    readonly record struct Gain(uint Item, long Count, double At, bool InFight)
    {
        /// <summary>What came before the deed is not its reward. The last enemy's loot may come in the same moment.</summary>
        public bool Pays(ItemInfo award, double deed, bool later) => Item == award.Id && At >= deed && (Count > Level / 2
            || (award.Num == 1 ? Count == 1 || InFight || later || At < deed + Moment : Count >= award.Num && (Count < award.Num * 2 || InFight)));
    }

    /// <summary>Since the first deed that is still awaited.</summary>
    readonly List<Gain> gains = [];
    /// <summary>Activities whose rewards are awaited, and when they were done.</summary>
    readonly Dictionary<int, double> due = [];
    readonly Dictionary<int, int> done = [];
    readonly Dictionary<uint, long> owned = [];
    Player? watched;
    (object? Bag, long Money, ulong Exp) lastWealth;

    static IEnumerable<uint> Promised => ActivitysManager.Table.GetAllActivitys().SelectMany(row => row.ConsumeItem).Select(award => award.Id).Distinct();

    /// <summary>After each frame, and after whatever a chapter has made the realm count without doing it.</summary>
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
        // PERF: nothing is counted while bag and purse are as they were, and nothing allocated to find that out.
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
        // What a fight brings may come with its end.
        if (due.Count == 0 || player.Instance is PrivateInstance) return;
        foreach (int activity in due.Where(one => one.Value + Patience <= now && !paysLater.Contains(one.Key)).Select(one => one.Key).ToArray())
            Judge(activity);
    }

    /// <summary>The chapter is over: what has come by now counts.</summary>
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
