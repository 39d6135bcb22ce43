namespace Pack.Sounds;

/// <summary>How loud a sound is to people, in LUFS (ITU-R BS.1770).</summary>
static class Loudness
{
    const double Silence = -99;

    /// <summary>The loudness of the whole sound, without its pauses.</summary>
    public static double Whole(Tape tape)
    {
        const int window = Units.Rate * 4 / 10, hop = Units.Rate / 10;
        var blocks = Windows(tape, window, hop).Where(power => Level(power) > -70).ToList();
        if (blocks.Count == 0) return Silence;
        double gate = Level(blocks.Average()) - 10;
        return Level(blocks.Where(power => Level(power) > gate).Average());
    }

    /// <summary>The loudness of the loudest tenth of a second, by which short sounds are compared.</summary>
    public static double Burst(Tape tape) => Level(Windows(tape, Units.Rate / 10, 48).Max());

    static double Level(double power) => -0.691 + 10 * Math.Log10(power + 1e-12);

    static IEnumerable<double> Windows(Tape tape, int length, int hop)
    {
        double[] sums = new double[Math.Max(tape.Length, length) + 1];
        foreach (float[] channel in tape.Channels) AddPower(channel, sums);
        for (int i = 1; i < sums.Length; i++) sums[i] += sums[i - 1];
        for (int end = length; end < sums.Length; end += hop) yield return (sums[end] - sums[end - length]) / length;
    }

    static void AddPower(float[] channel, double[] sums)
    {
        // These filters imitate head and ears, which lift the treble and hardly hear the deepest bass.
        var head = Filter.Of(1.53512485958697, -2.69169618940638, 1.19839281085285, -1.69065929318241, 0.73248077421585);
        var ears = Filter.Of(1, -2, 1, -1.99004745483398, 0.99007225036621);
        for (int i = 0; i < channel.Length; i++)
        {
            double heard = ears.Next(head.Next(channel[i]));
            sums[i + 1] += heard * heard;
        }
    }
}
