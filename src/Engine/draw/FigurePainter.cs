using Silk.NET.OpenGL;
using static Engine.GraphicsCard;

namespace Engine;

/// <summary>Draws meshes: their shadows, their outlines and themselves.</summary>
static class FigurePainter
{
    /// <summary>How many mesh parts of a frame get a shadow or an outline. In a crowd, the newest parts go without.</summary>
    const int MostShadows = 480, MostOutlines = 800;
    /// <summary>Outlines are 1.2 pixels wide on a screen of 750 lines and grow with it, but never beyond a share of the figure's scale.</summary>
    const float OutlineWidth = 1.2f / 750, OutlineShare = 0.0085f;

    static readonly Color shadowColour = new(0.20f, 0.15f, 0.38f, 0.5f);

    static FigureProgram? toon, prop, plain;
    static ShaderProgram? shadow;
    static int shadowBones, shadowToClip, shadowGround, shadowColourPlace;

    /// <summary>Draws shadows on an empty surface. A shadow replaces the ones drawn before instead of mixing with them, so that the ground darkens
    /// only once where they overlap. The oldest part is drawn last, so its shadow is the one that stays.</summary>
    public static void DrawShadows(View view, List<MeshPart> parts)
    {
        var sun = Light.Direction;
        // A low sun would make the shadows endless, and a camera that looks along the ground, as in windows, would show them as mere streaks.
        if (sun.Y < 0.1f || view.Ahead.Y > -0.02f) return;
        if (shadow is null) Make();
        shadow!.Use();
        ShaderProgram.Set(shadowToClip, view.WorldToClip);
        Gl.Disable(EnableCap.Blend);
        for (int i = Math.Min(parts.Count, MostShadows) - 1; i >= 0; i--)
        {
            var part = parts[i];
            var colour = shadowColour.Faded(part.Material.Strength);
            if (colour.A <= 0) continue;
            float ground = float.IsNaN(Light.GroundNow) ? part.Feet.WorldPosition.Y : Light.GroundNow;
            ShaderProgram.Set(shadowBones, part.Palette);
            ShaderProgram.Set(shadowGround, new Vector4(-sun.X / sun.Y, ground, -sun.Z / sun.Y, 0));
            ShaderProgram.Set(shadowColourPlace, colour.Vector);
            part.Mesh!.OnCard.Draw(0, part.Mesh.Data.Indices.Length);
        }
        Gl.Enable(EnableCap.Blend);
    }

    public static void Draw(View view, List<MeshPart> parts)
    {
        if (toon is null) Make();
        toon!.Begin(view);
        prop!.Begin(view);
        plain!.Begin(view);
        Gl.Enable(EnableCap.DepthTest);
        Gl.Enable(EnableCap.CullFace);
        bool ghosts = false;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i].Material.Strength >= 1) DrawOne(view, parts[i], outlined: i < MostOutlines);
            else ghosts = true;
        if (ghosts) DrawGhosts(view, parts);
        Gl.Disable(EnableCap.CullFace);
    }

    /// <summary>Draws translucent meshes: first their depth and then their colour, so that no mesh shows through itself.</summary>
    static void DrawGhosts(View view, List<MeshPart> parts)
    {
        foreach (bool colour in (ReadOnlySpan<bool>)[false, true])
        {
            Gl.ColorMask(colour, colour, colour, colour);
            foreach (var part in parts)
                if (part.Material.Strength is > 0 and < 1) DrawOne(view, part, outlined: true);
        }
    }

    static void DrawOne(View view, MeshPart part, bool outlined)
    {
        var program = part.Material.Shader switch { "prop" => prop!, "plain" => plain!, _ => toon! };
        float size = MathF.Abs(part.Feet.WorldScale.Y);
        float width = MathF.Min(view.Height * view.Reduction(part.Feet.WorldPosition) * OutlineWidth, size * OutlineShare);
        program.Draw(part, outlined ? width : 0, solid: true);
    }

    static void Make()
    {
        toon = new FigureProgram("toon.frag", palette: true);
        prop = new FigureProgram("toon.frag", palette: false);
        plain = new FigureProgram("plain.frag", palette: false);
        shadow = new ShaderProgram("shadow.vert", "shadow.frag");
        (shadowBones, shadowToClip, shadowGround) = (shadow.Place("bones"), shadow.Place("toClip"), shadow.Place("ground"));
        shadowColourPlace = shadow.Place("colour");
    }
}
