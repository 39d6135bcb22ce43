namespace Pack.Sounds;

/// <summary>A piece of music as its text describes it, with every note of every part.</summary>
sealed class Tune
{
    /// <summary>All paths below "Sound/" by which the game asks for this tune.</summary>
    public string[] Paths { get; set; } = [];
    /// <summary>Beats a minute.</summary>
    public double Tempo { get; set; } = 90;
    public int BeatsInBar { get; set; } = 4;
    /// <summary>Pitch of the first step of the scale.</summary>
    public int Key { get; set; } = 62;
    public double Loudness { get; set; } = -20;
    public Room Hall { get; set; } = new(1.8, 0.5);
    /// <summary>The seconds for which a piece that is played once rings out at its end; 0 for pieces that repeat.</summary>
    public double Tail { get; set; }
    public List<Part> Parts { get; } = [];
    public int Bars { get; set; }

    public double Beat => 60 / Tempo * Units.Rate;
    public bool Repeats => Tail == 0;
    public int Length => (int)Math.Round(Bars * BeatsInBar * Beat + Tail * Units.Rate);

    /// <summary>The bar and the beat at a time, for messages.</summary>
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
