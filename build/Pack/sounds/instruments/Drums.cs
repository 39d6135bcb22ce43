/*
 * Builds each stroke by calculation: the letter of the note picks a recipe, which fills a blank
 * tape with ringing tones, knocks or noise and returns it. The note's strength sets the loudness,
 * its pitch plays no part, and war changes only the strokes on a skin. The dice vary tuning,
 * phases and noise.
 */
namespace Pack.Sounds;

/// <summary>Drums, and the wood, the shakers and the gongs beside them. In a tune, each letter is a stroke.</summary>
/// <param name="war">Large drums for battles.</param>
sealed class Drums(bool war) : Struck
{
    /// <summary>The frequencies of the tones of a round skin, compared to its lowest tone.</summary>
    static readonly double[] skin = [1, 1.59, 2.14, 2.30, 2.65, 2.92, 3.16, 3.50, 3.60, 4.06];

    /// <summary>
    /// 'c' has no case of its own in Sound: it gets the cymbal, as does any stroke not listed
    /// there.
    /// </summary>
    public const string Letters = "DdTtKksSbGc";

    protected override Tape Sound(Note note, Dice dice)
    {
        double v = note.Strength, nearly = 1 + 0.012 * dice.Either();
        return note.Stroke switch
        {
            'D' => Skin((war ? 58 : 82) * nearly, v * 1.15, war ? 0.85 : 0.7, 0.55, 0.55, (0.28 * v * v, war ? 420 : 650), dice),
            'd' => Skin((war ? 66 : 92) * nearly, v * 0.62, war ? 0.5 : 0.45, 0.35, 0.42, (0.10 * v * v, 420), dice),
            'T' => Skin((war ? 128 : 215) * nearly, v * 0.55, 0.28, 0.25, 0.72, (0.5 * v * v, war ? 1500 : 2100), dice),
            't' => Skin((war ? 140 : 235) * nearly, v * 0.26, 0.18, 0.15, 0.7, (0.30 * v * v, 2500), dice),
            'K' => Wood(740 * nearly, v, dice),
            'k' => Wood(980 * nearly, v, dice),
            'S' => Shaker(6200, v * 0.26, 0.012, 0.05, dice),
            's' => Shaker(6800, v * 0.16, 0.018, 0.022, dice),
            'b' => Chime(v, dice),
            'G' => Gong(v, dice),
            _ => Cymbal(v, nearly, dice),
        };
    }

    /// <summary>A skin that is struck is tighter for a moment: its tone begins higher, by <paramref name="drop"/>.</summary>
    /// <param name="hard">How many overtones there are: a stick makes more than a hand.</param>
    static Tape Skin(double hertz, double loudness, double ring, double drop, double hard, (double Loudness, double Hertz) slap, Dice dice)
    {
        var tape = Blank(ring + 0.15);
        for (int k = 0; k < skin.Length; k++)
        {
            // Higher tones are shorter: with a ring of 0.7, the last one, at 4.06, lasts 0.7 /
            // 5.01 = 0.14 seconds. So a tape sized for the lowest tone holds them all.
            double seconds = ring / Math.Pow(skin[k], 1.15),
                strength = loudness * 0.8 * Math.Pow(hard, k * 0.55) * (k == 0 ? 1 : 0.55) * (1 + 0.25 * dice.Either());
            double phase = k == 0 ? 0 : dice.Next(), fading = Units.Fading(1.0 / Units.Rate, seconds), tight = drop;
            // The extra tightness halves about every 931 samples: a skin of 82 Hz with a drop of
            // 0.55 begins at 127 Hz and sinks towards 82.
            for (int i = 0; i < seconds * Units.Rate; i++, strength *= fading, tight *= 0.999256)
            {
                // The phase is summed step by step because the frequency changes; frequency times
                // time would give a wrong pitch while it sinks.
                phase += hertz * skin[k] * (1 + tight) / Units.Rate;
                // The first 30 samples ramp up from zero, or tones with a random phase would begin
                // with a click.
                tape.Add(i, strength * Math.Min(1, i / 30.0) * Math.Sin(Math.Tau * phase));
            }
        }
        Ringing.AddKnock(tape, slap.Hertz, 0.7, slap.Loudness * 2.4, 0.0054, dice);
        Ringing.AddKnock(tape, slap.Hertz, 0.7, slap.Loudness * 0.3, 0.020, dice);
        return tape;
    }

    static Tape Wood(double hertz, double strength, Dice dice)
    {
        var tape = Blank(0.1);
        (double Ratio, double Loudness, double Ring)[] tones = [(1, 1, 0.075), (1.52, 0.5, 0.063), (2.41, 0.3, 0.051), (3.9, 0.15, 0.039)];
        foreach (var (ratio, loudness, ring) in tones) Ringing.Add(tape, hertz * ratio, strength * 0.42 * loudness, ring, dice.Next() * 0.15);
        Ringing.AddKnock(tape, 2600, 1, strength * 0.3, 0.003, dice);
        return tape;
    }

    static Tape Shaker(double hertz, double loudness, double rise, double fall, Dice dice)
    {
        // After seven times the fall, the level is down to e^-7, under a thousandth, so the cut is
        // hardly heard.
        var tape = Blank(rise + fall * 7);
        Filter first = Filter.Band(hertz, 0.8), second = first;
        for (int i = 0; i < tape.Length; i++)
        {
            double time = (double)i / Units.Rate, level = time < rise ? Units.Smooth(time / rise) : Math.Exp(-(time - rise) / fall);
            tape.Add(i, loudness * 3 * level * second.Next(first.Next(dice.Either())));
        }
        return tape;
    }

    static Tape Chime(double strength, Dice dice)
    {
        var tape = Blank(2.5);
        // Two pairs lie close together and beat: 2489 and 2496 tremble 7 times a second, 5920 and
        // 5941 21 times.
        foreach (var (hertz, loudness) in new[] { (2489.0, 1.0), (2496, 0.7), (5920, 0.35), (5941, 0.3), (9800, 0.12) })
            Ringing.Add(tape, hertz, strength * 0.16 * loudness, 2.4 * Math.Pow(2489 / hertz, 0.8), dice.Next() * 0.15);
        return tape;
    }

    /// <summary>A gong, made of very many tones. The high ones come late, which makes the sound bloom.</summary>
    static Tape Gong(double strength, Dice dice)
    {
        var tape = Blank(5.5);
        for (int k = 0; k < 70; k++)
        {
            // The power spreads the tones evenly over the octaves from 78 to 4680 Hz. Up to 150 Hz
            // they ring for 5.5 seconds, the whole tape; at 4680 Hz for only about 1.3.
            double hertz = 78 * Math.Pow(60, dice.Next()), ring = 5.5 * Math.Pow(150 / Math.Max(hertz, 150), 0.42);
            Ringing.Add(tape, hertz, 0.085 * strength * Math.Pow(hertz / 150 + 0.4, -0.55), ring, dice.Next(), 0.02 + 0.35 * Math.Min(1, hertz / 3000));
        }
        return tape;
    }

    static Tape Cymbal(double strength, double nearly, Dice dice)
    {
        var tape = Blank(1.2);
        Ringing.AddKnock(tape, 5200, 0.5, strength * 0.6, 0.16, dice);
        // One factor moves all five tones by the same ratio, so the cymbal as a whole is a little
        // higher or lower each time.
        foreach (double hertz in (double[])[1830, 2710, 3490, 4630, 6110]) Ringing.Add(tape, hertz * nearly, strength * 0.05, 0.9, dice.Next() * 0.15);
        return tape;
    }
}
