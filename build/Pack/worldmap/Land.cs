using System.Globalization;
using Pack.Figures;
using Pack.Maps;
using Pack.Tables;
using SkiaSharp;

namespace Pack.WorldMap;

/// <summary>The country around a map: its colour, the signs (trees, mountains) that are strewn over it, and how densely they stand.</summary>
sealed record Region(Vector2 Middle, SKColor Colour, string[] Signs, float Density, Source Source);

/// <summary>Where regions and roads lie, in units of the interface from the top left of the world map.</summary>
sealed class Land
{
    public const int Width = 870, Height = 540;
    const int RoadPoints = 40;

    /// <summary>Where the buttons of the maps stand.</summary>
    public readonly List<Vector2> Places;
    public readonly List<Region> Regions = [];
    public readonly List<Vector2[]> Roads;

    public Land(Lists lists, List<Source> regions)
    {
        var places = lists["maps"].ToDictionary(map => map["id"], map => FromTopLeft(map["x"], map["y"]));
        Places = [.. places.Values];
        foreach (var map in lists["maps"])
            Add(regions.Find(r => r.Name == map["key"]) ?? regions[0], places[map["id"]]);
        foreach (var wild in regions.Where(r => r.Kind == "wild"))
            Add(wild, wild.Text("at").Split(',') is [var x, var y] ? FromTopLeft(x, y) : throw wild.Fault("at=x,y is missing"));
        Roads =
        [
            .. lists["exits"].Select(exit => new[] { exit["map"], exit["to"] }.Order(StringComparer.Ordinal).ToArray())
                .Where(ends => ends.All(places.ContainsKey)).DistinctBy(ends => (ends[0], ends[1]))
                .Select(ends => Road(places[ends[0]], places[ends[1]])),
        ];
    }

    /// <summary>The colours of the regions run into each other along ragged borders.</summary>
    public Vector3 ColourAt(Vector2 at)
    {
        var (sum, total) = (Vector3.Zero, 0f);
        at = Ragged(at);
        foreach (var region in Regions)
        {
            float weight = MathF.Pow(100 / (Vector2.Distance(at, region.Middle) + 10), 9);
            sum += new Vector3(region.Colour.Red, region.Colour.Green, region.Colour.Blue) * weight;
            total += weight;
        }
        return sum / total;
    }

    public Region RegionAt(Vector2 at) => Regions.MinBy(region => Vector2.Distance(Ragged(at), region.Middle))!;

    public float DistanceToRoad(Vector2 at) => Roads.SelectMany(road => road).Min(point => Vector2.Distance(at, point));

    void Add(Source region, Vector2 middle) =>
        Regions.Add(new(middle, region.Colour("colour", "A8C878"), region.Text("signs").Split('+'), region.Number("density", 0.5f), region));

    static Vector2 Ragged(Vector2 at) =>
        at + 90 * new Vector2(Noise.Cloud(at.X / 70, at.Y / 70, 3, 1) - 0.5f, Noise.Cloud(at.X / 70, at.Y / 70, 3, 2) - 0.5f);

    /// <summary>A road between two places, which winds to both sides of the straight line.</summary>
    static Vector2[] Road(Vector2 from, Vector2 to)
    {
        var aside = new Vector2(to.Y - from.Y, from.X - to.X) * 0.1f;
        float phase = Noise.Speck((int)from.X, (int)to.Y, 3) * MathF.Tau;
        return
        [
            .. Enumerable.Range(0, RoadPoints + 1).Select(i => (float)i / RoadPoints)
                .Select(t => Vector2.Lerp(from, to, t) + aside * MathF.Sin(t * MathF.PI) * MathF.Sin(t * 9 + phase)),
        ];
    }

    /// <summary>Converts coordinates of the lists, which are measured from the middle of the world map, with y up.</summary>
    static Vector2 FromTopLeft(string x, string y) =>
        new(Width / 2f + float.Parse(x, CultureInfo.InvariantCulture), Height / 2f - float.Parse(y, CultureInfo.InvariantCulture));
}
