namespace Qinglan;

/// <summary>Keeps a bar at a point of a figure, and disappears together with it.</summary>
sealed class HPBar : Component
{
    public Node? tag_point;

    public override void Update()
    {
        if (tag_point.Exists) Node.WorldPosition = tag_point.WorldPosition;
        else Node.Destroy();
    }
}
