namespace Qinglan;

/// <summary>A singleton that no new login clears.</summary>
abstract class Singleton1<T> where T : class, new()
{
    public static T Instance => One<T>.Instance;
}
