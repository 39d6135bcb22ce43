using Engine;

namespace Check;

/// <summary>Pictures, meshes and clips that a layout names by path.</summary>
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
