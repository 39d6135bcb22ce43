/*
 * Uploads a mesh once, so that drawing only binds its vertex array and names a range of indices.
 * The constructor packs each vertex into a Corner, describes the fields as attributes 0 to 5, and
 * leaves the deletion of the vertex array and both buffers to a Leftover, to which Free passes on.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using static Engine.GraphicsCard;

namespace Engine;

/// <summary>A mesh in the memory of the graphics card.</summary>
sealed unsafe class CardMesh
{
    readonly uint shape;
    readonly Leftover buffers;

    public CardMesh(MeshData data)
    {
        var made = Array.ConvertAll(data.Vertices, v => new Corner(v, data.Bones.Length > 0));
        uint id = shape = GraphicsCard.Shape(), corners;
        fixed (Corner* first = made) corners = GraphicsCard.Corners(first, made.Length);
        // Count and type must match how Corner packs the field: a changed field needs its line
        // here changed too.
        GraphicsCard.Field<Corner>(0, nameof(Corner.Place), 3);
        GraphicsCard.Field<Corner>(1, nameof(Corner.Normal), 3, VertexAttribPointerType.Byte, share: true);
        GraphicsCard.Field<Corner>(2, nameof(Corner.Outward), 4, VertexAttribPointerType.Byte, share: true);
        GraphicsCard.Field<Corner>(3, nameof(Corner.Uv), 2);
        GraphicsCard.Field<Corner>(4, nameof(Corner.Bones), 4, VertexAttribPointerType.UnsignedByte);
        GraphicsCard.Field<Corner>(5, nameof(Corner.Weights), 4, VertexAttribPointerType.UnsignedByte, share: true);
        uint indices = GraphicsCard.Indices(data.Indices);
        // Uses the local id, as reading the field shape would make the lambda hold this mesh.
        buffers = new Leftover(() =>
        {
            Gl.DeleteVertexArray(id);
            Gl.DeleteBuffer(corners);
            Gl.DeleteBuffer(indices);
        });
    }

    public void Free() => buffers.Free();

    public void Draw(int firstIndex, int count)
    {
        Gl.BindVertexArray(shape);
        GraphicsCard.Draw(firstIndex, count);
    }

    [StructLayout(System.Runtime.InteropServices.LayoutKind.Sequential)]
    readonly struct Corner(MeshVertex v, bool boned)
    {
        public readonly Vector3 Place = v.Position;
        public readonly uint Normal = Pack(v.Normal, 0);
        public readonly uint Outward = Pack(v.Outline, v.Sway);
        public readonly Vector2 Uv = v.Uv;
        public readonly uint Bones = boned ? (uint)(v.Bone0 | v.Bone1 << 8 | v.Bone2 << 16 | v.Bone3 << 24) : 0;
        /// <summary>
        /// Without bones, index 0 gets the full weight of 255.
        /// </summary>
        public readonly uint Weights = boned ? Shares(v.Weights) : 255;

        static uint Pack(Vector3 direction, float fourth) => Signed(direction.X) | Signed(direction.Y) << 8
            | Signed(direction.Z) << 16 | Signed(fourth) << 24;

        /// <summary>
        /// 1 becomes 127 and -1 becomes -127, stored as 129. The cast to byte keeps the sign bits
        /// out of the neighbouring bytes in Pack.
        /// </summary>
        static uint Signed(float value) => (byte)(sbyte)MathF.Round(Math.Clamp(value, -1, 1) * 127);

        /// <summary>Packs the weights of a corner's bones into bytes that always add up to 255; otherwise the figure would shrink a little.</summary>
        static uint Shares(Vector4 weights)
        {
            float sum = MathF.Max(weights.X + weights.Y + weights.Z + weights.W, 1e-6f);
            // These three are rounded down and X takes the rest: weights 0.5, 0.25, 0.25, 0 give
            // 129, 63, 63, 0. If all are zero, X gets 255.
            uint y = (uint)(weights.Y / sum * 255), z = (uint)(weights.Z / sum * 255), w = (uint)(weights.W / sum * 255);
            return 255 - y - z - w | y << 8 | z << 16 | w << 24;
        }
    }
}
