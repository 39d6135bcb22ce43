namespace Pack.Sounds;

/// <summary>A plucked string: its wave runs up and down in a loop and loses a little each time.</summary>
/// <param name="ring">Seconds until a low note is silent.</param>
/// <param name="highRing">Seconds until the overtones of a low note are silent.</param>
/// <param name="place">Where the string is plucked, as a part of its length. Near the end, it sounds sharp.</param>
/// <param name="bright">How much treble the finger gives.</param>
/// <param name="rough">Noise in the first wave.</param>
/// <param name="nail">Loudness of the nail or pick.</param>
/// <param name="apart">How far the two directions in which the string swings differ in pitch.</param>
sealed class Plucked(double ring, double highRing, double place, double bright, double rough, double nail, double apart) : Struck
{
    const double LongestNote = 7, FadeOut = 0.2;

    /// <summary>The same string, damped, for effects.</summary>
    public Plucked Shorter(double factor) => new(ring * factor, highRing, place, bright, rough, nail, apart) { Body = Body };

    protected override Tape Sound(Note note, Dice dice)
    {
        double height = Math.Clamp((note.Pitch - 40) / 45, 0, 1), hertz = Units.Hertz(note.Pitch);
        double seconds = ring * (1.25 - 0.85 * height) * (note.Tremolo ? 0.35 : 1), highSeconds = highRing * (1.15 - 0.45 * height);
        var tape = Blank(Math.Min(seconds * 0.85, LongestNote));
        Swing(tape.Left, note, StringLoop.Of(hertz, seconds, highSeconds, 1), 0.72, dice);
        Swing(tape.Left, note, StringLoop.Of(hertz, seconds / 1.2, highSeconds, 1 + apart * 0.0025), 0.42, dice);
        AddNail(tape.Left, note, dice);
        Level(tape.Left, note.Strength * 0.25 * (1.1 - 0.25 * height));
        return tape;
    }

    /// <summary>A long note with a tremolo is plucked again and again, in a swell.</summary>
    protected override IEnumerable<Note> Strokes(Note note, Dice dice)
    {
        if (!note.Tremolo || note.Seconds < 0.25)
        {
            yield return note with { Tremolo = false };
            yield break;
        }
        for (double at = note.Start; at < note.End - 0.03 * Units.Rate; at += Units.Rate * (0.078 + 0.008 * dice.Either()))
        {
            double done = (at - note.Start) / note.Length;
            double swell = done == 0 ? 1 : 0.50 + 0.22 * Math.Sin(Math.PI * done) + 0.06 * dice.Either();
            yield return note with { Start = at, Length = 0.1 * Units.Rate, Strength = note.Strength * swell };
        }
    }

    void Swing(float[] sound, Note note, StringLoop loop, double share, Dice dice)
    {
        loop.Pull(place * (1 + 0.12 * dice.Either()), Cutoff(note), rough, dice);
        // A strong pull stretches the string: the note begins a little high.
        double sharp = 7 * note.Strength, fading = Math.Exp(-1 / (0.045 * Units.Rate));
        for (int i = 0; i < sound.Length; i++, sharp *= fading)
        {
            double cents = sharp;
            if (note.Slide != 0) cents -= note.Slide * 100 * (1 - Units.Smooth(((double)i / Units.Rate - 0.07) / 0.13));
            sound[i] += (float)(share * loop.Next(cents));
        }
    }

    double Cutoff(Note note) =>
        Math.Min((2000 + 9500 * note.Strength * note.Strength + Units.Hertz(note.Pitch) * 1.5) * bright, 15000);

    void AddNail(float[] sound, Note note, Dice dice)
    {
        var click = Filter.Band(3600 + 900 * dice.Either(), 0.8);
        for (int i = 0; i < 700 && i < sound.Length; i++)
            sound[i] += (float)(nail * note.Strength * 2.2 * click.Next(dice.Either()) * Math.Exp(-i / 110.0) * Math.Min(1, i / 12.0));
    }

    /// <summary>Makes all notes equally loud: their first moment, which is what the ear compares, gets the same energy.</summary>
    static void Level(float[] sound, double loudness)
    {
        int moment = Math.Min(sound.Length, (int)(0.12 * Units.Rate)), fade = (int)(FadeOut * Units.Rate);
        double energy = 0;
        for (int i = 0; i < moment; i++) energy += sound[i] * sound[i];
        double gain = loudness / Math.Sqrt(energy / moment + 1e-9);
        for (int i = 0; i < sound.Length; i++)
            sound[i] *= (float)(gain * Math.Min(1, i / 24.0) * Math.Min(1, (double)(sound.Length - i) / fade));
    }
}
