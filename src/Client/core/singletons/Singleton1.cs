namespace Qinglan;

/// <summary>A singleton of the main thread that no new login clears.</summary>
abstract class Singleton1<T> where T : class, new()
{
    static T? _instance;

    public static T Instance => _instance ??= new T();
}
