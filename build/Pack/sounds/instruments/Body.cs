namespace Pack.Sounds;

/// <summary>The wood of an instrument: many short resonances, which colour every note in their own way.</summary>
/// <param name="Name">The name, which is the seed of the resonances.</param>
/// <param name="Range">Lowest and highest resonance.</param>
/// <param name="Sharpness">How long each resonance rings, in periods times pi.</param>
/// <param name="Direct">How much of the string is heard without the body.</param>
/// <param name="Strength">How strong a resonance is, by its frequency.</param>
sealed record Body(string Name, (double Low, double High) Range, int Resonances, double Sharpness, double Direct, Func<double, double> Strength)
{
    const double Seconds = 0.22;

    float[]? answer;
    double[]? levels;

    public float[] Answer => answer ??= Ring();

    /// <summary>Makes resonances stronger around several frequencies, each given with its width.</summary>
    public static Func<double, double> Peaks(double floor, params (double Hertz, double Width, double Strength)[] peaks) => hertz =>
        floor + peaks.Sum(p => p.Strength * Math.Exp(-Math.Pow(Math.Log(hertz / p.Hertz) / p.Width, 2)));

    /// <summary>How loud a bowed string must be at a pitch so that the body makes all pitches about equally loud.</summary>
    public double Evenly(double pitch)
    {
        const int lowest = 24, highest = 107;
        levels ??= Levels(lowest, highest);
        return levels[Math.Clamp((int)Math.Round(pitch), lowest, highest) - lowest];
    }

    float[] Ring()
    {
        var dice = new Dice("body" + Name);
        float[] sound = new float[(int)(Seconds * Units.Rate)];
        for (int k = 0; k < Resonances; k++)
        {
            double hertz = Range.Low * Math.Pow(Range.High / Range.Low, (k + 0.5 + 0.45 * dice.Either()) / Resonances);
            double fall = Sharpness / (Math.PI * hertz) * Units.Rate, phase = dice.Next() * 1.2;
            double strength = Strength(hertz) * (dice.Next() < 0.5 ? -1 : 1) * (1 + 0.3 * dice.Either()) * 2 / fall;
            for (int i = 0; i < sound.Length; i++)
                sound[i] += (float)(strength * Math.Sin(phase + Math.Tau * hertz * i / Units.Rate) * Math.Exp(-i / fall));
        }
        for (int i = 0; i < sound.Length; i++) sound[i] *= (float)Math.Min(1, (sound.Length - i) / 2000.0);
        sound[0] += (float)Direct;
        return sound;
    }

    double[] Levels(int lowest, int highest)
    {
        const int size = 32768;
        double[] re = new double[size], im = new double[size];
        for (int i = 0; i < Answer.Length; i++) re[i] = Answer[i];
        Fourier.Forward(re, im);
        double[] wanted = [.. Enumerable.Range(lowest, highest - lowest + 1).Select(pitch => -0.5 * Math.Log(Power(Units.Hertz(pitch)) + 1e-9))];
        double middle = wanted.Skip(55 - lowest).Take(35).Average();
        return [.. wanted.Select(w => Math.Exp((w - middle) * 0.7))];

        double Power(double hertz)
        {
            double sum = 0;
            for (int k = 1; k < 30 && hertz * k < 9000; k++)
            {
                int bin = (int)(hertz * k * size / Units.Rate), reach = Math.Max(1, (int)(bin * 0.012));
                double power = 0, treble = hertz * k / 3200;
                for (int b = bin - reach; b <= bin + reach; b++) power += re[b] * re[b] + im[b] * im[b];
                sum += power / (2 * reach + 1) / (k * k) / (1 + 0.6 * treble * treble * treble);
            }
            return sum;
        }
    }
}
