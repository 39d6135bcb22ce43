namespace Pack.Sounds;

/// <summary>Noise through filters: "band", "low" and "high" give their frequencies, "q" how narrow the band is, "level" the
/// loudness over time; "pink" noise is deeper.</summary>
static class NoiseLayer
{
    /// <summary>Values that change are computed anew after so many samples.</summary>
    const int Interval = 32;

    public static void Add(LayerSound sound)
    {
        // Endless noise sounds wide, as each ear hears a noise of its own.
        if (!sound.Endless || !sound.Stereo) Add(sound, (at, value) => sound.Add(at, value));
        else
            for (int channel = 0; channel < 2; channel++)
            {
                int ear = channel;
                Add(sound, (at, value) => sound.AddTo(ear, at, value));
            }
    }

    static void Add(LayerSound sound, Action<long, double> add)
    {
        Value? band = sound.Optional("band"), low = sound.Optional("low"), high = sound.Optional("high");
        Value q = sound.Value("q", "1"), level = sound.Value("level", "1");
        SweepFilter first = new(), second = new();
        double bandNow = 0, lowNow = 0, highNow = 0, levelNow = 0, qNow = 1;
        double[] noise = Noise(sound.Length, sound.Layer.Has("pink"), sound.Endless, sound.Dice);
        long start = (long)(sound.At * Units.Rate);
        // On a loop, the filters first run over the loop's end, so that no seam is heard at its beginning.
        for (int i = sound.Endless ? -Units.Rate / 2 : 0; i < noise.Length; i++)
        {
            int place = i < 0 ? i + noise.Length : i;
            if (i % Interval == 0)
            {
                double done = (double)place / noise.Length;
                bandNow = band?.At(done, sound.Seconds) * sound.Pitch ?? 0;
                lowNow = low?.At(done, sound.Seconds) * sound.Pitch ?? 0;
                highNow = high?.At(done, sound.Seconds) * sound.Pitch ?? 0;
                (levelNow, qNow) = (level.At(done, sound.Seconds), q.At(done, sound.Seconds));
            }
            double value = noise[place];
            if (band is not null)
            {
                first.Next(value, bandNow, qNow);
                second.Next(first.Band, bandNow, qNow);
                value = second.Band * Math.Sqrt(qNow) * 1.8;
            }
            if (low is not null)
            {
                first.Next(value, lowNow, 0.7);
                value = first.Low;
            }
            if (high is not null)
            {
                second.Next(value, highNow, 0.7);
                value = second.High;
            }
            if (i >= 0) add(start + i, value * sound.Level((double)i / Units.Rate) * sound.Gain * levelNow);
        }
    }

    static double[] Noise(int length, bool pink, bool endless, Dice dice)
    {
        double[] noise = new double[length];
        for (int i = 0; i < length; i++) noise[i] = dice.Either();
        if (!pink) return noise;
        double[] deeper = new double[length];
        double slow = 0, middle = 0, fast = 0;
        for (int i = endless ? -Units.Rate : 0; i < length; i++)
        {
            double white = noise[i < 0 ? i + length : i];
            slow = 0.99765 * slow + white * 0.0990460;
            middle = 0.96300 * middle + white * 0.2965164;
            fast = 0.57000 * fast + white * 1.0526913;
            if (i >= 0) deeper[i] = (slow + middle + fast + white * 0.1848) * 0.35;
        }
        return deeper;
    }
}
