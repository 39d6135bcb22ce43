namespace Qinglan;

/// <summary>A component that exists once in its scene and is destroyed with it.</summary>
abstract class SceneNormalSingleton<T> : Component where T : Component
{
    static T? _instance;

    public static T Instance => _instance.Exists ? _instance : _instance = SceneSingletons.FindOrMake<T>();
}

/// <summary>A component that exists once and outlives its scene.</summary>
abstract class SceneSingleton<T> : Component where T : Component
{
    static T? _instance;

    public static T Instance
    {
        get
        {
            if (_instance.Exists) return _instance;
            _instance = SceneSingletons.FindOrMake<T>();
            _instance.Node.Root.Persistent = true;
            return _instance;
        }
    }
}

static class SceneSingletons
{
    public static T FindOrMake<T>() where T : Component =>
        Scenes.First<T>() ?? new Node(typeof(T).FullName!).Add<T>();
}
