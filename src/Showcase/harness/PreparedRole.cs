namespace Showcase;

/// <summary>The role with which a test, a sample or a chapter begins. It is created like any other role, and then gets all this.</summary>
/// <param name="Rich">Whether the role owns plenty of every currency but energy, and the materials that features give by
/// <see cref="EquipsAttribute"/>.</param>
/// <param name="Date">The realm's time, such as "2027-01-02 19:55"; by default a Monday morning without events.</param>
/// <param name="With">Prepares anything else in the realm. Called last, but before the client logs in.</param>
sealed record PreparedRole(
    int Level = 1,
    (uint Item, int Count)[]? Items = null,
    int Gold = 0,
    int Diamonds = 0,
    bool Rich = false,
    int Career = 1,
    byte Sex = 0,
    string Name = "青岚",
    uint Map = PreparedRole.City,
    string? Date = null,
    Action<Realm.Player>? With = null)
{
    public const uint City = 100000002, Meadow = 100000010, Forest = 100000020;
    const int MuchGold = 50_000_000, MuchOfOthers = 9_000_000;

    static readonly Action<Realm.Player, PreparedRole>[] features =
        [.. Script.Marked<EquipsAttribute>().Select(found => found.Method.CreateDelegate<Action<Realm.Player, PreparedRole>>())];

    /// <summary>A role for a person who wants to see everything. Its world is some days old, so that the arena and other features are open; the story
    /// has come as far as the role's level, and the role has its first horse and potions.</summary>
    public static PreparedRole InOpenWorld(int level) => new(level, With: static player =>
    {
        player.Server.State<Realm.WorldDays>().Opened = DateOnly.FromDateTime(player.Server.Clock).AddDays(-3);
        var next = Realm.Story.Line(player, TaskType.TaskType_Main)
            .FirstOrDefault(task => task.Level >= player.Level || task.Goal == eTaskFinish.levelUp && !player.Tasks.HasReachedLevel(task));
        Tracker.SkipTo(player, next?.Id ?? 0);
        if (Tracker.HasBeenGiven(player, MountSteps.HorseReins)) MountSteps.Owning()(player);
        OrdinaryPlayer.GivePotions(player);
    });

    public void ApplyTo(Realm.Player player)
    {
        // The pet's egg that a role gets at its first levels would take a place in the bag.
        if (Level > 1) PreparedPets.SkipFirstEgg(player);
        RaiseLevel(player, Level);
        // The named items come first, so that their places in the bag don't depend on what other features give.
        foreach (var (item, count) in Items ?? []) Give(player, item, count);
        Give(player, Realm.Money.Of(eGoldType.gold, 1).Item, Rich ? Math.Max(Gold, MuchGold) : Gold);
        Give(player, Realm.Money.Of(eGoldType.zuanshi, 1).Item, Rich ? Math.Max(Diamonds, MuchOfOthers) : Diamonds);
        foreach (var currency in Rich ? Enum.GetValues<eGoldType>() : [])
            if (currency is not (eGoldType.gold or eGoldType.zuanshi or eGoldType.exp or eGoldType.uELO or eGoldType.tili)
                && Realm.Item.Of(player.Server, Realm.Money.Of(currency, 1).Item) is { } item) Give(player, item.Id, MuchOfOthers);
        foreach (var equip in features) equip(player, this);
        player.Travel(player.Server.Maps.EntranceOf(Map) is not { } entrance ? throw new Trouble($"There is no map {Map}.")
            : Map == Meadow ? Realm.Place.Start : entrance);
        With?.Invoke(player);
        player.RestoreFully();
    }

    /// <summary>Raises the player's level by experience, so that every feature hears of each level.</summary>
    public static void RaiseLevel(Realm.Player player, int level)
    {
        while (player.Level < level)
        {
            ulong needed = player.Role.ExpOfLevel(player.Server.Tables);
            if (needed == 0) throw new Trouble($"There is no level {level}.");
            player.GainExperience((int)Math.Min(needed - player.Role.Exp, int.MaxValue));
        }
    }

    public static void Give(Realm.Player player, uint item, int count)
    {
        if (count > 0 && player.Give(new Realm.Goods(item, count)).Refused)
            throw new Trouble($"The role cannot be given {count} of item {item}.");
    }
}

/// <summary>Marks a <c>static void Equip(Realm.Player player, PreparedRole role)</c> by which a feature gives every prepared role what suits its
/// level, and a rich role also the feature's materials. All features share one bag, so each should give only a few stacks.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class EquipsAttribute : Attribute;
