namespace Qinglan;

/// <summary>The one instance of a manager, made when it is first asked for:
/// <code>public static LootManager Instance => One&lt;LootManager&gt;.Instance;</code></summary>
static class One<T> where T : class, new()
{
    static volatile T? instance;

    public static T Instance => instance ?? Make();

    /// <summary>Creates the instance under a lock, as several threads that read tables may ask for it at once.</summary>
    static T Make()
    {
        lock (One.Making)
        {
            if (instance is { } made) return made;
            One.AtEnd(() => instance = null);
            return instance = new();
        }
    }
}

static class One
{
    internal static readonly Lock Making = new();
    static Action? forget;

    /// <summary>Forgets all instances. This also happens when the host ends.</summary>
    public static void ForgetAll()
    {
        forget?.Invoke();
        forget = null;
    }

    public static void AtEnd(Action call)
    {
        lock (Making)
        {
            if (forget is null) App.Reset += ForgetAll;
            forget += call;
        }
    }
}
