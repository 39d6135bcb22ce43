namespace Pack.Sounds;

/// <summary>Makes effects from their layers, all of one group equally loud.</summary>
static class Effects
{
    const double Longest = 6, Ceiling = -2;
    /// <summary>A sound ends where it stays this much softer than its peak.</summary>
    const double Silence = 0.0012;

    /// <summary>The loudness of each group in LUFS, measured over the loudest tenth of a second, or over the whole of a loop. A sound with one
    /// channel counts as played by both speakers.</summary>
    public static readonly Dictionary<string, double> Loudness = new()
    {
        ["combat"] = -16, ["skill"] = -15, ["world"] = -21, ["ui"] = -24, ["step"] = -29, ["loop"] = -36,
    };

    public static Tape Make(Effect effect, int take)
    {
        var dice = new Dice(effect.Name, take);
        bool loop = effect.Loop > 0;
        double pitch = Math.Pow(2, dice.Either() * effect.Variety), speed = 1 + dice.Either() * effect.Variety;
        var tape = new Tape((int)(Units.Rate * (loop ? effect.Loop : Longest)), effect.Stereo, loop);
        for (int i = 0; i < effect.Layers.Count; i++)
        {
            var sound = new LayerSound(effect.Layers[i], tape, new Dice($"{effect.Name}{i}", take), pitch, speed);
            Layers.Kinds[effect.Layers[i].Kind](sound);
        }
        effect.Room?.AddTo(tape, tape.Middle(), effect.Echo);
        Filter.High(30).Run(tape);
        if (!loop) tape = Trim(tape);
        Level(tape, Loudness[effect.Group]);
        return tape;
    }

    static Tape Trim(Tape tape)
    {
        const int fade = 480;
        double threshold = tape.Peak() * Silence;
        int end = tape.Channels.Max(c => c.AsSpan().LastIndexOfAnyExceptInRange((float)-threshold, (float)threshold));
        return tape.Cut(Math.Min(tape.Length, end + fade), fade);
    }

    static void Level(Tape tape, double loudness)
    {
        for (int round = 0; round < 2; round++)
        {
            tape.Scale(Units.Gain(loudness - Heard(tape)));
            Limiter.Run(tape, Units.Gain(Ceiling));
        }
    }

    public static double Heard(Tape tape) =>
        (tape.Ring ? Sounds.Loudness.Whole(tape) : Sounds.Loudness.Burst(tape)) + (tape.Stereo ? 0 : Units.BothSpeakers);
}
