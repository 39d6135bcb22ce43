namespace Pack.Sounds;

/// <summary>A filter of second order. It keeps the last samples, so every signal needs a copy of its own: it is a struct.</summary>
struct Filter
{
    double b0, b1, b2, a1, a2, z1, z2;

    public double Next(double x)
    {
        double y = b0 * x + z1;
        z1 = b1 * x - a1 * y + z2;
        z2 = b2 * x - a2 * y;
        return y;
    }

    /// <summary>Filters all channels of a tape. On a ring, the filter first runs once over the end, so that no seam is heard at the
    /// beginning.</summary>
    public readonly void Run(Tape tape)
    {
        foreach (float[] channel in tape.Channels)
        {
            var filter = this;
            if (tape.Ring)
                for (int i = Math.Max(0, channel.Length - Units.Rate); i < channel.Length; i++) filter.Next(channel[i]);
            for (int i = 0; i < channel.Length; i++) channel[i] = (float)filter.Next(channel[i]);
        }
    }

    public static Filter Low(double hertz, double q = 0.7071)
    {
        var (cos, alpha) = Angle(hertz, q);
        return Make((1 - cos) / 2, 1 - cos, (1 - cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter High(double hertz, double q = 0.7071)
    {
        var (cos, alpha) = Angle(hertz, q);
        return Make((1 + cos) / 2, -1 - cos, (1 + cos) / 2, 1 + alpha, -2 * cos, 1 - alpha);
    }

    public static Filter Band(double hertz, double q)
    {
        var (cos, alpha) = Angle(hertz, q);
        return Make(alpha, 0, -alpha, 1 + alpha, -2 * cos, 1 - alpha);
    }

    /// <summary>Raises or lowers what lies around a frequency.</summary>
    public static Filter Bump(double hertz, double q, double decibels)
    {
        var (cos, alpha) = Angle(hertz, q);
        double a = Math.Pow(10, decibels / 40);
        return Make(1 + alpha * a, -2 * cos, 1 - alpha * a, 1 + alpha / a, -2 * cos, 1 - alpha / a);
    }

    /// <summary>Raises or lowers everything above a frequency, or everything below.</summary>
    public static Filter Shelf(double hertz, double decibels, bool above)
    {
        var (cos, alpha) = Angle(hertz, 0.7071);
        if (!above) cos = -cos;
        double a = Math.Pow(10, decibels / 40), s = 2 * Math.Sqrt(a) * alpha, side = above ? 1 : -1;
        return Make(a * (a + 1 + (a - 1) * cos + s), -2 * side * a * (a - 1 + (a + 1) * cos), a * (a + 1 + (a - 1) * cos - s),
            a + 1 - (a - 1) * cos + s, 2 * side * (a - 1 - (a + 1) * cos), a + 1 - (a - 1) * cos - s);
    }

    public static Filter Of(double b0, double b1, double b2, double a1, double a2) => new() { b0 = b0, b1 = b1, b2 = b2, a1 = a1, a2 = a2 };

    static (double Cos, double Alpha) Angle(double hertz, double q)
    {
        double angle = Math.Tau * Math.Min(hertz, Units.Rate * 0.49) / Units.Rate;
        return (Math.Cos(angle), Math.Sin(angle) / 2 / q);
    }

    static Filter Make(double b0, double b1, double b2, double a0, double a1, double a2) => Of(b0 / a0, b1 / a0, b2 / a0, a1 / a0, a2 / a0);
}

/// <summary>A filter whose frequency may change with every sample.</summary>
struct SweepFilter
{
    double s1, s2, lastHertz, lastQ, g, k, scale;

    public double Low { get; private set; }
    public double Band { get; private set; }
    public double High { get; private set; }

    public void Next(double x, double hertz, double q)
    {
        if (Math.Abs(hertz - lastHertz) > hertz * 0.002 || q != lastQ) Tune(hertz, q);
        High = (x - (g + k) * s1 - s2) * scale;
        double band = g * High + s1;
        s1 = g * High + band;
        Low = g * band + s2;
        s2 = g * band + Low;
        Band = band * k;
    }

    void Tune(double hertz, double q)
    {
        (lastHertz, lastQ) = (hertz, q);
        g = Math.Tan(Math.PI * Math.Min(hertz, Units.Rate * 0.45) / Units.Rate);
        k = 1 / q;
        scale = 1 / (1 + g * (g + k));
    }
}
