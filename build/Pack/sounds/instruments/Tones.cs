namespace Pack.Sounds;

/// <summary>The tone of a flute: few overtones, and breath that is heard at the note's own frequencies.</summary>
/// <param name="overtones">Strengths from the fundamental up.</param>
/// <param name="airy">Loudness of the breath.</param>
sealed class FluteTone(double[] overtones, double airy, Dice dice) : ITone, IOvertones
{
    readonly Overtones wave = new(overtones.Length, 0.16, dice);
    SweepFilter first, second, third;
    Filter air = Filter.Band(5200, 0.6);

    public double Next(in Moment m)
    {
        double noise = dice.Either();
        first.Next(noise, m.Hertz, 14);
        second.Next(noise, m.Hertz * 2, 16);
        third.Next(noise, m.Hertz * 3.01, 12);
        double hiss = first.Band * 1.5 + second.Band * 1.1 + third.Band * 0.5 + air.Next(noise) * 0.22;
        // A new note begins with a puff of air.
        double puff = m.Fresh ? Math.Exp(-m.Since / 0.030) * 1.7 * Math.Min(1, m.Since / 0.004) : 0;
        return wave.Next(m, this, 16000) * m.Level * 0.42 + airy * (1 + puff * 2.2) * (0.35 + 0.65 * m.Level) * m.Breath * hiss;
    }

    /// <summary>How strong an overtone is. Strong breath and low notes have more overtones, and so has the first moment of a note.</summary>
    public double Strength(int k, in Moment m)
    {
        double height = Math.Clamp((m.Pitch - 62) / 26, 0, 1), strong = Math.Clamp(m.Level, 0, 1.2);
        double strength = overtones[k] * (1 - 0.47 * height * Math.Min(1, k / 2.0)) * Math.Pow(strong, k * 0.55);
        if (!m.Fresh || k == 0 || m.Since > 0.09) return strength;
        return strength * (1 + 0.8 * Units.Smooth(m.Since / 0.015) * (1 - m.Since / 0.09) * (k < 4 ? 1 : 0.4));
    }
}

/// <summary>The tone of a bowed string, before the instrument's body colours it: all overtones, and the scraping of the bow.</summary>
sealed class BowTone(Dice dice) : ITone, IOvertones
{
    readonly Overtones wave = new(40, 0.12, dice);
    Filter hair = Filter.Band(2600, 0.5);

    public double Next(in Moment m)
    {
        double scratch = m.Since < 0.07 ? 2.2 * (1 - m.Since / 0.07) : 0;
        double scrape = 0.035 * m.Breath * (1 + scratch) * hair.Next(dice.Either()) * (0.6 + 0.4 * Math.Sin(Math.Tau * m.Phase));
        return wave.Next(m, this, 13000) * m.Level * 0.42 + scrape;
    }

    public double Strength(int k, in Moment m)
    {
        double treble = m.Hertz * (k + 1) / (1700 + 5200 * Math.Clamp(m.Level, 0, 1.2));
        return (k % 2 == 1 ? 0.88 : 1) / (k + 1) / Math.Sqrt(1 + 0.6 * treble * treble * treble);
    }
}
