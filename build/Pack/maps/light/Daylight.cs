using System.Collections.Concurrent;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>How much work the light of a picture is worth: the number of suns and parts of the sky, and how finely each looks at the map.</summary>
/// <param name="Fine">Points per pixel, each way.</param>
sealed record Quality(int Suns, int SunSide, int Skies, int SkySide, int Fine)
{
    public static readonly Quality Full = new(8, 3072, 40, 1024, 2), Draft = new(2, 2048, 12, 768, 1);
}

/// <summary>Light at any point: several suns close together give soft shadows, many directions of the sky tell how open
/// a place lies.</summary>
sealed class Daylight : IDisposable
{
    /// <summary>The direction to the sun, which stands high on the left and on the viewer's side: shadows fall to the right and slightly up. Figures
    /// are lit from the same direction.</summary>
    public static readonly Vector3 Sun = Vector3.Normalize(new(-0.48f, 0.80f, -0.37f));

    readonly Mood mood;
    LightViews[] halves;
    readonly LampLight lamps;

    public Daylight(Scene scene, Quality quality)
    {
        mood = scene.Land.Mood;
        lamps = new LampLight(scene);
        var dice = new Dice(5);
        var maps = new List<DepthMap>();
        int size = 0;
        void Add(Vector3 towards, int side)
        {
            maps.Add(new(scene.Land, towards, side, new(dice.Roll(), dice.Roll()), size));
            size += maps[^1].Size;
        }
        for (int i = 0; i < quality.Suns; i++)
            Add(Vector3.Normalize(Sun + new Vector3(dice.Sway(), dice.Sway(), dice.Sway()) * 0.035f), quality.SunSide);
        for (int i = 0; i < quality.Skies; i++) Add(Sky(i, quality.Skies), quality.SkySide);
        float[] depths = new float[size];
        Parallel.ForEach(Partitioner.Create(maps, EnumerablePartitionerOptions.NoBuffering), map => map.Draw(scene, depths));
        halves = [.. Enumerable.Range(0, 2).Select(half => new LightViews([.. maps.Where((_, i) => i % 2 == half)], quality.Suns / 2, depths))];
    }

    /// <summary>Frees a third of a gigabyte, even if a thread that has not quite ended still refers to this light.</summary>
    public void Dispose() => halves = [];

    /// <summary>The light by which a surface's colour is multiplied.</summary>
    /// <param name="phase">0 or 1, in turns from point to point: each point only asks one half of the suns and of the sky.</param>
    public Vector3 At(Vector3 point, Vector3 normal, bool leaf, int phase)
    {
        var above = point + normal * (leaf ? 0.045f : 0.02f);
        float facing = Vector3.Dot(normal, Sun);
        var (sunny, seen) = leaf ? halves[phase].At(above, normal, 0.13f, 0.12f, 0.5f) : halves[phase].At(above, normal, 0.012f, 0.03f, 0.05f);
        float sun = leaf
            ? Step(-0.25f, 0.85f, facing) * (0.12f + 0.88f * sunny)
            : Step(-0.02f, 0.62f, facing) * sunny;
        float open = MathF.Pow(seen, leaf ? 0.8f : 0.9f);
        var shade = Mix(mood.Deep, mood.Shade, open) * (0.78f + 0.22f * normal.Y);
        return Mix(shade, mood.Sun, sun * 0.92f) * (1 - 0.25f * (1 - open) * sun) + lamps.At(above, normal);
    }

    /// <summary>Directions spread evenly over the sky.</summary>
    static Vector3 Sky(int i, int count)
    {
        float height = MathF.Sqrt(1 - (i + 0.5f) / count * 0.93f), flat = MathF.Sqrt(1 - height * height),
            angle = i * 2.399963f;
        return new(flat * MathF.Cos(angle), height, flat * MathF.Sin(angle));
    }
}
