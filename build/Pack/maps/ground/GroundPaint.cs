using static System.MathF;
using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Colour of the bare ground: open land first, then whatever covers it, each with a ragged edge.</summary>
sealed class GroundPaint(Terrain land)
{
    readonly Mood mood = land.Mood;
    readonly PavingPaint paving = new(land);

    /// <summary>Noise stretched along a slowly turning direction: it reads as strokes of one brush.</summary>
    readonly record struct Strokes(float Broad, float Thin)
    {
        public static Strokes At(float x, float z)
        {
            float turn = (Noise.Wave(x * 0.16f, z * 0.16f, 3) - 0.5f) * 1.5f, cos = Cos(turn), sin = Sin(turn);
            float along = x * cos + z * sin, across = -x * sin + z * cos;
            return new(Noise.Cloud(along * 2.8f, across * 6.5f, 2, 5), Noise.Wave(along * 8, across * 19, 8));
        }
    }

    public Vector3 At(Vector3 point, Vector3 normal)
    {
        float x = point.X, z = point.Z;
        var strokes = Strokes.At(x, z);
        var colour = Open(x, z, strokes);
        colour = Worn(colour, x, z, strokes);
        colour = paving.Over(colour, x, z, strokes.Thin);
        colour = Rocks(colour, point, normal);
        if (mood.Depths is { } depths) colour = Mix(colour, depths, 0.98f * Step(-0.15f, -0.6f, land.Cliff.At(x, z)));
        return Banks(colour, x, z, strokes);
    }

    Vector3 Open(float x, float z, Strokes strokes)
    {
        float hills = Noise.Cloud(x * 0.5f, z * 0.5f, 3, 21);
        float tone = hills * 0.8f + strokes.Broad * 0.22f + strokes.Thin * 0.09f - 0.06f;
        var ground = mood.Ground;
        var colour = tone < 0.45f ? Mix(ground[0], ground[1], Step(0.2f, 0.45f, tone))
            : tone < 0.62f ? Mix(ground[1], ground[2], Step(0.45f, 0.62f, tone))
            : Mix(ground[2], ground[3], Step(0.62f, 0.85f, tone));
        if (mood.Dunes > 0) colour = Drifted(colour, x, z);
        return mood.Cracks > 0 ? Cracked(colour, x, z) : colour;
    }

    /// <summary>Dunes are only painted, so that they stay level to walk on: a long bright slope, a sharp crest, a short shaded one.</summary>
    Vector3 Drifted(Vector3 colour, float x, float z)
    {
        float downwind = x * 0.2f - z * 0.24f + 1.9f * Noise.Wave(x * 0.33f, z * 0.2f, 81) + 0.2f * Noise.Wave(x * 1.1f, z * 0.7f, 82);
        float within = downwind - Floor(downwind), high = mood.Dunes * Step(0.25f, 0.6f, Noise.Wave(x * 0.4f, z * 0.25f, 83));
        float lee = Step(0.6f, 0.615f, within) * Step(1, 0.64f, within), slope = Step(0.1f, 0.6f, within) * Step(0.615f, 0.6f, within);
        colour = Mix(colour * (1 + 0.1f * slope * high), colour * mood.Shade, 0.62f * lee * high);
        float ripple = Sin((x * 2.2f - z * 4.4f + 2.6f * Noise.Cloud(x * 0.9f, z * 0.7f, 2, 84)) * Tau);
        return colour * (1 + 0.045f * mood.Ripples * ripple * (1 - lee) * Step(0.3f, 0.6f, Noise.Wave(x * 0.8f, z * 0.6f, 85)));
    }

    /// <summary>A floor of worn rock plates.</summary>
    Vector3 Cracked(Vector3 colour, float x, float z)
    {
        float bend = 0.5f * Noise.Cloud(x * 2, z * 2, 2, 71);
        var plate = Noise.Pebbles(x * 1.5f + bend, z * 1.5f + bend, 73);
        float gap = plate.Second - plate.Distance;
        colour *= 0.92f + 0.16f * plate.Tone;
        colour *= 1 + 0.10f * Step(0.14f, 0.05f, gap);
        return Mix(colour, mood.RockDark * 0.72f, mood.Cracks * 0.75f * Step(0.05f, 0.015f, gap));
    }

    /// <summary>Earth paths with a few flat stones in them.</summary>
    Vector3 Worn(Vector3 colour, float x, float z, Strokes strokes)
    {
        float edge = land.Path.At(x, z) + (strokes.Broad - 0.5f) * 0.16f + (strokes.Thin - 0.5f) * 0.07f;
        if (edge > 0.14f) return colour;
        float dry = Step(0.2f, 0.7f, Noise.Cloud(x * 5, z * 2.1f, 3, 31));
        var earth = Mix(mood.EarthDark, mood.Earth, 0.3f + 0.7f * dry);
        var stone = Noise.Pebbles(x * 8, z * 8, 77);
        // Most stones lie at the sides of a path, where nobody walks.
        if ((stone.Mark & 31) < (edge > -0.2f ? 7 : 1) && stone.Distance < 0.3f)
            earth = Mix(earth, mood.Paving * (0.9f + 0.15f * stone.Tone), Step(0.3f, 0.24f, stone.Distance));
        colour = Mix(colour, mood.EarthDark, 0.6f * Step(0.14f, 0.05f, edge));
        return Mix(colour, earth, Step(0.06f, -0.02f, edge));
    }

    /// <summary>Steep ground is bare rock, with moss on its ledges.</summary>
    Vector3 Rocks(Vector3 colour, Vector3 point, Vector3 normal)
    {
        float steep = Step(0.86f, 0.62f, normal.Y);
        if (steep <= 0 || land.Cliff.At(point.X, point.Z) > 0.5f) return colour;
        var block = Noise.Pebbles(point.X * 5.5f + point.Y * 1.5f, point.Y * 6 + point.Z * 1.2f, 5);
        var rock = Mix(mood.RockDark, mood.Rock, 0.25f + 0.6f * block.Tone + 0.3f * point.Y / mood.CliffHeight);
        rock *= 0.9f + 0.2f * Noise.Cloud(point.X * 9, point.Y * 14 + point.Z * 3, 2, 6);
        rock = Mix(rock, mood.RockDark * 0.62f, Step(0.09f, 0.02f, block.Second - block.Distance));
        return Mix(colour, rock, steep);
    }

    /// <summary>Wet earth along natural shores, a kerb of cut stone along canals.</summary>
    Vector3 Banks(Vector3 colour, float x, float z, Strokes strokes)
    {
        float shore = land.Water.At(x, z);
        if (shore < 0.16f)
        {
            var mud = Mix(mood.EarthDark, mood.Earth, strokes.Broad) * 0.96f;
            colour = Mix(colour, mud, 0.85f * Step(0.13f, 0.02f, shore + (strokes.Thin - 0.5f) * 0.05f));
        }
        float bank = land.Canal.At(x, z);
        return bank < 0.2f ? Mix(colour, paving.Kerb(x, z, bank), Step(0.165f, 0.155f, bank)) : colour;
    }
}
