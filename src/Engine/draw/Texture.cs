namespace Engine;

public sealed class Texture : Asset
{
    public int Width { get => throw null!; }
    public int Height { get => throw null!; }
}
