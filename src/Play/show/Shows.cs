namespace Play;

/// <summary>What the shows of single things have in common.</summary>
static class Shows
{
    /// <summary>The path of an asset, of which its last part is enough.</summary>
    /// <exception cref="Refusal">There is none, or more than one.</exception>
    public static string Find(string kind, string name)
    {
        string[] found = [.. Pack.BuiltIn.Names.Where(n => Ends(n, name))];
        if (Array.Find(found, n => n.Length == name.Length) is { } exact) return exact;
        if (found.Length == 1) return found[0];
        if (found.Length > 1) throw new Refusal($"Which {kind}? {string.Join(", ", found.Take(8))}");
        string[] near = [.. Pack.BuiltIn.Names.Where(n => n.Contains(name, StringComparison.OrdinalIgnoreCase)).Take(8)];
        throw new Refusal($"There is no {kind} {name}{(near.Length > 0 ? $", but {string.Join(", ", near)}" : "")}.");
    }

    public static Template Template(string kind, string name) =>
        Pack.BuiltIn.Load<Template>(Find(kind, name)) ?? throw new Refusal($"{name} is no {kind}.");

    public static Camera Camera(Vector3 at, float tilt, float size) =>
        new Node("camera") { LocalPosition = at, LocalAngles = new(tilt, 0, 0) }.Add<Camera>(c =>
        {
            (c.Size, c.Background, c.Touches) = (size, Color.Hex("35453f"), true);
        });

    static bool Ends(string path, string name) =>
        path.EndsWith(name, StringComparison.OrdinalIgnoreCase) && (path.Length == name.Length || path[^(name.Length + 1)] == '/');
}
