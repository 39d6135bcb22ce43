namespace Realm;

/// <summary>How a private instance has ended.</summary>
enum Ending { Won, Lost, TimeUp, Abandoned }

/// <summary>
/// A copy of a map for one player or team. A feature derives its own class from this one, fills the map in <see cref="OnStarted"/> and pays the
/// players in <see cref="OnFinished"/>. The instance starts when the first player enters, and closes when the last real player has left.
/// </summary>
class PrivateInstance(Server server, Map map) : MapInstance(server, map)
{
    /// <summary>How many cells away the monsters of such an instance attack.</summary>
    const int MonsterSight = 6;
    /// <summary>For how many seconds the place of a player who has left the world is kept, here and in the tournament.</summary>
    public const double AbsenceSeconds = 120;
    /// <summary>How many seconds a player who has come back has to find his fight again. Until then, neither he nor monsters that were left without
    /// players regenerate health.</summary>
    public const double SecondsToFight = 30;

    /// <summary>The players whose places are kept, as they were when they left the world.</summary>
    readonly List<Player> absent = [];
    /// <summary>The day on which each role has begun its fight with a turn left.</summary>
    readonly Dictionary<uint, DateOnly> turns = [];
    double startedAt;
    double? finishedAt;

    public override uint SceneId { get; } = server.Instances.NewSceneId();
    /// <summary>The ID of the role, team or guild by which the feature finds this instance.</summary>
    public uint Owner { get; init; }
    /// <summary>After how many seconds the instance ends.</summary>
    public double TimeLimit { get; init; } = double.PositiveInfinity;
    /// <summary>How many seconds players may stay after the end, to see the result and to pick up loot.</summary>
    public double SecondsAfterResult { get; init; } = 30;

    /// <summary>How the instance has ended; null while it is being played.</summary>
    public Ending? Ending { get; private set; }
    public double SecondsPlayed => HasStarted ? (finishedAt ?? Server.Timers.Now) - startedAt : 0;
    public double SecondsLeft => Math.Max(TimeLimit - SecondsPlayed, 0);
    public override bool IsStepped => true;

    /// <summary>Whether a player who leaves the world from here and is back soon returns into this instance. The realm cannot tell a lost connection
    /// from a log-out.</summary>
    protected virtual bool KeepsPlaces => true;
    /// <summary>
    /// Whether the players have time to pick up their loot after the end. A player who leaves is given the rest, as he may have fallen, or the award
    /// window may have covered it. If he had time, he gets only the better pieces, because an automatic fight leaves unwanted equipment lying on
    /// purpose.
    /// </summary>
    protected virtual bool LeavesTimeToGather => SecondsAfterResult >= 15;
    /// <summary>True for the instances of teams: a player who comes back also returns to his team, even if the team has ended meanwhile.</summary>
    protected virtual bool ReunitesTeam => false;
    /// <summary>Whether the realm tells the clients of arriving players to fight automatically. On some kinds of maps clients begin that by
    /// themselves.</summary>
    protected virtual bool BeginsFight => false;
    /// <summary>Whether the main window counts down the time of the instance and, after its end, the seconds until everybody is sent back.</summary>
    protected virtual bool ShowsClock => false;
    /// <summary>Whether fallen players may revive here without paying.</summary>
    protected virtual bool RaisesForNothing => Server.Row<MapRow>(Map.Id)?.RevivesInside == true;
    protected IReadOnlyList<Player> Absent => absent;
    /// <summary>The players who are here and those whose places are kept. All of them share in a victory.</summary>
    public IReadOnlyList<Player> Participants => [.. Players, .. absent];

    /// <summary>True if no player is here, but the place of one who has left in the middle of his fight is kept.</summary>
    public bool IsDeserted => Players.Count == 0 && absent.Exists(static one => one.Alive);

    /// <summary>Lets a player enter. Returns false if the instance has finished. When he leaves, he returns to where he stands now.</summary>
    public bool Enter(Player player)
    {
        if (Ending is not null) return false;
        player.Travel(EntranceFor(player), this);
        return true;
    }

    /// <summary>Keeps the place of a real player who is about to leave the world.</summary>
    public void KeepPlace(Player player)
    {
        if (!KeepsPlaces || Ending is not null || KeepsPlaceOf(player.Role)) return;
        if (!player.Alive && !RaisesForNothing)
        {
            // A fallen player would come back alive, which is a revival. If he had to pay for one, his place is not kept, so that he cannot save the
            // price by logging out.
            if (player.PriceOfRevival > 0) return;
            player.Revivals++;
        }
        absent.Add(player);
        After(AbsenceSeconds, () =>
        {
            if (!absent.Contains(player)) return;
            // When the server stops, all players are gone at once. Nobody may win or lose by that, so the places are not given up.
            if (Server.IsClosed) GiveLoot(player);
            else GiveUpPlace(player.Role);
        });
    }

    public bool KeepsPlaceOf(Role role) => absent.Exists(one => one.Role == role);
    public bool KeepsPlaceInTeamOf(Role role) => ReunitesTeam && absent.Exists(one => one.Role == role && one.LeftTeam);

    /// <summary>Called when a player whose place was kept is in the world again. His next revival costs as much as it would have before.</summary>
    public void NoteReturn(Player player)
    {
        // The player is not here if the instance has finished at the very moment of his return.
        if (player.Instance == this && absent.Find(one => one.Role == player.Role) is { } before)
        {
            player.Revivals = before.Revivals;
            if (Monsters.Any(static monster => monster.Alive && monster.Hp < monster.Spot.Hp)) player.FightOn(SecondsToFight);
            // The client counts the revivals on each map from 0 to show what the next one costs, so it is told the true number.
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

    /// <summary>Ends the instance. Only the first call has an effect.</summary>
    public void Finish(Ending ending)
    {
        if (Ending is not null) return;
        (Ending, finishedAt) = (ending, Server.Timers.Now);
        foreach (var monster in Monsters.ToList()) Remove(monster);
        if (RaisesFallen(ending)) Players.ToList().ForEach(static player => player.StandAfterFight());
        After(SecondsAfterResult, Close);
        if (ShowsClock) TellAll(() => HudMessages.EndsAt(Server.UnixTime + (uint)SecondsAfterResult));
        OnFinished(ending);
        // If the time runs out after the server has been stopped, nothing is decided, and the players will get back what they have paid for their
        // entry.
        if (!Server.IsClosed || ending is Realm.Ending.Won or Realm.Ending.Lost)
            foreach (var player in Participants) player.Role.State<WayHome>().Paid = null;
        foreach (var player in absent) GiveLoot(player);
        absent.Clear();
    }

    /// <summary>Gives a player who has left the loot that lies here for him. If he will get back the price of his entry, he can win the same loot
    /// again in a new fight. It is then only noted, in case there is nothing to give back.</summary>
    void GiveLoot(Player player)
    {
        var home = player.Role.State<WayHome>();
        if (home.Paid is { } price) home.Paid = price with { Loot = Drops.LyingFor(player, this, !LeavesTimeToGather) };
        else Drops.GiveAllOf(player, this, !LeavesTimeToGather);
    }

    /// <summary>Closes the instance: sends everybody home at once and ends its timers.</summary>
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

    /// <summary>Adds a monster that attacks players who come near and does not return after its death.</summary>
    public Monster Spawn(Spot spot, int sight = MonsterSight)
    {
        var monster = new Monster(Server, this, spot with { Back = double.PositiveInfinity, Sight = sight });
        Add(monster);
        return monster;
    }

    /// <summary>Shows how the boss appears, and his words, to the players who see him. They cannot move meanwhile, so the boss waits too.</summary>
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

    /// <summary>Lets monsters appear in waves. Each wave comes a pause after the last monster of the wave before has died.</summary>
    /// <param name="begun">Called at the start of each wave with its number, counted from 1.</param>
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

    /// <summary>Loot does not vanish while its owner is away, nor after the fight, when he may be looking at his award.</summary>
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

    /// <summary>Ends the instance because its time is over. This has no effect if it has already finished.</summary>
    protected virtual void RunOut() => Finish(Realm.Ending.TimeUp);
    /// <summary>False if the player has already won here as often as a day allows.</summary>
    protected virtual bool HasTurn(Player player) => true;
    /// <summary>False if the player has begun the present fight with a turn of yesterday: see <see cref="EntryPrices.CountVictory"/>.</summary>
    public bool CountsToday(Player player) => turns.GetValueOrDefault(player.Role.Id, Server.Today) == Server.Today;
    /// <summary>Begins a new turn, in instances where one fight follows another: now for all players who are here, and for others when they
    /// come.</summary>
    protected void BeginTurns()
    {
        turns.Clear();
        foreach (var player in Participants) NoteTurn(player);
    }

    void NoteTurn(Player player)
    {
        if (HasTurn(player)) turns.TryAdd(player.Role.Id, Server.Today);
    }

    /// <summary>Called when the first player has entered.</summary>
    protected virtual void OnStarted() { }
    /// <summary>Called when a player has entered. Messages that are sent to him now arrive after the change of scene.</summary>
    protected virtual void OnEntered(Player player) { }
    /// <summary>Called after <see cref="OnEntered"/> for a player whose place was kept. He now has a new <see cref="Player"/> object, and his client
    /// knows nothing of what it was told before.</summary>
    protected virtual void OnReturned(Player player) { }
    /// <summary>Called when a place is no longer kept, because its player is back or has not returned in time.</summary>
    protected virtual void OnPlaceGivenUp() { }
    /// <summary>Called when a player has left in whatever way, a log-out included.</summary>
    protected virtual void OnLeft(Player player) { }
    protected virtual void OnKill(Kill kill) { }
    /// <summary>Whether fallen players are revived at the end. Otherwise they could still pay for a revival after the fight, and its window would
    /// cover the awards. After a defeat they stay down, as their fall has decided the fight.</summary>
    protected virtual bool RaisesFallen(Ending ending) => ending != Realm.Ending.Lost;
    /// <summary>Called exactly once when the instance ends, even if everybody has left.</summary>
    protected virtual void OnFinished(Ending ending) { }
}
