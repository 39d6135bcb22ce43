using Realm;

namespace Showcase;

/// <summary>Whenever the player has finished an activity, each thing that its row promises must have come to him, in the number that is
/// shown, and the row's liveness must be a part of the day's.</summary>
sealed class Promises(Complaints complaints)
{
    /// <summary>Seconds for which a reward may come later than the end.</summary>
    const double Patience = 5;

    const int Escort = 8, TeamEscort = 9, GuildEscort = 31, Tournament = 50, Duels = 51;

    /// <summary>They pay one of the things that they name, or less to who loses.</summary>
    static readonly int[] paysPart = [TreasureRules.Activity, HeroRules.TrialActivity, LifeTreeRules.Activity, Tournament, Duels];
    /// <summary>They count from their beginning on: the reward comes much later, and not to who gives up. Who digs may also find
    /// something that the row does not name.</summary>
    static readonly int[] mayPayNothing =
    [
        TreasureRules.Activity,
        TowerRules.Activity, GoblinRules.Activity, LifeTreeRules.Activity, GloryRules.Activity, PetRules.DreamlandActivity,
        Escort, TeamEscort, GuildEscort, Tournament, Duels,
    ];
    /// <summary>Stands for a gain of experience that has raised the level.</summary>
    const long Level = 1L << 40;

    readonly List<(uint Item, long Count)> gains = [];
    /// <summary>Activities whose rewards are awaited, and until when.</summary>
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
        // PERF: nothing is counted while bag and purse are as they were, and nothing allocated to find that out.
        long money = 0;
        foreach (int amount in player.Role.Purse.Amounts.Values) money += amount;
        var (bag, lastMoney, exp) = lastWealth;
        if (isNew || !ReferenceEquals(bag, player.Role.Bag.Stacks) || lastMoney != money || exp != player.Role.Exp) CountGains(player.Role);
        lastWealth = (player.Role.Bag.Stacks, money, player.Role.Exp);
        if (counts.Count == 0) done.Clear();
        foreach (var (activity, times) in counts)
        {
            if (!isNew && times > done.GetValueOrDefault(activity)) due[activity] = player.Server.Timers.Now + Patience;
            done[activity] = times;
        }
        // What a fight brings may come with its end.
        if (due.Count == 0 || player.Instance is PrivateInstance) return;
        foreach (int activity in due.Where(one => one.Value <= player.Server.Timers.Now).Select(one => one.Key).ToArray()) Judge(activity);
    }

    /// <summary>The chapter is over: what has come by now counts.</summary>
    public void End()
    {
        if (watched?.Instance is PrivateInstance) return;
        foreach (int activity in due.Keys.ToArray()) Judge(activity);
    }

    void CountGains(Realm.Role role)
    {
        foreach (uint item in owned.Count > 0 ? [.. owned.Keys] : Promised.ToArray())
        {
            long now = item == CurrencyItems.First + (uint)eGoldType.exp ? role.Level * Level + role.Owns(item) : role.Owns(item);
            if (owned.TryGetValue(item, out long before) && now > before) gains.Add((item, now - before));
            owned[item] = now;
        }
    }

    void Judge(int activity)
    {
        due.Remove(activity);
        if (ActivitysManager.Table.Find(activity) is not { } row) return;
        // The last enemy's loot may come in the same moment.
        var missing = row.ConsumeItem.FindAll(award => !gains.Exists(gain => gain.Item == award.Id
            && (award.Num == 1 || gain.Count >= award.Num && gain.Count < award.Num * 2 || gain.Count > Level / 2)));
        if (missing.Count > 0 && !(missing.Count == row.ConsumeItem.Count ? mayPayNothing : paysPart).Contains(activity))
            complaints.Add($"{row.name} promises what it has not paid: {string.Join(", ", missing.Select(award => $"{award.Num} {award.Item.name}"))}");
        if (ActivitysManager.Instance.Points.Values.Sum() is var sum && sum != ActiveValueManager.Instance.ActiveValue)
            complaints.Add($"The activities show {sum} points, and the day {ActiveValueManager.Instance.ActiveValue}");
        gains.Clear();
    }
}
