namespace Engine;

public abstract class Visual : Component
{
    public int Order { get => throw null!; set { } }
    public bool OnScreen { get => throw null!; }
}
