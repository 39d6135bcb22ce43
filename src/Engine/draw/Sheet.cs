using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using static Engine.GraphicsCard;

namespace Engine;

/// <summary>Gathers textured quads and draws them in few calls: up to eight textures go into one.</summary>
static unsafe class Sheet
{
    const int Quads = 16384, Textures = 8;

    static readonly Corner[] corners = new Corner[Quads * 4];
    static readonly Texture?[] textures = new Texture?[Textures];
    static ShaderProgram? program;
    static uint shape, buffer;
    static int first, count, bound, toClip;

    [StructLayout(System.Runtime.InteropServices.LayoutKind.Sequential)]
    struct Corner
    {
        public Vector3 Place;
        public Vector2 Uv;
        public Vector4 Colour;
        public Vector2 Kind;
    }

    /// <summary>How many draw calls this class has made since the start; tests keep an eye on it.</summary>
    public static int Calls { get; private set; }

    public static void Begin(View view)
    {
        program ??= Make();
        program.Use();
        ShaderProgram.Set(toClip, view.WorldToClip);
    }

    /// <summary>Adds a quad. Its corners are listed clockwise from the top left of the texture.</summary>
    /// <param name="cover">How much the quad covers: 1 hides what is behind, 0 only adds light; between them light shows on bright ground
    /// too.</param>
    public static void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Texture texture, Color colour, float cover = 1) =>
        Add(a, b, c, d, texture, colour, colour, 0, 1, cover);

    /// <summary>Adds a piece of a ribbon, with a colour for its beginning (a, d) and one for its end (b, c).</summary>
    public static void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Texture texture, Color begin, Color end,
        float left, float right, float cover, float top = 0, float bottom = 1)
    {
        var quad = Next(texture, cover, out var kind);
        quad[0] = new() { Place = a, Uv = new(left, top), Colour = begin.Vector, Kind = kind };
        quad[1] = new() { Place = b, Uv = new(right, top), Colour = end.Vector, Kind = kind };
        quad[2] = new() { Place = c, Uv = new(right, bottom), Colour = end.Vector, Kind = kind };
        quad[3] = new() { Place = d, Uv = new(left, bottom), Colour = begin.Vector, Kind = kind };
    }

    /// <summary>Adds a quad whose four corners each have a colour and a place in the texture, counted from its lower left.</summary>
    public static void Add(ReadOnlySpan<QuadCorner> four, in Matrix4x4 place, Texture texture)
    {
        var quad = Next(texture, 1, out var kind);
        for (int i = 0; i < quad.Length; i++)
        {
            var (at, uv, colour) = four[i];
            quad[i] = new() { Place = Vector3.Transform(at, place), Uv = new(uv.X, 1 - uv.Y), Colour = colour.Vector, Kind = kind };
        }
    }

    public static void Flush()
    {
        if (count > 0) Draw();
        first += count;
        count = bound = 0;
        Array.Clear(textures);
    }

    /// <summary>Drops the quads that were gathered in a frame that broke off.</summary>
    public static void Reset()
    {
        first = count = bound = 0;
        Array.Clear(textures);
    }

    static Span<Corner> Next(Texture texture, float cover, out Vector2 kind)
    {
        if (first + count == Quads)
        {
            Flush();
            first = 0;
        }
        kind = new(SlotOf(texture), cover);
        return corners.AsSpan((first + count++) * 4, 4);
    }

    static void Draw()
    {
        for (int i = 0; i < bound; i++) GraphicsCard.BindTexture(textures[i]!.CardId, i);
        Gl.BindVertexArray(shape);
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, buffer);
        Gl.BufferSubData<Corner>(BufferTargetARB.ArrayBuffer, first * 4 * sizeof(Corner), corners.AsSpan(first * 4, count * 4));
        GraphicsCard.Draw(first * 6, count * 6);
        GraphicsCard.UnbindTextures(bound);
        Calls++;
    }

    static int SlotOf(Texture texture)
    {
        int slot = 0;
        while (slot < bound && !ReferenceEquals(textures[slot], texture)) slot++;
        if (slot == Textures)
        {
            Flush();
            slot = 0;
        }
        if (slot == bound) textures[bound++] = texture;
        return texture.Light ? slot + Textures : slot;
    }

    static ShaderProgram Make()
    {
        var made = new ShaderProgram("sheet.vert", "sheet.frag");
        made.Use();
        ShaderProgram.Set(made.Place("pictures"), [0, 1, 2, 3, 4, 5, 6, 7]);
        toClip = made.Place("toClip");
        shape = GraphicsCard.Shape();
        buffer = GraphicsCard.Corners<Corner>(null, Quads * 4);
        GraphicsCard.Field<Corner>(0, nameof(Corner.Place), 3);
        GraphicsCard.Field<Corner>(1, nameof(Corner.Uv), 2);
        GraphicsCard.Field<Corner>(2, nameof(Corner.Colour), 4);
        GraphicsCard.Field<Corner>(3, nameof(Corner.Kind), 2);
        GraphicsCard.IndicesOfQuads(Quads);
        return made;
    }
}
