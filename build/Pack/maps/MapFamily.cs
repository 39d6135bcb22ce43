using System.Text;

namespace Pack.Maps;

/// <summary>From each layout in content/maps: the picture tiles, the picture of the map windows, the grid of obstacles
/// and the named places.</summary>
sealed class MapFamily : Family
{
    /// <summary>Height in pixels of the picture in the map window. The client's map window and small map rely on this number.</summary>
    const int windowHeight = 622;
    const int tileQuality = 90, windowQuality = 92;

    /// <summary>The maps that a new player sees first: the stage on which heroes are created, and the map in which they begin.</summary>
    static readonly string[] first = ["stage", "meadow"];

    public override string Name => "maps";
    public override string ReadByJobs => PropSources.Folder;
    public override bool HasDrafts => true;

    public override IEnumerable<Job> Jobs(Repository repository, Options options)
    {
        var allPlaces = repository.Files("maps", "*.places").ToDictionary(file => Path.GetFileNameWithoutExtension(file), Places.Read);
        Places.CheckExits(allPlaces);
        foreach (string name in Nearest(allPlaces))
        {
            string layout = Path.Combine(repository.Content, Name, name + ".map"), places = Path.ChangeExtension(layout, ".places");
            string[] sources = PropSources.With(repository, layout);
            yield return new(name, sources, output => Paint(layout, options.Draft, output), Heavy: Name,
                Later: first.Contains(name) ? null : $"Maps/{MapReader.Read(layout).Number}");
            yield return new($"{name}-grid", [.. sources, places], output => Grid(layout, places, output), Realm: true);
        }
    }

    /// <summary>The maps in the order in which a new player can reach them.</summary>
    static List<string> Nearest(Dictionary<string, List<Place>> places)
    {
        List<string> order = [.. first];
        for (int i = 0; i < order.Count; i++)
            order.AddRange(places[order[i]].Where(place => place.Kind == "exit").Select(Places.MapBehind).Where(map => !order.Contains(map)).Distinct());
        return [.. order, .. places.Keys.Except(order)];
    }

    static void Paint(string file, bool draft, Output output)
    {
        var layout = MapReader.Read(file);
        using var picture = Painter.Paint(Planter.Plant(layout), draft ? Quality.Draft : Quality.Full, tell: part => output.Part = part);
        var tiles = picture.Tiles(tileQuality);
        for (int i = 0; i < tiles.Length; i++) output.Add($"Maps/{layout.Number}", $"TILE_{i + 1:00}.jpg", tiles[i]);
        output.Add($"UI/Texture/smallmap/{layout.Number}.jpg", picture.Small(windowHeight, windowQuality));
    }

    static void Grid(string file, string placesFile, Output output)
    {
        var layout = MapReader.Read(file);
        var places = Places.Read(placesFile);
        var cells = WalkGrid.Build(Planter.Plant(layout));
        Places.Check(places, cells);
        output.Add($"Conf/MapGrid/{layout.Number}.xml", Encoding.UTF8.GetBytes(GridFile.Write(layout, cells, places)));
        output.Add($"Conf/MapPlaces/{layout.Number}.txt", Encoding.UTF8.GetBytes(Places.Write(places)));
    }
}
