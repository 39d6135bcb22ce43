namespace Realm;

/// <summary>One running copy of a map with everybody in it: a public line, or a <see cref="PrivateInstance"/>.
/// Players are told only of those near them.</summary>
class MapInstance(Server server, Map map)
{
    /// <summary>Cells: a bit more than a window shows. Whoever is seen must go further to vanish, lest he come and go all
    /// the time.</summary>
    const int AppearRange = 18, VanishRange = 22;

    readonly List<IBeing> beings = [];
    readonly List<Player> members = [], players = [];
    readonly List<Resident> residents = [];

    public Server Server => server;
    public Map Map => map;
    public int Line { get; init; } = 1;
    public virtual uint SceneId => map.Id;
    public Terrain Terrain => field ??= new(this, Spots.OfPeople(server, map)) { Arrivals = [.. server.Maps.ArrivalsIn(map.Id)] };
    public Gossip Gossip => field ??= new(server, this);

    public IReadOnlyList<IBeing> Beings => beings;
    public IEnumerable<Monster> Monsters => beings.OfType<Monster>();
    /// <summary>Real players and residents.</summary>
    public IReadOnlyList<Player> Members => members;
    /// <summary>Those of the members who have a client.</summary>
    public IReadOnlyList<Player> Players => players;
    public IReadOnlyList<Resident> Residents => residents;

    public bool HasStarted { get; private set; }
    public bool IsClosed { get; protected set; }
    /// <summary>A line stands still while it matters to nobody.</summary>
    public virtual bool IsStepped => players.Count > 0 || residents.Exists(static resident => resident.HasOrder);

    public static int Distance(IBeing one, IBeing other) => Math.Max(Math.Abs(one.X - other.X), Math.Abs(one.Z - other.Z));

    /// <summary>Where he arrives, and where he revives.</summary>
    public virtual Place EntranceFor(Player player) => new(map.Id, map.Client, map.Entrance.X, map.Entrance.Z);

    /// <summary>The cell, or one a few steps away if somebody stands there or nobody can: with room around it, or else at least a free one.</summary>
    public Place PlaceNear(int x, int z)
    {
        const int steps = 3;
        if (!IsWalkable(x, z) || !Terrain.IsVacant(x, z))
        {
            var near = Around((x, z), steps).FindAll(cell => IsWalkable(cell.X, cell.Z));
            var roomy = near.FindAll(cell => Terrain.IsOpen(cell.X, cell.Z) && Terrain.IsVacant(cell.X, cell.Z));
            (x, z) = roomy.Count > 0 ? roomy[Dice.Shared.Next(roomy.Count)]
                : near.FirstOrDefault(cell => !beings.Exists(being => being is not Companion && (being.X, being.Z) == cell),
                    near.FirstOrDefault((x, z)));
        }
        return new(map.Id, map.Client, x, z);
    }

    /// <summary>So many cells aside of somebody or something, or as near to that as one can come from there: a river may flow between.</summary>
    public Place PlaceBeside(int x, int z, int asideX, int asideZ)
    {
        var (wantedX, wantedZ) = (x + asideX, z + asideZ);
        var (nearX, nearZ) = Around((x, z), Math.Max(Math.Abs(asideX), Math.Abs(asideZ)))
            .MinBy(cell => double.Hypot(cell.X - wantedX, cell.Z - wantedZ));
        return PlaceNear(nearX, nearZ);
    }

    public virtual bool IsWalkable(int x, int z) => map.Grid.Walkable(x, z);

    /// <summary>After each change of scene, also within this instance: the client has taken down all that it was shown.</summary>
    public virtual void ShowScenery(Player player) { }

    public virtual bool MayAttack(Player attacker, Player victim) => attacker.MayAttack(victim);

    /// <summary>What a blow is worth here.</summary>
    public virtual Blow Strengthen(IFighter by, Blow blow) => blow;
    /// <summary>What a blow or a cure of any kind does to its target here.</summary>
    public virtual Blow Weigh(IFighter target, Blow blow) => blow;
    /// <summary>A monster loses so much health.</summary>
    public virtual void NoteWound(Monster monster, int damage, IFighter by) { }

    /// <summary>A timer that ends with the instance. With infinity nothing is ever called.</summary>
    public void After(double seconds, Action call)
    {
        if (double.IsInfinity(seconds)) return;
        server.Timers.After(seconds, () =>
        {
            if (!IsClosed) call();
        });
    }

    /// <summary>Until the call returns false, or the instance closes.</summary>
    public void Every(double seconds, Func<bool> call) => server.Timers.Every(seconds, () => !IsClosed && call());

    /// <summary>Only for <see cref="Player.Travel(Place, MapInstance?)"/> and the login.</summary>
    public void Admit(Player player)
    {
        members.Add(player);
        if (player.Resident is { } resident) residents.Add(resident);
        else players.Add(player);
        Add(player);
        if (!HasStarted)
        {
            HasStarted = true;
            Start();
        }
        if (player.Resident is null) UpdateSight(player);
    }

    /// <summary>The counterpart of <see cref="Admit"/>.</summary>
    public void Release(Player player)
    {
        members.Remove(player);
        if (player.Resident is { } resident) residents.Remove(resident);
        else players.Remove(player);
        Remove(player);
        player.Seen.Clear();
    }

    /// <summary>What has lain there for its time stays for its owner.</summary>
    public virtual bool Keeps(Drop drop) => false;

    /// <summary>He has come from another instance.</summary>
    public virtual void NoteArrival(Player player) { }
    /// <summary>He has gone to another instance, or logged out.</summary>
    public virtual void NoteDeparture(Player player) { }

    /// <summary>A master brings his companions.</summary>
    public void Add(IBeing being)
    {
        if (being is Companion companion)
        {
            companion.Join(this);
            foreach (var player in players) ShareMastersVisibility(player, companion);
            if (beings.Contains(companion)) return;
        }
        beings.Add(being);
        foreach (var his in (being as IMaster)?.Retinue.Out ?? []) Add(his);
    }

    public void Remove(IBeing being, bool dead = false)
    {
        if (!beings.Remove(being)) return;
        foreach (var player in players)
            if (player.Seen.Remove(being)) player.Send(being.Vanishing(dead));
        // Clients take his companions away with him.
        foreach (var his in (being as IMaster)?.Retinue.Out ?? [])
        {
            beings.Remove(his);
            his.Join(null);
            foreach (var player in players) player.Seen.Remove(his);
        }
    }

    /// <summary>Tells all who see him, not himself.</summary>
    public void Tell(IBeing about, Func<FrameWriter> message)
    {
        foreach (var player in players)
            if (player.Seen.Contains(about)) player.Send(message());
    }

    public void TellAll(Func<FrameWriter> message) => players.ForEach(player => player.Send(message()));

    public void Act()
    {
        double now = server.Timers.Now;
        // Somebody may die meanwhile, come back or leave.
        foreach (var being in beings.ToArray())
            if (being is not Player player || player.Instance == this) being.Act(now);
        foreach (var player in players) UpdateSight(player);
        if (this is not PrivateInstance) Gossip.Act(now);
    }

    public void UpdateSight(Player player)
    {
        foreach (var being in beings)
        {
            if (being == player) continue;
            int distance = Distance(player, being);
            if (being is Companion companion) ShareMastersVisibility(player, companion);
            else if (distance <= AppearRange && player.Seen.Add(being)) being.AppearTo(player);
            else if (distance > VanishRange && player.Seen.Remove(being)) player.Send(being.Vanishing(dead: false));
        }
    }

    /// <summary>The first player has entered.</summary>
    protected virtual void Start()
    {
        Spots.Fill(server, this);
        Gathering.Plant(this);
        foreach (var resident in server.Residents.WaitingFor(map.Id, Line)) resident.SettleIn(this);
    }

    /// <summary>Where one can walk from a cell in so many steps, the nearest first: nothing beyond a wall or water.</summary>
    List<(int X, int Z)> Around((int X, int Z) from, int steps)
    {
        List<(int X, int Z)> reached = [from];
        for (int done = 0; steps > 0; steps--)
            for (int end = reached.Count; done < end; done++)
                for (int code = 1; code < Steps.Count; code++)
                {
                    var (x, z) = (reached[done].X + Steps.Of(code).X, reached[done].Z + Steps.Of(code).Z);
                    if (IsWalkable(x, z) && !reached.Contains((x, z))) reached.Add((x, z));
                }
        return reached;
    }

    /// <summary>A companion is known to whoever knows its master, in whose messages it comes.</summary>
    static void ShareMastersVisibility(Player player, Companion companion)
    {
        if (companion.Master == player || player.Seen.Contains(companion.Master)) player.Seen.Add(companion);
        else player.Seen.Remove(companion);
    }
}
