namespace Pack.Sounds;

/// <summary>Metal, glass or wood that rings when struck.</summary>
/// <param name="partials">The tones of which the sound consists: the frequency of each compared to the note, its loudness, and the seconds until it
/// is silent.</param>
/// <param name="beating">Each partial sounds twice, and so trembles: this is how far the two differ in pitch.</param>
/// <param name="knock">Loudness and frequency of the stroke itself.</param>
sealed class Bell((double Ratio, double Loudness, double Ring)[] partials, double beating, (double Loudness, double Hertz) knock) : Struck
{
    /// <summary>The same bell, damped, for effects.</summary>
    public Bell Shorter(double factor) => new([.. partials.Select(p => p with { Ring = p.Ring * factor })], beating, knock);

    protected override Tape Sound(Note note, Dice dice)
    {
        double shorter = 1.3 - 0.7 * Math.Clamp((note.Pitch - 50) / 50, 0, 1);
        var tape = Blank(partials.Max(p => p.Ring) * shorter + 0.05);
        for (int i = 0; i < partials.Length; i++)
        {
            var (ratio, loudness, ring) = partials[i];
            double hertz = Units.Hertz(note.Pitch) * ratio;
            if (hertz > 17000) continue;
            // A soft stroke wakes fewer overtones, and wakes them later.
            double strength = loudness * Math.Pow(note.Strength, 1 + 0.35 * i) * 0.34, rise = (60 + 120 * (1 - note.Strength)) / Units.Rate;
            foreach (var (side, share) in new[] { (-1, 0.62), (1, 0.38) })
                Ringing.Add(tape, hertz * (1 + side * beating * dice.Between(0.6, 1.4)), strength * share, ring * shorter, dice.Next() * 0.1, rise);
        }
        Ringing.AddKnock(tape, knock.Hertz, 0.9, knock.Loudness * note.Strength * note.Strength * 1.5, 0.0038, dice);
        return tape;
    }
}
