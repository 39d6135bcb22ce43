using Engine;

namespace Check;

/// <summary>Checks that the pictures, meshes and clips exist that a layout names by their path.</summary>
sealed class LayoutAssets : ILayoutRule
{
    public void Check(LayoutPart part, AssetSource source)
    {
        int before = source.Needed.Count;
        part.Kind.Needs?.Invoke(part, source);
        foreach (var (type, path) in source.Needed.Skip(before))
            if (!Pack.BuiltIn.Has(type, path)) part.Fault($"there is no {type.Name} \"{path}\"");
    }
}
