namespace Pack.Sounds;

/// <summary>Turns the signs of one part in one section into notes, played as a person would: not all equally loud, not
/// quite in time.</summary>
sealed class Melody(Tune tune, Part part, Section section)
{
    readonly Dice dice = new(part.Name + section.Name, tune.Bars);
    /// <summary>The pitch of the scale's first step in this part.</summary>
    readonly int home = tune.Key + 12 * part.Octave;
    bool drum = part.Instrument is Drums;
    /// <summary>The note that "-" makes longer.</summary>
    int? sounding;

    /// <summary>Adds the notes of all bars. If there are fewer bars than the section has, they are repeated until its end.</summary>
    public void Add(Sign[][][] bars)
    {
        for (int bar = 0; bar < section.Chords.Length; bar++)
        {
            var beats = bars[bar % bars.Length];
            for (int beat = 0; beat < beats.Length; beat++)
                for (int i = 0; i < beats[beat].Length; i++)
                    Add(beats[beat][i], bar, beat + (double)i / beats[beat].Length, tune.Beat / beats[beat].Length);
        }
    }

    /// <param name="beat">The beat of the bar on which the sign stands.</param>
    void Add(Sign sign, int bar, double beat, double length)
    {
        if (sign.Holds && sounding is { } last) part.Notes[last] = part.Notes[last] with { Length = part.Notes[last].Length + length };
        if (sign.Rests) sounding = null;
        if (sign.Holds || sign.Rests) return;

        double start = ((tune.Bars + bar) * tune.BeatsInBar + beat) * tune.Beat, strength = Strength(sign, bar, beat);
        double pitch = drum ? 0 : Pitch(sign, section.ChordAt(bar, beat / tune.BeatsInBar));
        if (!part.Sings) start += (drum ? 0.0015 : 0.0045) * dice.Bell() * Units.Rate;
        if (sign.Run != 0) AddRun(start, pitch, strength, sign.Run);
        if (sign.Grace)
        {
            double grace = 0.065 * Units.Rate;
            part.Notes.Add(new(start, grace, Scale.Neighbour(pitch, tune.Key, 1), strength * 0.8));
            (start, length) = (start + grace, length - grace);
        }
        sounding = part.Notes.Count;
        part.Notes.Add(new(start, length, pitch, strength)
        {
            Slide = sign.Slide ? pitch - Scale.Neighbour(pitch, tune.Key, -1) : 0,
            Tremolo = sign.Tremolo,
            Accent = sign.Accent,
            Stroke = sign.Letter,
            Sung = char.IsAsciiDigit(sign.Letter),
        });
    }

    /// <summary>How strong a note is. The first beat of a bar weighs most, and the notes swell and fade once in every four bars.</summary>
    double Strength(Sign sign, int bar, double beat)
    {
        double weight = beat == 0 ? 0.10 : beat == tune.BeatsInBar / 2 ? 0.05 : beat == Math.Floor(beat) ? 0 : -0.07;
        double arch = 0.05 * Math.Sin(Math.PI * (bar % 4 + beat / tune.BeatsInBar) / 4);
        double marked = (sign.Accent ? 0.2 : 0) - (sign.Soft ? 0.25 : 0);
        return Math.Clamp((0.70 + weight + arch + marked + 0.03 * dice.Bell()) * section.Strength, 0.05, 1);
    }

    double Pitch(Sign sign, Chord chord)
    {
        int octaves = 12 * sign.Octave;
        if (char.IsAsciiDigit(sign.Letter)) return home + Scale.HalfTones(sign.Letter - '1') + octaves;
        if (sign.Letter == 'a' && part.Sound == "bass") return Scale.Into(tune.Key + chord.Bass, home - 5) + octaves;
        int note = sign.Letter - 'a', root = Scale.Into(tune.Key + chord.Notes[0], home - 5);
        int pitch = root + chord.Notes[note % 3] - chord.Notes[0] + 12 * (note / 3);
        return (part.Sings && part.Notes.Count > 0 ? Near(pitch, part.Notes[^1].Pitch) : pitch) + octaves;
    }

    /// <summary>Moves a note into the octave that is nearest to the last note, as a singer would.</summary>
    double Near(int pitch, double last)
    {
        while (pitch - last > 7 && pitch - 12 >= part.Instrument.Range.Lowest) pitch -= 12;
        while (last - pitch > 7) pitch += 12;
        return pitch;
    }

    void AddRun(double goal, double pitch, double strength, int direction)
    {
        const int notes = 7;
        for (int before = 1; before <= notes; before++)
        {
            pitch = Scale.Neighbour(pitch, tune.Key, -direction);
            double early = tune.Beat * 0.62 * Math.Pow((double)before / notes, 0.85);
            part.Notes.Add(new(goal - early, tune.Beat * 0.3, pitch, strength * (0.42 + 0.30 * (1 - (double)before / notes))));
        }
    }
}
