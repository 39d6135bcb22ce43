namespace Engine;

public sealed class TextInput : Component
{
    public string Text { get => throw null!; set { } }
    public int Limit { get => throw null!; set { } }
    public bool Focused { get => throw null!; set { } }
    public bool Secret { get => throw null!; set { } }
    public Action<string>? Changed { get => throw null!; set { } }
    public Action<string>? Submitted { get => throw null!; set { } }
}
