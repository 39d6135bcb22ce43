namespace Engine;

public sealed class Text : Asset
{
    public string Content { get => throw null!; }
    public ReadOnlyMemory<byte> Bytes { get => throw null!; }
}
