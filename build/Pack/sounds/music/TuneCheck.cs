namespace Pack.Sounds;

/// <summary>Finds what may sound wrong in a tune, without playing it. These are hints, not faults.</summary>
static class TuneCheck
{
    static readonly string[] names = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];

    public static IEnumerable<string> Hints(Tune tune) =>
        tune.Parts.Where(p => p.Instrument is not Drums).SelectMany(part => OutOfReach(tune, part).Concat(Leaps(tune, part))).Concat(Clashes(tune))
            .Concat(Parallels(tune));

    static IEnumerable<string> OutOfReach(Tune tune, Part part) =>
        from note in part.Notes
        where note.Pitch < part.Instrument.Range.Lowest || note.Pitch > part.Instrument.Range.Highest
        select $"{part.Name}: no {part.Sound} reaches {Name(note)} in {tune.Place(note.Start)}";

    static IEnumerable<string> Leaps(Tune tune, Part part) =>
        from pair in part.Notes.Zip(part.Notes.Skip(1))
        where part.Sings && Math.Abs(pair.Second.Pitch - pair.First.Pitch) > 12
        select $"{part.Name}: a leap from {Name(pair.First)} to {Name(pair.Second)} in {tune.Place(pair.Second.Start)}";

    /// <summary>Finds long notes that are a half tone apart, which sounds harsh.</summary>
    static IEnumerable<string> Clashes(Tune tune)
    {
        var notes = (from part in tune.Parts
                     where part.Instrument is not Drums
                     from note in part.Notes
                     where note.Length >= tune.Beat * 0.9
                     select (Part: part, Note: note)).ToList();
        return from one in notes
               where one.Part.Sings
               from other in notes
               where other.Part != one.Part && Math.Abs(one.Note.Pitch - other.Note.Pitch) is 1 or 13
                   && other.Note.Start < one.Note.Start + one.Note.Length / 2 && other.Note.End > one.Note.Start + tune.Beat * 0.4
               select $"{one.Part.Name} {Name(one.Note)} against {other.Part.Name} {Name(other.Note)} in {tune.Place(one.Note.Start)}";
    }

    /// <summary>Finds bars where melody and bass are a fifth or an octave apart, as in the bar before: they would be heard as one voice.</summary>
    static IEnumerable<string> Parallels(Tune tune)
    {
        var bars = Enumerable.Range(0, tune.Bars).Select(bar => Outer(tune, (bar * tune.BeatsInBar + 0.2) * tune.Beat)).ToList();
        return from bar in Enumerable.Range(1, Math.Max(tune.Bars - 1, 0))
               let before = bars[bar - 1]
               let now = bars[bar]
               where before.Top is not null && before.Top != before.Low && now.Top is not null && now.Top != now.Low
                   && Apart(now) is 0 or 7 && Apart(before) == Apart(now)
                   && (int)now.Top.Pitch % 12 != (int)before.Top.Pitch % 12
               select $"melody and bass move in {(Apart(now) == 0 ? "octaves" : "fifths")} from bar {bar} to {bar + 1}";

        static int Apart((Note? Top, Note? Low) bar) => ((int)bar.Top!.Pitch - (int)bar.Low!.Pitch) % 12;
    }

    /// <summary>The outer voices at a time: the melody of the first part that has one, and the lowest of all notes.</summary>
    static (Note? Top, Note? Low) Outer(Tune tune, double time)
    {
        var parts = tune.Parts.Where(part => part.Instrument is not Drums)
            .Select(part => part.Notes.FindAll(note => note.Start <= time && note.End > time)).ToList();
        return (parts.Select(notes => notes.Find(note => note.Sung)).FirstOrDefault(note => note is not null),
            parts.SelectMany(notes => notes).MinBy(note => note.Pitch));
    }

    static string Name(Note note) => names[(int)note.Pitch % 12] + ((int)note.Pitch / 12 - 1);
}
