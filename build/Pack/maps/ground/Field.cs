namespace Pack.Maps;

/// <summary>Values over the ground plane, smooth between their grid points.</summary>
sealed class Field(int across, int away)
{
    /// <summary>Grid points per unit.</summary>
    public const int Fine = 24;

    readonly int columns = across * Fine + 1, rows = away * Fine + 1;
    readonly float[] values = new float[(across * Fine + 1) * (away * Fine + 1)];

    public void Fill(Func<Vector2, float> value) => Parallel.For(0, rows, j =>
    {
        for (int i = 0; i < columns; i++) values[j * columns + i] = value(new(i / (float)Fine, j / (float)Fine));
    });

    /// <summary>Removes the areas of another field from the areas of this one.</summary>
    public void Cut(Field other)
    {
        for (int i = 0; i < values.Length; i++) values[i] = Math.Max(values[i], -other.values[i]);
    }

    public float At(float x, float z)
    {
        x = Math.Clamp(x * Fine, 0, columns - 1.001f);
        z = Math.Clamp(z * Fine, 0, rows - 1.001f);
        int i = (int)x, j = (int)z, at = j * columns + i;
        float u = x - i, v = z - j;
        return (values[at] * (1 - u) + values[at + 1] * u) * (1 - v)
            + (values[at + columns] * (1 - u) + values[at + columns + 1] * u) * v;
    }

    /// <summary>The direction in which the values grow fastest.</summary>
    public Vector2 Slope(float x, float z)
    {
        const float e = 0.05f;
        var slope = new Vector2(At(x + e, z) - At(x - e, z), At(x, z + e) - At(x, z - e));
        return slope.LengthSquared() < 1e-8f ? Vector2.Zero : Vector2.Normalize(slope);
    }
}
