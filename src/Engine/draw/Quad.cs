namespace Engine;

/// <summary>A picture that stands or lies in the world.</summary>
public sealed class Quad : Visual
{
    public Texture? Texture { get; set; }
    public Color Color { get; set; } = Color.White;
    public Vector2 Size { get; set; } = Vector2.One;
    /// <summary>Adds its light to what is behind instead of hiding it.</summary>
    public bool Additive { get; set; }
    public Facing Facing { get; set; }

    internal override Stage Stage => Facing == Facing.Ground ? Stage.Flat : Stage.Effect;
    internal override Sphere Bounds => new Sphere(Vector3.Zero, Size.Length() / 2).Placed(Node);

    internal override void Draw(View view)
    {
        if (!Texture.Exists || Color.A <= 0) return;
        var (right, up) = Facings.Axes(Facing, Node, view);
        var (x, y) = (right * Size.X / 2, up * Size.Y / 2);
        var at = Node.WorldPosition;
        Sheet.Add(at - x + y, at + x + y, at + x - y, at - x - y, Texture, Color, Additive ? 0 : 1);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (Quad)source;
        (Texture, Color, Size, Additive, Facing) = (from.Texture, from.Color, from.Size, from.Additive, from.Facing);
    }
}

/// <summary>Which way a flat thing looks: as its node does, at the camera, or up from the ground.</summary>
public enum Facing { Node, Camera, Ground }

static class Facings
{
    /// <summary>Where right and up of the picture lie in the world, as long as the node is scaled.
    /// The node's turn about its own z axis turns the picture in any case.</summary>
    public static (Vector3 Right, Vector3 Up) Axes(Facing facing, Node node, View view)
    {
        var place = node.WorldMatrix;
        if (facing == Facing.Node) return (Vector3.TransformNormal(Vector3.UnitX, place), Vector3.TransformNormal(Vector3.UnitY, place));
        var scale = node.WorldScale;
        var (right, up) = facing == Facing.Camera ? (view.Right, view.Up) : (Vector3.UnitX, Vector3.UnitZ);
        var (sin, cos) = MathF.SinCos(node.LocalAngles.Z * MathF.PI / 180);
        return ((right * cos + up * sin) * scale.X, (up * cos - right * sin) * scale.Y);
    }
}
