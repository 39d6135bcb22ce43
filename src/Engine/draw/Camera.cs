namespace Engine;

public sealed class Camera : Component
{
    public static Camera? Main { get => throw null!; set { } }
    public int Order { get => throw null!; set { } }
    public int Layers { get => throw null!; set { } }
    public bool Touches { get => throw null!; set { } }
    public bool Orthographic { get => throw null!; set { } }
    public float Size { get => throw null!; set { } }
    public float FieldOfView { get => throw null!; set { } }
    public float Near { get => throw null!; set { } }
    public float Far { get => throw null!; set { } }
    public CameraClear Clear { get => throw null!; set { } }
    public Color Background { get => throw null!; set { } }
    public Color Overlay { get => throw null!; set { } }
    public float Blur { get => throw null!; set { } }
    public float Bloom { get => throw null!; set { } }
    public float Saturation { get => throw null!; set { } }
    public Vector3 ToScreen(Vector3 world) => throw null!;
    public Vector3 ToWorld(Vector3 screen) => throw null!;
    public Ray RayAt(Vector2 screen) => throw null!;
    public Node? HitAt(Vector2 screen) => throw null!;
}

public enum CameraClear { All, Depth, None }
