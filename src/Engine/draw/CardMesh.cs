using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>A mesh in the memory of the graphics card.</summary>
sealed unsafe class CardMesh
{
    const int SignedByte = 0x1400, UnsignedByte = 0x1401, Float = 0x1406;

    readonly uint array;
    readonly Leftover buffers;

    public CardMesh(MeshData data)
    {
        var corners = Array.ConvertAll(data.Vertices, v => new Corner(v, data.Bones.Length > 0));
        array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        uint points, indices;
        fixed (Corner* first = corners) points = Rlgl.LoadVertexBuffer(first, corners.Length * sizeof(Corner), false);
        Attribute(0, 3, Float, false, nameof(Corner.Place));
        Attribute(1, 3, SignedByte, true, nameof(Corner.Normal));
        Attribute(2, 4, SignedByte, true, nameof(Corner.Outward));
        Attribute(3, 2, Float, false, nameof(Corner.Uv));
        Attribute(4, 4, UnsignedByte, false, nameof(Corner.Bones));
        Attribute(5, 4, UnsignedByte, true, nameof(Corner.Weights));
        fixed (ushort* first = data.Indices)
            indices = Rlgl.LoadVertexBufferElement(first, data.Indices.Length * sizeof(ushort), false);
        Rlgl.DisableVertexArray();
        uint id = array;
        buffers = new Leftover(() =>
        {
            Rlgl.UnloadVertexArray(id);
            Rlgl.UnloadVertexBuffer(points);
            Rlgl.UnloadVertexBuffer(indices);
        });
    }

    public void Free() => buffers.Free();

    public void Draw(int firstIndex, int count)
    {
        Rlgl.EnableVertexArray(array);
        Rlgl.DrawVertexArrayElements(firstIndex, count, null);
    }

    static void Attribute(uint place, int parts, int type, bool fraction, string field)
    {
        Rlgl.SetVertexAttribute(place, parts, type, fraction, sizeof(Corner), (int)Marshal.OffsetOf<Corner>(field));
        Rlgl.EnableVertexAttribute(place);
    }

    [StructLayout(System.Runtime.InteropServices.LayoutKind.Sequential)]
    readonly struct Corner(MeshVertex v, bool boned)
    {
        public readonly Vector3 Place = v.Position;
        public readonly uint Normal = Pack(v.Normal, 0);
        public readonly uint Outward = Pack(v.Outline, v.Sway);
        public readonly Vector2 Uv = v.Uv;
        public readonly uint Bones = boned ? (uint)(v.Bone0 | v.Bone1 << 8 | v.Bone2 << 16 | v.Bone3 << 24) : 0;
        public readonly uint Weights = boned ? Shares(v.Weights) : 255;

        static uint Pack(Vector3 direction, float fourth) => Signed(direction.X) | Signed(direction.Y) << 8
            | Signed(direction.Z) << 16 | Signed(fourth) << 24;

        static uint Signed(float value) => (byte)(sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);

        /// <summary>Rounded so that they still add up to the whole: else the figure would shrink a little.</summary>
        static uint Shares(Vector4 weights)
        {
            float sum = MathF.Max(weights.X + weights.Y + weights.Z + weights.W, 1e-6f);
            uint y = (uint)(weights.Y / sum * 255), z = (uint)(weights.Z / sum * 255), w = (uint)(weights.W / sum * 255);
            return 255 - y - z - w | y << 8 | z << 16 | w << 24;
        }
    }
}
