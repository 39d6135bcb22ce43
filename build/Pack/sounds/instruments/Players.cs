/*
 * Builds one fixed table of ready instruments and looks them up by name. The table is filled when
 * the class is first used, and every lookup of a name hands out the same object. Plucked strings,
 * singers, ensembles and bells differ only in the numbers, bodies and functions given here. The
 * arrays and bodies must stand above the table, because static fields are set from top to bottom
 * and the table would otherwise take nulls.
 */
using static Pack.Sounds.Body;

namespace Pack.Sounds;

/// <summary>All instruments, by the names that tunes and effects use.</summary>
static class Players
{
    /// <summary>
    /// Index 0 is the fundamental. FluteTone takes its number of overtones from the length, so a
    /// longer array also means more sines to compute for each sample.
    /// </summary>
    static readonly double[] breathy = [1, 0.34, 0.20, 0.075, 0.045, 0.022, 0.012, 0.007, 0.004];
    /// <summary>
    /// The second entry is the largest, so at full breath the octave outweighs the fundamental.
    /// Softer breath weakens the higher entries more, as FluteTone raises the level to a power that
    /// grows with the index.
    /// </summary>
    static readonly double[] reedy = [0.80, 1.0, 0.62, 0.40, 0.30, 0.20, 0.15, 0.12, 0.085, 0.06, 0.045, 0.03, 0.02, 0.012];

    /// <summary>
    /// The function falls slowly: 0.55 at 180, half of that at 1080. Adding 120 keeps it finite at
    /// zero.
    /// </summary>
    static readonly Body wide = new("zheng", (110, 3800), 34, 16, 1, f => 0.55 * Math.Sqrt(300 / (f + 120)));
    static readonly Body pear = new("pipa", (220, 4200), 26, 12, 1, Peaks(0.2, (650, 1, 0.6)));
    static readonly Body frame = new("harp", (90, 2500), 28, 14, 1, f => 0.5 * Math.Pow(250 / (f + 100), 0.6));
    static readonly Body box = new("bass", (60, 900), 16, 9, 1, _ => 0.6);
    static readonly Body snakeskin = new("erhu", (240, 7000), 90, 8, 0.30,
        Peaks(0.05, (480, 0.35, 1), (1050, 0.30, 0.9), (1900, 0.3, 0.25), (3000, 0.28, 0.75)));
    static readonly Body cello = new("cello", (80, 4500), 80, 8, 0.30, Peaks(0.04, (220, 0.5, 1), (500, 0.4, 0.7), (1100, 0.4, 0.45), (2300, 0.35, 0.25)));
    /// <summary>
    /// Both "strings" and "marcato" hold this one object, so a change here alters both.
    /// </summary>
    static readonly Body violins = new("strings", (150, 5500), 70, 11, 0.30,
        Peaks(0.05, (300, 0.5, 0.8), (600, 0.5, 0.7), (1200, 0.5, 0.4), (2600, 0.4, 0.35)));

    /// <summary>
    /// A name written twice raises no error: the later entry replaces the earlier. Singers get a
    /// function instead of a tone, as a tone keeps state and each phrase needs its own. An Ensemble
    /// needs two players or more, since it divides by their number less one.
    /// </summary>
    static readonly Dictionary<string, Instrument> all = new()
    {
        // Plucked strings
        ["zheng"] = new Plucked(7, 1.5, 0.11, 1, 0.22, 0.16, 0.35) { Range = (38, 86), Body = wide, LowCut = 70, Tone = Filter.Shelf(6500, -2, above: true) },
        ["pipa"] = new Plucked(1.9, 0.55, 0.09, 1.1, 0.30, 0.30, 0.3)
        {
            Range = (45, 88), Body = pear, LowCut = 120, Tone = Filter.Shelf(6000, -2.5, above: true)
        },
        ["harp"] = new Plucked(4.5, 0.75, 0.33, 0.55, 0.08, 0.04, 0.2) { Range = (36, 96), Body = frame },
        ["bass"] = new Plucked(3, 0.22, 0.22, 0.35, 0.10, 0.05, 0.1) { Range = (26, 55), Body = box, LowCut = 38 },

        // Flutes and fiddles
        ["xiao"] = new Singer(d => new FluteTone(breathy, 0.085, d), 0.045, 0.085, 0.16, 0.72, new(4.7, 13, 0.09, 0.30)) { Range = (62, 88), LowCut = 220 },
        ["dizi"] = new Singer(d => new FluteTone(reedy, 0.05, d), 0.030, 0.040, 0.09, 0.72, new(5.4, 15, 0.07, 0.24))
        { Range = (66, 95), LowCut = 300, Tone = Filter.Shelf(7000, -2, above: true) },
        ["erhu"] = new Singer(d => new BowTone(d), 0.070, 0.075, 0.12, 0.8, new(5.8, 30, 0.08, 0.16))
        { Range = (62, 93), Body = snakeskin, LowCut = 200, Tone = Filter.Shelf(6500, -2, above: true) },
        ["cello"] = new Singer(d => new BowTone(d), 0.075, 0.11, 0.20, 0.8, new(5, 11, 0.06, 0.35)) { Range = (36, 69), Body = cello, LowCut = 55 },

        // Chords
        ["strings"] = new Ensemble(4, 0.45, 0.7, 0.03, 0.045, (k, f, v) => Falling(k, f, 900 + 2400 * v))
        { Body = violins, LowCut = 75, Tone = Filter.Bump(350, 0.8, -2.5) },
        ["marcato"] = new Ensemble(4, 0.035, 0.12, 0.03, 0.06, (k, f, v) => Falling(k, f, 1700 + 3000 * v))
        { Short = true, Body = violins, LowCut = 70, Tone = Filter.Bump(350, 0.8, -2) },
        ["choir"] = new Ensemble(4, 0.9, 1.1, 0.12, 0.05, (k, f, _) => Vowel(f) / Math.Pow(k, 0.9)) { LowCut = 140 },
        ["mist"] = new Ensemble(3, 1.6, 2.2, 0.12, 0, (k, f, _) => Falling(k, f, 600) / Math.Pow(k, 0.4)) { LowCut = 60 },

        // Bells
        ["bell"] = new Bell([(1, 1, 3.6), (2, 0.28, 2.4), (2.76, 0.22, 1.5), (3.98, 0.09, 1), (5.40, 0.10, 0.5), (8.93, 0.04, 0.22)], 0.0012, (0.05, 3500))
        { Range = (60, 100) },
        ["chime"] = new Bell([(1, 1, 3.2), (2.32, 0.45, 2.2), (4.25, 0.22, 1.2), (6.63, 0.10, 0.7), (9.38, 0.05, 0.4)], 0.0018, (0.03, 6000))
        { Range = (60, 100) },
        ["bowl"] = new Bell([(1, 1, 9), (2.71, 0.5, 6), (5.15, 0.2, 3), (8.2, 0.07, 1.5)], 0.0035, (0.02, 1800)) { Range = (40, 84) },
        ["kalimba"] = new Bell([(1, 1, 1.3), (3, 0.10, 0.5), (5.9, 0.09, 0.18), (6.3, 0.05, 0.12)], 0.0006, (0.10, 2500)) { Range = (57, 91) },

        ["drum"] = new Drums(war: false),
        ["drum-war"] = new Drums(war: true),
    };

    public static IEnumerable<string> Names => all.Keys;

    /// <summary>
    /// Names must match exactly, including case; an unknown one gives null.
    /// </summary>
    public static Instrument? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>How strong an overtone of a string is. Above some frequency, overtones get softer and softer.</summary>
    static double Falling(int k, double hertz, double bend) => 1.0 / k / (1 + 0.9 * hertz * hertz / bend / bend);

    /// <summary>How much of a frequency passes through a mouth that sings "ah".</summary>
    static double Vowel(double hertz)
    {
        (double Centre, double Width, double Strength)[] open = [(420, 110, 1), (850, 130, 0.55), (2700, 260, 0.16), (3300, 300, 0.10)];
        // Each peak falls to half at one width from its centre. At 420 Hz the sum is about 1.07,
        // nearly all from the first peak. The 0.02 keeps overtones between the peaks from
        // vanishing.
        return 0.02 + open.Sum(o => o.Strength / (1 + Math.Pow((hertz - o.Centre) / o.Width, 2)));
    }
}
