/*
 * Collects the corners and triangles of a figure and turns them into the mesh that is written out.
 * A Surface comes in through Add, where a Net decides facing, normals and shared corners, and each
 * square becomes up to two triangles. Whole forms can be merged in as well. ToMesh comes last: it
 * lists the bones in use, and scales and moves everything from the figure's space.
 */
using Engine;

namespace Pack.Figures;

readonly record struct Corner(Vector3 Position, Vector3 Normal, Vector3 Outline, float Sway, Vector2 Uv, Pull Pull);

/// <summary>A mesh under construction, in the space of its whole figure: one unit is a person's height, the figure
/// stands on y = 0 and looks along +z, its right hand at +x.</summary>
sealed partial class Form
{
    public readonly List<Corner> Corners = [];
    /// <summary>
    /// Three indices into Corners for each triangle.
    /// </summary>
    public readonly List<int> Triangles = [];

    public int Count => Triangles.Count / 3;

    public void Add(Surface surface)
    {
        // The net reads the whole surface before the first square is added, since a smooth normal
        // sums up all squares around a point. Corners are shared only within one surface, as each
        // has its own net.
        var net = new Net(surface);
        for (int i = 0; i < surface.Rows; i++)
            for (int j = 0; j < surface.Columns; j++) AddSquare(surface, net, i, j);
    }

    void AddSquare(Surface s, Net net, int i, int j)
    {
        var top = s.Paint(i, j);
        // The lower edge takes the shade of the next row, so its corners match the upper ones of
        // the square below and can be shared. The last row has no next one and uses its own paint.
        var below = s.Paint(Math.Min(i + 1, s.Rows - 1), j);
        var bottom = below.Swatch == top.Swatch ? below : top;   // within one colour, the shade changes smoothly from row to row
        var band = s.Band?.Invoke(i, j);
        int a = Corner(i, j, top, band is { } n ? new(n.Left, 0) : null);
        int b = Corner(i, j + 1, top, band is { } m ? new(m.Right, 0) : null);
        int c = Corner(i + 1, j + 1, bottom, band is { } o ? new(o.Right, 1) : null);
        int d = Corner(i + 1, j, bottom, band is { } p ? new(p.Left, 1) : null);
        // Swapping these two reverses the winding of both triangles: a, b, c and a, c, d become a,
        // d, c and a, c, b.
        if (net.Flipped) (b, d) = (d, b);
        AddTriangle(a, b, c);
        AddTriangle(a, c, d);

        // A band goes before the face, and the face before plain paint. Squares painted with
        // Swatch.Face need the surface's Face function.
        int Corner(int row, int column, Paint paint, Vector2? inBand)
        {
            var point = s.Points[row, column];
            var uv = inBand is { } at ? Palette.InBand(at)
                : paint.Swatch == Swatch.Face ? Palette.InFace(s.Face!(point))
                : Palette.Place(paint);
            return net.Corner(Corners, point, uv, s.Faceted ? net.Facet(i, j) : null, net.EdgeAt(row, column),
                s.Follow(point), s.Sway?.Invoke(row) ?? 0);
        }
    }

    void AddTriangle(int a, int b, int c)
    {
        if (a != b && b != c && a != c) Triangles.AddRange([a, b, c]);
    }

    /// <summary>Takes over another mesh, turned and moved.</summary>
    public void Add(Form other, Matrix4x4 place)
    {
        // Must be read before the corners are added: if 100 are there already, index 0 of the
        // other mesh becomes 100. The winding is kept, so the matrix must not mirror.
        int first = Corners.Count;
        Corners.AddRange(other.Corners.Select(c => c with
        {
            Position = Vector3.Transform(c.Position, place),
            Normal = Curve.Unit(Vector3.TransformNormal(c.Normal, place)),
            Outline = Curve.Unit(Vector3.TransformNormal(c.Outline, place)),
        }));
        Triangles.AddRange(other.Triangles.Select(t => t + first));
    }

    /// <summary>The finished mesh, measured from <paramref name="origin"/>. Bones for which <paramref name="known"/> is false are replaced by the
    /// node on which the mesh hangs.</summary>
    public MeshData ToMesh(Rig rig, float scale, Vector3 origin = default, Func<Bone, bool>? known = null)
    {
        known ??= _ => true;
        // The order of this list is what the vertices refer to: names, positions and the indices
        // in Vertex must all come from it.
        var bones = Corners.SelectMany(c => c.Pull.Parts).Select(p => p.Bone).Distinct().Order().ToList();
        // If no bone is known, the list stays empty and all vertices get zero ids and shares.
        if (!bones.Any(known)) bones = [];
        return new()
        {
            Bones = [.. bones.Select(b => known(b) ? BoneNames.Of(b) : "fixed")],
            BonePositions = [.. bones.Select(b => known(b) ? (rig[b] - origin) * scale : default)],
            Vertices = [.. Corners.Select(c => Vertex(c, bones, scale, origin))],
            Indices = [.. Triangles.Select(t => checked((ushort)t))],
            Parts = [Triangles.Count],
        };
    }

    /// <summary>
    /// A Pull has at most four parts, so they fit the arrays; unused places stay 0.
    /// </summary>
    static MeshVertex Vertex(Corner c, List<Bone> bones, float scale, Vector3 origin)
    {
        var ids = new byte[4];
        var shares = new float[4];
        if (bones.Count > 0)
            foreach (var ((bone, share), i) in c.Pull.Parts.Select((p, i) => (p, i)))
                (ids[i], shares[i]) = ((byte)bones.IndexOf(bone), share);
        return new((c.Position - origin) * scale, c.Normal, c.Outline, c.Sway, c.Uv,
            ids[0], ids[1], ids[2], ids[3], new(shares[0], shares[1], shares[2], shares[3]));
    }
}
