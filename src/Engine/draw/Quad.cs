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
    /// <summary>Where right and up of the picture lie in the world, as long as the node is scaled. What faces the camera
    /// is turned by the node about its own z axis only, what lies on the ground about the upright one.</summary>
    public static (Vector3 Right, Vector3 Up) Axes(Facing facing, Node node, View view)
    {
        if (facing == Facing.Camera)
        {
            var scale = node.WorldScale;
            var (sin, cos) = MathF.SinCos(node.LocalAngles.Z * MathF.PI / 180);
            return ((view.Right * cos + view.Up * sin) * scale.X, (view.Up * cos - view.Right * sin) * scale.Y);
        }
        var place = node.WorldMatrix;
        var right = Vector3.TransformNormal(Vector3.UnitX, place);
        return facing == Facing.Node
            ? (right, Vector3.TransformNormal(Vector3.UnitY, place))
            : (right with { Y = 0 }, Vector3.TransformNormal(Vector3.UnitZ, place) with { Y = 0 });
    }
}
