using System.IO.Compression;

namespace Realm;

/// <summary>A map as the realm knows it.</summary>
/// <param name="Client">The number by which clients know the map.</param>
/// <param name="Level">The level that a player needs to enter.</param>
/// <param name="Closed">True if players cannot leave by choosing another map on the world map.</param>
/// <param name="Entrance">The cell at which players arrive if no other one was named.</param>
sealed record Map(uint Id, uint Client, int Level, bool Closed, MapGrid Grid, (int X, int Z) Entrance);

/// <summary>A way from a place in one map to a place in another. A player who stands at its beginning takes it by an action.</summary>
sealed record Way(uint Map, int X, int Z, Place To);

/// <summary>The maps and the ways between them, from the built content of the game. Without built content there are none.</summary>
sealed class Maps(string? content, Tables tables)
{
    readonly string resources = Path.Combine(content ?? "", "assets", "resources");
    readonly Dictionary<uint, Map?> read = [];

    Dictionary<uint, Way> Ways => field ??= ReadWays();

    /// <summary>Returns a map; null if there is none with this ID. Only maps that exist are cached, as requests can name any number.</summary>
    public Map? this[uint id] => read.TryGetValue(id, out var map) ? map : tables.Row<MapRow>(id) is { } row ? read[id] = Read(id, row) : null;

    public Way? WayOf(uint action) => Ways.GetValueOrDefault(action);

    /// <summary>Returns the cells of a map to which ways lead.</summary>
    public IEnumerable<(int X, int Z)> ArrivalsIn(uint id) => Ways.Values.Where(way => way.To.Map == id).Select(way => (way.To.X, way.To.Z));

    /// <summary>Returns the cells of a map at which ways to other maps begin.</summary>
    public IEnumerable<(int X, int Z)> PassagesIn(uint id) => Ways.Values.Where(way => way.Map == id).Select(way => (way.X, way.Z));

    /// <summary>Returns the place where players arrive in a map; null if there is no such map.</summary>
    public Place? EntranceOf(uint id) => this[id] is { } map ? new(id, map.Client, map.Entrance.X, map.Entrance.Z) : null;

    Map? Read(uint id, MapRow row)
    {
        int number = row.MapData;
        if (Open($"conf/mapgrid/{number}") is not { } grid || Open($"conf/mapplaces/{number}") is not { } places) return null;
        using (grid)
        using (places)
            return new(id, (uint)row.ClientNo, row.MapLevel, row.WorldTransLimit,
                MapGrid.Read(grid), EntranceIn(new StreamReader(places).ReadToEnd()));
    }

    /// <summary>Reads the first entrance from a map's places, a line like "enter gate 36,12".</summary>
    static (int X, int Z) EntranceIn(string places)
    {
        string[] enter = places.Split('\n').Select(line => line.Split(' ')).First(words => words is ["enter", _, _, ..]);
        var (x, z) = (GridCell)Cells.Parse(enter[2], typeof(GridCell));
        return (x, z);
    }

    /// <summary>Reads the ways from the table of NPCs, since each way is shown to the players as an NPC.</summary>
    Dictionary<uint, Way> ReadWays()
    {
        var all = new Dictionary<uint, Way>();
        foreach (var row in tables.Rows<NpcRow>().Values)
        {
            if (this[row.ToMap] is not { } map) continue;
            all[row.Action] = new(row.MapId, row.Cell.X, row.Cell.Z, new(map.Id, map.Client, row.ToPos.X, row.ToPos.Z));
        }
        return all;
    }

    Stream? Open(string bundle)
    {
        string file = Path.Combine(resources, bundle + ".trove");
        if (!File.Exists(file)) return null;
        using var archive = ZipFile.OpenRead(file);
        using var entry = archive.Entries[0].Open();
        var bytes = new MemoryStream();
        entry.CopyTo(bytes);
        bytes.Position = 0;
        return bytes;
    }
}
