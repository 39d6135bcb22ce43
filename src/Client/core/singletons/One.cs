namespace Qinglan;

/// <summary>The one instance of a manager, made when it is first asked for:
/// <code>public static LootManager Instance => One&lt;LootManager&gt;.Instance;</code></summary>
static class One<T> where T : class, new()
{
    static T? instance;

    public static T Instance
    {
        get
        {
            if (instance is null)
            {
                instance = new();
                One.AtEnd(() => instance = null);
            }
            return instance;
        }
    }
}

static class One
{
    static Action? forget;

    /// <summary>Forgets all instances, as the end of the host does.</summary>
    public static void ForgetAll()
    {
        forget?.Invoke();
        forget = null;
    }

    public static void AtEnd(Action call)
    {
        if (forget is null) App.Reset += ForgetAll;
        forget += call;
    }
}
