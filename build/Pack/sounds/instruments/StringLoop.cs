namespace Pack.Sounds;

/// <summary>The wave that runs along a string. Each round it passes a soft low-pass, which lets the overtones die first.</summary>
sealed class StringLoop
{
    readonly double[] wave;
    readonly int mask, first;
    readonly double period, blend, loss;
    readonly double[] weights = new double[6];
    int at, back;
    double soft, weighed = double.NaN;

    StringLoop(double hertz, double detune, double blend, double loss)
    {
        double turn = Math.Tau * hertz / Units.Rate;
        // The low-pass delays the wave too, so the loop must be shorter by this delay.
        double delay = Math.Atan2(blend * Math.Sin(turn), 1 - blend * Math.Cos(turn)) / turn;
        (this.blend, this.loss) = (blend, loss);
        period = Units.Rate / hertz * detune - delay;
        first = (int)Math.Round(Units.Rate / hertz);
        int size = 1;
        while (size < (first * 1.25 + 13) * 2) size <<= 1;
        wave = new double[size];
        mask = size - 1;
    }

    /// <summary>Finds the low-pass with which the note fades in <paramref name="ring"/> seconds and its overtones in
    /// <paramref name="highRing"/>.</summary>
    public static StringLoop Of(double hertz, double ring, double highRing, double detune)
    {
        double high = Math.Clamp(hertz * 3.5, 3500, 14000);
        double keep = Units.Fading(1 / hertz, ring), keepHigh = Units.Fading(1 / hertz, highRing);
        double low = 0, most = 0.95;
        for (int i = 0; i < 40; i++)
        {
            double middle = (low + most) / 2;
            if (Passes(middle, high) / Passes(middle, hertz) > keepHigh / keep) low = middle;
            else most = middle;
        }
        return new(hertz, detune, low, Math.Min(keep / Passes(low, hertz), 0.99995));
    }

    /// <summary>Pulls the string at a place and lets go: a wave with two levels, rounded by the finger.</summary>
    public void Pull(double place, double cutoff, double rough, Dice dice)
    {
        var finger = Filter.Low(cutoff, 0.6);
        const int rounds = 3;
        for (int i = 0; i < first * rounds; i++)
        {
            int k = i % first;
            double noise = i >= first * (rounds - 1) ? rough * 1.6 * dice.Either() : 0;
            wave[k] = finger.Next((k < place * first ? 0.35 / place : -0.35 / (1 - place)) + noise);
        }
        double mean = wave.Take(first).Average();
        for (int k = 0; k < first; k++) wave[k] -= mean;
        at = first;
    }

    /// <param name="cents">Hundredths of a half tone by which the string is higher now.</param>
    public double Next(double cents)
    {
        if (double.IsNaN(weighed) || Math.Abs(cents - weighed) > 0.002) Weigh(cents);
        int from = at - back;
        double heard = 0;
        for (int k = 0; k < weights.Length; k++) heard += wave[(from - k) & mask] * weights[k];
        soft = (1 - blend) * heard + blend * soft;
        wave[at++ & mask] = soft * loss;
        return heard;
    }

    /// <summary>Finds how to read the wave between six samples (Lagrange), as its length is no whole number of samples.</summary>
    void Weigh(double cents)
    {
        weighed = cents;
        double delay = period * Math.Exp(-cents * Math.Log(2) / 1200);
        back = (int)delay - 2;
        double x = delay - back;
        for (int k = 0; k < weights.Length; k++)
        {
            weights[k] = 1;
            for (int other = 0; other < weights.Length; other++)
                if (other != k) weights[k] *= (x - other) / (k - other);
        }
    }

    static double Passes(double blend, double hertz) =>
        (1 - blend) / Math.Sqrt(1 - 2 * blend * Math.Cos(Math.Tau * hertz / Units.Rate) + blend * blend);
}
