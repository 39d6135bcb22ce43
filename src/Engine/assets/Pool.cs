namespace Engine;

public sealed class Pool : EngineObject
{
    public Pool(string name, Node? group = null) { }
    public static Pool? Named(string name) => throw null!;
    public Node Group { get => throw null!; }
    public void Register(string name, Template template, PoolRules rules) => throw null!;
    public Node? Take(string name, Node? parent = null) => throw null!;
    public void Return(Node node, float after = 0) => throw null!;

    internal static void CullAll() { }
    internal static void Reset() { }

    private protected override void Dismantle() { }
}

public record PoolRules(int Preload = 0, int Limit = 0, bool ReuseOldest = false, int Keep = 20, float CullEvery = 1, int CullCount = 3);
