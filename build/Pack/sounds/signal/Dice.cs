namespace Pack.Sounds;

/// <summary>Random numbers. The same seed always gives the same numbers, so that a sound only changes with its text.</summary>
sealed class Dice
{
    ulong state;

    public Dice(string seed, int number = 0)
    {
        uint hash = 2166136261;
        foreach (char c in seed) hash = (hash ^ c) * 16777619;
        Seed(hash + (uint)number * 7919UL);
    }

    Dice(ulong seed) => Seed(seed);

    /// <summary>Dice of its own for one of several things that are made at the same time.</summary>
    public Dice Branch(int number) => new(state + (ulong)number * 7919UL);

    /// <summary>A random number from 0 to 1.</summary>
    public double Next()
    {
        state ^= state << 13;
        state ^= state >> 7;
        state ^= state << 17;
        return (state >> 11) * (1.0 / (1UL << 53));
    }

    /// <summary>A random number from -1 to 1.</summary>
    public double Either() => Next() * 2 - 1;

    public double Between(double low, double high) => low + (high - low) * Next();

    /// <summary>A random number that is mostly near 0 and seldom beyond 2.</summary>
    public double Bell() => Math.Sqrt(-2 * Math.Log(Next() + 1e-12)) * Math.Cos(Math.Tau * Next());

    void Seed(ulong seed)
    {
        state = seed * 0x9E3779B97F4A7C15 + 0x1234567;
        Next();
        Next();
    }
}
