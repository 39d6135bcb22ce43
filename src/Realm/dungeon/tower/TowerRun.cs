namespace Realm;

/// <summary>A fight of one player alone on the round stage of a tower.</summary>
abstract class TowerStage(Player first, Map map) : PrivateInstance(first.Server, map)
{
    protected const int Column = 24;
    const int EntranceRow = 21, MonsterRow = 25, Between = 3, Sight = 14;

    protected Player Climber { get; private set; } = first;

    public override Place EntranceFor(Player player) => PlaceNear(Column, EntranceRow);

    /// <summary>Loot stays here, as the next monsters may come before the player has picked anything up. Only poor equipment vanishes, which would
    /// cover the ground after many fights.</summary>
    public override bool Keeps(Drop drop) => Ending is not null || !Drops.IsPoor(Climber, drop.Gain);

    protected override void OnEntered(Player player) => Climber = player;

    /// <summary>Raises the monsters side by side, across from the player.</summary>
    /// <param name="strength">The strength of the monsters, in percent.</param>
    protected void Raise(IReadOnlyList<uint> kinds, int strength = 100)
    {
        foreach (var (index, kind) in kinds.Index())
        {
            int x = Column + (2 * index - kinds.Count + 1) * Between / 2;
            var spot = Spots.At(Server, kind, x, MonsterRow);
            TellAll(() => LevelMessages.At(LevelCue.Rise, new(x, MonsterRow)));
            Spawn(spot with { Hp = spot.Hp * strength / 100, Attack = spot.Attack * strength / 100 }, Sight);
        }
    }
}

/// <summary>A climb in the demon tower, gate after gate, until the player dies, lacks the level for the next gate, or has cleared the last
/// one.</summary>
sealed class TowerRun(Player climber, Map map, TowerRow first) : TowerStage(climber, map)
{
    const double BeforeGate = 4, BeforeResult = 2;

    readonly Queue<Goods[]> boxes = [];
    readonly List<Goods> gained = [];

    public TowerRow Gate { get; private set; } = first;

    /// <summary>The client sends this when it has finished showing a box.</summary>
    [Performs(DungeonActions.TakeTowerBox)]
    public static Result TakeBox(Player player, uint first, uint second)
    {
        (player.Instance as TowerRun)?.OpenBox();
        return Result.Answered;
    }

    protected override void OnStarted() => RaiseLater();

    protected override void OnEntered(Player player)
    {
        base.OnEntered(player);
        TellGate();
    }

    protected override void OnLeft(Player player) => OpenAllBoxes();

    protected override void OnKill(Kill kill)
    {
        if (kill.Victim == Climber) End(Realm.Ending.Lost, TowerPage.Death);
        else if (kill.Victim is Monster && !Monsters.Any()) ClearGate();
    }

    void RaiseLater() => After(BeforeGate, () =>
    {
        if (Ending is null) Raise([Gate.Minion, Gate.HasLord ? Gate.Lord : Gate.Minion, Gate.Minion], Gate.Strength);
    });

    /// <summary>Goes on after all monsters of a gate have died. Only the first victory over a gate brings its box.</summary>
    void ClearGate()
    {
        var state = Climber.Role.State<TowerState>();
        if (Gate.Id > state.Reached)
        {
            state.Reached = Gate.Id;
            // The climber keeps this gate and its box, so the price of his entry is no longer given back if the server stops during the climb.
            Climber.Role.State<WayHome>().Paid = null;
            boxes.Enqueue([.. Rewards.OfTriples(Gate.Reward.Chunk(3)), .. Server.Row<LootRow>(Gate.Box)?.Goods ?? []]);
            if (Gate.Id != TowerRules.LastGate) Climber.Send(ScriptMessages.Of(ScriptType.ClimbTower, 1));
        }
        if (Server.Row<TowerRow>(TowerRules.After(Gate.Id)) is not { } next)
        {
            End(Realm.Ending.Won, TowerPage.Perfect);
            return;
        }
        Gate = next;
        // The experience in the boxes may lift the climber to the level that the next gate requires.
        if (Climber.Level < next.Level) OpenAllBoxes();
        TellGate();
        if (Climber.Level >= next.Level) RaiseLater();
        else End(Realm.Ending.Won, TowerPage.NextStop);
    }

    void End(Ending ending, TowerPage page)
    {
        Finish(ending);
        After(BeforeResult, () =>
        {
            OpenAllBoxes();
            var sums = gained.GroupBy(goods => goods.Item, (item, all) => new Goods(item, all.Sum(goods => goods.Count)));
            Climber.Send(ScriptMessages.Of(ScriptType.EndTower, (uint)page, text: RunResults.Pairs(sums)));
        });
    }

    void TellGate() => Climber.Send(ScriptMessages.Of(ScriptType.ClimbTower, 0, (uint)Gate.Id));

    void OpenBox()
    {
        if (!boxes.TryDequeue(out var goods)) return;
        Climber.Grant(goods);
        gained.AddRange(goods);
    }

    void OpenAllBoxes()
    {
        while (boxes.Count > 0) OpenBox();
    }
}
