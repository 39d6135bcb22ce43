using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using static Engine.GraphicsCard;

namespace Engine;

/// <summary>How a textured rectangle is mixed into the picture.</summary>
[Flags]
enum Ink
{
    None = 0,
    /// <summary>The texture tells only how much of each pixel is covered.</summary>
    Coverage = 8,
    /// <summary>The colour is added to what lies below.</summary>
    Glow = 16,
    Grey = 32,
}

/// <summary>Gathers textured rectangles and draws them in one call, as long as they need at most eight textures.
/// Clipping happens here, so that it costs no call either.</summary>
static unsafe class UiBatch
{
    /// <summary>The most rectangles and textures in one call. 16-bit indices reach no more rectangles.</summary>
    const int MostQuads = 16384, MostTextures = 8;

    [StructLayout(System.Runtime.InteropServices.LayoutKind.Sequential)]
    struct Vertex
    {
        public Vector2 Place, Texture;
        public uint Color;
        /// <summary>The texture's place in the list of those in use, plus the <see cref="Ink"/>.</summary>
        public float Kind;
    }

    static Vertex* vertices;
    static ShaderProgram program = null!;
    static uint shape, buffer;
    static int toClip, quads, textureCount;
    static readonly uint[] textures = new uint[MostTextures];
    static Vector2 window;

    /// <summary>The rectangle outside of which nothing is drawn.</summary>
    public static Frame Clip { get; set; }
    /// <summary>Draw calls and rectangles of the last frame.</summary>
    public static int Calls { get; private set; }
    public static int Quads { get; private set; }

    public static void Begin(Vector2 windowSize)
    {
        if (vertices is null) Open();
        window = windowSize;
        Clip = new(0, 0, windowSize.X, windowSize.Y);
    }

    public static void StartFrame() => Calls = Quads = 0;

    /// <summary>Adds an upright rectangle. Texture places run from 0 to 1, colours from top to bottom.</summary>
    public static void Add(uint texture, Ink ink, in Frame at, in Frame from, uint top, uint bottom)
    {
        var (x0, y0, x1, y1) = at;
        var (u0, v0, u1, v1) = from;
        if (x0 < Clip.Left || y0 < Clip.Top || x1 > Clip.Right || y1 > Clip.Bottom)
        {
            var seen = at.Cut(Clip);
            if (seen.Empty) return;
            float du = (u1 - u0) / (x1 - x0), dv = (v1 - v0) / (y1 - y0);
            (u0, u1) = (u0 + (seen.Left - x0) * du, u0 + (seen.Right - x0) * du);
            (v0, v1) = (v0 + (seen.Top - y0) * dv, v0 + (seen.Bottom - y0) * dv);
            (x0, y0, x1, y1) = seen;
        }
        float kind = Kind(texture, ink);
        Vertex* v = Next();
        v[0] = new() { Place = new(x0, y0), Texture = new(u0, v0), Color = top, Kind = kind };
        v[1] = new() { Place = new(x0, y1), Texture = new(u0, v1), Color = bottom, Kind = kind };
        v[2] = new() { Place = new(x1, y1), Texture = new(u1, v1), Color = bottom, Kind = kind };
        v[3] = new() { Place = new(x1, y0), Texture = new(u1, v0), Color = top, Kind = kind };
    }

    /// <summary>Adds a shape without dents, whose corners are listed in order around it: each with its place in the window and in the
    /// texture.</summary>
    public static void Add(uint texture, Ink ink, ReadOnlySpan<Vector4> corners, uint color)
    {
        Span<Vector4> shape = stackalloc Vector4[12], cut = stackalloc Vector4[12];
        corners.CopyTo(shape);
        int count = corners.Length;
        for (int edge = 0; edge < 4 && count > 0; edge++)
        {
            count = CutAt(edge, shape[..count], cut);
            cut[..count].CopyTo(shape);
        }
        float kind = Kind(texture, ink);
        for (int i = 1; i + 1 < count; i += 2)
        {
            Vertex* v = Next();
            Put(v, shape[0]);
            Put(v + 1, shape[i]);
            Put(v + 2, shape[i + 1]);
            Put(v + 3, shape[Math.Min(i + 2, count - 1)]);
        }

        void Put(Vertex* v, Vector4 corner) =>
            *v = new() { Place = new(corner.X, corner.Y), Texture = new(corner.Z, corner.W), Color = color, Kind = kind };
    }

    /// <summary>Draws what has been gathered.</summary>
    public static void Flush()
    {
        if (quads == 0) return;
        Glyphs.Upload();
        program.Use();
        ShaderProgram.Set(toClip, new Matrix4x4(2 / window.X, 0, 0, 0, 0, -2 / window.Y, 0, 0, 0, 0, -1, 0, -1, 1, 0, 1));
        for (int i = 0; i < textureCount; i++) GraphicsCard.BindTexture(textures[i], i);
        Gl.BindVertexArray(shape);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        Gl.BufferSubData(BufferTargetARB.ArrayBuffer, 0, (nuint)(quads * 4 * sizeof(Vertex)), vertices);
        GraphicsCard.Draw(0, quads * 6);
        GraphicsCard.UnbindTextures(textureCount);
        Calls++;
        Quads += quads;
        quads = textureCount = 0;
    }

    /// <summary>Packs a colour as the graphics card reads it, with its alpha multiplied by another one.</summary>
    public static uint Pack(in Color c, float alpha)
    {
        return Byte(c.R) | Byte(c.G) << 8 | Byte(c.B) << 16 | Byte(c.A * alpha) << 24;
        static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
    }

    /// <summary>Drops the rectangles that were gathered in a frame that broke off.</summary>
    public static void Reset() => quads = textureCount = 0;

    static Vertex* Next() => vertices + quads++ * 4;

    /// <summary>The value of <see cref="Vertex.Kind"/> for a texture and an ink. Makes sure that there is room for the texture and for the largest
    /// shape that can follow.</summary>
    static float Kind(uint texture, Ink ink)
    {
        if (quads + 6 > MostQuads) Flush();
        int slot = textures.AsSpan(0, textureCount).IndexOf(texture);
        if (slot < 0)
        {
            if (textureCount == MostTextures) Flush();
            slot = textureCount++;
            textures[slot] = texture;
        }
        return slot + (int)ink;
    }

    /// <summary>Keeps the part of a shape that lies on the inner side of one edge of the clip frame.</summary>
    static int CutAt(int edge, ReadOnlySpan<Vector4> shape, Span<Vector4> result)
    {
        int count = 0;
        for (int i = 0; i < shape.Length; i++)
        {
            var (a, b) = (shape[i], shape[(i + 1) % shape.Length]);
            float da = Inside(a, edge), db = Inside(b, edge);
            if (da >= 0) result[count++] = a;
            if (da >= 0 != db >= 0) result[count++] = Vector4.Lerp(a, b, da / (da - db));
        }
        return count;
    }

    static float Inside(Vector4 p, int edge) => edge switch
    {
        0 => p.X - Clip.Left,
        1 => Clip.Right - p.X,
        2 => p.Y - Clip.Top,
        _ => Clip.Bottom - p.Y,
    };

    static void Open()
    {
        vertices = (Vertex*)NativeMemory.Alloc((nuint)(MostQuads * 4 * sizeof(Vertex)));
        program = new("ui.vert", "ui.frag");
        program.Use();
        ShaderProgram.Set(program.Place("pictures"), [0, 1, 2, 3, 4, 5, 6, 7]);
        toClip = program.Place("toClip");
        shape = GraphicsCard.Shape();
        buffer = GraphicsCard.Corners<Vertex>(null, MostQuads * 4);
        GraphicsCard.Field<Vertex>(0, nameof(Vertex.Place), 2);
        GraphicsCard.Field<Vertex>(1, nameof(Vertex.Texture), 2);
        GraphicsCard.Field<Vertex>(2, nameof(Vertex.Color), 4, VertexAttribPointerType.UnsignedByte, share: true);
        GraphicsCard.Field<Vertex>(3, nameof(Vertex.Kind), 1);
        GraphicsCard.IndicesOfQuads(MostQuads);
    }
}
