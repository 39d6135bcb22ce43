namespace Pack.Sounds;

/// <summary>A chord as half tones above the key.</summary>
/// <param name="Bass">The lowest note of the chord.</param>
/// <param name="Notes">Root, third, fifth, and perhaps more.</param>
sealed record Chord(int Bass, int[] Notes)
{
    /// <summary>Reads a chord. "6" is the chord on the sixth step; "5s" has the fourth in place of the third, "5o" the fifth, "5+" the ninth besides,
    /// and "1/3" the third step in the bass.</summary>
    public static Chord? Read(string word)
    {
        string[] halves = word.Split('/');
        if (halves.Length > 2 || halves.Any(h => h.Length == 0 || h[0] is < '1' or > '7')) return null;
        int root = halves[0][0] - '1';
        var notes = new List<int> { Scale.HalfTones(root), Scale.HalfTones(root + 2), Scale.HalfTones(root + 4) };
        foreach (char sign in halves[0].AsSpan(1))
            switch (sign)
            {
                case 's': notes[1] = Scale.HalfTones(root + 3); break;
                case 'o': notes[1] = notes[2]; break;
                case '+': notes.Add(Scale.HalfTones(root + 1) + 12); break;
                default: return null;
            }
        return new(halves.Length == 2 ? Scale.HalfTones(halves[1][0] - '1') : notes[0], [.. notes]);
    }

    public bool Same(Chord other) => Bass == other.Bass && Notes.AsSpan().SequenceEqual(other.Notes);
}
