using System.Runtime.InteropServices;

namespace Engine;

/// <param name="Uv">The corner's place in the texture, from the lower left.</param>
public readonly record struct QuadCorner(Vector3 Place, Vector2 Uv, Color Color);

/// <summary>Pieces of one texture that code puts together, in the node's own space.</summary>
public sealed class QuadMesh : Visual
{
    public Texture? Texture { get; set; }
    /// <summary>The corners of all pieces: four for each piece, clockwise.</summary>
    public List<QuadCorner> Corners { get; } = [];

    internal override Stage Stage => Stage.Effect;

    internal override Sphere Bounds
    {
        get
        {
            float reach = 0;
            foreach (var corner in Corners) reach = MathF.Max(reach, corner.Place.Length());
            return new Sphere(Vector3.Zero, reach).Placed(Node);
        }
    }

    internal override void Draw(View view)
    {
        if (!Texture.Exists) return;
        var place = Node.WorldMatrix;
        for (var rest = CollectionsMarshal.AsSpan(Corners); rest.Length >= 4; rest = rest[4..]) Sheet.Add(rest, place, Texture);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (QuadMesh)source;
        Texture = from.Texture;
        Corners.AddRange(from.Corners);
    }
}
