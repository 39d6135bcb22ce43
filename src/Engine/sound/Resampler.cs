namespace Engine;

static class Resampler
{
    /// <summary>Samples on each side that have a say in a new one.</summary>
    const int Reach = 16;

    /// <summary>Raises the rate of one channel. The sound card would do it by itself, but adds a hiss of mirrored tones.</summary>
    public static short[] Raise(ReadOnlySpan<short> samples, int rate, int newRate)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(rate);
        if (rate >= newRate) return samples.ToArray();
        int common = (int)BigInteger.GreatestCommonDivisor(rate, newRate);
        // New samples fall on few places between the old ones, so the weights are found only once for each.
        int places = newRate / common, step = rate / common;
        double[][] weights = [.. Enumerable.Range(0, places).Select(place => Weights((double)place / places))];
        short[] raised = new short[(long)samples.Length * newRate / rate];
        for (int i = 0; i < raised.Length; i++)
        {
            long place = (long)i * step;
            raised[i] = Weigh(samples, (int)(place / places), weights[place % places]);
        }
        return raised;
    }

    static short Weigh(ReadOnlySpan<short> samples, int near, double[] weights)
    {
        int first = near - Reach + 1;
        double sum = 0;
        for (int k = Math.Max(0, -first); k < weights.Length && first + k < samples.Length; k++) sum += samples[first + k] * weights[k];
        return (short)Math.Clamp(Math.Round(sum), short.MinValue, short.MaxValue);
    }

    /// <summary>What the samples around a place count for it: the curve of each fades out with the distance.</summary>
    static double[] Weights(double place) => [.. Enumerable.Range(-Reach + 1, 2 * Reach).Select(neighbour =>
    {
        double angle = Math.PI * (place - neighbour);
        return Math.Abs(angle) < 1e-9 ? 1 : Math.Sin(angle) / angle * (0.5 + 0.5 * Math.Cos(angle / Reach));
    })];
}
