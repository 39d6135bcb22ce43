namespace Pack.Sounds;

/// <summary>What can be said about a tune without hearing it. These are hints, not faults.</summary>
static class TuneCheck
{
    static readonly string[] names = ["C", "C#", "D", "D#", "E", "F", "F#", "G", "G#", "A", "A#", "B"];

    public static IEnumerable<string> Hints(Tune tune) =>
        tune.Parts.Where(p => p.Instrument is not Drums).SelectMany(part => OutOfReach(tune, part).Concat(Leaps(tune, part))).Concat(Clashes(tune));

    static IEnumerable<string> OutOfReach(Tune tune, Part part) =>
        from note in part.Notes
        where note.Pitch < part.Instrument.Range.Lowest || note.Pitch > part.Instrument.Range.Highest
        select $"{part.Name}: no {part.Sound} reaches {Name(note)} in {tune.Place(note.Start)}";

    static IEnumerable<string> Leaps(Tune tune, Part part) =>
        from pair in part.Notes.Zip(part.Notes.Skip(1))
        where part.Sings && Math.Abs(pair.Second.Pitch - pair.First.Pitch) > 12
        select $"{part.Name}: a leap from {Name(pair.First)} to {Name(pair.Second)} in {tune.Place(pair.Second.Start)}";

    /// <summary>Long notes a half tone apart hurt.</summary>
    static IEnumerable<string> Clashes(Tune tune)
    {
        var notes = (from part in tune.Parts where part.Instrument is not Drums
                     from note in part.Notes where note.Length >= tune.Beat * 0.9 select (Part: part, Note: note)).ToList();
        return from one in notes
               where one.Part.Sings
               from other in notes
               where other.Part != one.Part && Math.Abs(one.Note.Pitch - other.Note.Pitch) is 1 or 13
                   && other.Note.Start < one.Note.Start + one.Note.Length / 2 && other.Note.End > one.Note.Start + tune.Beat * 0.4
               select $"{one.Part.Name} {Name(one.Note)} against {other.Part.Name} {Name(other.Note)} in {tune.Place(one.Note.Start)}";
    }

    static string Name(Note note) => names[(int)note.Pitch % 12] + ((int)note.Pitch / 12 - 1);
}
