namespace Engine;

/// <summary>The part of a node that can be touched, hit by rays and, in the world, entered by others.</summary>
public abstract class HitArea : Component
{
    int seen = -1;
    Quaternion turn, turnBack;
    Vector3 scale;

    /// <summary>All hit areas that are enabled.</summary>
    internal static List<HitArea> Areas { get; } = [];

    /// <summary>If true, this node and the other one are told when another area enters, stays in or leaves this one.</summary>
    public bool Trigger { get; set; }
    /// <summary>Touches pass through this area to what lies behind it.</summary>
    public bool LetsTouchesThrough { get; set; }
    public virtual Vector3 Center { get; set; }

    public override void OnEnable() => Areas.Add(this);
    public override void OnDisable() => Areas.Remove(this);

    internal Vector3 WorldCenter => Vector3.Transform(Center, Node.WorldMatrix);

    /// <summary>No point of the area lies farther from its centre than this.</summary>
    internal float Reach
    {
        get
        {
            FollowNode();
            return Extent(scale);
        }
    }

    /// <summary>Whether the ray hits the area, and at which distance. The ray's direction must have length one.</summary>
    internal bool Meets(Ray ray, out float distance)
    {
        FollowNode();
        return Meets(Vector3.Transform(ray.From - WorldCenter, turnBack), Vector3.Transform(ray.Direction, turnBack), scale, out distance)
            && distance >= 0;
    }

    /// <summary>The point of the area nearest to another point.</summary>
    internal Vector3 Nearest(Vector3 point)
    {
        FollowNode();
        var center = WorldCenter;
        return center + Vector3.Transform(Nearest(Vector3.Transform(point - center, turnBack), scale), turn);
    }

    /// <summary>Whether a ray hits the area. The ray is given as seen from the area's centre and turned like the area. If it starts inside, the
    /// distance is 0.</summary>
    private protected abstract bool Meets(Vector3 from, Vector3 direction, Vector3 scale, out float distance);
    private protected abstract Vector3 Nearest(Vector3 point, Vector3 scale);
    private protected abstract float Extent(Vector3 scale);

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (HitArea)source;
        (Trigger, LetsTouchesThrough, Center) = (from.Trigger, from.LetsTouchesThrough, from.Center);
    }

    void FollowNode()
    {
        // The matrix is read first, as a node counts its next move only after that.
        _ = Node.WorldMatrix;
        if (seen == Node.Moves) return;
        seen = Node.Moves;
        turn = Node.WorldRotation;
        turnBack = Quaternion.Conjugate(turn);
        scale = Vector3.Abs(Node.WorldScale);
    }
}
