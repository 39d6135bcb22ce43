namespace Engine;

static class Resampler
{
    /// <summary>Samples on each side that have a say in a new one.</summary>
    const int Reach = 16;

    /// <summary>Raises the rate of one channel. The sound card would do it by itself, but adds a hiss of mirrored tones.</summary>
    public static short[] Raise(ReadOnlySpan<short> samples, int rate, int newRate)
    {
        if (rate <= 0) throw new ArgumentOutOfRangeException(nameof(rate));
        if (rate >= newRate) return samples.ToArray();
        short[] raised = new short[(long)samples.Length * newRate / rate];
        for (int i = 0; i < raised.Length; i++)
        {
            double place = (double)i * rate / newRate;
            int near = (int)place;
            double sum = 0;
            for (int k = Math.Max(near - Reach + 1, 0); k <= Math.Min(near + Reach, samples.Length - 1); k++)
                sum += samples[k] * Weight(place - k);
            raised[i] = (short)Math.Clamp(Math.Round(sum), short.MinValue, short.MaxValue);
        }
        return raised;
    }

    /// <summary>The curve of a single sample between its neighbours, fading out with the distance.</summary>
    static double Weight(double distance)
    {
        if (Math.Abs(distance) < 1e-9) return 1;
        double angle = Math.PI * distance;
        return Math.Sin(angle) / angle * (0.5 + 0.5 * Math.Cos(angle / Reach));
    }
}
