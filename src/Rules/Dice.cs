namespace Rules;

/// <summary>All random numbers of the game and the server. A test or a tour can set the seed, and then has the same luck in every run.</summary>
public static class Dice
{
    [ThreadStatic] static Random? own;

    public static Random Shared => own ??= new();

    public static double Between(double least, double most) => double.Lerp(least, most, Shared.NextDouble());

    /// <summary>A random element; null if there are none.</summary>
    public static T? Any<T>(IEnumerable<T> all) where T : class? => all.MinBy(_ => Shared.Next());

    /// <summary>Sets the seed for all further random numbers of the calling thread.</summary>
    public static void Load(int seed) => own = new(seed);
}
