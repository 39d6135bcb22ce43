using System.Collections.Frozen;

namespace Engine;

/// <summary>What lies behind a text. Colours that are written in the game's data must stay readable on it.</summary>
enum Ground { Ink, Jade, Paper, World }

/// <param name="Lower">Where set, the text fades from its colour at the top to this one at the bottom.</param>
/// <param name="Width">Units by which an outline stands out.</param>
/// <param name="Spacing">Units between characters.</param>
sealed record TextStyle(int Size, Color Color, Face Face = Face.Plain, Color? Lower = null, TextEffect Effect = TextEffect.None,
    Color EffectColor = default, float Width = 1.1f, float Spacing = 0)
{
    /// <summary>Height of a line, as a multiple of the size.</summary>
    public const float Line = 1.35f;

    /// <summary>The edge of black letters.</summary>
    public static readonly Color LightEdge = Color.Hex("f4ecd8");

    static readonly Color onInk = Color.Hex("eaead6"), onPaper = Color.Hex("523c27");
    static readonly Color overWorld = Color.Hex("f8f4e6"), dark = Color.Hex("080606d8");

    static readonly TextStyle body = new(18, onInk);

    /// <summary>For texts over pictures of any colour.</summary>
    static readonly TextStyle strong = new(14, Color.Hex("fffaf0"), Face.Bold, Effect: TextEffect.Outline, EffectColor: dark);

    /// <summary>For texts on buttons and in headings.</summary>
    static readonly TextStyle brush = new(21, Color.Hex("faf6dc"), Face.Brush, Effect: TextEffect.Shadow,
        EffectColor: Color.Hex("182010b0"), Spacing: 2);

    static readonly FrozenDictionary<string, TextStyle> all = new Dictionary<string, TextStyle>
    {
        ["body"] = body,
        ["small"] = body with { Size = 15 },
        ["big"] = body with { Size = 22 },
        ["caption"] = body with { Color = Color.Hex("cb9653") },
        ["title"] = brush with { Size = 27, Color = Color.Hex("fff6d2"), Lower = Color.Hex("eeb65a"), EffectColor = Color.Hex("000000d0"), Spacing = 3 },
        ["head"] = brush with { Size = 22, Color = Color.Hex("ffeec0"), Lower = Color.Hex("e4b462"), EffectColor = Color.Hex("000000e0"), Spacing = 0 },
        ["button"] = brush with { Color = Color.Hex("6c320a"), Effect = TextEffect.None },
        ["jade"] = brush,
        ["off"] = brush with { Color = Color.Hex("c6cac4"), EffectColor = Color.Hex("00000090") },
        ["tab"] = brush with { Size = 20, Color = Color.Hex("c6b898"), Effect = TextEffect.None },
        ["tab_on"] = brush with { Size = 20, Color = Color.Hex("fffbe0"), EffectColor = Color.Hex("182010c0") },
        ["num"] = strong,
        ["func"] = strong with { Color = Color.Hex("fff2d2"), Width = 1.3f, EffectColor = Color.Hex("121a0ed8") },
        ["hud"] = strong with { Size = 16, Color = overWorld, Width = 1.2f },
        // Names above heads have bright colours and often stand before equally bright grass, so a broad dark edge sets them off.
        ["name"] = strong with { Size = 15, Width = 2.1f, EffectColor = Color.Hex("0c100cff"), Spacing = 1 },
        ["damage"] = strong with { Size = 25, Color = Color.Hex("fff8f0"), Lower = Color.Hex("ff5a3a"), Width = 1.6f, EffectColor = Color.Hex("280808f0") },
        ["critical"] = strong with { Size = 38, Color = Color.Hex("fffa9c"), Lower = Color.Hex("ff5c0a"), Width = 2, EffectColor = Color.Hex("3a1004f8") },
        ["heal"] = strong with { Size = 22, Color = Color.Hex("e0ffe0"), Lower = Color.Hex("48d848"), Width = 1.6f, EffectColor = Color.Hex("083a08f0") },
    }.ToFrozenDictionary();

    public static IEnumerable<string> Names => all.Keys;

    public static TextStyle? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>This style, changed where it must stand out from another background than dark lacquer.</summary>
    public TextStyle On(Ground ground) => ground switch
    {
        Ground.Paper when Face == Face.Brush => this with { Color = Color.Hex("8a3b14"), Lower = null, Effect = TextEffect.None },
        Ground.Paper => this with { Color = onPaper, Effect = TextEffect.None },
        Ground.World when Effect == TextEffect.None => this with { Color = overWorld, Effect = TextEffect.Outline, EffectColor = dark },
        _ => this,
    };
}

static class Readable
{
    const float DarkestOnInk = 0.24f, DarkestOnJade = 0.5f, LightestOnPaper = 0.16f;

    /// <summary>Makes dark colours lighter on dark lacquer and on jade, and light ones darker on paper, no more than needed to be readable.</summary>
    public static Color On(Ground ground, Color color)
    {
        bool paper = ground == Ground.Paper;
        float darkest = ground == Ground.Jade ? DarkestOnJade : DarkestOnInk;
        for (int i = 0; i < 12 && (paper ? Luminance(color) > LightestOnPaper : Luminance(color) < darkest); i++)
            color = Mix(color, paper ? Color.Black : Color.White, 0.08f) with { A = color.A };
        return color;
    }

    public static Color Mix(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        return new(float.Lerp(a.R, b.R, t), float.Lerp(a.G, b.G, t), float.Lerp(a.B, b.B, t), float.Lerp(a.A, b.A, t));
    }

    static float Luminance(Color c) => 0.2126f * c.R * c.R + 0.7152f * c.G * c.G + 0.0722f * c.B * c.B;
}
