namespace Realm;

/// <summary>A player's best climb of the soul tower.</summary>
[Saved("soultower")]
sealed class SoulTowerRecord
{
    /// <summary>How many floors the player has mastered, and how many seconds he took for them.</summary>
    public int Floors { get; set; }
    public int Seconds { get; set; }

    public (int, int) Order() => (-Floors, Seconds);
}

[Table("Monsterdata")]
sealed record MonsterNameRow([Column("mon_name")] string Name = "");

/// <summary>A climb of the soul tower. Each floor has guards and three portals, of which one leads up and the others lead one floor down. Which one
/// leads up is drawn anew for each climb, and the player is shown those that he has found. The lord of the tower waits on the top floor.</summary>
/// <param name="monsters">The gate of the demon tower whose monsters suit the climber's level.</param>
sealed class SoulTower(Player climber, Map map, TowerRow monsters) : TowerStage(climber, map)
{
    public const uint MapId = 300200020;
    public const int FirstPortal = 10000135, TopFloor = 5, Ways = 3;
    const uint AtTop = 4;
    /// <summary>The row of cells in which the player arrives. From there he sees all three portals between the buttons at the top and the panel at
    /// the left.</summary>
    const int EntranceRow = 22;
    const int Guide = 10000132, Minutes = 15, EntriesPerDay = 2, RanksShown = 10, RankingAfter = 4;
    const Result GuardsRemain = (Result)(-99993131);

    static readonly Counter entries = Counter.Daily("soultower.entries");

    readonly int[] rightWays = [.. Enumerable.Range(1, TopFloor).Select(_ => Dice.Shared.Next(1, Ways + 1))];
    readonly DateTime end = EndOf(climber.Server.Clock);
    int mastered;

    public int Floor { get; private set; } = 1;
    public int RightWay => rightWays[Floor - 1];

    Goods[] Reward => [Money.Experience(30 * (66 + 34 * monsters.Level)), new(5000102, 3) { Bound = true }, new(5000201, 2) { Bound = true }];

    [Performs(DungeonActions.EnterSoulTower)]
    public static Result Begin(Player player, uint first, uint second)
    {
        var server = player.Server;
        if (!player.IsNearNpc(Guide)) return Result.TooFar;
        if (player.Hindrance is { } hindrance) return hindrance;
        if (server.Maps[MapId] is not { } map) return Result.NotAllowed;
        if (player.Level < map.Level || DemonTower.GateFor(server, player.Level) is not { } gate) return Result.LevelTooLow;
        double seconds = (EndOf(server.Clock) - server.Clock).TotalSeconds;
        if (seconds < Minutes * 60 / 3) return Result.NotOpen;
        if (player.PayEntry([], entries, EntriesPerDay) is { Refused: true } refusal) return refusal;
        player.Send(ScriptMessages.EndTalk());
        new SoulTower(player, map, gate) { Owner = player.Role.Id, TimeLimit = seconds }.Enter(player);
        return Result.Answered;
    }

    [Performs(DungeonActions.ShowSoulTowerRanks)]
    public static Result ShowRanking(Player player, uint first, uint second)
    {
        var ranking = player.Server.Roles.All.Select(role => (Role: role, Record: RecordOf(role))).Where(line => line.Record.Floors > 0)
            .OrderBy(line => line.Record.Order()).Select(line => line.Role).ToList();
        int own = ranking.IndexOf(player.Role) + 1;
        var best = ranking.Take(RanksShown).ToList();
        player.Send(new FrameWriter(eG2CType.GS_GSNotifyMoHunTaPH).U8((byte)best.Count).U8((byte)Math.Min(own, byte.MaxValue))
            .All(best, (w, role) => w.Text(role.Name, Role.NameLength)));
        return Result.Answered;
    }

    [Performs(DungeonActions.TakeLeftPortal)]
    public static Result TakeLeft(Player player, uint first, uint second) => TakePortal(player, 1);

    [Performs(DungeonActions.TakeMiddlePortal)]
    public static Result TakeMiddle(Player player, uint first, uint second) => TakePortal(player, 2);

    [Performs(DungeonActions.TakeRightPortal)]
    public static Result TakeRight(Player player, uint first, uint second) => TakePortal(player, 3);

    public override Place EntranceFor(Player player) => PlaceNear(Column, EntranceRow);

    public override void ShowScenery(Player player)
    {
        bool won = Ending == Realm.Ending.Won;
        uint way = Floor == TopFloor ? AtTop : Floor <= mastered ? (uint)RightWay : 0;
        string lord = Server.Row<MonsterNameRow>(monsters.Lord)!.Name + string.Concat(Reward.Select(goods => $"|{goods.Item},{goods.Count}"));
        player.Send(ScriptMessages.Of(ScriptType.ShowSoulTower, way, (uint)Floor, lord, won ? 1u : 0, (uint)(end.Hour * 100 + end.Minute)));
    }

    protected override bool BeginsFight => true;

    protected override void OnStarted() => RaiseGuards();

    protected override void OnKill(Kill kill)
    {
        if (Floor == TopFloor && kill.Victim is Monster) Finish(Realm.Ending.Won);
    }

    protected override void OnFinished(Ending ending)
    {
        if (ending == Realm.Ending.Won)
        {
            Master();
            Climber.Grant(Reward);
            ShowScenery(Climber);
        }
        else if (ending == Realm.Ending.TimeUp) Climber.Send(ScriptMessages.Notice("time_is_up"));
        // A notice tells when the tower closes, as the clock in the tower's panel counts to the end of the fight only.
        TellAll(() => ScriptMessages.Notice($"{SecondsAfterResult}秒后离开魔魂塔"));
        After(RankingAfter, () => ShowRanking(Climber, 0, 0));
    }

    /// <summary>Returns the end of a climb that begins at the given time, rounded down to a minute and never after midnight, as the client is told
    /// the end as a minute of the day.</summary>
    static DateTime EndOf(DateTime now) => now.Date.AddMinutes(Math.Min((int)now.TimeOfDay.TotalMinutes + Minutes, 24 * 60 - 1));

    /// <summary>Returns the role's best climb. That of a resident is made up: the higher his level, the more floors.</summary>
    static SoulTowerRecord RecordOf(Role role) => role.Id < ResidentSeeds.FirstId ? role.State<SoulTowerRecord>()
        : new() { Floors = Math.Min((int)role.Level / 16, TopFloor), Seconds = 240 + (int)(role.Id * 37 % 400) };

    static Result TakePortal(Player player, int way)
    {
        if (player is not { Alive: true, Instance: SoulTower { Ending: null } tower }) return Result.Answered;
        if (tower.Monsters.Any()) return GuardsRemain;
        if (!player.IsNearNpc(FirstPortal + way - 1)) return Result.TooFar;
        tower.Take(way);
        return Result.Answered;
    }

    void Take(int way)
    {
        bool right = way == RightWay;
        if (right) Master();
        Floor = right ? Floor + 1 : Math.Max(Floor - 1, 1);
        Climber.Travel(EntranceFor(Climber));
        Climber.Send(FightMessages.FightByHimself());
        Climber.Send(ScriptMessages.Notice(right ? "soul_tower_right_way" : "soul_tower_wrong_way"));
        RaiseGuards();
    }

    void Master()
    {
        mastered = Math.Max(mastered, Floor);
        var best = Climber.Role.State<SoulTowerRecord>();
        if ((-mastered, (int)SecondsPlayed).CompareTo(best.Order()) < 0) (best.Floors, best.Seconds) = (mastered, (int)SecondsPlayed);
    }

    void RaiseGuards() => Raise(Floor == TopFloor ? [monsters.Lord] : [monsters.Minion, monsters.Minion]);
}
