using Engine;

namespace Check;

/// <summary>Checks that the skin has the pictures that a layout names by a single word.</summary>
sealed class LayoutSprites : ILayoutRule
{
    public void Check(LayoutPart part, AssetSource source)
    {
        if (part.Kind is UiKind && part.Get("pic") is { } name && !name.Contains('/') && Atlas.Skin is { } skin && !skin.Has(name))
            part.Fault($"the skin has no picture \"{name}\"");
    }
}
