namespace Engine;

/// <summary>Inert objects returned in place of missing ones, so that code for one missing part goes on with the rest.</summary>
static class StandIns
{
    static readonly Dictionary<Type, Component> made = [];
    static Node? node;

    public static Node Node
    {
        get
        {
            if (node is not null) return node;
            node = new Node("missing", null, asleep: true);
            node.Destroy();
            return node;
        }
    }

    public static T Of<T>(Node owner) where T : Component
    {
        if (!made.TryGetValue(typeof(T), out var standIn))
        {
            standIn = (Component)Activator.CreateInstance(Concrete(typeof(T)), nonPublic: true)!;
            standIn.MarkMissing(owner);
            made[typeof(T)] = standIn;
        }
        return (T)standIn;
    }

    static Type Concrete(Type wanted) => !wanted.IsAbstract
        ? wanted
        : wanted.Assembly.GetTypes().First(t => !t.IsAbstract && t.IsSubclassOf(wanted));

    public static void Reset()
    {
        made.Clear();
        node = null;
    }
}
