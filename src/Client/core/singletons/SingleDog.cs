namespace Qinglan;

/// <summary>Registry of the data singletons. All are cleared when the player leaves the world, and when his role enters it again after a lost
/// connection.</summary>
abstract class SingleDog
{
    /// <summary>All data singletons, in the order of their first use. The list is its own lock, as the threads that read tables add to it,
    /// too.</summary>
    public static readonly List<SingleDog> singledog = [];

    protected SingleDog()
    {
        lock (singledog) singledog.Add(this);
        One.AtEnd(() => singledog.Remove(this));
    }

    public abstract void clearData();

    /// <summary>Clears all data singletons, also those that are created meanwhile.</summary>
    public static void clear()
    {
        for (int i = 0; At(i) is { } dog; i++) dog.clearData();
    }

    static SingleDog? At(int index)
    {
        lock (singledog) return index < singledog.Count ? singledog[index] : null;
    }
}

/// <summary>A data singleton, made on first use by whichever thread comes first.</summary>
abstract class Singleton<T> : SingleDog where T : Singleton<T>, new()
{
    public static T Instance => One<T>.Instance;
}
