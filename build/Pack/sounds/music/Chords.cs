/*
 * Writes the notes of a part that holds chords, walking through the bars of one section and
 * appending to the part's notes. A chord equal to the one before makes the notes already written
 * longer; only a change of chord strikes new ones. Start times count from tune.Bars, which must
 * still be the number of bars before this section.
 */
namespace Pack.Sounds;

/// <summary>Plays the chords of a section, for parts that hold them.</summary>
static class Chords
{
    public static void Hold(Tune tune, Part part, Section section)
    {
        var dice = new Dice(part.Name + section.Name, tune.Bars);
        Chord? held = null;
        int first = part.Notes.Count;
        for (int bar = 0; bar < section.Chords.Length; bar++)
        {
            // The chords of a bar share it equally: with four beats and two chords, each lasts two
            // beats.
            double length = tune.BeatsInBar * tune.Beat / section.Chords[bar].Length;
            for (int i = 0; i < section.Chords[bar].Length; i++)
            {
                var chord = section.Chords[bar][i];
                if (held is not null && chord.Same(held))
                {
                    for (int note = first; note < part.Notes.Count; note++)
                        part.Notes[note] = part.Notes[note] with { Length = part.Notes[note].Length + length };
                    continue;
                }
                first = part.Notes.Count;
                held = chord;
                double start = (tune.Bars + bar) * tune.BeatsInBar * tune.Beat + i * length;
                Add(tune, part, chord, start, length, section.Strength, dice);
            }
        }
    }

    /// <summary>Adds the notes of a chord: close together in the part's octave, with the bass below.</summary>
    static void Add(Tune tune, Part part, Chord chord, double start, double length, double strength, Dice dice)
    {
        int octave = tune.Key + 12 * part.Octave;
        // With key 62 and octave 0, the upper notes fall between 57 and 68 and the bass between 43
        // and 54. Distinct drops the doubled fifth of an "o" chord.
        int[] pitches = [.. chord.Notes.Select(n => Scale.Into(tune.Key + n, octave - 5)).Distinct(), Scale.Into(tune.Key + chord.Bass, octave - 19)];
        for (int i = 0; i < pitches.Length; i++)
        {
            bool bass = i == pitches.Length - 1;
            // The players never begin at quite the same time.
            double late = (i * 0.004 + dice.Next() * 0.01) * Units.Rate;
            part.Notes.Add(new(start + late, length, pitches[i], 0.7 * strength * (bass ? 0.9 : 1)));
        }
    }
}
