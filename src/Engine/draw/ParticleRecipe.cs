namespace Engine;

/// <summary>How particles come, move and look. Lengths are in units of the node, times in seconds, angles in degrees.
/// Copies of an effect share one recipe.</summary>
sealed record ParticleRecipe
{
    public static readonly ParticleRecipe Usual = new();

    public Texture? Texture { get; init; }

    /// <summary>How many particles appear at once when the effect starts.</summary>
    public int Burst { get; init; }
    /// <summary>How many particles appear each second after the start.</summary>
    public float Rate { get; init; }
    public float Delay { get; init; }
    /// <summary>How long new particles keep appearing; 0 means for ever.</summary>
    public float Lasts { get; init; }
    /// <summary>The effect starts again so many seconds after its start; 0 means never.</summary>
    public float Again { get; init; }
    public Span Life { get; init; } = new(1, 1);

    public Area From { get; init; }
    /// <summary>Extent of the area in which particles appear: its radii, or half the length of its edges.</summary>
    public Vector3 Spread { get; init; }
    /// <summary>The direction in which particles fly at <see cref="Speed"/>.</summary>
    public Vector3 Aim { get; init; }
    public Span Speed { get; init; }
    /// <summary>Speed away from the middle of the area; below zero the particles fly towards it.</summary>
    public Span Outwards { get; init; }
    /// <summary>Degrees per second by which the particles circle around the node's y axis.</summary>
    public float Orbit { get; init; }
    public float Fall { get; init; }
    /// <summary>Share of its speed that a particle loses in a second.</summary>
    public float Drag { get; init; }

    public Span Size { get; init; } = new(0.1f, 0.1f);
    /// <summary>A particle's height for a width of one. With 0 it has the proportions of the texture, and <see cref="Size"/> is its height.</summary>
    public float Tall { get; init; } = 1;
    /// <summary>A particle grows upwards from its lower edge, like a beam of light.</summary>
    public bool Standing { get; init; }
    /// <summary>By how much each unit of speed lengthens a particle. Above 0, particles also point where they fly.</summary>
    public float Stretch { get; init; }
    public Span Turn { get; init; }
    public Span Spin { get; init; }
    public Facing Facing { get; init; } = Facing.Camera;

    /// <summary>Factors of a particle's size over its life, evenly spaced in time.</summary>
    public float[] Grow { get; init; } = [1];
    public float[] Fade { get; init; } = [1, 0];
    public Color[] Tint { get; init; } = [Color.White];
    /// <summary>How much a particle covers: 1 hides what is behind, 0 only adds light.</summary>
    public float Cover { get; init; } = 0.4f;

    public enum Area { Point, Ring, Disc, Ball, Box }

    /// <summary>A range of values, from which each particle gets one at random.</summary>
    public readonly record struct Span(float Low, float High)
    {
        public float Pick(float chance) => Low + (High - Low) * chance;
    }

    public int Most => Burst + (int)MathF.Ceiling(Rate * MathF.Min(Life.High, Lasts > 0 ? Lasts : float.MaxValue));

    /// <summary>How far from the node a particle can get.</summary>
    public float Reach => Spread.Length() + Size.High * MathF.Max(Tall, 1) * Max(Grow)
        + (MathF.Abs(Speed.High) + MathF.Max(MathF.Abs(Outwards.Low), MathF.Abs(Outwards.High))) * Life.High
        + MathF.Abs(Fall) * Life.High * Life.High / 2;

    public static float At(float[] curve, float share)
    {
        float at = share * (curve.Length - 1);
        int from = Math.Min((int)at, curve.Length - 1), to = Math.Min(from + 1, curve.Length - 1);
        return curve[from] + (curve[to] - curve[from]) * (at - from);
    }

    public static Color At(Color[] curve, float share)
    {
        float at = share * (curve.Length - 1);
        int from = Math.Min((int)at, curve.Length - 1), to = Math.Min(from + 1, curve.Length - 1);
        var mixed = Vector4.Lerp(curve[from].Vector, curve[to].Vector, at - from);
        return new(mixed.X, mixed.Y, mixed.Z, mixed.W);
    }

    static float Max(float[] values)
    {
        float most = 0;
        foreach (float value in values) most = MathF.Max(most, value);
        return most;
    }
}
