namespace Engine;

/// <summary>How particles come, move and look. Lengths are in units of the node, times in seconds, angles in degrees.
/// Copies of an effect share one recipe.</summary>
sealed record ParticleRecipe
{
    public static readonly ParticleRecipe Usual = new();

    public Texture? Texture { get; init; }

    /// <summary>How many come at once when the effect starts.</summary>
    public int Burst { get; init; }
    /// <summary>How many come each second after that.</summary>
    public float Rate { get; init; }
    public float Delay { get; init; }
    /// <summary>How long they keep coming; 0: for ever.</summary>
    public float Lasts { get; init; }
    /// <summary>Starts again so many seconds after its start; 0: never.</summary>
    public float Again { get; init; }
    public Span Life { get; init; } = new(1, 1);

    public Area From { get; init; }
    /// <summary>Extent of the area they come from: its radii or half its edges.</summary>
    public Vector3 Spread { get; init; }
    /// <summary>Way of those that do not fly outwards.</summary>
    public Vector3 Aim { get; init; }
    public Span Speed { get; init; }
    /// <summary>Speed away from the middle, or towards it below zero.</summary>
    public Span Outwards { get; init; }
    /// <summary>Speed around the node's y axis, in degrees.</summary>
    public float Orbit { get; init; }
    public float Fall { get; init; }
    /// <summary>Share of the speed that is lost in a second.</summary>
    public float Drag { get; init; }

    public Span Size { get; init; } = new(0.1f, 0.1f);
    /// <summary>Height for a width of one; 0: as the texture is, and the size is its height.</summary>
    public float Tall { get; init; } = 1;
    /// <summary>Grows from its lower edge, like a beam of light.</summary>
    public bool Standing { get; init; }
    /// <summary>Lengthened by so much for each unit of speed, and turned into its way.</summary>
    public float Stretch { get; init; }
    public Span Turn { get; init; }
    public Span Spin { get; init; }
    public Facing Facing { get; init; } = Facing.Camera;

    /// <summary>Factors over the life, evenly spaced.</summary>
    public float[] Grow { get; init; } = [1];
    public float[] Fade { get; init; } = [1, 0];
    public Color[] Tint { get; init; } = [Color.White];
    /// <summary>1 hides what is behind, 0 only adds light.</summary>
    public float Cover { get; init; } = 0.4f;

    public enum Area { Point, Ring, Disc, Ball, Box }

    /// <summary>Any value between two.</summary>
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
