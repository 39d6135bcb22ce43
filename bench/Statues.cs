using System.Numerics;
using Silk.NET.OpenGL;
using static Engine.GraphicsCard;
using static SDL.SDL3;

namespace Bench;

/// <summary>Draws all meshes on the screen, each frozen in its pose, with shadow, outline and surface, and with as few calls as possible.</summary>
sealed class Statues
{
    const int Rounds = 7, Frames = 3;

    readonly (Engine.Mesh Mesh, Vector4[] Pose)[] statues;
    readonly uint texture;
    readonly ShaderProgram surface = new("figure.vert", "toon.frag"), shadow = new("shadow.vert", "shadow.frag");
    readonly Surface picture = new(depth: true);

    Statues()
    {
        var view = Camera.Main!.View;
        var parts = Visual.All.OfType<MeshPart>().Where(part => part.OnScreen && part.Mesh is not null && view.Reaches(part.Bounds)).ToArray();
        statues = [.. parts.Select(part => (part.Mesh!, part.Palette.ToArray()))];
        texture = parts[0].Material.Texture!.CardId;
    }

    /// <summary>How much more work a frame of the game is than drawing its meshes bare. Work is the processor time of all threads,
    /// those that draw in software among them: unlike the time that passes, it does not change with what else the machine does.</summary>
    public static double CostOfFrame(Host host)
    {
        var bare = new Statues();
        return FrameMeter.Ratio(Rounds, () => Work(() => Stage.Play(host)), () => Work(bare.Draw));
    }

    /// <summary>Processor time of some frames in seconds. The frame before them does not count, as it may still pay for the change from the other way
    /// of drawing.</summary>
    static double Work(Action frame)
    {
        frame();
        var before = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < Frames; i++) frame();
        return (Environment.CpuUsage.TotalTime - before).TotalSeconds;
    }

    unsafe void Draw()
    {
        const ClearBufferMask all = ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit;
        picture.Bind((int)App.ScreenSize.X * 2, (int)App.ScreenSize.Y * 2);
        Gl.Clear(all);
        Gl.Enable(EnableCap.DepthTest);
        GraphicsCard.BindTexture(texture);
        DrawAll(shadow, outline: null);
        Gl.Clear(all);
        Gl.Enable(EnableCap.CullFace);
        Gl.CullFace(TriangleFace.Back);
        DrawAll(surface, outline: 0.004f);
        Gl.CullFace(TriangleFace.Front);
        DrawAll(surface, outline: 0);
        Gl.Disable(EnableCap.CullFace);
        Gl.Disable(EnableCap.DepthTest);
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gl.Viewport(0, 0, (uint)App.ScreenSize.X, (uint)App.ScreenSize.Y);
        picture.Spread();
        SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
    }

    void DrawAll(ShaderProgram program, float? outline)
    {
        var sun = Engine.Light.Direction;
        program.Use();
        if (outline is { } width) ShaderProgram.Set(program.Place("figure"), new Vector4(0, width, 0, 1));
        if (outline is not null) ShaderProgram.Set(program.Place("look"), [Vector4.One, default, default, default]);
        else ShaderProgram.Set(program.Place("colour"), new Vector4(0, 0, 0, 0.5f));
        if (outline is null) ShaderProgram.Set(program.Place("ground"), new Vector4(-sun.X / sun.Y, 0, -sun.Z / sun.Y, 0));
        ShaderProgram.Set(program.Place("toClip"), Camera.Main!.View.WorldToClip);
        int bones = program.Place("bones");
        foreach (var (mesh, pose) in statues)
        {
            ShaderProgram.Set(bones, pose);
            mesh.OnCard.Draw(0, mesh.Data.Indices.Length);
        }
    }
}
