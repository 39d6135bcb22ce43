using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>How much to spend on a picture.</summary>
/// <param name="Fine">Points per pixel, each way.</param>
sealed record Quality(int Suns, int SunSide, int Skies, int SkySide, int Fine)
{
    public static readonly Quality Full = new(8, 3072, 40, 1024, 2), Draft = new(2, 2048, 12, 768, 1);
}

/// <summary>Light at any point: several suns close together give soft shadows, many directions of the sky tell how open
/// a place lies.</summary>
sealed class Daylight
{
    /// <summary>From the upper left, towards the viewer: shadows fall right and slightly up. Figures use the
    /// same.</summary>
    public static readonly Vector3 Sun = Vector3.Normalize(new(-0.48f, 0.80f, -0.37f));

    readonly Mood mood;
    readonly DepthMap[] suns, skies;
    readonly LampLight lamps;

    public Daylight(Scene scene, Quality quality)
    {
        mood = scene.Land.Mood;
        lamps = new LampLight(scene);
        var dice = new Dice(5);
        var views = new List<(Vector3 Towards, int Side, Vector2 Shift)>();
        for (int i = 0; i < quality.Suns; i++)
            views.Add((Vector3.Normalize(Sun + new Vector3(dice.Sway(), dice.Sway(), dice.Sway()) * 0.035f),
                quality.SunSide, Shift(dice)));
        for (int i = 0; i < quality.Skies; i++) views.Add((Sky(i, quality.Skies), quality.SkySide, Shift(dice)));
        var maps = new DepthMap[views.Count];
        Parallel.For(0, maps.Length,
            i => maps[i] = new DepthMap(scene, views[i].Towards, views[i].Side, views[i].Shift));
        suns = maps[..quality.Suns];
        skies = maps[quality.Suns..];
    }

    /// <summary>The light by which a surface's colour is multiplied.</summary>
    /// <param name="phase">0 or 1: points next to each other ask different halves of the suns and skies.</param>
    public Vector3 At(Vector3 point, Vector3 normal, bool leaf, int phase)
    {
        var above = point + normal * (leaf ? 0.045f : 0.02f);
        float facing = Vector3.Dot(normal, Sun), sunny = Sunny(above, leaf ? 0.13f : 0.012f, phase);
        float sun = leaf
            ? Step(-0.25f, 0.85f, facing) * (0.12f + 0.88f * sunny)
            : Step(-0.02f, 0.62f, facing) * sunny;
        float open = MathF.Pow(Open(above, normal, leaf, phase), leaf ? 0.8f : 0.9f);
        var shade = Mix(mood.Deep, mood.Shade, open) * (0.78f + 0.22f * normal.Y);
        return Mix(shade, mood.Sun, sun * 0.92f) * (1 - 0.25f * (1 - open) * sun) + lamps.At(above, normal);
    }

    float Sunny(Vector3 point, float slack, int phase)
    {
        int seen = 0, asked = 0;
        for (int i = phase; i < suns.Length; i += 2, asked++)
            if (suns[i].Sees(point, slack)) seen++;
        return seen / (float)asked;
    }

    /// <summary>The part of the sky that lights a surface, by its facing.</summary>
    float Open(Vector3 point, Vector3 normal, bool leaf, int phase)
    {
        float seen = 0, whole = 0;
        for (int i = phase; i < skies.Length; i += 2)
        {
            float weight = Vector3.Dot(normal, skies[i].Towards) + (leaf ? 0.5f : 0.05f);
            if (weight <= 0) continue;
            whole += weight;
            if (skies[i].Sees(point, leaf ? 0.12f : 0.03f)) seen += weight;
        }
        return whole > 0 ? seen / whole : 0.3f;
    }

    /// <summary>Directions spread evenly over the sky.</summary>
    static Vector3 Sky(int i, int count)
    {
        float height = MathF.Sqrt(1 - (i + 0.5f) / count * 0.93f), flat = MathF.Sqrt(1 - height * height),
            angle = i * 2.399963f;
        return new(flat * MathF.Cos(angle), height, flat * MathF.Sin(angle));
    }

    static Vector2 Shift(Dice dice) => new(dice.Roll(), dice.Roll());
}
