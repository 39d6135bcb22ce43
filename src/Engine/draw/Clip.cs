namespace Engine;

public sealed class Clip : Asset
{
    public float Length { get => throw null!; }
}
