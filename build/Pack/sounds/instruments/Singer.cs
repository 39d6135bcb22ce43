namespace Pack.Sounds;

/// <summary>An instrument that carries a tune on one breath or bow: notes glide into each other.</summary>
/// <param name="makeTone">Makes the sound of one phrase.</param>
/// <param name="glide">Seconds from note to note.</param>
/// <param name="attack">Seconds in which the first note swells up.</param>
/// <param name="release">Seconds in which the last note fades.</param>
/// <param name="tie">How much of the level stays between two notes.</param>
sealed class Singer(Func<Dice, ITone> makeTone, double glide, double attack, double release, double tie, Vibrato vibrato) : Instrument
{
    /// <summary>Samples without a note that end a phrase.</summary>
    const int Pause = 200;

    public override void Play(IReadOnlyList<Note> notes, Tape tape, Dice dice)
    {
        int first = 0;
        for (int i = 1; i <= notes.Count; i++)
        {
            if (i < notes.Count && notes[i].Start <= notes[i - 1].End + Pause) continue;
            Sing([.. notes.Skip(first).Take(i - first)], tape, dice.Branch(first));
            first = i;
        }
    }

    void Sing(Note[] notes, Tape tape, Dice dice)
    {
        var phrase = new Phrase(notes, glide, attack, release, tie, vibrato, dice);
        var tone = makeTone(dice);
        double even = 1;
        long start = (long)notes[0].Start;
        int length = (int)(notes[^1].End - start + release * 6 * Units.Rate);
        for (int i = 0; i < length; i++)
        {
            var moment = phrase.Next();
            if (Body is not null) even += (Body.Evenly(moment.Written) - even) * 0.0006;
            tape.Add(start + i, tone.Next(moment) * 0.7 * even);
        }
    }
}

/// <param name="Hertz">How many times a second the pitch moves up and down.</param>
/// <param name="Cents">How far the pitch moves, in hundredths of a half tone.</param>
/// <param name="Swell">How much the loudness moves with the pitch.</param>
/// <param name="Delay">Seconds after which a note begins to tremble.</param>
readonly record struct Vibrato(double Hertz, double Cents, double Swell, double Delay);

/// <summary>What a singing instrument does in one sample.</summary>
/// <param name="Written">Pitch of the note.</param>
/// <param name="Pitch">Pitch at the moment, with glide and vibrato.</param>
/// <param name="Phase">How much of the present wave is over, from 0 to 1.</param>
/// <param name="Breath">Strength of breath or bow.</param>
/// <param name="Level">Strength of breath or bow, with the vibrato.</param>
/// <param name="Since">Seconds since the note began.</param>
/// <param name="Fresh">True if the note begins anew, and does not go on from the last one.</param>
readonly record struct Moment(double Written, double Pitch, double Hertz, double Phase, double Breath, double Level, double Since, bool Fresh);

interface ITone
{
    double Next(in Moment moment);
}
