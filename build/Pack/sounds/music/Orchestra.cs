namespace Pack.Sounds;

/// <summary>Plays a tune: each part by itself, at its measured loudness, then all together in one hall.</summary>
static class Orchestra
{
    const double Ceiling = -1.5;
    /// <summary>So many parts are played at a time: each takes fifty megabytes.</summary>
    const int AtOnce = 3;
    /// <summary>Seconds over which a piece that is played once fades at its end.</summary>
    const double FadeOut = 0.5;

    /// <summary>How loud each octave is in finished recordings of such music, in decibels. "Follow" tells how far a tune is moved towards these
    /// levels.</summary>
    static readonly (double Hertz, double Level)[] balance =
        [(62.5, 2), (125, 4), (250, 3), (500, 2), (1000, 0), (2000, -3.5), (4000, -8), (8000, -14)];
    const double Follow = 0.5, MostChange = 6;

    public static Tape Play(Tune tune)
    {
        var parts = tune.Parts.Where(p => p.Notes.Count > 0).ToArray();
        var mix = new Tape(tune.Length, stereo: true, tune.Repeats);
        float[] hall = new float[tune.Length];
        foreach (var some in parts.Chunk(AtOnce))
        {
            var tapes = new Tape[some.Length];
            Parallel.For(0, some.Length, i => tapes[i] = Play(tune, some[i]));
            for (int i = 0; i < some.Length; i++) Mix(mix, hall, tapes[i], some[i]);
        }
        tune.Hall.AddTo(mix, hall);
        Master(mix, tune.Loudness);
        return tune.Repeats ? mix : mix.Cut(mix.Length, (int)(FadeOut * Units.Rate));
    }

    static Tape Play(Tune tune, Part part)
    {
        var instrument = part.Instrument;
        var tape = new Tape(tune.Length, instrument.Stereo, tune.Repeats);
        instrument.Play(part.Notes, tape, new Dice(part.Name));
        if (instrument.Body is { } body)
        {
            var wood = new Tape(tune.Length, instrument.Stereo, tune.Repeats);
            Convolution.Add(wood, tape, [body.Answer]);
            tape = wood;
        }
        Filter.High(instrument.LowCut).Run(tape);
        instrument.Tone?.Run(tape);
        double heard = Loudness.Whole(tape) + (tape.Stereo ? 0 : Units.BothSpeakers);
        tape.Scale(Units.Gain(tune.Loudness + part.Loudness - heard));
        return tape;
    }

    static void Mix(Tape mix, float[] hall, Tape tape, Part part)
    {
        var (left, right) = Units.Pan(part.Side);
        for (int i = 0; i < mix.Length; i++)
        {
            double l = tape.Left[i] * left, r = tape.Right[i] * right;
            mix.Left[i] += (float)l;
            mix.Right[i] += (float)r;
            hall[i] += (float)((l + r) / 2 * part.Distance);
        }
    }

    static void Master(Tape mix, double loudness)
    {
        Filter.High(32).Run(mix);
        Balance(mix);
        // The limiter makes the tune a little softer, so only the second round reaches the exact loudness.
        for (int round = 0; round < 2; round++)
        {
            mix.Scale(Units.Gain(loudness - Loudness.Whole(mix)));
            Limiter.Run(mix, Units.Gain(Ceiling));
        }
    }

    static void Balance(Tape mix)
    {
        double[] have = Spectrum.Octaves(mix, [.. balance.Select(b => b.Hertz)]);
        // The levels are compared in the middle octaves, where most of the music is.
        double offset = Enumerable.Range(2, 4).Average(i => have[i] - balance[i].Level);
        for (int i = 0; i < balance.Length; i++)
        {
            double change = Math.Clamp((balance[i].Level + offset - have[i]) * Follow, -MostChange, MostChange);
            var filter = i == 0 ? Filter.Shelf(85, change, above: false)
                : i == balance.Length - 1 ? Filter.Shelf(5600, change, above: true)
                : Filter.Bump(balance[i].Hertz, 1.2, change);
            filter.Run(mix);
        }
    }
}
