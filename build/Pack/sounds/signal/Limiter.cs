namespace Pack.Sounds;

/// <summary>Pulls down what is louder than allowed, beginning a moment before it and ending gently after.</summary>
static class Limiter
{
    /// <summary>So many samples before a loud moment, the limiter begins to pull down.</summary>
    const int Ahead = 240;
    const double Recovery = 0.12;

    public static void Run(Tape tape, double ceiling)
    {
        double[] gain = Needed(tape, ceiling);
        if (!gain.AsSpan().ContainsAnyExcept(1.0)) return;
        gain = Recover(Lowest(gain, tape.Ring), tape.Ring);
        gain = Mean(gain, tape.Ring);
        foreach (float[] channel in tape.Channels)
            for (int i = 0; i < channel.Length; i++) channel[i] *= (float)gain[i];
    }

    static double[] Needed(Tape tape, double ceiling)
    {
        double[] gain = new double[tape.Length];
        for (int i = 0; i < gain.Length; i++)
        {
            double peak = Math.Max(Math.Abs(tape.Left[i]), Math.Abs(tape.Right[i]));
            gain[i] = peak > ceiling ? ceiling / peak : 1;
        }
        return gain;
    }

    /// <summary>The lowest gain within reach of each sample. Candidates wait in a row, the lowest first.</summary>
    static double[] Lowest(double[] gain, bool ring)
    {
        double[] lowest = new double[gain.Length];
        var waiting = new LinkedList<(int At, double Gain)>();
        for (int i = -Ahead; i < gain.Length + Ahead; i++)
        {
            double next = gain[Place(i, gain.Length, ring)];
            while (waiting.Last is { } last && last.Value.Gain >= next) waiting.RemoveLast();
            waiting.AddLast((i, next));
            if (waiting.First!.Value.At < i - 2 * Ahead) waiting.RemoveFirst();
            if (i >= Ahead) lowest[i - Ahead] = waiting.First!.Value.Gain;
        }
        return lowest;
    }

    /// <summary>Lets the gain fall at once and rise slowly. On a ring, a second round begins with the gain at which the first ended.</summary>
    static double[] Recover(double[] gain, bool ring)
    {
        double now = 1, step = 1 - Math.Exp(-1 / (Recovery * Units.Rate));
        double[] result = new double[gain.Length];
        for (int round = ring ? 2 : 1; round > 0; round--)
            for (int i = 0; i < gain.Length; i++) result[i] = now = gain[i] < now ? gain[i] : now + (gain[i] - now) * step;
        return result;
    }

    /// <summary>The mean gain around each sample: a gain that jumps would crackle.</summary>
    static double[] Mean(double[] gain, bool ring)
    {
        double[] mean = new double[gain.Length];
        double sum = 0;
        for (int i = -Ahead; i <= Ahead; i++) sum += gain[Place(i, gain.Length, ring)];
        for (int i = 0; i < gain.Length; i++)
        {
            mean[i] = sum / (2 * Ahead + 1);
            sum += gain[Place(i + Ahead + 1, gain.Length, ring)] - gain[Place(i - Ahead, gain.Length, ring)];
        }
        return mean;
    }

    static int Place(int at, int length, bool ring) => ring ? (at % length + length) % length : Math.Clamp(at, 0, length - 1);
}
