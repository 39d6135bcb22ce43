using System.Runtime.InteropServices;
using Silk.NET.OpenGL;
using SkiaSharp;

namespace Engine;

/// <summary>The graphics card: OpenGL itself, and methods for what the engine often asks of it.</summary>
static unsafe class GraphicsCard
{
    /// <summary>The functions of OpenGL, under their own names.</summary>
    public static GL Gl { get; private set; } = null!;

    /// <summary>A white texture, for everything that has no texture of its own.</summary>
    public static uint White { get; private set; }

    /// <summary>Pixels that a texture can have on each side.</summary>
    public static int LargestTexture { get; private set; }

    /// <summary>Connects to OpenGL. Call this once the window's OpenGL can be used.</summary>
    /// <param name="find">Finds the address of an OpenGL function by its name.</param>
    public static void Open(Func<string, nint> find)
    {
        Gl = GL.GetApi(find);
        LargestTexture = Gl.GetInteger(GetPName.MaxTextureSize);
        // The rows of a texture's pixels follow each other in memory without gaps.
        Gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        uint white = uint.MaxValue;
        White = Texture(&white, 1, 1);
    }

    /// <summary>Makes a texture that is smoothed when it is scaled and does not repeat beyond its edges.</summary>
    /// <param name="points">The texture's pixels; null leaves the texture empty.</param>
    /// <param name="grey">The texture has one byte for each pixel instead of four; shaders read it as red.</param>
    /// <param name="shrinks">The texture is often drawn much smaller than it is, so smaller copies (mipmaps) are made of it.</param>
    public static uint Texture(void* points, int width, int height, bool grey = false, bool shrinks = false)
    {
        uint id = Gl.GenTexture();
        Gl.BindTexture(TextureTarget.Texture2D, id);
        Gl.TexImage2D(TextureTarget.Texture2D, 0, grey ? InternalFormat.R8 : InternalFormat.Rgba8, (uint)width, (uint)height, 0,
            grey ? PixelFormat.Red : PixelFormat.Rgba, PixelType.UnsignedByte, points);
        if (shrinks) Gl.GenerateMipmap(TextureTarget.Texture2D);
        Set(TextureParameterName.TextureMagFilter, GLEnum.Linear);
        Set(TextureParameterName.TextureMinFilter, shrinks ? GLEnum.LinearMipmapLinear : GLEnum.Linear);
        Set(TextureParameterName.TextureWrapS, GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, GLEnum.ClampToEdge);
        return id;

        static void Set(TextureParameterName name, GLEnum value) => Gl.TexParameter(TextureTarget.Texture2D, name, (int)value);
    }

    /// <summary>Lets shaders read the texture by the sampler of this number.</summary>
    public static void BindTexture(uint texture, int sampler = 0)
    {
        Gl.ActiveTexture(TextureUnit.Texture0 + sampler);
        Gl.BindTexture(TextureTarget.Texture2D, texture);
    }

    /// <summary>PERF: a driver that draws in software reads every texture that is bound, even where a pixel does not need it.</summary>
    public static void UnbindTextures(int count)
    {
        while (count > 0) BindTexture(0, --count);
    }

    /// <summary>Makes and binds the array that remembers the buffers, fields and indices of a shape.</summary>
    public static uint Shape()
    {
        uint id = Gl.GenVertexArray();
        Gl.BindVertexArray(id);
        return id;
    }

    /// <summary>Makes the buffer of corners for the shape that is bound.</summary>
    /// <param name="corners">Null makes an empty buffer, for corners that change all the time.</param>
    public static uint Corners<T>(T* corners, int count) where T : unmanaged
    {
        uint id = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.ArrayBuffer, id);
        Gl.BufferData(BufferTargetARB.ArrayBuffer, (nuint)(count * sizeof(T)), corners,
            corners is null ? BufferUsageARB.DynamicDraw : BufferUsageARB.StaticDraw);
        return id;
    }

    /// <summary>Hands a field of the corners to the shader's input of this number.</summary>
    /// <param name="share">Whole numbers reach the shader divided by the largest one that their type can hold.</param>
    public static void Field<T>(uint input, string field, int parts, VertexAttribPointerType type = VertexAttribPointerType.Float,
        bool share = false) where T : unmanaged
    {
        Gl.VertexAttribPointer(input, parts, type, share, (uint)sizeof(T), (void*)Marshal.OffsetOf<T>(field));
        Gl.EnableVertexAttribArray(input);
    }

    /// <summary>Makes the buffer of indices for the shape that is bound, with three indices for each triangle.</summary>
    public static uint Indices(ReadOnlySpan<ushort> indices)
    {
        uint id = Gl.GenBuffer();
        Gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, id);
        Gl.BufferData(BufferTargetARB.ElementArrayBuffer, indices, BufferUsageARB.StaticDraw);
        return id;
    }

    /// <summary>Makes the indices for a shape of so many quads, whose four corners each are listed in order around the quad.</summary>
    public static uint IndicesOfQuads(int count)
    {
        var indices = new ushort[count * 6];
        ReadOnlySpan<int> order = [0, 1, 2, 0, 2, 3];
        for (int i = 0; i < indices.Length; i++) indices[i] = (ushort)(i / 6 * 4 + order[i % 6]);
        return Indices(indices);
    }

    /// <summary>Draws triangles of the shape that is bound.</summary>
    public static void Draw(int firstIndex, int count) =>
        Gl.DrawElements(PrimitiveType.Triangles, (uint)count, DrawElementsType.UnsignedShort, (void*)(firstIndex * sizeof(ushort)));

    /// <summary>Makes a shader program from two files in draw/shaders.</summary>
    /// <exception cref="InvalidOperationException">The driver refuses the program; the message says why.</exception>
    public static uint Program(string vertex, string fragment)
    {
        uint program = Gl.CreateProgram();
        uint[] shaders = [Shader(ShaderType.VertexShader, vertex), Shader(ShaderType.FragmentShader, fragment)];
        foreach (uint shader in shaders) Gl.AttachShader(program, shader);
        Gl.LinkProgram(program);
        if (Gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0) throw Refusal($"{vertex} with {fragment}", Gl.GetProgramInfoLog(program));
        // OpenGL keeps the shaders until the program itself is deleted.
        foreach (uint shader in shaders) Gl.DeleteShader(shader);
        return program;
    }

    /// <summary>Reads back what has been drawn on the window.</summary>
    public static SKBitmap Read(int width, int height)
    {
        var read = new uint[width * height];
        Gl.ReadPixels<uint>(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, read);
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var points = new Span<uint>((void*)picture.GetPixels(), read.Length);
        // OpenGL counts rows from the bottom, the picture from the top.
        for (int y = 0; y < height; y++) read.AsSpan(y * width, width).CopyTo(points[((height - 1 - y) * width)..]);
        return picture;
    }

    static uint Shader(ShaderType type, string file)
    {
        using var source = typeof(GraphicsCard).Assembly.GetManifestResourceStream(file)
            ?? throw new InvalidOperationException($"There is no shader {file}");
        uint shader = Gl.CreateShader(type);
        Gl.ShaderSource(shader, new StreamReader(source).ReadToEnd());
        Gl.CompileShader(shader);
        return Gl.GetShader(shader, ShaderParameterName.CompileStatus) != 0 ? shader : throw Refusal(file, Gl.GetShaderInfoLog(shader));
    }

    static InvalidOperationException Refusal(string what, string why) => new($"The graphics card refuses {what}: {why}");
}
