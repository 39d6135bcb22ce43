namespace Engine;

/// <param name="Lower">The colour at the foot of the letters, where they fade.</param>
readonly record struct TextColors(Color Upper, Color? Lower, TextEffect Effect, Color EffectColor);

/// <summary>Draws placed text: first all shadows or outlines, then the letters.</summary>
static class TextPainter
{
    /// <summary>Text that is enlarged or reduced by less than this part is drawn pixel by pixel, which keeps it sharp.</summary>
    const float SharpWithin = 0.015f;

    /// <param name="start">Top left corner in units.</param>
    /// <param name="scale">Pixels per unit for which the text was placed.</param>
    public static void Paint(in Brush brush, PlacedText text, Vector2 start, float scale, in TextColors colors)
    {
        var pen = new Pen(brush, start, scale);
        float drop = MathF.Max(1, MathF.Round(text.Size / 17f));
        if (colors.Effect != TextEffect.None)
            foreach (ref readonly var letter in text.Letters)
            {
                float alpha = brush.Alpha * colors.Upper.A * (letter.Plain ? 1 : letter.Color.A);
                uint color = UiBatch.Pack(colors.EffectColor, alpha);
                bool outline = colors.Effect == TextEffect.Outline && letter.Outline >= 0;
                ref readonly var glyph = ref Glyphs.Shown(outline ? letter.Outline : letter.Glyph);
                pen.Draw(glyph, letter, colors.Effect == TextEffect.Shadow ? drop : 0, color, color);
            }
        foreach (ref readonly var letter in text.Letters)
        {
            ref readonly var glyph = ref Glyphs.Shown(letter.Glyph);
            var color = letter.Plain ? colors.Upper : letter.Color with { A = letter.Color.A * colors.Upper.A };
            uint upper = UiBatch.Pack(color, brush.Alpha), lower = upper;
            if (colors.Lower is { } foot && letter.Plain)
            {
                // The gradient runs over the height of the line, so that high and low letters fade alike.
                float top = -text.Size * 0.84f, height = text.Size * 0.95f;
                foot = foot with { A = colors.Upper.A };
                upper = UiBatch.Pack(Readable.Mix(color, foot, (glyph.Top - top) / height), brush.Alpha);
                lower = UiBatch.Pack(Readable.Mix(color, foot, (glyph.Top + glyph.Height - top) / height), brush.Alpha);
            }
            pen.Draw(glyph, letter, 0, upper, lower);
            if (letter.Underlined) pen.Underline(letter, drop, upper);
        }
    }

    readonly ref struct Pen
    {
        readonly ref readonly Brush brush;
        readonly Vector2 start;
        readonly float scale;
        readonly bool sharp;

        public Pen(in Brush brush, Vector2 start, float scale)
        {
            this.brush = ref brush;
            this.scale = scale;
            sharp = brush.Upright && MathF.Abs(brush.Scale / scale - 1) < SharpWithin;
            this.start = start;
            if (!sharp) return;
            var at = brush.ToScreen(start.X, start.Y);
            this.start = new(MathF.Round(at.X), MathF.Round(at.Y));
        }

        public void Draw(in Glyph glyph, in PlacedText.Letter letter, float down, uint upper, uint lower)
        {
            if (glyph.Width == 0) return;
            var at = At(letter.X + glyph.Left, letter.Y + glyph.Top + down, glyph.Width, glyph.Height);
            Put(Glyphs.Texture(glyph), Ink.Coverage, at, Glyphs.Area(glyph), upper, lower);
        }

        public void Underline(in PlacedText.Letter letter, float thick, uint color)
        {
            if (Atlas.Skin is not { White: { } white } skin) return;
            var at = At(letter.X, letter.Y + thick + 1, Glyphs.Advance(letter.Glyph) + 1, thick);
            Put(skin.Texture, Ink.None, at, white, color, color);
        }

        void Put(uint texture, Ink ink, in Frame at, in Frame from, uint upper, uint lower)
        {
            if (sharp) UiBatch.Add(texture, ink, at, from, upper, lower);
            else brush.Draw(texture, ink, at, from, upper, lower);
        }

        /// <summary>A rectangle in pixels for sharp text, and otherwise in units.</summary>
        Frame At(float x, float y, float width, float height) => sharp
            ? new(start.X + x, start.Y + y, start.X + x + width, start.Y + y + height)
            : new(start.X + x / scale, start.Y + y / scale, start.X + (x + width) / scale, start.Y + (y + height) / scale);
    }
}
