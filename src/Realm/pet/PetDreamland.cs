namespace Realm;

/// <summary>A floor of the dreamland for players of some levels; its ID ends in the number of the floor.</summary>
/// <param name="Prizes">The prizes of which one comes on top of the reward.</param>
/// <param name="Strength">The health and the attack of the floor's monsters, in percent.</param>
[Table("activity_pet")]
sealed record DreamlandRow(int Id, int MinLevel, int MaxLevel, Goods[] Reward, Goods[] Prizes, int PetExp, int Strength);

/// <summary>One floor of the dreamland: three waves of monsters of the player's level, the last with a leader.</summary>
sealed class PetDreamland(Server server, Map map, DreamlandRow floor, int level) : PrivateInstance(server, map)
{
    public const int TimesADay = 3;
    public static readonly Counter Entries = Counter.Daily("pet.dreamland");

    const int LeaderHealth = 10, Spread = 4, LastFloors = 5;
    static readonly int[] waveSizes = [3, 4, 4];

    /// <summary>The number of the wave that is being fought, from 1.</summary>
    int wave;

    /// <summary>Opens the window of the dreamland. The window reads the day's count when it opens, so that is sent first.</summary>
    [Performs(PetActions.OpenDreamland)]
    public static Result Open(Player player, uint unused, uint unused2)
    {
        if (FloorFor(player) is null) return Result.LevelTooLow;
        TellTimes(player);
        player.Send(ScriptMessages.Of(ScriptType.OpenDreamland));
        return Result.Answered;
    }

    [Performs(PetActions.AskDreamland)]
    public static Result TellProgress(Player player, uint unused, uint unused2)
    {
        player.Send(ScriptMessages.Of(ScriptType.ClimbDreamland, (uint)player.Pets.DreamlandFloors));
        return Result.Answered;
    }

    [Performs(PetActions.ChallengeDreamland)]
    public static Result Begin(Player player, uint unused, uint unused2)
    {
        if (FloorFor(player) is not { } floor || player.Server.Maps[MapIds.PetDreamland] is not { } map) return Result.LevelTooLow;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (player.PayEntry([], Entries, TimesADay, PetRules.DreamlandActivity) is { Refused: true } refusal) return refusal;
        new PetDreamland(player.Server, map, floor, player.Level) { Owner = player.Role.Id, TimeLimit = 300, SecondsAfterResult = 8 }.Enter(player);
        TellTimes(player);
        return Result.Answered;
    }

    protected override bool ShowsClock => true;

    protected override void OnStarted()
    {
        var kinds = Kinds();
        var waves = waveSizes.Select((size, index) => Wave(kinds[index % kinds.Count], size, index == waveSizes.Length - 1)).ToList();
        SpawnWaves(waves, pause: 2, () => Finish(Realm.Ending.Won), begun =>
        {
            wave = begun;
            Announce($"第{floor.Id % 1000}关 · 第{wave}/{waves.Count}波");
            TellAll(Goals);
        });
    }

    protected override void OnEntered(Player player)
    {
        player.Send(Goals());
        player.Send(HudMessages.EndsAt(Server.UnixTime + (uint)SecondsLeft));
    }

    protected override void OnLeft(Player player)
    {
        player.Send(HudMessages.Goals(""));
        player.Send(HudMessages.EndsAt(0));
    }

    protected override void OnKill(Kill kill)
    {
        if (kill.Victim is Player) Finish(Realm.Ending.Lost);
        else TellAll(Goals);
    }

    protected override void OnFinished(Ending ending)
    {
        Announce(ending == Realm.Ending.Won ? "pet_dreamland_won" : "pet_dreamland_lost");
        TellAll(() => HudMessages.Result(won: ending == Realm.Ending.Won));
        if (ending != Realm.Ending.Won) return;
        foreach (var player in Participants)
        {
            var spoils = SpoilsFor(player);
            player.Pets.DreamlandFloors = Math.Max(player.Pets.DreamlandFloors, floor.Id % 1000);
            player.Grant([.. spoils.Reward, Prizes.Draw(spoils.Prizes, _ => 1)]);
            if ((player.Pets.OutPet ?? player.Pets.Find(player.Pets.Fallen)) is { } pet) PetLevels.Gain(player, pet, floor.PetExp);
            player.Finish(Deed.Dungeon, (int)MapIds.PetDreamland);
        }
    }

    /// <summary>The floor that the player fights next. He can play the highest floor again and again.</summary>
    static DreamlandRow? FloorFor(Player player) => player.Server.Rows<DreamlandRow>().FirstOrDefault(row =>
        row.Id % 1000 == Math.Min(player.Pets.DreamlandFloors + 1, PetRules.DreamlandFloors)
        && row.MinLevel <= player.Level && player.Level <= row.MaxLevel);

    /// <summary>The floor whose reward the player gets. If he plays the last floor again, this is any of the last five, because only together do they
    /// hold everything that is found in the dreamland.</summary>
    DreamlandRow SpoilsFor(Player player) => player.Pets.DreamlandFloors < PetRules.DreamlandFloors
        ? floor : Server.Row<DreamlandRow>(floor.Id - Dice.Shared.Next(LastFloors))!;

    FrameWriter Goals()
    {
        int size = waveSizes[wave - 1], slain = size - Monsters.Count(monster => monster.Alive);
        return HudMessages.Goals($"幻境第{floor.Id % 1000}关", new("波次", wave, waveSizes.Length), new("剩余敌人", slain, size, CountsDown: true));
    }

    static void TellTimes(Player player) =>
        player.Send(ScriptMessages.Of(ScriptType.TellTimesLeft, text: $"{PetRules.DreamlandActivity},{TimesADay - player.Counters[Entries]}"));

    /// <summary>The common monsters of the open world that are nearest to the player's level, but not above it.</summary>
    List<Spot> Kinds() =>
    [
        .. Server.Rows<WorldMapRow>().SelectMany(world => Spots.OfMap(Server, world.Id))
            .Where(spot => spot.Specials.Length == 0 && spot.Level <= level).DistinctBy(spot => spot.Kind)
            .OrderByDescending(spot => spot.Level).Take(waveSizes.Length).Reverse(),
    ];

    List<Spot> Wave(Spot kind, int size, bool hasLeader) => [.. Enumerable.Range(0, size).Select(index =>
    {
        var step = Steps.Of(1 + index * 2);
        var (x, z) = Terrain.Find(Map.Entrance.X + step.X * Spread, Map.Entrance.Z + step.Z * Spread, 2 * Spread, (x, z) => Terrain.IsVacant(x, z))
            ?? (Map.Entrance.X, Map.Entrance.Z);
        int health = kind.Hp * floor.Strength / 100 * (hasLeader && index == 0 ? LeaderHealth : 1);
        return kind with { X = x, Z = z, Hp = health, Attack = kind.Attack * floor.Strength / 100 };
    })];

    void Announce(string text)
    {
        foreach (var player in Players) player.Send(ScriptMessages.Notice(text));
    }
}
