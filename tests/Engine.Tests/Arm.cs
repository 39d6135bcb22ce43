namespace EngineTests;

/// <summary>The smallest figure: a shoulder with a hand one unit above it, and a mesh that follows the hand.</summary>
static class Arm
{
    public static Node Create(string name = "figure", Node? parent = null)
    {
        var root = new Node(name, parent);
        var shoulder = new Node("shoulder", root) { LocalPosition = new(0, 1, 0) };
        _ = new Node("hand", shoulder) { LocalPosition = new(0, 1, 0) };
        root.Add<ClipPlayer>().WhenHidden = true;
        return root;
    }

    /// <summary>A clip that turns the shoulder about the z axis, evenly, or at once if <paramref name="still"/> is set.</summary>
    public static Clip Turn(float degrees, float length = 1, bool loop = false, bool still = false)
    {
        var data = new ClipData { Length = length, Loop = loop };
        var turns = Enumerable.Range(0, still ? 1 : data.Frames)
            .Select(i => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, degrees * MathF.PI / 180 * (still ? 1 : i / (data.Frames - 1f))));
        data.Tracks = [new("shoulder", [.. turns], [])];
        return new Clip(ClipData.Read(data.ToBytes()));
    }

    public static Mesh Mesh(params string[] bones) => new(MeshData.Read(new MeshData
    {
        Bones = bones,
        BonePositions = [.. bones.Select(b => new Vector3(0, b == "hand" ? 2 : 1, 0))],
        Vertices = [.. new Vector3[] { new(0, 2, 0), new(0, 3, 0), new(1, 2, 0) }
            .Select(p => new MeshVertex(p, -Vector3.UnitZ, -Vector3.UnitZ, 0, default, 0, 0, 0, 0, Vector4.UnitX))],
        Indices = [0, 1, 2],
        Parts = [3],
    }.ToBytes()));
}
