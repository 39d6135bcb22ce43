namespace Engine;

public sealed class Material
{
    public string Shader { get => throw null!; set { } }
    public Texture? Texture { get => throw null!; set { } }
    public Vector2 Offset { get => throw null!; set { } }
    public Color Tint { get => throw null!; set { } }
    public Color Rim { get => throw null!; set { } }
    public Color Flash { get => throw null!; set { } }
    public float Alpha { get => throw null!; set { } }
    public float RimPower { get => throw null!; set { } }
    public void Set(string name, Vector4 value) => throw null!;
    public void Set(string name, Texture? value) => throw null!;
}
