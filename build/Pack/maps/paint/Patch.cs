/*
 * Renders one square of the map at a time into the shared picture. Paint gathers the triangles
 * near the square into a soup, lets a layer find the nearest one at each point, then shades and
 * inks the pixels, and brushes them last. Where there is water, a second soup and layer supply the
 * reflections. Each Paint overwrites the buffers, so an instance can serve only one thread at a
 * time.
 */
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Paints the picture piece by piece; each piece needs little memory and is painted by one core.</summary>
sealed class Patch
{
    public const int Side = 256;

    /// <summary>So many pixels around a patch are computed too, because the ink and the brush look at a pixel's surroundings.</summary>
    const int margin = 4;
    /// <summary>
    /// 256 + 2 * 4 = 264. The brush reads the inner 2 pixels of the margin and Drop up to the outer
    /// 2, so a longer reach in either needs a wider margin.
    /// </summary>
    const int wide = Side + 2 * margin;

    static readonly Vector3 sky = new(0.6f, 0.75f, 0.8f), inkTint = new(0.34f, 0.24f, 0.30f);

    /// <summary>Points per pixel, each way.</summary>
    readonly int fine;
    readonly Scene scene;
    readonly View view;
    readonly Surfaces surfaces;
    readonly Soup soup = new(), mirrored = new();
    /// <summary>
    /// A layer stores triangle numbers that are valid only in the soup it was drawn from: layer
    /// goes with soup, mirror with mirrored.
    /// </summary>
    readonly Layer layer, mirror;
    readonly Vector3[] colours = new Vector3[wide * wide];
    readonly float[] glow = new float[wide * wide];

    public Patch(Scene scene, Daylight light, int fine)
    {
        (this.scene, this.fine) = (scene, fine);
        layer = new Layer(wide * fine, wide * fine);
        mirror = new Layer(wide * fine, wide * fine);
        view = new View(scene.Land.Across);
        surfaces = new Surfaces(scene.Land, light);
    }

    public void Paint(int left, int top, Picture picture)
    {
        var window = new Window(left - margin, top - margin, wide, wide);
        soup.Gather(scene, view, window, fine, mirrored: false);
        layer.Draw(soup);
        bool water = HasWater(window);
        if (water)
        {
            mirrored.Gather(scene, view, window, fine, mirrored: true);
            mirror.Draw(mirrored);
        }
        // Leaves out the outer 2 pixels, where Drop would read outside the layer or wrap into
        // another row.
        for (int y = 2; y < wide - 2; y++)
            for (int x = 2; x < wide - 2; x++)
            {
                int at = y * wide + x, point = y * fine * layer.Width + x * fine;
                colours[at] = Pixel(point, water, out glow[at]);
                colours[at] = Mix(colours[at], colours[at] * inkTint, Ink(point));
            }
        // This needs a second pass, because Stroke reads finished, inked colours up to 2 pixels
        // away.
        for (int y = 0; y < Side && top + y < picture.Side; y++)
            for (int x = 0; x < Side && left + x < picture.Side; x++)
            {
                int at = (y + margin) * wide + x + margin;
                picture.Set(left + x, top + y, Brush.Stroke(colours, wide, at), glow[at]);
            }
    }

    bool HasWater(Window window)
    {
        // Undoes View.Project for height 0, where Away is 0.5: with Across 4, row 512 gives z = (4
        // - 2) * 2 = 4.
        for (int y = window.Top; y <= window.Bottom; y += 32)
            for (int x = window.Left; x <= window.Right; x += 32)
                if (scene.Land.AnyWater(x / (float)View.Tile, (scene.Land.Across - y / (float)View.Tile) * 2) < 0.2f)
                    return true;
        return false;
    }

    /// <summary>The colour of a pixel: the mean of its four points. The ground is so even that two are enough.</summary>
    Vector3 Pixel(int point, bool water, out float shine)
    {
        if (fine == 1) return Colour(point, 0, water, out shine);
        int below = point + layer.Width;
        if (IsGround(point) && IsGround(point + 1) && IsGround(below) && IsGround(below + 1))
        {
            shine = 0;
            // The two points lie on a diagonal and take phases 0 and 1, so both phases count
            // equally, as they do with four points.
            return (Colour(point, 0, water, out _) + Colour(below + 1, 1, water, out _)) / 2;
        }
        var colour = Colour(point, 0, water, out float a) + Colour(point + 1, 1, water, out float b)
            + Colour(below, 1, water, out float c) + Colour(below + 1, 0, water, out float d);
        shine = (a + b + c + d) / 4;
        return colour / 4;
    }

    bool IsGround(int point) => layer.Triangle[point] is var triangle and not Layer.None
        && soup.Finish(triangle) == Finish.Ground;

    Vector3 Colour(int point, int phase, bool water, out float shine)
    {
        shine = 0;
        int triangle = layer.Triangle[point];
        if (triangle == Layer.None) return sky;
        var (y, x) = Math.DivRem(point, layer.Width);
        var surface = soup.At(triangle, x + 0.5f, y + 0.5f);
        var finish = soup.Finish(triangle);
        if (finish == Finish.Glow) shine = 1;
        if (finish != Finish.Ground) return surfaces.Prop(surface, finish, phase);
        // Without water the mirror was not redrawn and may hold an earlier patch's triangles, so
        // this test must come before it is read.
        if (!water || !surfaces.UnderWater(surface.At)) return surfaces.Ground(surface, phase);
        var at = Surfaces.OnWater(surface.At);
        // Clamped, as a shift past the end of the row would read a neighbouring row.
        int swayed = Math.Clamp(x + Surfaces.Sway(at), 0, layer.Width - 1);
        int image = mirror.Triangle[y * layer.Width + swayed];
        return surfaces.Water(at, phase,
            image == Layer.None ? null : surfaces.Mirrored(mirrored.Corner(image), mirrored.Finish(image)));
    }

    /// <summary>How much ink a point gets: lines are drawn where something stands out before its background. Leaves get little ink, as crowns would
    /// turn black.</summary>
    float Ink(int point)
    {
        float ink = 0;
        for (int i = 0; i < fine * fine; i++)
        {
            int at = point + i % fine + i / fine * layer.Width;
            if (layer.Triangle[at] is var triangle && triangle == Layer.None) continue;
            var (least, strength) = soup.Finish(triangle) switch
            {
                Finish.Flat => (float.MaxValue, 0),
                Finish.Leaf => (0.35f, 0.09f),
                Finish.Ground => (0.3f, 0.1f),
                _ => (0.09f, 0.17f),
            };
            // Dividing by the number of points keeps the total independent of `fine`: if all
            // points of a wall pixel pass, it gets 0.17 * 4 = 0.68. Flat surfaces cannot exceed
            // their limit, and Drop gives 0 beside empty points, so neither is inked.
            if (layer.Drop(at) > least) ink += strength * 4 / (fine * fine);
        }
        return Math.Min(ink, 0.8f);
    }
}
