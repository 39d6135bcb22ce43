using System.IO.Compression;

namespace Realm;

/// <summary>A map as the realm knows it.</summary>
/// <param name="Client">The number by which the client knows it.</param>
/// <param name="Level">Who is below it may not enter.</param>
/// <param name="Closed">It cannot be left by the world map.</param>
/// <param name="Entrance">Where players arrive who were sent to no certain place.</param>
sealed record Map(uint Id, uint Client, int Level, bool Closed, MapGrid Grid, (int X, int Z) Entrance);

/// <summary>A way from a place of one map to a place of another. Who stands there takes it by its action.</summary>
sealed record Way(uint Map, int X, int Z, Place To);

/// <summary>The maps and the ways between them, as the built content of the game tells them. Without it there are none.</summary>
sealed class Maps(string? content, Tables tables)
{
    readonly string resources = Path.Combine(content ?? "", "assets", "resources");
    readonly Dictionary<uint, Map?> read = [];

    Dictionary<uint, Way> Ways => field ??= ReadWays();

    /// <summary>Null if there is no such map. Requests name any number, so only those of the table are kept.</summary>
    public Map? this[uint id] => read.TryGetValue(id, out var map) ? map : tables.Row<MapRow>(id) is { } row ? read[id] = Read(id, row) : null;

    public Way? WayOf(uint action) => Ways.GetValueOrDefault(action);

    /// <summary>The cells at which ways lead into a map.</summary>
    public IEnumerable<(int X, int Z)> ArrivalsIn(uint id) => Ways.Values.Where(way => way.To.Map == id).Select(way => (way.To.X, way.To.Z));

    /// <summary>Where one arrives in a map; null if there is no such map.</summary>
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

    /// <summary>The first place to enter: "enter gate 36,12".</summary>
    static (int X, int Z) EntranceIn(string places)
    {
        string[] enter = places.Split('\n').Select(line => line.Split(' ')).First(words => words is ["enter", _, _, ..]);
        var (x, z) = (GridCell)Cells.Parse(enter[2], typeof(GridCell));
        return (x, z);
    }

    /// <summary>They stand among the NPCs, who show them to the players.</summary>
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
