namespace Pack.Sounds;

/// <summary>Turns notes into sound.</summary>
abstract class Instrument
{
    /// <summary>The pitches that a player could reach.</summary>
    public (int Lowest, int Highest) Range { get; init; } = (0, 127);
    /// <summary>The wooden body that resounds with the instrument, if it has one.</summary>
    public Body? Body { get; init; }
    /// <summary>Lower frequencies are cut, as they would only rumble.</summary>
    public double LowCut { get; init; } = 30;
    public Filter? Tone { get; init; }

    /// <summary>True for several players, who are heard on the left and on the right.</summary>
    public virtual bool Stereo => false;

    public abstract void Play(IReadOnlyList<Note> notes, Tape tape, Dice dice);
}

/// <summary>An instrument whose notes do not depend on each other, so that each is made by itself.</summary>
abstract class Struck : Instrument
{
    /// <summary>So many notes are made at once: enough for all processors, few enough for the memory.</summary>
    const int Together = 16;

    public sealed override void Play(IReadOnlyList<Note> notes, Tape tape, Dice dice)
    {
        var strokes = notes.SelectMany(note => Strokes(note, dice)).ToList();
        for (int first = 0; first < strokes.Count; first += Together)
        {
            var sounds = new Tape[Math.Min(Together, strokes.Count - first)];
            Parallel.For(0, sounds.Length, i => sounds[i] = Sound(strokes[first + i], dice.Branch(first + i)));
            for (int i = 0; i < sounds.Length; i++) tape.Add((long)strokes[first + i].Start, sounds[i]);
        }
    }

    /// <summary>The strokes of which a note consists: usually one, several for a tremolo.</summary>
    protected virtual IEnumerable<Note> Strokes(Note note, Dice dice) => [note];

    protected abstract Tape Sound(Note note, Dice dice);

    /// <summary>An empty tape for one note.</summary>
    protected static Tape Blank(double seconds, bool stereo = false) => new((int)(seconds * Units.Rate), stereo, ring: false);
}
