using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>Colour of a lit surface, by what it is made of.</summary>
sealed class Surfaces(Terrain land, Daylight light)
{
    static readonly Vector3 gleam = new(0.34f, 0.33f, 0.28f), halfway = Vector3.Normalize(Daylight.Sun + View.Eye);
    static readonly Vector3 mirrorShade = new(0.55f, 0.62f, 0.78f), mirrorLight = new(1.0f, 0.98f, 0.9f),
        mirrorGround = Hex(0x8a8f86);

    readonly GroundPaint ground = new(land);
    readonly WaterPaint water = new(land);

    public Vector3 Prop(in Vertex surface, Finish finish, int phase)
    {
        if (finish == Finish.Glow) return surface.Colour * 1.12f;
        var (at, normal, colour) = surface;
        // Thin sheets have one side only: light the one that the viewer sees.
        if (finish != Finish.Leaf && Vector3.Dot(normal, View.Eye) < 0) normal = -normal;
        if (finish is not (Finish.Leaf or Finish.Flat))
            colour *= 0.93f + 0.14f * Noise.Cloud(at.X * 9 + at.Z * 3, at.Y * 13 + at.Z * 5, 2, 61);
        if (land.Mood.Winter && finish != Finish.Flat) colour = Mix(colour, Snow, SnowOn(at, normal, finish));
        colour = Lit(colour, at, normal, finish == Finish.Leaf, phase);
        return finish == Finish.Glaze ? colour + gleam * MathF.Pow(MathF.Max(0, Vector3.Dot(normal, halfway)), 28)
            : colour;
    }

    /// <summary>How much snow covers a surface. Feet wear the snow off the decks, and tiles show through it. Grass, which is lit from straight above,
    /// stays bare.</summary>
    static float SnowOn(Vector3 at, Vector3 normal, Finish finish)
    {
        if (finish == Finish.Leaf && normal.Y > 0.9999f) return 0;
        float least = finish switch { Finish.Deck => 1.02f, Finish.Glaze => 0.5f, _ => 0.68f };
        return Step(least, least + 0.1f, normal.Y + 0.5f * (Noise.Cloud(at.X * 5, at.Z * 5 + at.Y * 4, 2, 63) - 0.5f));
    }

    public Vector3 Ground(in Vertex surface, int phase) =>
        Lit(ground.At(surface.At, surface.Normal), surface.At, surface.Normal, false, phase);

    public bool UnderWater(Vector3 point) => point.Y < Terrain.WaterLevel + 0.002f
        && land.AnyWater(point.X, point.Z) < 0.2f;

    /// <summary>The point of the water's surface through which the viewer sees a point of the bed.</summary>
    public static Vector3 OnWater(Vector3 bed) =>
        new(bed.X, Terrain.WaterLevel, bed.Z - (Terrain.WaterLevel - bed.Y) * View.Up / View.Away);

    /// <summary>By how many points ripples shift what is mirrored.</summary>
    public static int Sway(Vector3 at) => (int)((Noise.Wave(at.X * 4, at.Z * 26, 91) - 0.5f) * 16);

    public Vector3 Water(Vector3 at, int phase, Vector3? mirrored)
    {
        var (colour, mirror) = water.At(at.X, at.Z);
        colour = Lit(colour, at, Vector3.UnitY, false, phase);
        if (mirrored is not { } image) return colour;
        return Mix(colour, Mix(image, colour, 0.25f) * 0.92f, Math.Clamp(mirror * 1.35f, 0, 0.75f));
    }

    /// <summary>The colour of a surface that is mirrored in the water. It is only estimated, as ripples hide the details.</summary>
    public Vector3 Mirrored(in Vertex surface, Finish finish) => finish == Finish.Ground
        ? mirrorGround
        : surface.Colour * Mix(mirrorShade, mirrorLight, Step(-0.1f, 0.7f, Vector3.Dot(surface.Normal, Daylight.Sun)));

    Vector3 Lit(Vector3 colour, Vector3 at, Vector3 normal, bool leaf, int phase)
    {
        colour *= light.At(at, normal, leaf, phase);
        return Mix(new(Grey(colour)), colour, 1.04f);
    }
}
