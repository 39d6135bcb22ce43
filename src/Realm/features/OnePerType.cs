namespace Realm;

/// <summary>One object of each type, made on first use. Its constructor takes the owner or nothing.</summary>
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
