namespace Engine;

public sealed class TextList : Component
{
    public void Add(string text) => throw null!;
    public void Clear() => throw null!;
}
