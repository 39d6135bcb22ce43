namespace Engine;

public enum FillMode { None, Horizontal, Vertical, Radial }

/// <summary>A sprite of an atlas, or a texture.</summary>
public sealed class Image : Widget
{
    static readonly Frame allOfIt = new(0, 0, 1, 1);
    const float Light = 0.125f;

    string name = "";
    Atlas? atlas;
    Texture? texture;
    Loading<Texture>? coming;
    Flipbook? flipbook;

    /// <summary>Name of a sprite; empty: none.</summary>
    public string Sprite
    {
        get => name;
        set
        {
            if (name == value) return;
            name = value ?? "";
            if (Sizes) Flow.Touch(Box);
        }
    }

    /// <summary>The atlas that has the sprite; null stands for the interface's own pictures.</summary>
    public Atlas? Atlas { get => atlas; set => atlas = value; }

    /// <summary>A texture that is shown instead of the sprite.</summary>
    public Texture? Texture { get => texture; set => (texture, coming) = (value, null); }

    /// <summary>The part of the picture that is shown, from 0 to 1, if <see cref="Mode"/> says how it is filled.</summary>
    public float Fill { get; set; } = 1;
    public FillMode Mode { get; set; }
    /// <summary>The picture is filled from the other end.</summary>
    public bool Reversed { get; set; }
    /// <summary>The picture is shown with left and right exchanged.</summary>
    public bool Mirrored { get; set; }

    /// <summary>A sprite that takes the place of the usual one while the image is grey.</summary>
    internal string? GreySprite { get; set; }

    /// <summary>The picture is only as wide as it is high, and lies at the left or top end of the widget.</summary>
    internal bool Square { get; set; }
    /// <summary>Margin around the picture, as a part of the widget's width.</summary>
    internal float Inset { get; set; }

    /// <summary>Shows the texture once it is loaded, and nothing until then: for large pictures, which would stall the frame.</summary>
    public void ShowWhenLoaded(Loading<Texture> loading)
    {
        (texture, coming) = (null, loading);
        loading.Then(loaded =>
        {
            // Another picture may have been chosen meanwhile.
            if (coming == loading) Texture = loaded;
        }, this);
    }

    /// <summary>Gives the widget the size of its picture.</summary>
    public void FitPicture()
    {
        if (texture.Exists) Size = new Vector2(texture.Width, texture.Height);
        else if (Found is { } sprite) Size = sprite.Size;
    }

    /// <summary>Shows the sprites that begin with the prefix one after the other, again and again.</summary>
    public void PlayFrames(string prefix, float perSecond) => flipbook = new(Source, prefix, perSecond);

    Atlas? Source => atlas.Exists ? atlas : Atlas.Skin;

    /// <summary>The atlas that has the sprite: the first one or, if it lacks the sprite, the interface's own.</summary>
    static Atlas? HolderOf(string sprite, Atlas? first) => first?.Has(sprite) ?? false ? first : Atlas.Skin;

    Sprite? Found => HolderOf(name, Source)?.Find(name);

    internal override Vector2 ContentSize(float width) => texture.Exists || name.Length == 0 ? default : Found?.Size ?? default;

    internal override void Paint(in Brush brush)
    {
        if (flipbook is not null) name = flipbook.Now;
        var (at, tint) = brush.Press(PictureArea, Color);
        if (texture.Exists) PaintTexture(brush, texture, at, tint);
        else if (name.Length > 0) PaintSprite(brush, at, tint);
    }

    void PaintSprite(in Brush brush, in Frame at, Color tint)
    {
        bool off = Grey && GreySprite is not null;
        string shown = off ? GreySprite! : name;
        if (HolderOf(shown, Source) is not { } source) return;
        if (source.Find(shown) is not { } sprite)
        {
            if (source.FindTexture(shown) is { } picture) PaintTexture(brush, picture, at, tint);
            else MissingPicture.Paint(brush, at, name);
            return;
        }
        source.Follow(UiRoot.Scale);
        var ink = Grey && !off ? Ink.Grey : Ink.None;
        if (Mode == FillMode.Radial)
        {
            PaintPie(brush, source.Texture, sprite.Area, at, tint);
            return;
        }
        var clip = UiBatch.Clip;
        if (Mode != FillMode.None) UiBatch.Clip = clip.Cut(brush.Around(Filled(at)));
        brush.Draw(source, sprite, at, tint, ink, Mirrored);
        if (brush.Lit) brush.Draw(source, sprite, at, new(1, 1, 1, Light), Ink.Glow, Mirrored);
        UiBatch.Clip = clip;
    }

    void PaintTexture(in Brush brush, Texture picture, in Frame at, Color tint)
    {
        var whole = Mirrored ? Brush.Mirror(allOfIt) : allOfIt;
        var ink = Grey ? Ink.Grey : Ink.None;
        if (Mode == FillMode.Radial)
        {
            PaintPie(brush, picture.CardId, whole, at, tint);
            return;
        }
        var clip = UiBatch.Clip;
        if (Mode != FillMode.None) UiBatch.Clip = clip.Cut(brush.Around(Filled(at)));
        brush.Draw(picture.CardId, whole, at, tint, ink);
        UiBatch.Clip = clip;
    }

    void PaintPie(in Brush brush, uint picture, in Frame from, in Frame at, Color tint)
    {
        float fill = Math.Clamp(Fill, 0, 1);
        brush.DrawPie(picture, from, at, tint, Reversed ? 1 - fill : 0, Reversed ? 1 : fill);
    }

    Frame PictureArea
    {
        get
        {
            var at = Area;
            float by = at.Width * Inset;
            if (by > 0) at = new(at.Left + by, at.Top + by, at.Right - by, at.Bottom - by);
            if (!Square) return at;
            float side = MathF.Min(at.Width, at.Height);
            return new(at.Left, at.Top, at.Left + side, at.Top + side);
        }
    }

    Frame Filled(in Frame at)
    {
        float fill = Math.Clamp(Fill, 0, 1);
        return (Mode, Reversed) switch
        {
            (FillMode.Horizontal, false) => at with { Right = at.Left + at.Width * fill },
            (FillMode.Horizontal, true) => at with { Left = at.Right - at.Width * fill },
            (_, false) => at with { Top = at.Bottom - at.Height * fill },
            _ => at with { Bottom = at.Top + at.Height * fill },
        };
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (Image)source;
        (name, atlas, texture, Fill, Mode) = (from.name, from.atlas, from.texture, from.Fill, from.Mode);
        (Reversed, Mirrored, GreySprite, flipbook) = (from.Reversed, from.Mirrored, from.GreySprite, from.flipbook);
        (Square, Inset) = (from.Square, from.Inset);
        if (from.coming is not null) ShowWhenLoaded(from.coming);
    }
}
