using Silk.NET.OpenGL;
using static Engine.GraphicsCard;

namespace Engine;

/// <summary>A picture that can be drawn on, in the size that is asked for.</summary>
sealed unsafe class Surface(bool depth = false)
{
    static ShaderProgram? copy, smooth;
    static uint nothing;

    uint frame, depths;

    /// <summary>The texture that holds what was drawn.</summary>
    public uint CardId { get; private set; }
    public int Width { get; private set; }
    public int Height { get; private set; }

    /// <summary>Directs all further drawing to this surface.</summary>
    public void Bind(int width, int height)
    {
        if (width != Width || height != Height) Make(width, height);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        Gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    /// <summary>Lays the surface over all of what is being drawn on.</summary>
    /// <param name="smoothed">Blurs the edges in the surface's picture a little.</param>
    public void Spread(bool smoothed = false)
    {
        var program = smoothed ? smooth ??= new("screen.vert", "smooth.frag") : copy ??= new("screen.vert", "copy.frag");
        program.Use();
        Cover(CardId);
    }

    /// <summary>Runs the current shader program over every pixel, with these textures.</summary>
    public static void Cover(uint picture, uint second = 0)
    {
        if (nothing == 0) nothing = GraphicsCard.Shape();
        if (second != 0) GraphicsCard.BindTexture(second, 1);
        GraphicsCard.BindTexture(picture);
        Gl.BindVertexArray(nothing);
        Gl.DrawArrays(PrimitiveType.Triangles, 0, 3);
    }

    void Make(int width, int height)
    {
        // The first time these ids are 0, which OpenGL ignores.
        Gl.DeleteFramebuffer(frame);
        Gl.DeleteTexture(CardId);
        Gl.DeleteRenderbuffer(depths);
        (Width, Height) = (width, height);
        frame = Gl.GenFramebuffer();
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        CardId = GraphicsCard.Texture(null, width, height);
        Gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, CardId, 0);
        if (depth)
        {
            depths = Gl.GenRenderbuffer();
            Gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depths);
            Gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.DepthComponent, (uint)width, (uint)height);
            Gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthAttachment, RenderbufferTarget.Renderbuffer, depths);
        }
        if (Gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"The graphics card cannot draw on {width} x {height} points");
    }
}
