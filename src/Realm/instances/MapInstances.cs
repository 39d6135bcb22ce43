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

    /// <summary>Returns a public line of a map; null while nobody has been there. To find the instance in which a player is, use
    /// <see cref="Player.Instance"/>.</summary>
    public MapInstance? Of(uint map, int line = 1) => all.Find(one => one is not PrivateInstance && one.Map.Id == map && one.Line == line);

    /// <summary>Returns the owner's private instance that is still being played; null if there is none.</summary>
    public T? OwnedBy<T>(uint owner) where T : PrivateInstance => all.OfType<T>().FirstOrDefault(one => one.Owner == owner && one.Ending is null);

    /// <summary>Returns the private instance into which the player comes back when he enters the world; null if none keeps his place.</summary>
    public PrivateInstance? KeepingPlaceOf(Role role) => all.OfType<PrivateInstance>().FirstOrDefault(one => one.KeepsPlaceOf(role));

    public MapInstance? Around(IBeing being) => being is Player player ? player.Instance : all.Find(one => one.Beings.Contains(being));

    /// <summary>Returns a public line of a map, and starts it if it does not run yet. Null if there is no such map.</summary>
    public MapInstance? Open(uint map, int line = 1)
    {
        if (Of(map, line) is { } open) return open;
        return server.Maps[map] is { } known ? Add(new(server, known) { Line = line }) : null;
    }

    public int LinesOf(uint map) => Math.Max(server.Tables.Rows<LineRow>().Values.FirstOrDefault(row => row.MapId == map)?.InitLine ?? 1, 1);

    /// <summary>Returns a number for the scene of a private instance. These numbers lie above those of all maps, which are the numbers of the public
    /// lines' scenes.</summary>
    public uint NewSceneId() => 1_000_000_000 + ++lastSceneId;

    public MapInstance Add(MapInstance instance)
    {
        all.Add(instance);
        if (!running) server.Timers.After(StepSeconds, Step);
        running = true;
        return instance;
    }

    public void Remove(MapInstance instance) => all.Remove(instance);

    /// <summary>Lets all instances act. Each does so in a timer of its own, so that a fault in one does not stop the others.</summary>
    void Step()
    {
        server.Timers.After(StepSeconds, Step);
        foreach (var instance in all)
            if (instance.IsStepped) instance.After(0, instance.Act);
    }
}
