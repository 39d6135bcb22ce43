namespace Pack.Sounds;

/// <summary>One sign of a beat: a digit is a step of the scale, a letter a note of the chord or a stroke of the drum,
/// "-" holds the last note and "." is a rest.</summary>
/// <param name="Run">1 if six notes run up to this one, -1 if they run down to it.</param>
readonly record struct Sign(char Letter, int Octave, bool Slide, bool Grace, bool Accent, bool Soft, bool Tremolo, int Run)
{
    public bool Holds => Letter == '-';
    public bool Rests => Letter == '.';

    /// <summary>Reads the signs of a beat. Marks before a sign tell how it is played, marks after it tell the octave. The result is null if a sign is
    /// unknown.</summary>
    public static List<Sign>? Read(string beat)
    {
        var signs = new List<Sign>();
        var next = new Sign();
        for (int i = 0; i < beat.Length; i++)
        {
            char c = beat[i];
            switch (c)
            {
                case '/': next = next with { Slide = true }; continue;
                case '^': next = next with { Grace = true }; continue;
                case '!': next = next with { Accent = true }; continue;
                case '?': next = next with { Soft = true }; continue;
                case '*': next = next with { Run = 1 }; continue;
                case '%': next = next with { Run = -1 }; continue;
            }
            if (c is not ('.' or '-' or (>= '1' and <= '7')) && !char.IsAsciiLetter(c)) return null;
            next = next with { Letter = c };
            for (; i + 1 < beat.Length && beat[i + 1] is '\'' or ',' or '~'; i++)
                next = beat[i + 1] switch
                {
                    '\'' => next with { Octave = next.Octave + 1 },
                    ',' => next with { Octave = next.Octave - 1 },
                    _ => next with { Tremolo = true },
                };
            signs.Add(next);
            next = new Sign();
        }
        return next == new Sign() ? signs : null;
    }
}
