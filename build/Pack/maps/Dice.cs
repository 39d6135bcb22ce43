namespace Pack.Maps;

/// <summary>Random numbers for building and scattering props, which are the same in every run.</summary>
sealed class Dice
{
    uint state;

    public Dice(int seed)
    {
        state = (uint)seed * 2654435761u + 12345;
        if (state == 0) state = 1;
        for (int i = 0; i < 4; i++) Next();
    }

    /// <summary>A random number from 0 to 1.</summary>
    public float Roll() => (Next() & 0xffffff) / 16777216f;

    public float Between(float low, float high) => low + (high - low) * Roll();

    /// <summary>A random number from -1 to 1.</summary>
    public float Sway() => Roll() * 2 - 1;

    public int Below(int count) => (int)(Next() % (uint)count);

    public float Turn() => Roll() * MathF.Tau;

    public Vector3 Direction()
    {
        float height = Sway(), angle = Turn(), radius = MathF.Sqrt(1 - height * height);
        return new(radius * MathF.Cos(angle), height, radius * MathF.Sin(angle));
    }

    uint Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return state;
    }
}
