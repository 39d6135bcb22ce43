/*
 * Adds phrases of chirps until the end of the tape is near. The outer loop picks the traits of a
 * phrase, the inner loop varies them a little for each note, and Call.Add computes the note sample
 * by sample. The picks share one Dice, so adding, removing or moving one changes the calls that
 * follow.
 */
namespace Pack.Sounds;

/// <summary>Calls of birds and crickets, written as "calls 2600..3600 every 2..6 notes 2..5 len .06..0.14 gap .05 bend .8..1.4". Each phrase has its
/// own pitch and its own place.</summary>
static class CallLayer
{
    public static void Add(LayerSound sound)
    {
        var dice = sound.Dice;
        if (sound.Layer.Values.Length != 1) throw sound.Layer.Fault("calls need their pitch");
        Value pitch = sound.Layer.Read(sound.Layer.Values[0], dice), every = sound.Value("every", "3..7"), notes = sound.Value("notes", "3..6");
        Value length = sound.Value("len", ".05..0.1"), gap = sound.Value("gap", ".04..0.1"), bend = sound.Value("bend", ".8..1.3"),
            level = sound.Value("level", ".3..1");
        double spread = sound.Number("spread", 60) / 100, trill = sound.Number("trill", 0), trillDepth = sound.Number("trill", 0, 1);
        // The pause from every counts from the end of a phrase, as time has moved there by then. A
        // phrase that starts just in time may run past the limit.
        for (double time = dice.Next() * 0.5; time < sound.TapeSeconds - 0.2; time += every.Pick(dice))
        {
            int count = (int)notes.Pick(dice);
            double hertz = pitch.Pick(dice), seconds = length.Pick(dice), pause = gap.Pick(dice), curve = bend.Pick(dice);
            double loudness = sound.Gain * level.Pick(dice), at = time;
            var sides = sound.Sides(spread * dice.Either());
            for (int note = 0; note < count; note++)
            {
                double long_ = seconds * (1 + 0.2 * dice.Either());
                var call = new Call(hertz * Math.Pow(2, dice.Either() * 0.12), curve * Math.Pow(2, dice.Either() * 0.15), trill, trillDepth);
                // Later notes are softer: in a phrase of four the factors are 1, 0.95, 0.9 and
                // 0.85.
                call.Add(sound, (long)(at * Units.Rate), (int)(long_ * Units.Rate), loudness * (1 - 0.2 * note / count), sides);
                at += long_ + pause * (1 + 0.15 * dice.Either());
            }
            time = at;
        }
    }

    /// <summary>One note that bends up or down and back.</summary>
    readonly record struct Call(double Hertz, double Bend, double Trill, double TrillDepth)
    {
        public void Add(LayerSound sound, long start, int length, double loudness, (double, double) sides)
        {
            double phase = 0;
            for (int i = 0; i < length; i++)
            {
                // The swell starts at zero, peaks after about 37% of the note and falls back to
                // about zero, which avoids clicks.
                double done = (double)i / length, swell = Math.Sin(Math.PI * Math.Pow(done, 0.7));
                double trill = 1 + TrillDepth * Math.Sin(Math.Tau * Trill * i / Units.Rate);
                // Summing the phase keeps the wave unbroken while the pitch moves. Without a
                // trill, a bend of 1.4 raises the pitch to 1.4 times Hertz at 62.5% of the note
                // and leaves it near 1.22 times at the end.
                phase += Hertz * Math.Pow(Bend, Math.Sin(done * Math.PI * 0.8)) * trill / Units.Rate;
                double value = Math.Sin(Math.Tau * phase) + 0.12 * Math.Sin(2 * Math.Tau * phase);
                sound.Add(start + i, loudness * swell * swell * value, sides);
            }
        }
    }
}
