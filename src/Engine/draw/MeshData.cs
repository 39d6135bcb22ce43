using System.Text;

namespace Engine;

/// <summary>One corner of a mesh. <see cref="Outline"/> is a normal smoothed over hard edges, along which the
/// outline grows; <see cref="Sway"/> says how freely hair and cloth move.</summary>
public record struct MeshVertex(Vector3 Position, Vector3 Normal, Vector3 Outline, float Sway, Vector2 Uv,
    byte Bone0, byte Bone1, byte Bone2, byte Bone3, Vector4 Weights);

/// <summary>A mesh as a file: written by the content tool, read by the engine. In the bind pose every bone is
/// unrotated, so its position says all. One entry in <see cref="Parts"/> per material: how many indices it uses.</summary>
public sealed class MeshData
{
    const int Magic = 0x314D4C51;

    public string[] Bones = [];
    public Vector3[] BonePositions = [];
    public MeshVertex[] Vertices = [];
    public ushort[] Indices = [];
    public int[] Parts = [];

    public byte[] ToBytes()
    {
        using var stream = new MemoryStream();
        using var w = new BinaryWriter(stream, Encoding.UTF8);
        w.Write(Magic);
        w.Write(Bones.Length);
        for (int i = 0; i < Bones.Length; i++)
        {
            w.Write(Bones[i]);
            Write(w, BonePositions[i]);
        }
        w.Write(Vertices.Length);
        foreach (var v in Vertices)
        {
            Write(w, v.Position);
            Write(w, v.Normal);
            Write(w, v.Outline);
            w.Write(v.Sway);
            w.Write(v.Uv.X);
            w.Write(v.Uv.Y);
            w.Write([v.Bone0, v.Bone1, v.Bone2, v.Bone3]);
            w.Write([Share(v.Weights.X), Share(v.Weights.Y), Share(v.Weights.Z), Share(v.Weights.W)]);
        }
        w.Write(Indices.Length);
        foreach (ushort index in Indices) w.Write(index);
        w.Write(Parts.Length);
        foreach (int count in Parts) w.Write(count);
        w.Flush();
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">The bytes are not a sound mesh.</exception>
    public static MeshData Read(ReadOnlySpan<byte> bytes)
    {
        var r = new AssetReader(bytes, Magic);
        var mesh = new MeshData();
        int bones = r.Count(13);
        mesh.Bones = new string[bones];
        mesh.BonePositions = new Vector3[bones];
        for (int i = 0; i < bones; i++)
        {
            mesh.Bones[i] = r.Text();
            mesh.BonePositions[i] = r.Vector3();
        }
        mesh.Vertices = new MeshVertex[r.Count(56)];
        foreach (ref var v in mesh.Vertices.AsSpan())
        {
            v = new(r.Vector3(), r.Vector3(), r.Vector3(), r.Float(), new(r.Float(), r.Float()),
                r.Byte(), r.Byte(), r.Byte(), r.Byte(), new Vector4(r.Byte(), r.Byte(), r.Byte(), r.Byte()) / 255);
            if (bones > 0 && Math.Max(Math.Max(v.Bone0, v.Bone1), Math.Max(v.Bone2, v.Bone3)) >= bones)
                throw new InvalidDataException("a vertex names a bone that the mesh does not have");
        }
        mesh.Indices = new ushort[r.Count(2)];
        foreach (ref ushort index in mesh.Indices.AsSpan())
        {
            index = r.Ushort();
            if (index >= mesh.Vertices.Length) throw new InvalidDataException("an index lies beyond the vertices");
        }
        mesh.Parts = new int[r.Count(4)];
        foreach (ref int count in mesh.Parts.AsSpan()) count = r.Int();
        if (mesh.Parts.Any(p => p < 0) || mesh.Parts.Sum(p => (long)p) != mesh.Indices.Length)
            throw new InvalidDataException("the parts do not make up the mesh");
        return mesh;
    }

    static void Write(BinaryWriter w, Vector3 v)
    {
        w.Write(v.X);
        w.Write(v.Y);
        w.Write(v.Z);
    }

    static byte Share(float weight) => (byte)Math.Clamp(MathF.Round(weight * 255), 0, 255);
}
