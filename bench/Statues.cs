using System.Numerics;
using Raylib_cs;

namespace Bench;

/// <summary>All meshes of the scene in one pose: shadow, outline and surface of each, and as few calls as that takes.</summary>
sealed class Statues
{
    readonly MeshPart[] parts = [.. Visual.All.OfType<MeshPart>().Where(static part => part.Active && part.Mesh is not null)];
    readonly ShaderProgram surface = new("figure.vert", "toon.frag"), shadow = new("shadow.vert", "shadow.frag");
    readonly Surface picture = new(depth: true);
    readonly Vector4[] pose;

    public Statues() => pose = [.. parts[0].Palette];

    public void Draw()
    {
        picture.Bind((int)App.ScreenSize.X * 2, (int)App.ScreenSize.Y * 2);
        Rlgl.EnableDepthMask();
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(parts[0].Material.Texture!.CardId);
        DrawAll(shadow, outline: null);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableBackfaceCulling();
        Rlgl.SetCullFace(1);
        DrawAll(surface, outline: 0.004f);
        Rlgl.SetCullFace(0);
        DrawAll(surface, outline: 0);
        Rlgl.SetCullFace(1);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(0, 0, (int)App.ScreenSize.X, (int)App.ScreenSize.Y);
        picture.Spread();
        Raylib.SwapScreenBuffer();
    }

    void DrawAll(ShaderProgram program, float? outline)
    {
        ShaderProgram.Forget();
        program.Use();
        ShaderProgram.Set(program.Place("bones"), pose);
        if (outline is { } width) ShaderProgram.Set(program.Place("figure"), new Vector4(0, width, 0, 1));
        if (outline is not null) ShaderProgram.Set(program.Place("look"), [Vector4.One, default, default, default]);
        else ShaderProgram.Set(program.Place("colour"), new Vector4(0, 0, 0, 0.5f));
        int toClip = program.Place("toClip");
        var view = Camera.Main!.View.WorldToClip;
        var first = Feet(parts[0]);
        foreach (var part in parts)
        {
            ShaderProgram.Set(toClip, Matrix4x4.CreateTranslation(Feet(part) - first) * view);
            part.Mesh!.OnCard.Draw(0, part.Mesh.Data.Indices.Length);
        }
    }

    /// <summary>What hangs on a figure has none of its own.</summary>
    static Vector3 Feet(MeshPart part) => (part.Feet ?? part.Node).WorldPosition;
}
