namespace Engine;

public sealed class Slider : Component
{
    public float Value { get => throw null!; set { } }
    public Action<float>? Changed { get => throw null!; set { } }
}
