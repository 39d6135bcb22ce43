namespace Engine;

/// <summary>A ribbon that the node leaves behind, for blades and things that fly.</summary>
public sealed class Trail : Visual
{
    const int Length = 64;

    readonly Edge[] edges = new Edge[Length];
    int newest, count;

    /// <summary>The two ends of the ribbon where the node once was.</summary>
    readonly record struct Edge(double Time, Vector3 Low, Vector3 High);

    public Texture? Texture { get; set; }
    public Color Color { get; set; } = Color.White;
    /// <summary>How long a piece of the ribbon stays visible.</summary>
    public float Seconds { get; set; } = 0.3f;
    public float Width { get; set; } = 0.1f;

    /// <summary>A ribbon that does not face the camera stands along the node's y axis, like a blade.</summary>
    internal Facing Facing { get; set; }
    internal float Cover { get; set; } = 0.35f;

    internal override Stage Stage => Stage.Effect;

    internal override Sphere Bounds
    {
        get
        {
            var at = Node.WorldPosition;
            var far = count > 0 ? Oldest.Low : at;
            return new((at + far) / 2, Vector3.Distance(at, far) / 2 + Width);
        }
    }

    public override void OnEnable()
    {
        base.OnEnable();
        count = 0;
    }

    internal override void Advance()
    {
        while (count > 0 && Oldest.Time < Time.Now - Seconds) count--;
        var place = Node.WorldMatrix;
        var half = Vector3.TransformNormal(Vector3.UnitY, place) * Width / 2;
        newest = (newest + 1) % Length;
        edges[newest] = new(Time.Now, place.Translation - half, place.Translation + half);
        count = Math.Min(count + 1, Length);
    }

    internal override void Draw(View view)
    {
        if (!Texture.Exists) return;
        for (int i = 0; i + 1 < count; i++)
        {
            Edge now = Seen(i, view), before = Seen(i + 1, view);
            if (now.Low == before.Low && now.High == before.High) continue;
            float head = Age(now), tail = Age(before);
            Sheet.Add(before.High, now.High, now.Low, before.Low, Texture,
                Color.Faded(1 - tail), Color.Faded(1 - head), 1 - tail, 1 - head, Cover);
        }
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (Trail)source;
        (Texture, Color, Seconds, Width) = (from.Texture, from.Color, from.Seconds, from.Width);
        (Facing, Cover) = (from.Facing, from.Cover);
    }

    Edge Oldest => At(count - 1);
    Edge At(int age) => edges[(newest - age + Length) % Length];
    float Age(Edge edge) => Math.Clamp((float)(Time.Now - edge.Time) / Seconds, 0, 1);

    /// <summary>A ribbon that faces the camera is spanned across its way, and narrows towards the end.</summary>
    Edge Seen(int age, View view)
    {
        var edge = At(age);
        if (Facing != Facing.Camera) return edge;
        var across = Vector3.Cross(Middle(Math.Max(age - 1, 0)) - Middle(Math.Min(age + 1, count - 1)), view.Ahead);
        float length = across.Length();
        across *= length < 1e-6f ? 0 : Width / 2 * (1 - 0.8f * Age(edge)) / length;
        return edge with { Low = Middle(age) - across, High = Middle(age) + across };
    }

    Vector3 Middle(int age) => (At(age).Low + At(age).High) / 2;
}
