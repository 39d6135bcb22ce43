namespace Pack.Sounds;

/// <summary>One note. Times are in samples.</summary>
/// <param name="Pitch">In half tones, see <see cref="Units.Hertz"/>.</param>
/// <param name="Strength">From 0 to 1.</param>
sealed record Note(double Start, double Length, double Pitch, double Strength)
{
    /// <summary>Half tones by which it begins lower and slides up.</summary>
    public double Slide { get; init; }
    public bool Tremolo { get; init; }
    public bool Accent { get; init; }
    /// <summary>For drums: which stroke.</summary>
    public char Stroke { get; init; }
    /// <summary>Written as a step of the scale, not taken from the chord: part of a melody.</summary>
    public bool Sung { get; init; }

    public double End => Start + Length;
    public double Seconds => Length / Units.Rate;
}
