/*
 * Turns the text of a tune into notes in two stages. ReadLine takes the lines one by one: settings
 * until the first line in brackets, then chords and part lines for the section begun last. Compose
 * afterwards goes through the sections in playing order and lets Chords or Melody write the notes.
 * The order of the text matters: a number of beats other than four must be set before bars are
 * read, and a section's chords must be known before a part line whose bars are counted against
 * them.
 */
using System.Globalization;

namespace Pack.Sounds;

/// <summary>Reads the text of a tune, see content/sounds/README.md. Whatever is wrong is told with its line.</summary>
sealed class TuneReader
{
    readonly string file;
    readonly Tune tune = new();
    readonly Dictionary<string, Section> sections = [];
    /// <summary>
    /// Null while settings are read, which is how ReadLine tells the two halves of the text apart.
    /// </summary>
    Section? section;
    /// <summary>
    /// The section names after "play", where a name may occur repeatedly. While this is null, each
    /// section is played once.
    /// </summary>
    string[]? order;
    int line;

    TuneReader(string file) => this.file = file;

    public static Tune Read(string file, IEnumerable<string> text)
    {
        var reader = new TuneReader(file);
        foreach (string line in text) reader.ReadLine(line);
        return reader.Compose();
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write "?? throw
    /// Fault(...)". It names the line being read at that moment.
    /// </summary>
    SourceException Fault(string fault) => new(file, line, fault);

    void ReadLine(string text)
    {
        // Counted before blank lines are skipped, so that faults show the line number of the text
        // itself.
        line++;
        text = text.Split('#')[0].Trim();
        if (text.Length == 0) return;
        if (text[0] == '[')
        {
            BeginSection(text);
            return;
        }
        // Splits off the first word only; the rest keeps its bar lines and spaces for the method
        // that reads it.
        string[] words = text.Split((char[]?)null, 2, StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 2) throw Fault($"{words[0]} needs something after it");
        if (section is null) ReadSetting(words[0], words[1]);
        else if (words[0] == "chords") ReadChords(section, words[1]);
        else ReadPart(section, words[0], words[1].Trim());
    }

    void ReadSetting(string name, string text)
    {
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        switch (name)
        {
            case "as": tune.Paths = text.Split(',', StringSplitOptions.TrimEntries); break;
            case "tempo": tune.Tempo = Number(words, 0); break;
            case "beats": tune.BeatsInBar = (int)Number(words, 0); break;
            case "key": tune.Key = Key(words[0]); break;
            case "loud": tune.Loudness = Number(words, 0); break;
            case "hall": tune.Hall = new(Number(words, 0), Number(words, 1)); break;
            // A tail of 0 is what marks a tune as repeating, so only a number other than 0 makes
            // it play once.
            case "once": tune.Tail = Number(words, 0); break;
            case "use": tune.Parts.Add(ReadUse(words)); break;
            case "play": order = words; break;
            default: throw Fault($"{name} is unknown");
        }
    }

    Part ReadUse(string[] words)
    {
        // Side and distance are written in percent, so 30 becomes 0.3. A sixth word gives the
        // octave, which is otherwise 0.
        if (words.Length < 5) throw Fault("use needs a name, an instrument, its loudness, side and distance");
        var instrument = Players.Find(words[1]) ?? throw Fault($"no instrument {words[1]}; there are {string.Join(", ", Players.Names)}");
        return new(words[0], words[1], instrument, Number(words, 2), Number(words, 3) / 100, Number(words, 4) / 100,
            words.Length > 5 ? (int)Number(words, 5) : 0);
    }

    /// <summary>Begins a section. "[B : A] 90%" takes over everything that section A has, and is played softer.</summary>
    void BeginSection(string text)
    {
        string[] halves = text[1..].Split(']'), names = halves[0].Split(':', StringSplitOptions.TrimEntries);
        section = new Section(names[0]);
        if (names.Length > 1) section.CopyFrom(sections.GetValueOrDefault(names[1]) ?? throw Fault($"no section {names[1]} above"));
        // "90%" gives 0.9. With nothing after the bracket the strength stays 1, even if the
        // section copied from has another.
        if (halves.Length > 1 && halves[1].Trim().TrimEnd('%') is { Length: > 0 } strength) section.Strength = Number([strength], 0) / 100;
        // Stored after the lookup above, so "[A : A]" copies the earlier A before taking its
        // place.
        sections[names[0]] = section;
    }

    void ReadChords(Section to, string text)
    {
        to.Chords = [.. text.Split('|').Select(bar => bar.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .Select(word => Chord.Read(word) ?? throw Fault($"{word} is no chord")).ToArray())];
        // ChordAt picks a chord for any moment of a bar and would index outside an empty one.
        int empty = Array.FindIndex(to.Chords, bar => bar.Length == 0);
        if (empty >= 0) throw Fault($"bar {empty + 1} has no chord");
    }

    void ReadPart(Section to, string name, string text)
    {
        var part = tune.Parts.Find(p => p.Name == name) ?? throw Fault($"nobody is called {name}: a \"use\" must stand above");
        // A new line replaces what the part had in this section, also what was copied from another
        // section. "off" therefore needs nothing more than this removal.
        to.Lines.RemoveAll(l => l.Part == part);
        if (text == "off") return;
        if (text == "hold")
        {
            to.Lines.Add(new(part, null));
            return;
        }
        // A line that begins with "=" is a figure: Melody repeats its bars until the section ends,
        // so their number need not match the chords.
        bool figure = text[0] == '=';
        Sign[][][] bars = [.. text.TrimStart('=').Split('|').Select(ReadBar)];
        string letters = part.Instrument is Drums ? Drums.Letters : "abcdefghi1234567";
        foreach (var sign in bars.SelectMany(bar => bar).SelectMany(beat => beat))
            if (!sign.Holds && !sign.Rests && !letters.Contains(sign.Letter)) throw Fault($"{part.Sound} knows no {sign.Letter}");
        if (!figure && bars.Length != to.Chords.Length) throw Fault($"{bars.Length} bars, but the section has {to.Chords.Length}");
        to.Lines.Add(new(part, bars));
    }

    /// <summary>Reads the beats of a bar. Each word is a beat; if it has several signs, they share the beat's time.</summary>
    Sign[][] ReadBar(string text, int bar)
    {
        string[] beats = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (beats.Length != tune.BeatsInBar) throw Fault($"bar {bar + 1} has {beats.Length} beats instead of {tune.BeatsInBar}");
        return [.. beats.Select(beat => (Sign.Read(beat) ?? throw Fault($"bar {bar + 1}: {beat} is no beat")).ToArray())];
    }

    /// <summary>
    /// Each section starts where tune.Bars stands, so the bars are added only after all its lines
    /// are written. The count also seeds the dice, which is why a section played twice is not
    /// varied in the same way both times.
    /// </summary>
    Tune Compose()
    {
        foreach (string name in order ?? [.. sections.Keys])
        {
            var next = sections.GetValueOrDefault(name) ?? throw new SourceException($"{file}: no section {name}");
            foreach (var (part, bars) in next.Lines)
                if (bars is null) Chords.Hold(tune, part, next);
                else new Melody(tune, part, next).Add(bars);
            tune.Bars += next.Chords.Length;
        }
        // Runs begin before the note they lead to, and small shifts in time can swap neighbours.
        // Sorting has to wait until here, because Chords and Melody find notes to lengthen by
        // their index.
        foreach (var part in tune.Parts) part.Notes.Sort((a, b) => a.Start.CompareTo(b.Start));
        return tune;
    }

    /// <summary>
    /// Gives a pitch from 55 to 66. The place of the letter in the string is its distance from C in
    /// half tones: "Bb" is 60 + 11 - 1 = 70, which is above 66 and so becomes 58.
    /// </summary>
    int Key(string name)
    {
        int step = "C.D.EF.G.A.B".IndexOf(name[0]);
        if (step < 0 || name[0] == '.') throw Fault($"{name} is no key");
        int pitch = 60 + step + (name.EndsWith('#') ? 1 : name.EndsWith('b') ? -1 : 0);
        return pitch > 66 ? pitch - 12 : pitch;
    }

    /// <summary>
    /// Reads with the invariant culture, so "0.5" means the same on every machine. A missing word
    /// and an unreadable one give different messages.
    /// </summary>
    double Number(string[] words, int index) => index < words.Length && double.TryParse(words[index], CultureInfo.InvariantCulture, out double number)
        ? number
        : throw Fault(index < words.Length ? $"{words[index]} should be a number" : "a number is missing");
}

/// <summary>Some bars of a tune, which may be played several times.</summary>
sealed class Section(string name)
{
    public string Name => name;
    public double Strength { get; set; } = 1;
    /// <summary>The chords of each bar.</summary>
    public Chord[][] Chords { get; set; } = [];
    /// <summary>What each part plays, as beats of bars. A part without bars holds the chords.</summary>
    public List<(Part Part, Sign[][][]? Bars)> Lines { get; } = [];

    /// <summary>
    /// The array of chords is shared, which works because ReadChords puts a new array in its place
    /// and leaves the old one as it is. The lines go into a list of this section's own, so removing
    /// one here leaves the other section unchanged.
    /// </summary>
    public void CopyFrom(Section other)
    {
        Chords = other.Chords;
        Lines.AddRange(other.Lines);
    }

    /// <param name="done">How much of the bar is over, from 0 to 1.</param>
    public Chord ChordAt(int bar, double done) => Chords[bar][Math.Min((int)(done * Chords[bar].Length + 1e-9), Chords[bar].Length - 1)];
}
