namespace Qinglan;

/// <summary>Registry of the data singletons, through which a new login clears them all.</summary>
abstract class SingleDog
{
    /// <summary>In the order of their first use. Guarded by itself: table readers create some of them on their threads.</summary>
    public static readonly List<SingleDog> singledog = [];

    protected SingleDog()
    {
        lock (singledog) singledog.Add(this);
        One.AtEnd(() => singledog.Remove(this));
    }

    public abstract void clearData();

    /// <summary>Singletons that register meanwhile are cleared too.</summary>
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
