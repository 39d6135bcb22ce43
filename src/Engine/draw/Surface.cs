using Raylib_cs;

namespace Engine;

/// <summary>A picture that can be drawn on, in the size that is asked for.</summary>
sealed unsafe class Surface(bool depth = false)
{
    static ShaderProgram? copy, smooth;
    static uint nothing;

    uint frame;

    /// <summary>The texture that holds what was drawn.</summary>
    public uint CardId { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>From now on everything is drawn here.</summary>
    public void Bind(int width, int height)
    {
        if (width != Width || height != Height) Make(width, height);
        Rlgl.EnableFramebuffer(frame);
        Rlgl.Viewport(0, 0, width, height);
    }

    /// <summary>Lays the surface over all of what is being drawn on.</summary>
    /// <param name="smoothed">Blurs the edges in it a little.</param>
    public void Spread(bool smoothed = false)
    {
        var program = smoothed ? smooth ??= new("screen.vert", "smooth.frag") : copy ??= new("screen.vert", "copy.frag");
        program.Use();
        Cover(CardId);
    }

    /// <summary>Runs the program in use over every point, with these textures.</summary>
    public static void Cover(uint picture, uint second = 0)
    {
        if (nothing == 0) nothing = Rlgl.LoadVertexArray();
        if (second != 0)
        {
            Rlgl.ActiveTextureSlot(1);
            Rlgl.EnableTexture(second);
        }
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(picture);
        Rlgl.EnableVertexArray(nothing);
        Rlgl.DrawVertexArray(0, 3);
    }

    void Make(int width, int height)
    {
        if (frame != 0)
        {
            // Frees the depth with it.
            Rlgl.UnloadFramebuffer(frame);
            Rlgl.UnloadTexture(CardId);
        }
        (Width, Height) = (width, height);
        frame = Rlgl.LoadFramebuffer();
        CardId = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(CardId, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(CardId, Rlgl.TEXTURE_MIN_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(CardId, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(CardId, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        Attach(CardId, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D);
        if (depth)
            Attach(Rlgl.LoadTextureDepth(width, height, true), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer);
        if (!Rlgl.FramebufferComplete(frame))
            throw new InvalidOperationException($"The graphics card cannot draw on {width} x {height} points");

        void Attach(uint texture, FramebufferAttachType place, FramebufferAttachTextureType type) =>
            Rlgl.FramebufferAttach(frame, texture, place, type, 0);
    }
}
