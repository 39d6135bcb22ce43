namespace Realm;

/// <summary>One of the two maps of the war for the capital. A player who fells a flag takes it for his guild.</summary>
sealed class SiegeField : WarField
{
    public const uint Outside = MapIds.SiegeOutside, Palace = MapIds.SiegePalace;
    const uint FirstFlagKind = 8341;
    const int PointsForKill = 5, GuildsOnField = 3, InPalace = 3;
    const double RaiseSeconds = 2, SecondsToGather = 2;

    public static readonly uint[] Maps = [Outside, Palace];
    static readonly (uint Map, int X, int Z)[] flagPlaces = [(Palace, 25, 29), (Outside, 72, 20), (Outside, 36, 43)];
    /// <summary>The places where players can revive: at the gate, on the left, on the right and inside the palace. Attackers also have their camps
    /// there. A flag is in sight from each place, so that a revived player's automatic fight goes on.</summary>
    static readonly (uint Map, int X, int Z)[] revivalPoints = [(Outside, 43, 29), (Outside, 22, 37), (Outside, 60, 22), (Palace, 25, 15)];

    readonly Dictionary<Monster, int> flags = [];
    /// <summary>The level of the first player who has entered. Flags and residents are chosen to suit it.</summary>
    int level;

    SiegeField(Server server, Map map, Siege siege) : base(server, map, [.. siege.Guilds.Select(guild => CampFor(map, siege, guild))]) { }

    protected override bool HasBegun => Server.Clock >= Siege.Begin;

    Siege Siege => Server.Cities.State.Siege!;
    IEnumerable<int> OwnFlags => Enumerable.Range(0, flagPlaces.Length).Where(Shows);

    public bool Shows(int flag) => flagPlaces[flag].Map == Map.Id;

    [Performs(GuildActions.JoinSiege)]
    public static Result Join(Player player, uint first, uint second) => Join(player, Outside)!.Value;

    [Enters]
    public static Result? Join(Player player, uint map)
    {
        if (!Maps.Contains(map)) return null;
        if (Refusal(player) is { } refusal) return refusal;
        var (now, guild) = (player.Server.Clock, player.Role.Looks.Guild);
        if (player.Server.Cities.State.Siege is not { } siege || now < siege.Preparation || now >= siege.End) return WarRefusal.NoCityWar;
        if (!siege.Guilds.Contains(guild)) return WarRefusal.NotSignedUp;
        if (now < siege.Begin && guild != siege.Defender) return WarRefusal.OnlyDefenders;
        var field = Of(player.Server, Outside);
        if (!field.Enter(player, field.CampOf(guild))) return WarRefusal.NoCityWar;
        return Result.Answered;
    }

    /// <summary>Takes a player through the gate between the two maps.</summary>
    public Result Pass(Player player, Place to) => Ending is null && player.Alive ? Move(player, to.Map, to.X, to.Z) : Result.NotAllowed;

    /// <summary>Revives a player. If his guild holds a flag, he may choose the place; otherwise he rises in his guild's camp.</summary>
    public Result Revive(Player player, uint point)
    {
        if (point >= revivalPoints.Length) return Result.Invalid;
        bool chooses = Ending is null && Siege.Flags.Any(flag => flag.Guild == GuildOf(player));
        var (map, x, z) = revivalPoints[point];
        return chooses ? Move(player, map, x, z) : player.Travel(EntranceFor(player));
    }

    protected override (int X, int Z) PostOf(Player resident)
    {
        int[] own = [.. OwnFlags];
        var (_, x, z) = flagPlaces[own[resident.Role.Id % own.Length]];
        return (x, z);
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        var first = Players[0];
        level = first.Level;
        foreach (int flag in OwnFlags) Raise(flag);
        uint[] guilds = [first.Role.Looks.Guild, .. OwnFlags.Select(flag => Siege.Flags[flag].Guild), .. Siege.Ranking];
        After(1, () =>
        {
            foreach (uint guild in guilds.Intersect(Camps.Select(GuildOf)).Take(GuildsOnField)) CallResidents(guild, level);
        });
    }

    protected override void OnEntered(Player player)
    {
        base.OnEntered(player);
        Siege.RoleScores.TryAdd(player.Role.Id, 0);
        // At the start, residents of only some guilds were called. The residents of this player's guild are called after a moment, so that friends
        // who arrive with him are counted and fewer are needed.
        if (player.Resident is null) After(SecondsToGather, () =>
        {
            if (player.Instance == this) CallResidents(GuildOf(player), level);
        });
        player.Send(CityMessages.Flags(Server, Siege));
        player.Send(CityMessages.Scores(Server, Siege));
    }

    protected override void OnKill(Kill kill)
    {
        base.OnKill(kill);
        if (kill.By.Leader is not Player victor) return;
        var run = Server.Service<SiegeRun>();
        if (kill.Victim is Player) Siege.Score(GuildOf(victor), PointsForKill, victor.Role);
        else if (kill.Victim is Monster monster && flags.Remove(monster, out int flag))
        {
            run.Take(Siege, flag, GuildOf(victor), victor.Role);
            TellAll(() => ScriptMessages.Notice($"{victor.Role.Name}为{victor.Role.Looks.GuildName}夺下了{FlagName(flag)}！"));
            After(RaiseSeconds, () => Raise(flag));
        }
        run.TellFields(Siege);
    }

    static string FlagName(int flag) => flag switch { Siege.MainFlag => "王旗", 1 => "前旗", _ => "后旗" };

    static Camp CampFor(Map map, Siege siege, uint guild)
    {
        int point = map.Id == Palace ? InPalace : Math.Max(siege.Bidders.IndexOf(guild), 0) % 2;
        var (_, x, z) = revivalPoints[point];
        // The defenders also see a flag from their camp, even from three cells beside it, where a player arrives if the camp's cell is taken.
        (int X, int Z) gate = (map.Id, guild == siege.Defender) switch
        {
            (Palace, true) => (36, 32),
            (_, true) => (50, 45),
            _ => (x, z),
        };
        return new(guild, gate.X, gate.Z);
    }

    static SiegeField Of(Server server, uint map) => server.Instances.OwnedBy<SiegeField>(map)
        ?? new(server, server.Maps[map]!, server.Cities.State.Siege!) { Owner = map, Countdown = 0, ReviveSeconds = 20 };

    Result Move(Player player, uint map, int x, int z)
    {
        var field = Of(Server, map);
        field.Enlist(player, field.CampOf(GuildOf(player)));
        return player.Travel(field.PlaceNear(x, z), field);
    }

    void Raise(int flag)
    {
        if (Ending is not null) return;
        var (_, x, z) = flagPlaces[flag];
        var spot = GuildLand.Matched(Spots.At(Server, FirstFlagKind + (uint)flag, x, z), level);
        var monster = Spawn(spot with { Faction = Siege.Flags[flag].Guild });
        monster.Sleep(double.PositiveInfinity);
        flags[monster] = flag;
    }
}
