namespace Pack.Maps;

/// <summary>Tells whether a place suits a prop.</summary>
delegate bool Suits(Terrain land, Vector2 at, Shape prop);

/// <summary>Where scattered props may stand.</summary>
static class Habitat
{
    public static readonly IReadOnlyDictionary<string, Suits> All = new Dictionary<string, Suits>
    {
        // Open ground off the ways.
        ["grass"] = (land, at, prop) => Shore(land, at) > 0.22f && Way(land, at) > 0.16f && !CliffEdge(land, at, 0.35f)
            && land.Glade.At(at.X, at.Y) > 0,
        // Groves that hide no way behind them.
        ["wood"] = (land, at, prop) => Shore(land, at) > 0.35f && Way(land, at) > 0.55f && !CliffEdge(land, at, 0.35f)
            && Grove(at) > 0.5f && HidesNoWay(land, at, prop),
        // Thick wood without clearings, which hides no way behind it either.
        ["thicket"] = (land, at, prop) => Shore(land, at) > 0.3f && Way(land, at) > 0.5f && !CliffEdge(land, at, 0.35f)
            && HidesNoWay(land, at, prop),
        ["shore"] = (land, at, prop) => land.Water.At(at.X, at.Y) is > -0.02f and < 0.12f && Way(land, at) > 0.2f,
        ["pond"] = (land, at, prop) => Shore(land, at) < -0.28f && Grove(at) > 0.42f,
        // Beside a path.
        ["edge"] = (land, at, prop) => Way(land, at) is > 0.02f and < 0.2f && Shore(land, at) > 0.25f
            && !CliffEdge(land, at, 0.3f),
        // Upon the rocks.
        ["height"] = (land, at, prop) => land.Cliff.At(at.X, at.Y) < -0.5f,
        // Anywhere on dry, level land, also on the ways: fallen leaves.
        ["land"] = (land, at, prop) => Shore(land, at) > 0.15f && !CliffEdge(land, at, 0.25f) && Grove(at) > 0.36f,
        // Near water.
        ["bank"] = (land, at, prop) => Shore(land, at) is > 0.1f and < 0.75f && Way(land, at) > 0.1f && !CliffEdge(land, at, 0.25f),
        // Patches of tall grass and flowers.
        ["tuft"] = (land, at, prop) => Shore(land, at) > 0.1f && Way(land, at) > 0.02f && !CliffEdge(land, at, 0.25f)
            && Noise.Cloud(at.X * 1.3f, at.Y * 1.3f, 2, 5) > 0.42f,
        ["floor"] = (land, at, prop) => Shore(land, at) > 0.25f && Way(land, at) > prop.Extent.Aside
            && land.Cliff.At(at.X, at.Y) > 0.45f,
    };

    /// <summary>How thickly groves stand here, from 0 to 1. Groves are a few units wide.</summary>
    static float Grove(Vector2 at) => Noise.Cloud(at.X * 0.45f, at.Y * 0.45f, 2, 77);

    static float Shore(Terrain land, Vector2 at) => land.AnyWater(at.X, at.Y);

    static float Way(Terrain land, Vector2 at) => land.AnyWay(at.X, at.Y);

    static bool CliffEdge(Terrain land, Vector2 at, float room) => Math.Abs(land.Cliff.At(at.X, at.Y) + 0.1f) <= room;

    /// <summary>True if a tall prop would hide no way: it covers the ground behind it, as wide as its crown. It may cover a part of some
    /// water.</summary>
    static bool HidesNoWay(Terrain land, Vector2 at, Shape prop)
    {
        var (aside, _, high) = prop.Extent;
        if (land.Glade.At(at.X, at.Y) < 0.2f) return false;
        float reach = high * View.Up / View.Away - 0.3f, crown = Math.Min(aside * 0.85f, 1);
        for (float behind = 0.6f; behind < reach; behind += 0.4f)
        {
            if (land.AnyWay(at.X, at.Y + behind) < (behind < reach * 0.4f ? 0.3f : crown)) return false;
            if (land.Glade.At(at.X, at.Y + behind) < -0.2f) return false;
            if (behind < reach * 0.6f && Shore(land, at with { Y = at.Y + behind }) < 0) return false;
        }
        return true;
    }
}
