namespace Pack.Sounds;

/// <summary>One note. Times are in samples.</summary>
/// <param name="Pitch">In half tones, see <see cref="Units.Hertz"/>.</param>
/// <param name="Strength">From 0 to 1.</param>
sealed record Note(double Start, double Length, double Pitch, double Strength)
{
    /// <summary>The note begins so many half tones lower and slides up.</summary>
    public double Slide { get; init; }
    public bool Tremolo { get; init; }
    public bool Accent { get; init; }
    /// <summary>The letter of the stroke, for drums.</summary>
    public char Stroke { get; init; }
    /// <summary>True if the note is part of a melody: written as a step of the scale, not taken from the chord.</summary>
    public bool Sung { get; init; }

    public double End => Start + Length;
    public double Seconds => Length / Units.Rate;
}
