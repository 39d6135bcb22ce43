namespace Engine;

/// <summary>What those who draw need to know of the camera at work. Matrices are for row vectors.</summary>
readonly struct View
{
    public View(Camera camera)
    {
        Camera = camera;
        Layers = camera.Layers;
        Pixels = App.ScreenSize;
        Place = camera.Place;
        WorldToEye = camera.ViewMatrix;
        WorldToClip = WorldToEye * camera.Projection * DepthForOpenGl;
    }

    public Camera Camera { get; }
    public int Layers { get; }
    /// <summary>Size of the window.</summary>
    public Vector2 Pixels { get; }
    public Matrix4x4 Place { get; }
    public Matrix4x4 WorldToEye { get; }
    /// <summary>To the square from -1 to 1 that OpenGL draws.</summary>
    public Matrix4x4 WorldToClip { get; }

    /// <summary>OpenGL wants depths from -1 to 1 instead of 0 to 1.</summary>
    static readonly Matrix4x4 DepthForOpenGl = Matrix4x4.Identity with { M33 = 2, M43 = -1 };

    public bool Shows(Node node) => (Layers >> node.Layer & 1) != 0;
}
