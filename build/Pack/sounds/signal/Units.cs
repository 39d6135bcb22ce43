namespace Pack.Sounds;

static class Units
{
    /// <summary>Samples a second.</summary>
    public const int Rate = 48000;
    /// <summary>A sound of one channel is louder by so many decibels when it comes from two speakers.</summary>
    public const double BothSpeakers = 3;

    public static double Gain(double decibels) => Math.Pow(10, decibels / 20);
    public static double Decibels(double gain) => 20 * Math.Log10(Math.Max(gain, 1e-12));

    /// <summary>The frequency of a pitch. Pitches count half tones; 69 is the A at 440 Hz.</summary>
    public static double Hertz(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>How much is left of a sound that falls by 60 dB in so many seconds.</summary>
    public static double Fading(double time, double seconds) => Math.Pow(10, -3 * time / seconds);

    /// <summary>Rises smoothly from 0 to 1.</summary>
    public static double Smooth(double x)
    {
        x = Math.Clamp(x, 0, 1);
        return x * x * (3 - 2 * x);
    }

    /// <summary>The loudness on the left and on the right for a sound that comes from a side: -1 is left, 1 right.</summary>
    public static (double Left, double Right) Pan(double side)
    {
        double angle = (Math.Clamp(side, -1, 1) + 1) * Math.PI / 4;
        return (Math.Cos(angle) * Math.Sqrt(2), Math.Sin(angle) * Math.Sqrt(2));
    }
}
