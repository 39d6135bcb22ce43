using System.Xml.Linq;
using Pack.Figures;
using Pack.Maps;
using SkiaSharp;
using Svg.Skia;

namespace Pack.WorldMap;

/// <summary>Paints the world map in layers: washes of colour, water, roads, the signs of trees and mountains, and clouds.</summary>
sealed class LandPainter : IDisposable
{
    /// <summary>Pixels per unit of the interface.</summary>
    const int Fine = 2;
    /// <summary>The distance between two places for a sign, and half the size of the sheet on which a sign is drawn, both in units.</summary>
    const int Spacing = 15, SignReach = 60;

    readonly Land land;
    readonly Dictionary<string, SKSvg> signs, layers;
    readonly SKBitmap picture = new(Land.Width * Fine, Land.Height * Fine), water = new(Land.Width, Land.Height);
    readonly SKCanvas canvas;

    public LandPainter(Land land, string folder)
    {
        this.land = land;
        signs = Groups(Path.Combine(folder, "signs.svg"));
        layers = Groups(Path.Combine(folder, "layers.svg"));
        canvas = new(picture);
        canvas.Scale(Fine);
        using var mask = new SKCanvas(water);
        mask.Clear();
        mask.DrawPicture(layers["water"].Picture);
    }

    public byte[] Paint()
    {
        Wash();
        canvas.DrawPicture(layers["water"].Picture);
        foreach (var road in land.Roads) Road(road);
        for (int y = 0; y < Land.Height / Spacing + 2; y++)
            for (int x = 0; x <= Land.Width / Spacing; x++) Sign(x, y);
        canvas.DrawPicture(layers["above"].Picture);
        using var data = picture.Encode(SKEncodedImageFormat.Jpeg, 90);
        return data.ToArray();
    }

    public void Dispose()
    {
        foreach (var drawing in signs.Values.Concat(layers.Values)) drawing.Dispose();
        canvas.Dispose();
        picture.Dispose();
        water.Dispose();
    }

    /// <summary>The drawings of an SVG file by their IDs. Each group at the top level is a drawing of its own.</summary>
    static Dictionary<string, SKSvg> Groups(string file)
    {
        var whole = SkinSource.Parse(file, File.ReadAllText(file));
        return whole.Elements(SkinSource.Svg + "g").ToDictionary(group => (string)group.Attribute("id")!, group =>
        {
            var drawing = new SKSvg();
            drawing.FromSvg(new XElement(whole.Name, whole.Attributes(), whole.Elements(SkinSource.Svg + "defs"), group).ToString());
            return drawing;
        });
    }

    /// <summary>Colours the land unevenly, as thin colour dries on paper.</summary>
    void Wash()
    {
        var pixels = new SKColor[Land.Width * Land.Height];
        Parallel.For(0, pixels.Length, i =>
        {
            var (y, x) = Math.DivRem(i, Land.Width);
            float light = 0.84f + 0.26f * Noise.Cloud(x / 46f, y / 26f, 4, 7) + 0.04f * Noise.Speck(x, y, 8);
            var colour = Vector3.Min(land.ColourAt(new(x, y)) * light, new(255));
            pixels[i] = new((byte)colour.X, (byte)colour.Y, (byte)colour.Z);
        });
        using var wash = new SKBitmap(Land.Width, Land.Height) { Pixels = pixels };
        using var image = SKImage.FromBitmap(wash);
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear));
    }

    void Road(Vector2[] points)
    {
        SKPoint[] line = [.. points.Select(point => new SKPoint(point.X, point.Y))];
        using var edge = Figures.Brush.Line(new(122, 84, 48), 7.5f);
        using var earth = Figures.Brush.Line(new(246, 226, 176), 5.5f);
        using var steps = Figures.Brush.Line(new(176, 64, 44), 2.2f);
        canvas.DrawPoints(SKPointMode.Polygon, line, edge);
        canvas.DrawPoints(SKPointMode.Polygon, line, earth);
        canvas.DrawPoints(SKPointMode.Points, [.. line.Where((_, i) => i % 2 == 0)], steps);
    }

    /// <summary>Draws a tree, a mountain or another sign, or leaves this place empty. Signs stand in clumps. Rows are drawn from the top, so that
    /// nearer signs hide those behind them.</summary>
    void Sign(int column, int row)
    {
        var at = new Vector2(column + Noise.Speck(column, row, 1), row + 0.6f * Noise.Speck(column, row, 2)) * Spacing;
        var region = land.RegionAt(at);
        if (Noise.Speck(column, row, 3) > region.Density * 4 * MathF.Pow(Noise.Wave(at.X / 50, at.Y / 40, 4), 2)) return;
        string name = region.Signs[(int)(Noise.Speck(column, row, 5) * region.Signs.Length)];
        if (!signs.TryGetValue(name, out var sign)) throw region.Source.Fault($"signs.svg has no {name}");
        if (!HasRoom(at, name.StartsWith("big", StringComparison.Ordinal) ? 24 : 8)) return;
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.Scale(0.8f + 0.4f * Noise.Speck(column, row, 6));
        canvas.Translate(-SignReach, -SignReach);
        canvas.DrawPicture(sign.Picture);
        canvas.Restore();
    }

    /// <summary>True if a sign may stand here: signs keep off roads, buttons and water.</summary>
    bool HasRoom(Vector2 foot, float radius)
    {
        var middle = foot - new Vector2(0, radius * 0.7f);
        return land.DistanceToRoad(middle) > radius + 4
            && land.Places.All(place => Vector2.Distance(middle, place) > radius + 30)
            && !((Vector2[])[foot, foot + new Vector2(radius, 0), foot - new Vector2(radius, 0), middle]).Any(IsWet);
    }

    bool IsWet(Vector2 at) =>
        water.GetPixel(Math.Clamp((int)at.X, 0, Land.Width - 1), Math.Clamp((int)at.Y, 0, Land.Height - 1)).Alpha > 0;
}
