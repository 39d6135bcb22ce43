namespace Engine;

/// <summary>A picture that stands or lies in the world.</summary>
public sealed class Quad : Visual
{
    public Texture? Texture { get; set; }
    public Color Color { get; set; } = Color.White;
    public Vector2 Size { get; set; } = Vector2.One;
    /// <summary>The picture adds its light to what is behind instead of hiding it.</summary>
    public bool Additive { get; set; }
    public Facing Facing { get; set; }
    /// <summary>The part of the texture that is shown: its lower left corner, and its share of width and height. Beyond its
    /// edges the texture repeats.</summary>
    public Vector2 Offset { get; set; }
    public Vector2 Share { get; set; } = Vector2.One;

    internal override Stage Stage => Facing == Facing.Ground ? Stage.Flat : Stage.Effect;
    internal override Sphere Bounds => new Sphere(Vector3.Zero, Size.Length() / 2).Placed(Node);

    internal override void Draw(View view)
    {
        if (!Texture.Exists || Color.A <= 0) return;
        var (right, up) = Facings.Axes(Facing, Node, view);
        var (x, y) = (right * Size.X / 2, up * Size.Y / 2);
        var at = Node.WorldPosition;
        // Textures do not repeat on the graphics card, so what reaches beyond the texture's edge is drawn as a piece of its own.
        var from = Offset - Vector2.Round(Offset, MidpointRounding.ToNegativeInfinity);
        var seam = Vector2.Min((Vector2.One - from) / Share, Vector2.One);
        for (int piece = 0; piece < 4; piece++)
        {
            var beyond = new Vector2(piece % 2, piece / 2);
            var (low, high) = (seam * beyond, Vector2.Lerp(seam, Vector2.One, beyond));
            if (low.X >= high.X || low.Y >= high.Y) continue;
            var (lowUv, highUv) = (from + low * Share - beyond, from + high * Share - beyond);
            Sheet.Add(Corner(low.X, high.Y), Corner(high.X, high.Y), Corner(high.X, low.Y), Corner(low.X, low.Y), Texture, Color, Color,
                lowUv.X, highUv.X, Additive ? 0 : 1, top: 1 - highUv.Y, bottom: 1 - lowUv.Y);
        }

        Vector3 Corner(float across, float upward) => at + x * (2 * across - 1) + y * (2 * upward - 1);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (Quad)source;
        (Texture, Color, Size, Additive, Facing) = (from.Texture, from.Color, from.Size, from.Additive, from.Facing);
        (Offset, Share) = (from.Offset, from.Share);
    }
}

/// <summary>Which way a flat thing looks: as its node does, at the camera, or up from the ground.</summary>
public enum Facing { Node, Camera, Ground }

static class Facings
{
    /// <summary>The picture's right and up in the world, as long as the node's scale. The node can turn a picture that faces the camera only about
    /// its own z axis, and one that lies on the ground only about the upright axis.</summary>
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
