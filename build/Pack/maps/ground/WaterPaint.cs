using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Colour of the water's surface: deeper away from the shore, with ripples and foam lines.</summary>
sealed class WaterPaint(Terrain land)
{
    static readonly Vector3 sparkle = Hex(0xe9fff6);

    readonly Vector3[] tones = land.Mood.Water;

    /// <returns>The colour, and how much of it the mirrored scenery may replace.</returns>
    public (Vector3 Colour, float Mirror) At(float x, float z)
    {
        float depth = -land.AnyWater(x, z), deep = Step(0.05f, 0.75f, depth);
        var colour = Mix(Mix(tones[0], tones[1], Step(0, 0.5f, deep)), tones[2], Step(0.4f, 1, deep));
        if (land.Mood.Winter) return (Ice(colour, x, z, depth), 0.2f * deep);
        float ripple = Ripple(x, z);
        colour *= 0.94f + 0.12f * ripple;
        colour = Mix(colour, sparkle, 0.5f * Step(0.74f, 0.83f, ripple));
        return (Foam(colour, x, z, depth), 0.5f * Step(0.08f, 0.3f, depth) * (0.75f + 0.5f * ripple));
    }

    /// <summary>The colour of ice: plates with white cracks between them, and snow blown in from the shore.</summary>
    static Vector3 Ice(Vector3 colour, float x, float z, float depth)
    {
        float bend = 0.25f * Noise.Cloud(x * 3, z * 3, 2, 45);
        var plate = Noise.Pebbles(x * 1.3f + bend, z * 1.1f + bend, 46);
        colour *= 0.94f + 0.12f * plate.Tone;
        float crack = 0.7f * Step(0.035f, 0.008f, plate.Second - plate.Distance);
        float snow = Step(0.55f, 0.85f, Noise.Cloud(x * 1.2f + z * 0.6f, z * 3, 3, 47) + 0.5f * Step(0.3f, 0.05f, depth));
        return Mix(colour, Snow, MathF.Max(crack, 0.85f * snow));
    }

    static float Ripple(float x, float z)
    {
        float large = Noise.Wave(x * 3 + 0.5f * Noise.Wave(x * 5, z * 9, 2), z * 11, 41);
        float small = Noise.Wave(x * 5.5f, z * 21 + 0.8f * Noise.Wave(x * 6, z * 6, 7), 43);
        return large * 0.6f + small * 0.4f;
    }

    /// <summary>Foam: a white line along the shore, and a broken one further in.</summary>
    static Vector3 Foam(Vector3 colour, float x, float z, float depth)
    {
        float shore = depth + (Noise.Wave(x * 7, z * 7, 12) - 0.5f) * 0.06f;
        colour = Mix(colour, Vector3.One, 0.75f * Step(0.045f, 0.065f, shore) * Step(0.105f, 0.08f, shore));
        float second = shore + 0.03f * Noise.Wave(x * 12, z * 12, 5);
        float broken = Step(0.4f, 0.6f, Noise.Wave(x * 3, z * 3, 15));
        return Mix(colour, Vector3.One, 0.3f * broken * Step(0.16f, 0.175f, second) * Step(0.21f, 0.195f, second));
    }
}
