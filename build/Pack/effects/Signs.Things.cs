/*
 * Draws the summoned things as layers of filled and outlined SVG paths. Outlined does the shared
 * work, and later layers cover earlier ones, so the order of calls decides what lies in front. The
 * greys are not colours: Glow.Drawing reads them as the strength of the tint.
 */
using SkiaSharp;

namespace Pack.Effects;

// What skills call up: blades of light, rocks, plants. All point upwards.
static partial class Signs
{
    /// <summary>
    /// The blade reaches down to 0.42 and the hilt begins at 0.38, so the hilt, drawn later, hides
    /// the joint.
    /// </summary>
    const string Sword = "M0 -0.96 L0.085 -0.74 V0.42 H-0.085 V-0.74Z";
    const string SwordHilt = "M-0.22 0.38 Q0 0.48 0.22 0.38 V0.48 L0.04 0.55 V0.82 L0.08 0.88 L0 0.96 L-0.08 0.88 L-0.04 0.82 V0.55 L-0.22 0.48Z";
    const string Cleaver = "M-0.2 -0.96 Q0.05 -0.82 0.2 -0.6 L0.12 -0.5 L0.17 -0.4 L0.11 0.44 H-0.14 Q-0.27 -0.2 -0.2 -0.96Z";
    const string CleaverHilt = "M-0.24 0.42 H0.22 L0.18 0.53 H0.04 V0.8 A0.085 0.085 0 1 1 -0.06 0.8 V0.53 H-0.2Z";

    static void Weapon(SKCanvas canvas, string blade, string hilt)
    {
        using var glow = Ink(alpha: 170, blur: 0.05f);
        using var edge = SKPath.ParseSvgPathData(blade);
        canvas.DrawPath(edge, glow);
        Outlined(canvas, blade, 255, 0.02f);
        Outlined(canvas, hilt, 205, 0.02f);
    }

    /// <summary>
    /// The outline is drawn second because half of its width lies inside the shape. Its grey is
    /// 0.58 of the fill, cut to a whole number: 255 gives 147.
    /// </summary>
    static void Outlined(SKCanvas canvas, string path, byte grey, float line = 0.04f)
    {
        using var shape = SKPath.ParseSvgPathData(path);
        using var ink = Ink(grey);
        using var edge = Groove(line, (byte)(grey * 0.58f));
        canvas.DrawPath(shape, ink);
        canvas.DrawPath(shape, edge);
    }

    /// <summary>A jagged stone, lit from the left.</summary>
    static void Rock(SKCanvas canvas)
    {
        Outlined(canvas, "M0.05 -0.94 L0.42 -0.3 L0.55 0.15 L0.8 0.8 L0.1 0.94 L-0.75 0.82 L-0.5 0.05 L-0.3 -0.5Z", 165);
        // Repeats the left outline of the stone in full tint, which leaves the darker layer
        // visible as its right face.
        Outlined(canvas, "M0.05 -0.94 L0.02 -0.1 L0.18 0.3 L0.1 0.94 L-0.75 0.82 L-0.5 0.05 L-0.3 -0.5Z", 255);
    }

    /// <summary>A lotus flower seen from the side. The outer petals are drawn first.</summary>
    static void Lotus(SKCanvas canvas)
    {
        foreach (var (degrees, grey) in ((int, byte)[])[(-78, 205), (78, 205), (-50, 222), (50, 222), (-24, 240), (24, 240), (0, 255)])
        {
            canvas.Save();
            // Moving before turning makes the petals pivot on one point at y = 0.6. The scale
            // shortens the outer ones: at 78 degrees it is 1 - 78 / 250, about 0.69.
            canvas.Translate(0, 0.6f);
            canvas.RotateDegrees(degrees);
            canvas.Scale(1 - Math.Abs(degrees) / 250f);
            Outlined(canvas, "M0 0 C-0.5 -0.35 -0.32 -0.9 0 -1.32 C0.32 -0.9 0.5 -0.35 0 0Z", grey, 0.03f);
            canvas.Restore();
        }
    }

    /// <summary>A tendril with thorns and leaves.</summary>
    static void Vine(SKCanvas canvas)
    {
        Outlined(canvas, "M-0.2 0.5 Q-0.6 0.5 -0.75 0.15 Q-0.3 0.1 -0.2 0.5Z M0.2 0 Q0.35 -0.35 0.75 -0.3 Q0.6 0.05 0.2 0Z", 255, 0.03f);
        Outlined(canvas, "M0.1 0.3 L0.42 0.34 L0.16 0.14Z M-0.02 -0.3 L-0.36 -0.26 L-0.1 -0.44Z M-0.1 0.76 L0.24 0.7 L-0.08 0.6Z", 235, 0.03f);
        // The stem comes last, so that it covers the roots of the leaves and thorns.
        Outlined(canvas, "M-0.22 0.96 C-0.55 0.4 0.25 0.2 0 -0.22 C-0.35 -0.7 0 -1 0.3 -0.86 C0.45 -0.76 0.36 -0.58 0.2 -0.64 "
            + "C0.36 -0.72 0.2 -0.86 0.06 -0.74 C-0.1 -0.56 0.3 -0.4 0.28 0 C0.25 0.4 -0.2 0.5 0.16 0.96Z", 215, 0.03f);
    }

    static void Buckler(SKCanvas canvas)
    {
        Outlined(canvas, "M0 -0.92 Q0.35 -0.68 0.68 -0.68 Q0.76 0.45 0 0.94 Q-0.76 0.45 -0.68 -0.68 Q-0.35 -0.68 0 -0.92Z", 255);
        Outlined(canvas, "M0 -0.7 Q0.28 -0.53 0.52 -0.52 Q0.55 0.34 0 0.74 Q-0.55 0.34 -0.52 -0.52 Q-0.28 -0.53 0 -0.7Z", 205, 0.03f);
        Outlined(canvas, "M0 -0.34 L0.24 0 L0 0.34 L-0.24 0Z", 255, 0.03f);
    }
}
