namespace Pack.Sounds;

/// <summary>The overtones of one wave, each with a strength that drifts by itself, as in everything alive.</summary>
sealed class Overtones(int count, double drift, Dice dice)
{
    /// <summary>The strengths are computed anew after so many samples. Nobody hears the difference.</summary>
    const int Interval = 16, Restless = 256;

    readonly double[] strengths = new double[count], drifts = new double[count], wanted = new double[count];
    int at, sounding;

    public double Next(in Moment moment, IOvertones tone, double highest)
    {
        if (at % Restless == 0)
            for (int k = 0; k < count; k++) wanted[k] = dice.Either();
        if (at % Interval == 0) Weigh(moment, tone, highest);
        at++;
        return Wave(moment.Phase, strengths.AsSpan(0, sounding));
    }

    /// <summary>Adds up the sines of all overtones. Each is computed from the two before it, which is quicker.</summary>
    public static double Wave(double phase, ReadOnlySpan<double> strengths)
    {
        double twoCos = 2 * Math.Cos(Math.Tau * phase), sine = Math.Sin(Math.Tau * phase), before = 0, sum = 0;
        foreach (double strength in strengths)
        {
            sum += strength * sine;
            (sine, before) = (twoCos * sine - before, sine);
        }
        return sum;
    }

    void Weigh(in Moment moment, IOvertones tone, double highest)
    {
        sounding = Math.Clamp((int)(highest / moment.Hertz), 1, count);
        for (int k = 0; k < count; k++)
        {
            drifts[k] += (wanted[k] - drifts[k]) * 0.015;
            if (k < sounding) strengths[k] = tone.Strength(k, moment) * (1 + drift * drifts[k]);
        }
    }
}

interface IOvertones
{
    /// <summary>How strong an overtone is. Number 0 is the fundamental.</summary>
    double Strength(int k, in Moment moment);
}
