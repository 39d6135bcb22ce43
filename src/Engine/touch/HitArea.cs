namespace Engine;

public abstract class HitArea : Component
{
    public bool Trigger { get => throw null!; set { } }
    public Vector3 Center { get => throw null!; set { } }
}

public sealed class HitBox : HitArea
{
    public Vector3 Size { get => throw null!; set { } }
}

public sealed class HitCapsule : HitArea
{
    public float Radius { get => throw null!; set { } }
    public float Height { get => throw null!; set { } }
}
