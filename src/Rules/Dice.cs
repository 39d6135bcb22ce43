namespace Rules;

/// <summary>All chance in the game and in the realm. Whoever steps them, a test or the tour, can have the same luck in every run.</summary>
public static class Dice
{
    [ThreadStatic] static Random? own;

    public static Random Shared => own ??= new();

    /// <summary>For the calling thread, from now on.</summary>
    public static void Load(int seed) => own = new(seed);
}
