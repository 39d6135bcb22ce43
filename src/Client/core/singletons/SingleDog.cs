namespace Qinglan;

/// <summary>Registry of the data singletons, through which a new login clears them all.</summary>
abstract class SingleDog
{
    /// <summary>In the order of their first use. Guarded by itself: table readers create some of them on their threads.</summary>
    public static readonly List<SingleDog> singledog = [];

    protected SingleDog()
    {
        lock (singledog) singledog.Add(this);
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
    static readonly Lock making = new();
    static volatile T? instance;

    public static T Instance
    {
        get
        {
            if (instance is { } made) return made;
            lock (making) return instance ??= new T();
        }
    }
}
