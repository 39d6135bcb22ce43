using System.Text;
using static System.FormattableString;
using static System.MathF;
using static Pack.Effects.Curves;

namespace Pack.Effects;

/// <summary>Animations that are shown frame by frame: light on water, and the atlases for a promotion or a success.</summary>
static class Sequences
{
    const int WaterFrames = 80, WaterSize = 64, AtlasFrames = 12, Sparks = 12;

    /// <summary>The atlases of these animations, each with the outline that grows in its frames.</summary>
    static readonly (string Path, string Outline)[] atlases =
    [
        ("UI/Promote/FangAnimationAlt", "M-40-40H40V40H-40Z"),
        ("UI/Promote/YuanAnimationAlt", "M-44 0A44 44 0 1 0 44 0A44 44 0 1 0-44 0Z"),
        ("UI/Success/SuccessAnim", "M0-48 12-12 48 0 12 12 0 48-12 12-48 0-12-12Z"),
    ];

    public static void Paint(Output output)
    {
        for (int frame = 0; frame < WaterFrames; frame++)
        {
            float phase = Tau * frame / WaterFrames;
            output.Add($"UI/Texture/texiao/water/WATER_{frame + 1:00}.light", Glow.Picture(WaterSize, WaterSize, (x, y) => Water(x, y, phase)));
        }
        foreach (var (path, outline) in atlases)
        {
            var frames = Enumerable.Range(0, AtlasFrames).Select(frame => Burst(frame, outline));
            output.Add(path + ".atlas", Encoding.UTF8.GetBytes($"<atlas>{string.Concat(frames)}</atlas>"));
        }
    }

    /// <summary>A round pool with bright lines where three waves cancel each other.</summary>
    static Glow Water(float x, float y, float phase)
    {
        float waves = Sin(7 * x + 3 * y + 2 * phase) + Sin(8 * y - 4 * x - 3 * phase) + Sin(5 * x + 6 * y + Sin(5 * y + phase) + phase);
        float line = Bump(0, 0.4f, waves);
        return new(Step(1, 0.75f, float.Hypot(x, y)) * (0.65f + 0.35f * line), 0.7f * line);
    }

    /// <summary>The outline grows and fades in a ring of sparks.</summary>
    static string Burst(int frame, string outline)
    {
        float share = (frame + 1f) / AtlasFrames;
        var sparks = Enumerable.Range(0, Sparks).Select(n =>
            Invariant($"""<ellipse cy="{-24 - 32 * share}" rx="1.6" ry="{7 - 4 * share}" transform="rotate({n * 360 / Sparks + 15})"/>"""));
        return Invariant($"""
            <svg xmlns="http://www.w3.org/2000/svg" id="frame{frame + 1:00}" width="128" height="128" viewBox="0 0 128 128">
            <g transform="translate(64 64)" opacity="{Step(1.15f, 0.6f, share)}"><g fill="#FFF0B0">{string.Concat(sparks)}</g>
            <g transform="scale({0.35f + 0.75f * Sqrt(share)})" fill="none" stroke-linejoin="round">
            <path d="{outline}" stroke="#F0A020" stroke-width="10" opacity=".45"/><path d="{outline}" stroke="#FFF4C8" stroke-width="3.5"/>
            </g></g></svg>
            """);
    }
}
