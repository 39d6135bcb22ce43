namespace Pack.Sounds;

static class Scale
{
    static readonly int[] steps = [0, 2, 4, 5, 7, 9, 11];
    /// <summary>The five notes of which the tunes are made, in half tones. Runs and slides use no others.</summary>
    static readonly int[] five = [0, 2, 4, 7, 9];

    /// <summary>Half tones from the key to a step; step 0 is the key, 7 its octave.</summary>
    public static int HalfTones(int step) => steps[step % 7] + 12 * (step / 7);

    /// <summary>The next of the five notes above a pitch (direction 1) or below it (-1).</summary>
    public static double Neighbour(double pitch, int key, int direction)
    {
        do pitch += direction;
        while (!five.Contains((((int)pitch - key) % 12 + 12) % 12));
        return pitch;
    }

    /// <summary>The same note, moved into the octave that begins at a pitch.</summary>
    public static int Into(int pitch, int lowest) => lowest + ((pitch - lowest) % 12 + 12) % 12;
}
