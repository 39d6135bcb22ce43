namespace Engine;

public sealed class Pack : EngineObject
{
    public static Pack BuiltIn { get => throw null!; }
    public static Pack? Open(string file) => throw null!;
    public static Loading<Pack> Request(string file) => throw null!;
    public IReadOnlyList<string> Names { get => throw null!; }
    public T? Load<T>(string path) where T : Asset => throw null!;
    public Loading<T> Request<T>(string path) where T : Asset => throw null!;
    public static Wait ReleaseUnused() => throw null!;

    /// <summary>Looks in all open packs.</summary>
    internal static T? Find<T>(string path) where T : Asset => null;
    internal static Loading<T> FindRequest<T>(string path) where T : Asset => new(result: null);
    internal static void Reset() { }

    private protected override void Dismantle() { }
}
