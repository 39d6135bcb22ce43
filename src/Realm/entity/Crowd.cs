namespace Realm;

/// <summary>All who are in one map. Players hear only of those near them.</summary>
sealed class Crowd(Server server, Map map)
{
    /// <summary>Cells: a bit more than a window shows. Whoever is seen must go further to vanish, lest he come and go all
    /// the time.</summary>
    const int Sight = 18, Farewell = 22;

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
            foreach (var player in Players) Share(player, companion);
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
        foreach (var player in Players) Look(player);
        Gossip.Act(now);
    }

    public void Look(Player player)
    {
        foreach (var being in beings)
        {
            if (being == player) continue;
            int distance = Distance(player, being);
            if (being is Companion companion) Share(player, companion);
            else if (distance <= Sight && player.Seen.Add(being)) player.Send(being.Appearance());
            else if (distance > Farewell && player.Seen.Remove(being)) player.Send(being.Vanishing(dead: false));
        }
    }

    /// <summary>A companion is known to whoever knows its master, in whose messages it comes.</summary>
    static void Share(Player player, Companion companion)
    {
        if (companion.Master == player || player.Seen.Contains(companion.Master)) player.Seen.Add(companion);
        else player.Seen.Remove(companion);
    }

    public static int Distance(IBeing one, IBeing other) => Math.Max(Math.Abs(one.X - other.X), Math.Abs(one.Z - other.Z));
}

/// <summary>The crowds of all maps. A map is peopled when its first player comes, and rests while nobody is there.</summary>
sealed class Crowds(Server server)
{
    const double StepSeconds = 0.1;

    readonly Dictionary<uint, Crowd> all = [];
    bool running;

    public Crowd? Of(uint map) => all.GetValueOrDefault(map);
    public Crowd? Around(IBeing being) => all.Values.FirstOrDefault(crowd => crowd.Beings.Contains(being));

    public void Enter(Player player)
    {
        if (server.Maps[player.Role.Place.Map] is not { } map) return;
        bool first = !all.TryGetValue(map.Id, out var crowd);
        crowd ??= all[map.Id] = new(server, map);
        crowd.Add(player);
        if (first)
        {
            Spots.Fill(server, crowd);
            Strangers.Fill(server, crowd);
        }
        crowd.Look(player);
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
        foreach (var crowd in all.Values)
            if (crowd.Players.Any()) crowd.Act(server.Timers.Now);
        return running = server.Players.Count > 0;
    }
}
