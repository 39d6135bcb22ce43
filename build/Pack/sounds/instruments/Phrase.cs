namespace Pack.Sounds;

/// <summary>Follows the notes of one breath, sample by sample. Every value that could jump is smoothed, as a jump is heard as a click.</summary>
sealed class Phrase(Note[] notes, double glide, double attack, double release, double tie, Vibrato vibrato, Dice dice)
{
    /// <summary>After so many samples, pitch and breath begin to waver in another direction.</summary>
    const int Restless = 256;

    readonly double start = notes[0].Start, end = notes[^1].End;
    int now, at;
    double phase, breath, trembling = dice.Next() * 0.5, pitch = notes[0].Pitch - 0.45;
    double unsteadyPitch, unsteadyBreath, wantedPitch, wantedBreath;

    public Moment Next()
    {
        double time = start + at;
        while (now + 1 < notes.Length && notes[now + 1].Start <= time) now++;
        var note = notes[now];
        double since = Math.Max(0, time - note.Start) / Units.Rate, over = Math.Max(0, time - end) / Units.Rate;
        Waver();
        pitch += (Aim(note, since, over) - pitch) * 0.005;

        trembling += (vibrato.Hertz + unsteadyPitch * 0.06) / Units.Rate;
        double depth = Units.Smooth((since - vibrato.Delay) / 0.35) * (note.Seconds > 0.42 || note.Tremolo ? 1 : 0.25);
        double sounding = pitch + (vibrato.Cents * depth * Math.Sin(Math.Tau * trembling) + unsteadyPitch) / 100;
        double hertz = Units.Hertz(sounding);
        phase += hertz / Units.Rate;
        phase -= Math.Floor(phase);

        bool ending = time >= end;
        breath += ((ending ? 0 : Strength(note, since)) - breath) / (Units.Rate * (ending ? release * 0.45 : 0.012));
        double level = breath * (1 + vibrato.Swell * depth * Math.Sin(Math.Tau * trembling + 0.9) + unsteadyBreath);
        at++;
        return new(note.Pitch, sounding, hertz, phase, breath, level, since, Fresh || note.Accent);
    }

    bool First => now == 0;
    bool Repeated => !First && Math.Abs(notes[now - 1].Pitch - notes[now].Pitch) < 0.01;
    bool Fresh => First || Repeated;

    /// <summary>The pitch on the way to a note: it comes from the last note, or from below, and sinks a little at the end.</summary>
    double Aim(Note note, double since, double over)
    {
        double from = note.Slide != 0 ? note.Pitch - note.Slide : First ? note.Pitch - 0.45 : notes[now - 1].Pitch;
        double way = note.Slide != 0 ? (since - 0.03) / 0.16 : since / (First ? 0.07 : glide);
        return from + (note.Pitch - from) * Units.Smooth(way) - 0.25 * Units.Smooth(over / 0.2);
    }

    /// <summary>How strong a note is: it begins anew or goes on from the last one, and long notes swell.</summary>
    double Strength(Note note, double since)
    {
        double held = First ? 0 : Repeated ? 0.12 : note.Accent ? 0.35 : tie;
        double begun = held + (1 - held) * Units.Smooth(since / (First ? attack : attack * 0.8));
        double done = since / Math.Max(note.Seconds, 0.05);
        double swell = note.Seconds > 0.55 ? 0.80 + 0.26 * Math.Sin(Math.PI * Math.Min(1, Math.Pow(done, 0.75))) - 0.10 * done : 0.95;
        return (0.35 + 0.65 * note.Strength) * begun * swell * (note.Accent && since < 0.15 ? 1.18 : 1);
    }

    /// <summary>Lets pitch and breath waver a little, as no hand and no breath is quite steady.</summary>
    void Waver()
    {
        if (at % Restless == 0) (wantedPitch, wantedBreath) = (dice.Either() * 4.5, dice.Either() * 0.05);
        unsteadyPitch += (wantedPitch - unsteadyPitch) * 0.0012;
        unsteadyBreath += (wantedBreath - unsteadyBreath) * 0.0015;
    }
}
