namespace Engine;

/// <summary>Shows the layers of its mask, looking along its node's z axis.</summary>
public sealed class Camera : Component
{
    static readonly List<Camera> running = [];
    static Camera? main;
    int order;

    /// <summary>The camera that was made the main one. If it does not run, the running camera of the lowest order.</summary>
    public static Camera? Main
    {
        get => main.Exists && main.Running ? main : running.Count > 0 ? running[0] : null;
        set => main = value;
    }

    /// <summary>The cameras that draw, lowest order first.</summary>
    internal static List<Camera> InOrder => running;

    /// <summary>The camera's position and lens as of the last frame that was drawn.</summary>
    internal View View { get; } = new();

    /// <summary>Cameras of a higher order draw over those of a lower one.</summary>
    public int Order
    {
        get => order;
        set
        {
            if (order == value) return;
            order = value;
            if (running.Remove(this)) Join();
        }
    }

    /// <summary>Which layers the camera shows: one bit for each.</summary>
    public int Layers { get; set; } = -1;
    /// <summary>Whether touches reach the things that this camera shows.</summary>
    public bool Touches { get; set; }
    public bool Orthographic { get; set; } = true;
    /// <summary>Half the height of an orthographic view.</summary>
    public float Size { get; set; } = 1;
    /// <summary>Degrees from the top to the bottom edge of a perspective view.</summary>
    public float FieldOfView { get; set; } = 60;
    /// <summary>In a large window, the things that this camera shows grow only as much as the widgets do.</summary>
    public bool FollowsInterface { get; set; }
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 100;
    public CameraClear Clear { get; set; }
    public Color Background { get; set; } = Color.Black;
    /// <summary>A colour that is laid over everything drawn up to this camera, as strong as its alpha.</summary>
    public Color Overlay { get; set; } = Color.Clear;
    public float Blur { get; set; }
    public float Bloom { get; set; }
    public float Saturation { get; set; } = 1;

    /// <summary>Converts a point of the world to pixels from the bottom left of the window; z is its distance along the view.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var seen = Vector4.Transform(new Vector4(world, 1), ViewMatrix);
        var clip = Vector4.Transform(seen, Projection);
        float w = MathF.Max(clip.W, 1e-6f);
        var half = App.ScreenSize / 2;
        return new(half.X + clip.X / w * half.X, half.Y + clip.Y / w * half.Y, seen.Z);
    }

    /// <summary>The point of the world that lies below a pixel, z units away from the camera.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        var (from, direction) = Through(new(screen.X, screen.Y));
        return Vector3.Transform(from + direction * screen.Z, Place);
    }

    public Ray RayAt(Vector2 screen)
    {
        var (from, direction) = Through(screen);
        var place = Place;
        return new(Vector3.Transform(from + direction * Near, place),
            Vector3.Normalize(Vector3.TransformNormal(direction, place)));
    }

    /// <summary>What a touch would reach: the topmost thing below a pixel.</summary>
    public Node? HitAt(Vector2 screen) => Picking.At(this, screen);

    /// <summary>This camera becomes the main one when it starts.</summary>
    internal bool BecomesMain { get; set; }

    public override void OnEnable()
    {
        Join();
        if (BecomesMain) main = this;
    }

    public override void OnDisable() => running.Remove(this);

    /// <summary>The node's place without its scale, which changes nothing of what a camera shows.</summary>
    internal Matrix4x4 Place
    {
        get
        {
            var place = Matrix4x4.CreateFromQuaternion(Node.WorldRotation);
            place.Translation = Node.WorldPosition;
            return place;
        }
    }

    internal Matrix4x4 ViewMatrix => Matrix4x4.Invert(Place, out var view) ? view : Matrix4x4.Identity;

    internal Matrix4x4 Projection
    {
        get
        {
            float aspect = App.ScreenSize.X / App.ScreenSize.Y;
            return Orthographic
                ? Matrix4x4.CreateOrthographicLeftHanded(2 * HalfHeight * aspect, 2 * HalfHeight, Near, Far)
                : Matrix4x4.CreatePerspectiveFieldOfViewLeftHanded(2 * MathF.Atan(HalfHeight), aspect, Near, Far);
        }
    }

    /// <summary>Half the height of the visible area; with perspective, as measured one unit away from the camera.</summary>
    float HalfHeight => (Orthographic ? Size : MathF.Tan(FieldOfView * MathF.PI / 360)) * (FollowsInterface ? UiRoot.Room : 1);

    internal static void Reset()
    {
        main = null;
        running.Clear();
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Camera)source;
        (Order, Layers, Touches, Clear, Background) = (from.Order, from.Layers, from.Touches, from.Clear, from.Background);
        (Orthographic, Size, FieldOfView, Near, Far) = (from.Orthographic, from.Size, from.FieldOfView, from.Near, from.Far);
        (Overlay, Blur, Bloom, Saturation) = (from.Overlay, from.Blur, from.Bloom, from.Saturation);
        (BecomesMain, FollowsInterface) = (from.BecomesMain, from.FollowsInterface);
    }

    void Join()
    {
        int at = running.Count;
        while (at > 0 && running[at - 1].order > order) at--;
        running.Insert(at, this);
    }

    /// <summary>Where a pixel's line of sight starts and which way it runs per unit of depth, seen from the camera.</summary>
    (Vector3 From, Vector3 Direction) Through(Vector2 screen)
    {
        var half = App.ScreenSize / 2;
        var point = (screen - half) / half.Y * HalfHeight;
        return Orthographic ? (new(point, 0), Vector3.UnitZ) : (Vector3.Zero, new(point, 1));
    }
}

public enum CameraClear { All, Depth, None }
