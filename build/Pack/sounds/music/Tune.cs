namespace Pack.Sounds;

/// <summary>A piece of music as its text describes it, with every note of every part.</summary>
sealed class Tune
{
    /// <summary>Below "Sound/": every path under which the game asks for it.</summary>
    public string[] Paths { get; set; } = [];
    /// <summary>Beats a minute.</summary>
    public double Tempo { get; set; } = 90;
    public int BeatsInBar { get; set; } = 4;
    /// <summary>Pitch of the first step of the scale.</summary>
    public int Key { get; set; } = 62;
    public double Loudness { get; set; } = -20;
    public Room Hall { get; set; } = new(1.8, 0.5);
    /// <summary>A piece that is played once rings out for so many seconds; others repeat.</summary>
    public double Tail { get; set; }
    public List<Part> Parts { get; } = [];
    public int Bars { get; set; }

    public double Beat => 60 / Tempo * Units.Rate;
    public bool Repeats => Tail == 0;
    public int Length => (int)Math.Round(Bars * BeatsInBar * Beat + Tail * Units.Rate);

    /// <summary>For messages.</summary>
    public string Place(double time)
    {
        double beat = time / Beat + 0.001;
        return $"bar {(int)(beat / BeatsInBar) + 1}, beat {beat % BeatsInBar + 1:0.0}";
    }
}

/// <summary>One player of a tune.</summary>
/// <param name="Loudness">Compared to the whole, in decibels.</param>
/// <param name="Side">From -1 (left) to 1.</param>
/// <param name="Distance">How much of the hall is heard, from 0 to 1.</param>
sealed record Part(string Name, string Sound, Instrument Instrument, double Loudness, double Side, double Distance, int Octave)
{
    public List<Note> Notes { get; } = [];

    public bool Sings => Instrument is Singer;
}
