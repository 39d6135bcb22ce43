namespace Realm;

[Table("GameLine")]
sealed record LineRow(uint MapId, int InitLine);

/// <summary>The running maps: the lines that somebody has entered, and the private instances that have not closed.</summary>
sealed class MapInstances(Server server)
{
    const double StepSeconds = 0.1;

    readonly List<MapInstance> all = [];
    uint lastSceneId;
    bool running;

    public IReadOnlyList<MapInstance> All => all;

    /// <summary>A public line; null while nobody has been there. Where a player is tells <see cref="Player.Instance"/>.</summary>
    public MapInstance? Of(uint map, int line = 1) => all.Find(one => one is not PrivateInstance && one.Map.Id == map && one.Line == line);

    /// <summary>The private instance of an owner that is still being played.</summary>
    public T? OwnedBy<T>(uint owner) where T : PrivateInstance => all.OfType<T>().FirstOrDefault(one => one.Owner == owner && one.Ending is null);

    /// <summary>The one into which he comes back when he enters the world.</summary>
    public PrivateInstance? KeepingPlaceOf(Role role) => all.OfType<PrivateInstance>().FirstOrDefault(one => one.KeepsPlaceOf(role));

    public MapInstance? Around(IBeing being) => being is Player player ? player.Instance : all.Find(one => one.Beings.Contains(being));

    /// <summary>Makes the line if it does not run yet. Null if there is no such map.</summary>
    public MapInstance? Open(uint map, int line = 1)
    {
        if (Of(map, line) is { } open) return open;
        return server.Maps[map] is { } known ? Add(new(server, known) { Line = line }) : null;
    }

    public int LinesOf(uint map) => Math.Max(server.Tables.Rows<LineRow>().Values.FirstOrDefault(row => row.MapId == map)?.InitLine ?? 1, 1);

    /// <summary>The scene of a public line has the number of its map; those of private instances lie above all maps.</summary>
    public uint NewSceneId() => 1_000_000_000 + ++lastSceneId;

    public MapInstance Add(MapInstance instance)
    {
        all.Add(instance);
        if (!running) server.Timers.After(StepSeconds, Step);
        running = true;
        return instance;
    }

    public void Remove(MapInstance instance) => all.Remove(instance);

    /// <summary>Each instance has a timer of its own, so that a fault in one does not stop the others.</summary>
    void Step()
    {
        server.Timers.After(StepSeconds, Step);
        foreach (var instance in all)
            if (instance.IsStepped) instance.After(0, instance.Act);
    }
}
