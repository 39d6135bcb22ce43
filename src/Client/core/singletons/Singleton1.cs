namespace Qinglan;

/// <summary>A singleton that keeps its data when the player logs in anew.</summary>
abstract class Singleton1<T> where T : class, new()
{
    public static T Instance => One<T>.Instance;
}
