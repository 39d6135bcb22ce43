namespace Realm;

/// <summary>Holds one object of each type, made when it is first used. The constructor of the type takes the owner or nothing.</summary>
sealed class OnePerType(object owner)
{
    readonly Dictionary<Type, object> made = [];

    public T Get<T>() where T : class
    {
        if (!made.TryGetValue(typeof(T), out object? one))
            made[typeof(T)] = one = typeof(T).GetConstructor([owner.GetType()])?.Invoke([owner]) ?? Activator.CreateInstance<T>();
        return (T)one;
    }
}
