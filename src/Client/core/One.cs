namespace Qinglan;

/// <summary>The one instance of a manager, made when it is first asked for and forgotten when the host ends:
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
                App.Reset += () => instance = null;
            }
            return instance;
        }
    }
}
