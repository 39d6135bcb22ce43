namespace Pack.Sounds;

/// <summary>Several players hold a chord together, none quite like the others.</summary>
/// <param name="players">At least two.</param>
/// <param name="attack">Seconds until a note is there.</param>
/// <param name="release">Seconds until it is gone.</param>
/// <param name="late">Seconds by which a player may come late.</param>
/// <param name="air">Loudness of bow or breath.</param>
/// <param name="strength">How strong an overtone is, by its number (1 is the fundamental), its frequency and the strength of the note.</param>
sealed class Ensemble(int players, double attack, double release, double late, double air, Func<int, double, double, double> strength) : Struck
{
    const int Overtones = 28;
    const double Highest = 9000;
    /// <summary>Samples of one wave, from which all players read.</summary>
    const int WaveLength = 4096;

    /// <summary>True if each note is one short stroke.</summary>
    public bool Short { get; init; }
    public override bool Stereo => true;

    protected override Tape Sound(Note note, Dice dice)
    {
        var tape = Blank(note.Seconds + release * 1.6, stereo: true);
        double hertz = Units.Hertz(note.Pitch);
        double[] strengths = [.. Enumerable.Range(1, Math.Clamp((int)(Highest / hertz), 1, Overtones)).Select(k => strength(k, hertz * k, note.Strength))];
        double[] wave = [.. Enumerable.Range(0, WaveLength + 1).Select(i => Sounds.Overtones.Wave((double)i / WaveLength, strengths))];
        for (int player = 0; player < players; player++)
        {
            double seat = (double)player / (players - 1) - 0.5;
            Play(tape, note, wave, Units.Pan(seat * 1.5 + dice.Either() * 0.15), seat * 13 + dice.Either() * 2, dice);
        }
        return tape;
    }

    void Play(Tape tape, Note note, double[] wave, (double Left, double Right) side, double cents, Dice dice)
    {
        double phase = dice.Next(), vibrato = dice.Next(), speed = dice.Between(4.6, 5.9), delay = dice.Next() * late, drift = 0, wanted = 0;
        double hertz = Units.Hertz(note.Pitch), depth = note.Pitch < 53 ? 2 : 7;
        var hiss = new SweepFilter();
        for (int i = (int)(delay * Units.Rate); i < tape.Length; i++)
        {
            if (i % 1024 == 0) wanted = dice.Either() * 5;
            drift += (wanted - drift) * 0.0003;
            double time = (double)i / Units.Rate - delay;
            double off = cents + drift + depth * Units.Smooth((time - 0.3) / 0.5) * Math.Sin(Math.Tau * (vibrato + speed * time));
            // For such small changes of pitch, this factor is close enough to the exact power of two.
            phase += hertz * (1 + off * 0.00057779) / Units.Rate;
            phase -= Math.Floor(phase);
            int place = (int)(phase * WaveLength);
            double sound = wave[place] + (wave[place + 1] - wave[place]) * (phase * WaveLength - place);
            if (air > 0)
            {
                hiss.Next(dice.Either(), 4800, 0.45);
                sound += air * hiss.Band * (1 + 0.5 * Math.Sin(Math.Tau * phase));
            }
            sound *= Level(note, i, time, tape.Length) * 0.113;
            tape.Add(i, sound * side.Left, sound * side.Right);
        }
    }

    double Level(Note note, int i, double time, int length)
    {
        double level = note.Strength * Units.Smooth(time / attack) * Math.Min(1, (length - i) / 3000.0);
        if (i > note.Length) level *= Math.Exp(-(i - note.Length) / Units.Rate / (release * 0.45));
        return Short ? level * (0.45 + 0.55 * Math.Exp(-time / 0.18)) : level;
    }
}
