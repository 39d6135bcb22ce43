namespace Qinglan;

/// <summary>Icons of items, symmetric pictures of which only a part is drawn, and coloured frames of equipment.</summary>
sealed class DealTexture
{
    public enum MIRROR_POS { right, topRight, bottomLeft, bottomRight }

    public const float COLOR_NONE = 0, COLOR_ORANGE = 42, COLOR_BLUE = 193, COLOR_PURPLE = 314, COLOR_GREEN = 114;
    const string Frame = "new_color";

    public static readonly MIRROR_POS[] OtherQuarters = [MIRROR_POS.topRight, MIRROR_POS.bottomLeft, MIRROR_POS.bottomRight];

    public static DealTexture Instance => One<DealTexture>.Instance;

    /// <param name="overlay">Has no effect here and below: all pictures of windows are drawn alike.</param>
    public void setTextureToIcon(Image? texture, ItemTemplate item, bool overlay = false) => setTextureToIcon(texture, item.icon, overlay);

    public void setTextureToIcon(Image? texture, string name, bool overlay = false)
    {
        if (texture.Exists) texture.Texture = SourceManager.Instance.getTextByIconName(name);
    }

    public void clearTexture(Image? texture)
    {
        if (texture.Exists) texture.Texture = null;
    }

    /// <summary>Adds a mirrored copy beside the sprite, below it, or both.</summary>
    /// <param name="makePerfect">The sprite first takes the size of its picture.</param>
    /// <param name="offset">Units by which the copy overlaps sideways; the sign means nothing. It has no effect on a copy straight below, nor on one
    /// straight beside a sprite whose pivot is at its left edge.</param>
    public Image mirrorSprite(Image sprite, MIRROR_POS pos, bool makePerfect, int offset)
    {
        if (makePerfect) sprite.FitPicture();
        var (source, size, scale) = (sprite.Node, sprite.Size, sprite.Node.LocalScale);
        var node = new Node(source.Name, source.Parent) { Layer = source.Layer };
        if (source.Active)
            foreach (var part in source.All<Component>())
                if (part.Node == source && part is not MirrorSprite && part.GetType().Assembly == GetType().Assembly)
                    ToolFunc.CopyComponent(part, node);
        node.Add<Image>(copy =>
        {
            (copy.Atlas, copy.Sprite, copy.Depth, copy.Color) = (sprite.Atlas, sprite.Sprite, sprite.Depth, sprite.Color);
            (copy.Pivot, copy.Size) = (sprite.Pivot, size);
        });
        var at = source.LocalPosition;
        size *= new Vector2(scale.X, scale.Y);
        bool below = pos is MIRROR_POS.bottomLeft or MIRROR_POS.bottomRight;
        if (pos != MIRROR_POS.bottomLeft)
        {
            // A copy is mirrored at its left edge, so it must stand two widths away.
            float edge = sprite.Pivot.X == 0 && !below ? size.X : 0;
            at.X = edge + calNewPos(at.X, size.X, edge > 0 ? 0 : offset + sprite.Pivot.X, xAxis: true);
            scale.X = -scale.X;
        }
        if (below)
        {
            at.Y = calNewPos(at.Y, size.Y, sprite.Pivot.Y, xAxis: false);
            scale.Y = -scale.Y;
        }
        (node.LocalPosition, node.LocalScale) = (at, scale);
        return node.Get<Image>();
    }

    public static float calNewPos(float old, float size, float offset, bool xAxis) =>
        xAxis ? old + size - MathF.Abs(offset) : old - size + MathF.Abs(offset);

    /// <summary>Puts a coloured frame behind an icon, or removes the frame if the hue is 0.</summary>
    public void createEqipColor(Image texture, string name, float hue)
    {
        if (texture.Node.Parent is not { } parent) return;
        parent.FindOrNull(Frame)?.Destroy();
        if (hue == 0) return;
        var frame = createTexture(name + "Frame", parent);
        (frame.Node.Name, frame.Depth) = (Frame, texture.Depth - 1);
        (frame.Node.LocalPosition, frame.Node.LocalScale) = (texture.Node.LocalPosition, texture.Node.LocalScale);
        var (red, green, blue) = hsb2rgb(hue, 1, 1);
        frame.Color = new(red, green, blue);
    }

    public Image createTexture(string name, Node parent)
    {
        new Node(name, parent) { Layer = parent.Layer }.Add<Image>();
        var image = parent.Children[^1].Get<Image>();
        setTextureToIcon(image, name);
        image.FitPicture();
        return image;
    }

    /// <param name="h">The hue, in degrees.</param>
    public static (float Red, float Green, float Blue) hsb2rgb(float h, float s, float v)
    {
        if (h < 0) return default;
        int sector = (int)(h / 60 % 6);
        float f = h / 60 - (int)(h / 60);
        float p = v * (1 - s), q = v * (1 - f * s), t = v * (1 - (1 - f) * s);
        return sector switch
        {
            0 => (v, t, p),
            1 => (q, v, p),
            2 => (p, v, t),
            3 => (p, q, v),
            4 => (t, p, v),
            _ => (v, p, q),
        };
    }
}

/// <summary>Completes a symmetric picture of which its sprite shows a half or a quarter.</summary>
sealed class MirrorSprite : Component
{
    /// <summary>Which parts are missing: the right half for 0, three quarters for any other value.</summary>
    public int mirrorMethod;
    /// <summary>Units by which the parts overlap sideways, as in <see cref="DealTexture.mirrorSprite"/>.</summary>
    public int offset;
    public bool useImageSize = true;

    public override void Wake()
    {
        if (Node.GetOrNull<Image>() is not { } sprite) return;
        var missing = mirrorMethod == 0 ? [DealTexture.MIRROR_POS.right] : DealTexture.OtherQuarters;
        foreach (var pos in missing) DealTexture.Instance.mirrorSprite(sprite, pos, useImageSize, offset);
    }
}
