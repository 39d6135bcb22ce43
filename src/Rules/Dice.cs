namespace Rules;

/// <summary>All chance in the game and in the realm. Whoever steps them, a test or the tour, can have the same luck in every run.</summary>
public static class Dice
{
    [ThreadStatic] static Random? own;

    public static Random Shared => own ??= new();

    public static double Between(double least, double most) => double.Lerp(least, most, Shared.NextDouble());

    /// <summary>Null if there is none.</summary>
    public static T? Any<T>(IEnumerable<T> all) where T : class? => all.MinBy(_ => Shared.Next());

    /// <summary>For the calling thread, from now on.</summary>
    public static void Load(int seed) => own = new(seed);
}
