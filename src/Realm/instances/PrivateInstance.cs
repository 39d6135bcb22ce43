namespace Realm;

/// <summary>How a private instance has ended.</summary>
enum Ending { Won, Lost, TimeUp, Abandoned }

/// <summary>
/// A copy of a map for one player or team. A feature derives its own, fills it in <see cref="OnStarted"/> and pays in
/// <see cref="OnFinished"/>. It starts when the first player enters, and closes when the last real one has left.
/// </summary>
class PrivateInstance(Server server, Map map) : MapInstance(server, map)
{
    /// <summary>Cells within which its monsters attack anybody.</summary>
    const int MonsterSight = 6;
    /// <summary>How long it keeps a place.</summary>
    public const double AbsenceSeconds = 120;
    /// <summary>In which whoever has come back must find his fight again: until then nobody who fought there alone recovers.</summary>
    public const double SecondsToFight = 30;

    /// <summary>Those whose places it keeps, as they left the world.</summary>
    readonly List<Player> absent = [];
    /// <summary>The day on which each role has begun with a turn left.</summary>
    readonly Dictionary<uint, DateOnly> turns = [];
    double startedAt;
    double? finishedAt;

    public override uint SceneId { get; } = server.Instances.NewSceneId();
    /// <summary>A role, a team or a guild: whatever the feature finds it by.</summary>
    public uint Owner { get; init; }
    /// <summary>Seconds.</summary>
    public double TimeLimit { get; init; } = double.PositiveInfinity;
    /// <summary>How long players may stay to see the result and to pick up what has dropped.</summary>
    public double SecondsAfterResult { get; init; } = 30;

    /// <summary>Null while it is being played.</summary>
    public Ending? Ending { get; private set; }
    public double SecondsPlayed => HasStarted ? (finishedAt ?? Server.Timers.Now) - startedAt : 0;
    public double SecondsLeft => Math.Max(TimeLimit - SecondsPlayed, 0);
    public override bool IsStepped => true;

    /// <summary>Whoever leaves the world in it comes back into it, if he does so soon. The realm cannot tell a lost link from a log-out.</summary>
    protected virtual bool KeepsPlaces => true;
    /// <summary>Whoever leaves is given what lies there for him, as he may have fallen, or an award may have covered the ground. But an automatic
    /// fight leaves unwanted equipment lying: where there is time to pick it up, he is given only the better pieces.</summary>
    protected virtual bool LeavesTimeToGather => SecondsAfterResult >= 15;
    /// <summary>It is a team's: whoever comes back finds his team, too, even if it has ended meanwhile.</summary>
    protected virtual bool ReunitesTeam => false;
    /// <summary>Whoever comes fights by himself. Clients begin that unasked on some kinds of maps, and need to be told on the others.</summary>
    protected virtual bool BeginsFight => false;
    /// <summary>The main window counts down its time, and after its end the seconds until everybody is sent back.</summary>
    protected virtual bool ShowsClock => false;
    /// <summary>Whoever has fallen may rise in it without paying.</summary>
    protected virtual bool RaisesForNothing => Server.Row<MapRow>(Map.Id)?.RevivesInside == true;
    protected IReadOnlyList<Player> Absent => absent;
    /// <summary>The players in it, and those whose places it keeps: all who share in a victory.</summary>
    public IReadOnlyList<Player> Participants => [.. Players, .. absent];

    /// <summary>Only places are left whose owners have gone in the middle of their fight.</summary>
    public bool IsDeserted => Players.Count == 0 && absent.Exists(static one => one.Alive);

    /// <summary>False once it has finished. He comes back to where he stands now.</summary>
    public bool Enter(Player player)
    {
        if (Ending is not null) return false;
        player.Travel(EntranceFor(player), this);
        return true;
    }

    /// <summary>For a real player who is about to leave the world.</summary>
    public void KeepPlace(Player player)
    {
        if (!KeepsPlaces || Ending is not null || KeepsPlaceOf(player.Role)) return;
        if (!player.Alive && !RaisesForNothing)
        {
            // He comes back unhurt, which is a revival: he may not save its price.
            if (player.PriceOfRevival > 0) return;
            player.Revivals++;
        }
        absent.Add(player);
        After(AbsenceSeconds, () =>
        {
            if (!absent.Contains(player)) return;
            // When the world ends, all have gone at once: nobody may lose or win anything by that.
            if (Server.IsClosed) GiveLoot(player);
            else GiveUpPlace(player.Role);
        });
    }

    public bool KeepsPlaceOf(Role role) => absent.Exists(one => one.Role == role);
    public bool KeepsPlaceInTeamOf(Role role) => ReunitesTeam && absent.Exists(one => one.Role == role && one.LeftTeam);

    /// <summary>He is in the world again. His revivals cost no less than before.</summary>
    public void NoteReturn(Player player)
    {
        // It may have finished in the moment in which he came.
        if (player.Instance == this && absent.Find(one => one.Role == player.Role) is { } before)
        {
            player.Revivals = before.Revivals;
            if (Monsters.Any(static monster => monster.Alive && monster.Hp < monster.Spot.Hp)) player.FightOn(SecondsToFight);
            // His client counts from nothing in each map, and shows the price.
            if (player.Revivals > 0) player.Send(FightMessages.Risen(player));
            OnReturned(player);
        }
        GiveUpPlace(player.Role);
    }

    public void GiveUpPlace(Role role)
    {
        var away = absent.Find(one => one.Role == role);
        absent.RemoveAll(one => one.Role == role);
        if (!Players.Any(one => one.Role == role))
        {
            role.State<WayHome>().Paid = null;
            if (away is not null) GiveLoot(away);
        }
        if (Players.Count + absent.Count == 0) Close();
        else OnPlaceGivenUp();
    }

    /// <summary>Only the first ending counts.</summary>
    public void Finish(Ending ending)
    {
        if (Ending is not null) return;
        (Ending, finishedAt) = (ending, Server.Timers.Now);
        foreach (var monster in Monsters.ToList()) Remove(monster);
        if (RaisesFallen(ending)) Players.ToList().ForEach(static player => player.StandAfterFight());
        After(SecondsAfterResult, Close);
        if (ShowsClock) TellAll(() => HudMessages.EndsAt(Server.UnixTime + (uint)SecondsAfterResult));
        OnFinished(ending);
        // Time that runs out after the end of the world decides nothing.
        if (!Server.IsClosed || ending is Realm.Ending.Won or Realm.Ending.Lost)
            foreach (var player in Participants) player.Role.State<WayHome>().Paid = null;
        foreach (var player in absent) GiveLoot(player);
        absent.Clear();
    }

    /// <summary>For one who has left. Whoever will have back the price of his entry has his fight again, and its loot with it: what lies there
    /// is only noted for him, in case that there is nothing to give back.</summary>
    void GiveLoot(Player player)
    {
        var home = player.Role.State<WayHome>();
        if (home.Paid is { } price) home.Paid = price with { Loot = Drops.LyingFor(player, this, !LeavesTimeToGather) };
        else Drops.GiveAllOf(player, this, !LeavesTimeToGather);
    }

    /// <summary>Sends everybody home at once, and ends its timers.</summary>
    public void Close()
    {
        if (IsClosed) return;
        IsClosed = true;
        Server.Instances.Remove(this);
        try
        {
            Finish(Realm.Ending.Abandoned);
        }
        finally
        {
            foreach (var member in Members.ToList()) member.LeavePrivateInstance();
        }
    }

    /// <summary>A monster that attacks whoever comes near, and does not come back.</summary>
    public Monster Spawn(Spot spot, int sight = MonsterSight)
    {
        var monster = new Monster(Server, this, spot with { Back = double.PositiveInfinity, Sight = sight });
        Add(monster);
        return monster;
    }

    /// <summary>Whoever sees the boss watches it rise and hears its words. Players cannot move meanwhile, so it waits too.</summary>
    protected void Introduce(Monster boss)
    {
        const double waits = 3.5;
        boss.Sleep(waits);
        foreach (var player in Players)
        {
            UpdateSight(player);
            if (player.Seen.Contains(boss)) player.Send(LevelMessages.BossComes(boss));
        }
    }

    /// <summary>Each wave comes a pause after the last monster of the one before has died.</summary>
    /// <param name="begun">Hears the number of each wave, from 1.</param>
    public void SpawnWaves(IReadOnlyList<IReadOnlyList<Spot>> waves, double pause, Action cleared, Action<int>? begun = null)
    {
        const double checkInterval = 0.2;
        Begin(0);

        void Begin(int index)
        {
            if (Ending is not null) return;
            var wave = waves[index].Select(spot => Spawn(spot)).ToList();
            begun?.Invoke(index + 1);
            Every(checkInterval, () =>
            {
                if (Ending is not null) return false;
                if (wave.Exists(monster => monster.Alive)) return true;
                if (index + 1 < waves.Count) After(pause, () => Begin(index + 1));
                else cleared();
                return false;
            });
        }
    }

    /// <summary>Nothing vanishes while its owner is away, nor after the fight, when he may be looking at his award.</summary>
    public override bool Keeps(Drop drop) => !Monsters.Any() || absent.Exists(one => one.Role.Id == drop.Owner);

    public sealed override void NoteArrival(Player player)
    {
        NoteTurn(player);
        if (BeginsFight) player.Send(FightMessages.FightByHimself());
        OnEntered(player);
    }

    public sealed override void NoteDeparture(Player player)
    {
        if (!KeepsPlaceOf(player.Role))
        {
            player.Role.State<WayHome>().Paid = null;
            if (player.Resident is null) GiveLoot(player);
        }
        OnLeft(player);
        if (Players.Count + absent.Count == 0 && (player.Resident is null || Members.Count == 0)) Close();
    }

    [OnKill]
    public static void NoteKill(Kill kill)
    {
        if (kill.Instance is PrivateInstance { Ending: null } instance) instance.OnKill(kill);
    }

    protected sealed override void Start()
    {
        startedAt = Server.Timers.Now;
        Server.Instances.Add(this);
        After(TimeLimit, RunOut);
        OnStarted();
    }

    /// <summary>Its time is over. Does nothing once it has finished.</summary>
    protected virtual void RunOut() => Finish(Realm.Ending.TimeUp);
    /// <summary>Whether he has not yet won here as often as a day allows.</summary>
    protected virtual bool HasTurn(Player player) => true;
    /// <summary>False for what he has begun with a turn of yesterday: <see cref="EntryPrices.CountVictory"/>.</summary>
    public bool CountsToday(Player player) => turns.GetValueOrDefault(player.Role.Id, Server.Today) == Server.Today;
    /// <summary>Where one fight follows another: a turn begins now for all who are here, and for others when they come.</summary>
    protected void BeginTurns()
    {
        turns.Clear();
        foreach (var player in Participants) NoteTurn(player);
    }

    void NoteTurn(Player player)
    {
        if (HasTurn(player)) turns.TryAdd(player.Role.Id, Server.Today);
    }

    /// <summary>The first player is in it.</summary>
    protected virtual void OnStarted() { }
    /// <summary>What he is sent now arrives after the change of scene.</summary>
    protected virtual void OnEntered(Player player) { }
    /// <summary>After <see cref="OnEntered"/>, for one whose place was kept. He is another <see cref="Player"/> now, and his client knows nothing
    /// of what it was told before.</summary>
    protected virtual void OnReturned(Player player) { }
    /// <summary>Somebody does not come back, or is back.</summary>
    protected virtual void OnPlaceGivenUp() { }
    /// <summary>By whatever way, a log-out included.</summary>
    protected virtual void OnLeft(Player player) { }
    protected virtual void OnKill(Kill kill) { }
    /// <summary>Nobody shall pay to rise for a fight that is over, nor be asked in front of its awards. Whose fall has decided it lies on.</summary>
    protected virtual bool RaisesFallen(Ending ending) => ending != Realm.Ending.Lost;
    /// <summary>Called exactly once, also when everybody has left.</summary>
    protected virtual void OnFinished(Ending ending) { }
}
