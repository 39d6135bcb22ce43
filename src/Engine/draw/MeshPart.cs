namespace Engine;

/// <summary>Shows a mesh: a thing as it is, or a part of a figure that its skeleton bends.</summary>
public sealed class MeshPart : Visual
{
    /// <summary>A pose can make the mesh so many times as large as its resting shape.</summary>
    const float Reach = 1.4f;

    Mesh? mesh;
    Node? skeleton;
    Material[] materials = [new()];
    /// <summary>The bones that bend the mesh. Null until they are looked up, as a template may name its bones after its meshes.</summary>
    Joint[]? joints;
    Node root = null!;
    Vector4[] palette = [];
    int paletteFrame = -1;

    readonly record struct Joint(Node Node, Vector3 Rest);

    /// <summary>The mesh that is shown. It is bent by the bones of the same names below <see cref="Skeleton"/>; where one is missing, the root of the
    /// skeleton takes its place.</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            joints = null;
            int wanted = value?.Data.Parts.Length ?? 0;
            if (wanted > materials.Length)
                materials = [.. materials, .. Enumerable.Repeat(materials[^1], wanted - materials.Length).Select(m => m.Copy())];
        }
    }

    /// <summary>The root of the bones. Null stands for the nearest node above with a <see cref="ClipPlayer"/>, or else the part's own node.</summary>
    public Node? Skeleton
    {
        get => skeleton;
        set
        {
            skeleton = value;
            joints = null;
        }
    }

    public bool Skinned => mesh is { Data.Bones.Length: > 0 };

    /// <summary>One material for each part of the mesh. They are copies of this component's own, so that a change shows nowhere else.</summary>
    public Material[] Materials
    {
        get => materials;
        set => materials = value.Length > 0 ? Array.ConvertAll(value, m => m.Copy()) : [new()];
    }

    public Material Material => materials[0];

    /// <summary>Copies the mesh in its current pose, to be shown by another component at the same place without any bones.</summary>
    public Mesh Bake()
    {
        var data = mesh?.Data ?? new MeshData();
        Bind();
        Matrix4x4.Invert(Node.WorldMatrix, out var toNode);
        var places = Array.ConvertAll(joints!, j => PlaceOf(j) * toNode);
        return new Mesh(new MeshData
        {
            Vertices = places.Length == 0 ? data.Vertices : Array.ConvertAll(data.Vertices, v => Bent(v, places)),
            Indices = data.Indices,
            Parts = data.Parts,
        });
    }

    internal override Stage Stage => Stage.Solid;

    internal override Sphere Bounds
    {
        get
        {
            if (!mesh.Exists) return new(Node.WorldPosition, 0);
            if (!Skinned) return mesh.Bounds.Placed(Node);
            Bind();
            var ball = mesh.Bounds.Placed(root);
            return ball with { Radius = ball.Radius * Reach };
        }
    }

    /// <summary>The node at the feet of the whole figure, also for its head, its sword or its rider.</summary>
    internal Node Feet { get; private set; } = null!;

    /// <summary>For each bone, three columns of the matrix that leads from the mesh to the world.</summary>
    internal ReadOnlySpan<Vector4> Palette
    {
        get
        {
            if (paletteFrame == Time.Frame) return palette;
            paletteFrame = Time.Frame;
            Bind();
            if (joints!.Length == 0) Write(0, Node.WorldMatrix);
            for (int i = 0; i < joints.Length; i++) Write(i, PlaceOf(joints[i]));
            return palette;
        }
    }

    internal override void Appear()
    {
        Bind();
        Feet = root;
        for (Node? node = root; node is not null; node = node.Parent)
        {
            if (ClipPlayer.On(node) is not { } player) continue;
            player.Show();
            Feet = node;
        }
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (MeshPart)source;
        Materials = from.materials;
        Mesh = from.mesh;
        Skeleton = map[from.skeleton];
    }

    void Bind()
    {
        if (joints is not null) return;
        root = skeleton.Exists ? skeleton : Skinned ? Skeletons.RootOf(Node) : Node;
        string[] names = mesh?.Data.Bones ?? [];
        joints = new Joint[names.Length];
        for (int i = 0; i < names.Length; i++)
            joints[i] = Skeletons.Bone(root, names[i]) is { } bone
                ? new(bone, mesh!.Data.BonePositions[i])
                : new(root, Vector3.Zero);
        palette = new Vector4[3 * Math.Max(names.Length, 1)];
        paletteFrame = -1;
    }

    /// <summary>The matrix that leads from the mesh to the world by this bone. As bones are unrotated at rest, only the bone's resting position has
    /// to be taken off first.</summary>
    static Matrix4x4 PlaceOf(Joint joint)
    {
        var place = joint.Node.WorldMatrix;
        place.Translation = Vector3.Transform(-joint.Rest, place);
        return place;
    }

    void Write(int bone, in Matrix4x4 m)
    {
        palette[bone * 3] = new(m.M11, m.M21, m.M31, m.M41);
        palette[bone * 3 + 1] = new(m.M12, m.M22, m.M32, m.M42);
        palette[bone * 3 + 2] = new(m.M13, m.M23, m.M33, m.M43);
    }

    static MeshVertex Bent(MeshVertex v, Matrix4x4[] places)
    {
        var m = places[v.Bone0] * v.Weights.X + places[v.Bone1] * v.Weights.Y
            + places[v.Bone2] * v.Weights.Z + places[v.Bone3] * v.Weights.W;
        return v with
        {
            Position = Vector3.Transform(v.Position, m),
            Normal = Vector3.Normalize(Vector3.TransformNormal(v.Normal, m)),
            Outline = Vector3.Normalize(Vector3.TransformNormal(v.Outline, m)),
            Sway = 0,
        };
    }
}
