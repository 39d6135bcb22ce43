namespace Pack.Sounds;

/// <summary>The two things of which struck sounds consist: tones that fade, and short noise.</summary>
static class Ringing
{
    /// <param name="phase">Where in its wave the tone begins, from 0 to 1.</param>
    public static void Add(Tape tape, double hertz, double loudness, double seconds, double phase = 0, double rise = 0.0005, double at = 0)
    {
        int start = (int)(at * Units.Rate), length = Math.Min((int)(seconds * Units.Rate), tape.Length - start), fadeOut = Math.Min(length / 4 + 1, 2000);
        double turn = Math.Tau * hertz / Units.Rate, twoCos = 2 * Math.Cos(turn), fading = Units.Fading(1.0 / Units.Rate, seconds);
        double now = Math.Sin(Math.Tau * phase), before = Math.Sin(Math.Tau * phase - turn);
        for (int i = 0; i < length; i++, loudness *= fading)
        {
            double edge = Math.Min(1, i / (rise * Units.Rate)) * Math.Min(1, (double)(length - i) / fadeOut);
            tape.Add(start + i, now * loudness * edge);
            (now, before) = (twoCos * now - before, now);
        }
    }

    /// <param name="seconds">The time in which the noise falls to a third.</param>
    public static void AddKnock(Tape tape, double hertz, double q, double loudness, double seconds, Dice dice)
    {
        var band = Filter.Band(hertz, q);
        int length = Math.Min((int)(seconds * 7 * Units.Rate), tape.Length);
        for (int i = 0; i < length; i++)
            tape.Add(i, loudness * band.Next(dice.Either()) * Math.Exp(-i / (seconds * Units.Rate)) * Math.Min(1, i / 20.0));
    }
}
