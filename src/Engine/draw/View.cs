namespace Engine;

/// <summary>What the drawing code needs to know of a camera. Matrices are for row vectors.</summary>
sealed class View
{
    readonly Plane[] sides = new Plane[6];

    public View() { }
    public View(Camera camera) => Follow(camera);

    public int Layers { get; private set; }
    /// <summary>Size of the window.</summary>
    public Vector2 Pixels { get; private set; }
    /// <summary>Where the camera stands.</summary>
    public Matrix4x4 Place { get; private set; }
    public Matrix4x4 WorldToEye { get; private set; }
    /// <summary>Leads from the world to the cube from -1 to 1 that OpenGL draws.</summary>
    public Matrix4x4 WorldToClip { get; private set; }
    /// <summary>Height of the visible area in units of the world, where <see cref="Reduction"/> is 1.</summary>
    public float Height { get; private set; }
    public Vector3 Right => new(Place.M11, Place.M12, Place.M13);
    public Vector3 Up => new(Place.M21, Place.M22, Place.M23);
    public Vector3 Ahead => new(Place.M31, Place.M32, Place.M33);

    /// <summary>OpenGL wants depths from -1 to 1 instead of 0 to 1.</summary>
    static readonly Matrix4x4 depthForOpenGl = Matrix4x4.Identity with { M33 = 2, M43 = -1 };

    public void Follow(Camera camera)
    {
        Layers = camera.Layers;
        Pixels = App.ScreenSize;
        Place = camera.Place;
        WorldToEye = camera.ViewMatrix;
        var lens = camera.Projection;
        Height = 2 / lens.M22;
        var clip = WorldToEye * lens;
        WorldToClip = clip * depthForOpenGl;
        Vector4 x = Column(clip.M11, clip.M21, clip.M31, clip.M41), y = Column(clip.M12, clip.M22, clip.M32, clip.M42),
            z = Column(clip.M13, clip.M23, clip.M33, clip.M43), w = Column(clip.M14, clip.M24, clip.M34, clip.M44);
        sides[0] = Side(w + x);
        sides[1] = Side(w - x);
        sides[2] = Side(w + y);
        sides[3] = Side(w - y);
        sides[4] = Side(z);
        sides[5] = Side(w - z);
    }

    public bool Shows(int layer) => (Layers >> layer & 1) != 0;

    public bool Reaches(in Sphere ball)
    {
        foreach (var side in sides)
            if (Plane.DotCoordinate(side, ball.Center) < -ball.Radius) return false;
        return true;
    }

    public float DepthOf(Vector3 world) => Vector3.Dot(world - Place.Translation, Ahead);

    /// <summary>How much smaller perspective makes things at this point; 1 without perspective.</summary>
    public float Reduction(Vector3 world) => Vector4.Transform(new Vector4(world, 1), WorldToClip).W;

    /// <summary>The part of the window in which the ball can be seen.</summary>
    public Frame Around(in Sphere ball)
    {
        var at = Vector4.Transform(new Vector4(ball.Center, 1), WorldToClip);
        float nearness = MathF.Max(at.W, 1e-3f), reach = ball.Radius * Pixels.Y / (Height * nearness);
        float x = (at.X / nearness + 1) / 2 * Pixels.X, y = (1 - at.Y / nearness) / 2 * Pixels.Y;
        return new(x - reach, y - reach, x + reach, y + reach);
    }

    static Vector4 Column(float a, float b, float c, float d) => new(a, b, c, d);
    static Plane Side(Vector4 v) => Plane.Normalize(new(v));
}
