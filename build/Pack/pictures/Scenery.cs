/*
 * Builds a picture from source lines, the first for the picture and the rest for its figures.
 * Paint renders the map window, scales it to the full working size and lays it under a studio of
 * the same scale, in which the figures stand. Light and petals come after the studio is developed,
 * and only then is the result shrunk and encoded. MapFile also serves the job list, so a wrong map
 * name fails before any painting.
 */
using System.Globalization;
using Pack.Figures;
using Pack.Maps;
using SkiaSharp;

namespace Pack.Pictures;

/// <summary>Paints a window of a map, sets figures into it and lays light and petals over both.</summary>
static class Scenery
{
    const int Width = 1920, Height = 1080, Quality = 90;

    public static string MapFile(Repository repository, Source picture)
    {
        string file = Path.Combine(repository.Content, "maps", picture.Text("map") + ".map");
        return File.Exists(file) ? file : throw picture.Fault($"there is no map \"{picture.Text("map")}\"");
    }

    /// <param name="lines">The source of the picture itself, followed by those of its figures.</param>
    public static byte[] Paint(Repository repository, List<Source> lines, bool draft, SKEncodedImageFormat format)
    {
        var picture = lines[0];
        int width = (int)picture.Number("width", Width);
        // The window keeps the proportions of the full picture: a width of 960 gives a height of
        // 540 and a zoom of 2. Figures use the same zoom, so they stay in scale with the ground.
        var window = new Window((int)picture.Number("left", 0), (int)picture.Number("top", 0), width, width * Height / Width);
        float zoom = (float)Width / width;
        using var ground = Ground(MapFile(repository, picture), window, draft);
        var studio = new Studio(Width, Height, View.Tile * zoom, default);
        studio.LayGround(ground);
        var catalogue = new Catalogue(repository);
        var figures = lines.Skip(1).Select(figure => Stand(catalogue, figure, window)).ToList();
        // Shadows of all figures are gathered and filled before the first figure is drawn, so no
        // figure is darkened by a shadow painted over it.
        foreach (var figure in figures) studio.DrawShadow(figure);
        studio.FillShadows();
        foreach (var figure in figures) studio.DrawFigure(figure);
        using var painted = studio.Develop();
        // Blur and petal sizes are in pixels, so this must happen at full size; after shrinking
        // they would look larger.
        Air.Lay(painted);
        using var saved = Shrink(painted, (int)picture.Number("saved", Width));
        using var data = saved.Encode(format, Quality);
        return data.ToArray();
    }

    static SKBitmap Ground(string map, Window window, bool draft)
    {
        using var painted = Painter.Paint(Planter.Plant(MapReader.Read(map)), draft ? Maps.Quality.Draft : Maps.Quality.Full, window);
        using var part = SKBitmap.Decode(painted.Png(window));
        return part.Resize(new SKImageInfo(Width, Height), new SKSamplingOptions(SKCubicResampler.Mitchell));
    }

    static SKBitmap Shrink(SKBitmap painted, int width) =>
        painted.Resize(new SKImageInfo(width, width * Height / Width), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));

    /// <summary>Places a figure in the picture. The camera looks down at 30 degrees, so a step away from the camera is half a step up in the
    /// picture.</summary>
    static List<Solid> Stand(Catalogue catalogue, Source line, Window window)
    {
        if (line.Text("at").Split(',') is not [var x, var y]) throw line.Fault("at=x,y is missing");
        // Measures from the middle of the window, in pixels of the map, then converts to tiles. In
        // a window of 1920 by 1080 at 0,0, at=960,440 is 100 pixels above the middle, so the
        // figure stands 200 pixels' worth of ground further away.
        var at = new Vector3(Pixel(x) - window.Left - window.Width / 2f, 0, (window.Top + window.Height / 2f - Pixel(y)) * 2) / View.Tile;
        var figure = catalogue.Figure(line.Name);
        figure.Scale *= line.Number("size", 1);
        return Preview.Place(new(figure, line.Text("clip", "idle"), line.Number("time", 0.3f), line.Number("turn", 180)), at);

        // The invariant culture keeps the point as decimal sign on every machine.
        float Pixel(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number)
            ? number : throw line.Fault($"\"{text}\" is no number");
    }
}
