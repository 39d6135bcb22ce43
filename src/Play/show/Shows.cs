namespace Play;

/// <summary>What the shows of single things have in common.</summary>
static class Shows
{
    /// <summary>The path of an asset. Only the last part of it must be named.</summary>
    /// <exception cref="Refusal">No asset has this name, or more than one has.</exception>
    public static string Find<T>(string kind, string name) where T : Asset
    {
        string[] alike = [.. Pack.BuiltIn.Names.Where(n => n.Contains(name, StringComparison.OrdinalIgnoreCase) && Pack.BuiltIn.Has<T>(n))];
        string[] exact = [.. alike.Where(n => ("/" + n).EndsWith("/" + name, StringComparison.OrdinalIgnoreCase))];
        if (exact.Length == 1) return exact[0];
        string others = string.Join(", ", (exact.Length > 0 ? exact : alike).Take(8));
        throw new Refusal(exact.Length > 0 ? $"Which {kind}? {others}"
            : $"There is no {kind} {name}{(others.Length > 0 ? $", but {others}" : "")}.");
    }

    /// <param name="tilt">Degrees by which the camera looks down.</param>
    /// <param name="size">Half the height of what the camera shows.</param>
    public static Camera Camera(Vector3 at, float tilt, float size) =>
        new Node("camera") { LocalPosition = at, LocalAngles = new(tilt, 0, 0) }.Add<Camera>(c =>
        {
            (c.Size, c.Background, c.Touches) = (size, Color.Hex("35453f"), true);
        });
}
