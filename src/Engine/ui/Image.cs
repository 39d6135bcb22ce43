namespace Engine;

public sealed class Image : Widget
{
    public string Sprite { get => throw null!; set { } }
    public Atlas? Atlas { get => throw null!; set { } }
    public Texture? Texture { get => throw null!; set { } }
    public float Fill { get => throw null!; set { } }
    public FillMode Mode { get => throw null!; set { } }
    public bool Reversed { get => throw null!; set { } }
    public bool Mirrored { get => throw null!; set { } }
    public void FitPicture() => throw null!;
    public void PlayFrames(string prefix, float perSecond) => throw null!;
}

public enum FillMode { None, Horizontal, Vertical, Radial }
