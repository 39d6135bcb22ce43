namespace Realm;

/// <summary>One running copy of a map with everybody in it. Players are told only of those near them.</summary>
sealed class MapInstance(Server server, Map map)
{
    /// <summary>Cells: a bit more than a window shows. Whoever is seen must go further to vanish, lest he come and go all
    /// the time.</summary>
    const int AppearRange = 18, VanishRange = 22;

    readonly List<IBeing> beings = [];

    public Map Map => map;
    public Terrain Terrain => field ??= new(this, Spots.OfPeople(server, map)) { Arrivals = [.. server.Maps.ArrivalsIn(map.Id)] };
    public Gossip Gossip => field ??= new(server, this);
    public IReadOnlyList<IBeing> Beings => beings;
    public IEnumerable<Player> Players => beings.OfType<Player>();

    /// <summary>A master brings his companions.</summary>
    public void Add(IBeing being)
    {
        if (being is Companion companion)
        {
            companion.Join(this);
            foreach (var player in Players) ShareMastersVisibility(player, companion);
            if (beings.Contains(companion)) return;
        }
        beings.Add(being);
        foreach (var his in (being as IMaster)?.Retinue.Out ?? []) Add(his);
    }

    public void Remove(IBeing being, bool dead = false)
    {
        if (!beings.Remove(being)) return;
        foreach (var player in Players)
            if (player.Seen.Remove(being)) player.Send(being.Vanishing(dead));
        // Clients take his companions away with him.
        foreach (var his in (being as IMaster)?.Retinue.Out ?? [])
        {
            beings.Remove(his);
            his.Join(null);
            foreach (var player in Players) player.Seen.Remove(his);
        }
    }

    /// <summary>Tells all who see him, not himself.</summary>
    public void Tell(IBeing about, Func<FrameWriter> message)
    {
        foreach (var player in Players)
            if (player.Seen.Contains(about)) player.Send(message());
    }

    public void Act(double now)
    {
        // Somebody may die meanwhile, or come back.
        foreach (var being in beings.ToArray()) being.Act(now);
        foreach (var player in Players) UpdateSight(player);
        Gossip.Act(now);
    }

    public void UpdateSight(Player player)
    {
        foreach (var being in beings)
        {
            if (being == player) continue;
            int distance = Distance(player, being);
            if (being is Companion companion) ShareMastersVisibility(player, companion);
            else if (distance <= AppearRange && player.Seen.Add(being)) player.Send(being.Appearance());
            else if (distance > VanishRange && player.Seen.Remove(being)) player.Send(being.Vanishing(dead: false));
        }
    }

    /// <summary>A companion is known to whoever knows its master, in whose messages it comes.</summary>
    static void ShareMastersVisibility(Player player, Companion companion)
    {
        if (companion.Master == player || player.Seen.Contains(companion.Master)) player.Seen.Add(companion);
        else player.Seen.Remove(companion);
    }

    public static int Distance(IBeing one, IBeing other) => Math.Max(Math.Abs(one.X - other.X), Math.Abs(one.Z - other.Z));
}

/// <summary>The running maps. A map is populated when its first player enters, and is not stepped while it has none.</summary>
sealed class MapInstances(Server server)
{
    const double StepSeconds = 0.1;

    readonly Dictionary<uint, MapInstance> all = [];
    bool running;

    public MapInstance? Of(uint map) => all.GetValueOrDefault(map);
    public MapInstance? Around(IBeing being) => all.Values.FirstOrDefault(instance => instance.Beings.Contains(being));

    public void Enter(Player player)
    {
        if (server.Maps[player.Role.Place.Map] is not { } map) return;
        bool first = !all.TryGetValue(map.Id, out var instance);
        instance ??= all[map.Id] = new(server, map);
        instance.Add(player);
        if (first)
        {
            Spots.Fill(server, instance);
            Strangers.Fill(server, instance);
        }
        instance.UpdateSight(player);
        if (running) return;
        running = true;
        server.Timers.Every(StepSeconds, Step);
    }

    public void Leave(Player player)
    {
        Of(player.Role.Place.Map)?.Remove(player);
        player.Seen.Clear();
    }

    bool Step()
    {
        foreach (var instance in all.Values)
            if (instance.Players.Any()) instance.Act(server.Timers.Now);
        return running = server.Players.Count > 0;
    }
}
