namespace Showcase;

/// <summary>The role that a test, a sample or a chapter begins with. It is created as any other and then given all this.</summary>
/// <param name="Rich">Has plenty of every currency but energy, and the materials that features give by <see cref="EquipsAttribute"/>.</param>
/// <param name="Date">The realm's time, such as "2027-01-02 19:55"; else a Monday morning without events.</param>
/// <param name="With">Prepares anything else on the realm, last of all and before the client logs in.</param>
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
    const int MuchGold = 50_000_000, MuchOfOthers = 100_000;

    static readonly Action<Realm.Player, PreparedRole>[] features =
        [.. Script.Marked<EquipsAttribute>().Select(found => found.Method.CreateDelegate<Action<Realm.Player, PreparedRole>>())];

    /// <summary>For a person who wants to see all: the arena and others open only some days after their world, the story has come as
    /// far as the role and given him his first horse, and he carries potions of his level.</summary>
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
        // The egg that comes with the first levels would take a place in the bag.
        if (Level > 1) PreparedPets.SkipFirstEgg(player);
        RaiseLevel(player, Level);
        // What is named comes first, so that its places in the bag don't depend on other features.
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

    /// <summary>By experience, so that every feature hears of each level.</summary>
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

/// <summary>Marks a <c>static void Equip(Realm.Player player, PreparedRole role)</c>, by which a feature gives every prepared role
/// what suits its level, and a rich one its materials. All features share one bag: give few stacks.</summary>
[AttributeUsage(AttributeTargets.Method)]
sealed class EquipsAttribute : Attribute;
