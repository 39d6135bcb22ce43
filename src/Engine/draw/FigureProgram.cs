using Silk.NET.OpenGL;
using static Engine.GraphicsCard;

namespace Engine;

/// <summary>A shader program that draws the surfaces of meshes, with the locations of its uniforms.</summary>
sealed class FigureProgram
{
    /// <summary>The outline of a mesh with a rim of light is so many times as wide, so that it can be seen from afar.</summary>
    const float RimWidth = 2;

    readonly ShaderProgram program;
    readonly int bones, toClip, figure, look, sun, eye, lit, shade;

    public FigureProgram(string surface, bool palette)
    {
        program = new ShaderProgram("figure.vert", surface);
        (bones, toClip) = (program.Place("bones"), program.Place("toClip"));
        (figure, look) = (program.Place("figure"), program.Place("look"));
        (sun, eye) = (program.Place("sun"), program.Place("eye"));
        (lit, shade) = (program.Place("lit"), program.Place("shade"));
        program.Use();
        ShaderProgram.Set(program.Place("mask"), 1);
        ShaderProgram.Set(program.Place("faceless"), palette ? 0 : 1);
    }

    public void Begin(View view)
    {
        program.Use();
        ShaderProgram.Set(toClip, view.WorldToClip);
        ShaderProgram.Set(sun, Light.Direction);
        ShaderProgram.Set(eye, -view.Ahead);
        ShaderProgram.Set(lit, Rgb(Light.LitNow));
        ShaderProgram.Set(shade, Rgb(Light.ShadeNow));
    }

    /// <param name="outline">The outline's width in units of the world; 0 draws no outline.</param>
    public void Draw(MeshPart part, float outline, bool solid)
    {
        program.Use();
        var mesh = part.Mesh!;
        var root = part.Feet;
        ShaderProgram.Set(bones, part.Palette);
        float clock = (float)(Time.Now % 1000) + part.Id % 32;
        var shape = new Vector4(clock, outline, root.WorldPosition.Y, MathF.Max(MathF.Abs(root.WorldScale.Y), 1e-4f));
        int first = 0;
        for (int i = 0; i < mesh.Data.Parts.Length; i++)
        {
            int count = mesh.Data.Parts[i];
            var material = part.Materials[Math.Min(i, part.Materials.Length - 1)];
            Dress(material);
            if (solid)
            {
                ShaderProgram.Set(figure, shape with { Y = 0 });
                Gl.CullFace(TriangleFace.Front);
                mesh.OnCard.Draw(first, count);
            }
            if (outline > 0)
            {
                ShaderProgram.Set(figure, material.Rim.A > 0 ? shape with { Y = outline * RimWidth } : shape);
                Gl.CullFace(TriangleFace.Back);
                mesh.OnCard.Draw(first, count);
            }
            Undress(material);
            first += count;
        }
    }

    void Dress(Material material)
    {
        var tint = material.Tint;
        Span<Vector4> values =
        [
            new(tint.R, tint.G, tint.B, material.Strength),
            material.Flash.Vector,
            new(Rgb(material.Rim) * material.Rim.A, material.RimPower),
            new(material.Offset, 0, 0),
        ];
        ShaderProgram.Set(look, values);
        GraphicsCard.BindTexture(material.Texture.Exists ? material.Texture.CardId : GraphicsCard.White);
        if (material.Values is { } own)
            foreach (var (name, value) in own) ShaderProgram.Set(program.Place(name), value);
        if (material.Pictures is not { } pictures) return;
        foreach (var (name, picture) in pictures)
        {
            // Without a mask the whole surface is dyed.
            if (name == "mask") GraphicsCard.BindTexture(picture.Exists ? picture.CardId : GraphicsCard.White, 1);
        }
    }

    /// <summary>Resets the shader's values that only this material sets, so that the next material does not inherit them.</summary>
    void Undress(Material material)
    {
        if (material.Values is not { } own) return;
        foreach (var (name, _) in own) ShaderProgram.Set(program.Place(name), Vector4.Zero);
    }

    static Vector3 Rgb(Color colour) => new(colour.R, colour.G, colour.B);
}
