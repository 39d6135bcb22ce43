namespace Engine;

public sealed class Toggle : Component
{
    public bool On { get => throw null!; set { } }
    public int Group { get => throw null!; set { } }
    public Action<bool>? Changed { get => throw null!; set { } }
    public static Toggle? Chosen(int group) => throw null!;
}
