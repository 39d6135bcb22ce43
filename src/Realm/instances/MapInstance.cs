namespace Realm;

/// <summary>One running copy of a map with everybody in it: a public line, or a <see cref="PrivateInstance"/>.
/// Players are told only of those near them.</summary>
class MapInstance(Server server, Map map)
{
    /// <summary>How near a being must come to appear to a player, and how far it must go to vanish, in cells. Both are more than the screen shows.
    /// The second is greater, so that a being at the edge does not come and go all the time.</summary>
    const int AppearRange = 18, VanishRange = 22;

    readonly List<IBeing> beings = [];
    readonly List<Player> members = [], players = [];
    readonly List<Resident> residents = [];

    public Server Server => server;
    public Map Map => map;
    public int Line { get; init; } = 1;
    public virtual uint SceneId => map.Id;
    public Terrain Terrain => field ??= new(this, Spots.OfPeople(server, map))
    {
        Arrivals = [.. server.Maps.ArrivalsIn(map.Id)],
        Passages = [.. server.Maps.PassagesIn(map.Id)],
    };
    public Gossip Gossip => field ??= new(server, this);

    public IReadOnlyList<IBeing> Beings => beings;
    public IEnumerable<Monster> Monsters => beings.OfType<Monster>();
    /// <summary>The real players and the residents who are here.</summary>
    public IReadOnlyList<Player> Members => members;
    /// <summary>The real players who are here.</summary>
    public IReadOnlyList<Player> Players => players;
    public IReadOnlyList<Resident> Residents => residents;

    public bool HasStarted { get; private set; }
    public bool IsClosed { get; protected set; }
    /// <summary>True if the map's beings act. A line stands still while no player is in it and no resident in it has an order.</summary>
    public virtual bool IsStepped => players.Count > 0 || residents.Exists(static resident => resident.HasOrder);

    public static int Distance(IBeing one, IBeing other) => Math.Max(Math.Abs(one.X - other.X), Math.Abs(one.Z - other.Z));

    /// <summary>Returns the place where the player arrives and revives.</summary>
    public virtual Place EntranceFor(Player player) => new(map.Id, map.Client, map.Entrance.X, map.Entrance.Z);

    /// <summary>Returns this cell, or one a few steps away if it is taken or cannot be walked on. Cells with room around them are preferred, then
    /// free ones. None of the cells nearby lies in a passage, which would take the player to another map at once.</summary>
    public Place PlaceNear(int x, int z)
    {
        const int steps = 3;
        if (!IsWalkable(x, z) || !Terrain.IsVacant(x, z))
        {
            var near = Around((x, z), steps).FindAll(cell => IsWalkable(cell.X, cell.Z) && !Terrain.IsInPassage(cell.X, cell.Z));
            var roomy = near.FindAll(cell => Terrain.IsOpen(cell.X, cell.Z) && Terrain.IsVacant(cell.X, cell.Z));
            (x, z) = roomy.Count > 0 ? roomy[Dice.Shared.Next(roomy.Count)]
                : near.FirstOrDefault(cell => !beings.Exists(being => being is not Companion && (being.X, being.Z) == cell),
                    near.FirstOrDefault((x, z)));
        }
        return new(map.Id, map.Client, x, z);
    }

    /// <summary>Returns the cell at this distance from somebody or something, or the nearest one that can be reached on foot from there, as a river
    /// may flow between.</summary>
    public Place PlaceBeside(int x, int z, int asideX, int asideZ)
    {
        var (wantedX, wantedZ) = (x + asideX, z + asideZ);
        var (nearX, nearZ) = Around((x, z), Math.Max(Math.Abs(asideX), Math.Abs(asideZ)))
            .MinBy(cell => double.Hypot(cell.X - wantedX, cell.Z - wantedZ));
        return PlaceNear(nearX, nearZ);
    }

    public virtual bool IsWalkable(int x, int z) => map.Grid.Walkable(x, z);

    /// <summary>Shows the player what stands on the map. This happens after each change of scene, also within this instance, as the client then
    /// removes everything.</summary>
    public virtual void ShowScenery(Player player) { }

    public virtual bool MayAttack(Player attacker, Player victim) => attacker.MayAttack(victim);

    /// <summary>Lets an instance change the strength of a skill's hit.</summary>
    public virtual Blow Strengthen(IFighter by, Blow blow) => blow;
    /// <summary>Lets an instance change what a hit or a healing of any kind does to its target.</summary>
    public virtual Blow Weigh(IFighter target, Blow blow) => blow;
    /// <summary>Called when a monster loses health.</summary>
    public virtual void NoteWound(Monster monster, int damage, IFighter by) { }

    /// <summary>Makes the call after this time, unless the instance has closed by then. With infinite seconds it is never made.</summary>
    public void After(double seconds, Action call)
    {
        if (double.IsInfinity(seconds)) return;
        server.Timers.After(seconds, () =>
        {
            if (!IsClosed) call();
        });
    }

    /// <summary>Repeats the call until it returns false or the instance closes.</summary>
    public void Every(double seconds, Func<bool> call) => server.Timers.Every(seconds, () => !IsClosed && call());

    /// <summary>Adds a player. Only <see cref="Player.Travel(Place, MapInstance?)"/> and the log-in may call this.</summary>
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

    /// <summary>Removes a player: the counterpart of <see cref="Admit"/>.</summary>
    public void Release(Player player)
    {
        members.Remove(player);
        if (player.Resident is { } resident) residents.Remove(resident);
        else players.Remove(player);
        Remove(player);
        player.Seen.Clear();
    }

    /// <summary>True if this loot stays for its owner although its time is over.</summary>
    public virtual bool Keeps(Drop drop) => false;

    /// <summary>Called when a player has come from another instance or has just entered the world.</summary>
    public virtual void NoteArrival(Player player) { }
    /// <summary>Called when a player has gone to another instance or has logged out.</summary>
    public virtual void NoteDeparture(Player player) { }

    /// <summary>Adds a being to the map, a master together with his companions.</summary>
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
        // The companions need no messages of their own, as clients remove them together with their master.
        foreach (var his in (being as IMaster)?.Retinue.Out ?? [])
        {
            beings.Remove(his);
            his.Join(null);
            foreach (var player in players) player.Seen.Remove(his);
        }
    }

    /// <summary>Sends the message to all players who see this being, but not to the being itself.</summary>
    public void Tell(IBeing about, Func<FrameWriter> message)
    {
        foreach (var player in players)
            if (player.Seen.Contains(about)) player.Send(message());
    }

    public void TellAll(Func<FrameWriter> message) => players.ForEach(player => player.Send(message()));

    public void Act()
    {
        double now = server.Timers.Now;
        // The loop runs over a copy, as beings may die, return or leave while it runs.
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

    /// <summary>Fills the map, as soon as the first player has entered it.</summary>
    protected virtual void Start()
    {
        Spots.Fill(server, this);
        Gathering.Plant(this);
        foreach (var resident in server.Residents.WaitingFor(map.Id, Line)) resident.SettleIn(this);
    }

    /// <summary>Returns the cells that can be reached on foot from a cell in so many steps, the nearest first. Cells beyond a wall or water are not
    /// among them.</summary>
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

    /// <summary>A player sees a companion exactly when he sees its master, as the master's messages contain the companion.</summary>
    static void ShareMastersVisibility(Player player, Companion companion)
    {
        if (companion.Master == player || player.Seen.Contains(companion.Master)) player.Seen.Add(companion);
        else player.Seen.Remove(companion);
    }
}
