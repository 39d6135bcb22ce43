/*
 * Fills the rectangle, then writes the name over it from a text that is kept per name until Reset.
 */
namespace Engine;

/// <summary>Stands for a sprite that nobody has drawn yet, with its name on it.</summary>
static class MissingPicture
{
    static readonly Color ground = Color.Hex("8a2a6ac0");
    static readonly TextColors ink = new(Color.White, null, TextEffect.None, default);
    static readonly TextStyle small = new(11, Color.White);
    static readonly Dictionary<string, (float Scale, float Width, PlacedText Text)> names = [];

    public static void Paint(in Brush brush, in Frame at, string name)
    {
        if (at.Empty) return;
        brush.Fill(at, ground);
        float scale = UiRoot.Scale;
        // A name has one entry, so drawing it at two widths in turn sets the text anew each time.
        if (!names.TryGetValue(name, out var label) || label.Scale != scale || label.Width != at.Width)
        {
            Log.Missing($"no sprite \"{name}\"");
            label = names[name] = (scale, at.Width, new());
            // The width goes in multiplied by the scale: 40 units at scale 2 give 80.
            label.Text.Set(name, small, Ground.Ink, scale, at.Width * scale, 0, markup: false);
        }
        TextPainter.Paint(brush, label.Text, new(at.Left, at.Top), scale, ink);
    }

    public static void Reset() => names.Clear();
}
