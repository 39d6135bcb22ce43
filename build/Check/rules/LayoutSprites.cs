using Engine;

namespace Check;

/// <summary>Pictures that a layout names by one word come from the skin.</summary>
sealed class LayoutSprites : ILayoutRule
{
    public void Check(LayoutPart part, AssetSource source)
    {
        if (part.Kind is UiKind && part.Get("pic") is { } name && !name.Contains('/') && Atlas.Skin is { } skin && !skin.Has(name))
            part.Fault($"the skin has no picture \"{name}\"");
    }
}
