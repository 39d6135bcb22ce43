/*
 * Measures how strong a tape is around given frequencies, by averaging the power of windowed
 * blocks through Fourier.Forward and summing the bins of each octave. A tape shorter than a block
 * is padded with zeros; otherwise an incomplete last block is left out.
 */
namespace Pack.Sounds;

static class Spectrum
{
    const int Size = 16384;

    /// <summary>Mean power in octaves around these frequencies, in decibels.</summary>
    public static double[] Octaves(Tape tape, double[] centres)
    {
        double[] power = Power(tape);
        return [.. centres.Select(centre =>
        {
            // At 48000 samples a second, 1000 Hz covers bins 241 to 481; a very low centre still
            // gets one bin.
            int from = Bin(centre / Math.Sqrt(2)), to = Math.Max(from + 1, Bin(centre * Math.Sqrt(2)));
            return 10 * Math.Log10(power[from..Math.Min(to, power.Length)].Sum() + 1e-12);
        })];
    }

    static int Bin(double hertz) => Math.Min((int)(hertz * Size / Units.Rate), Size / 2 - 1);

    static double[] Power(Tape tape)
    {
        double[] power = new double[Size / 2];
        int blocks = 0;
        for (int start = 0; start == 0 || start + Size <= tape.Length; start += Size, blocks++)
        {
            double[] re = new double[Size], im = new double[Size];
            for (int i = 0; i < Size && start + i < tape.Length; i++)
            {
                double window = 0.5 - 0.5 * Math.Cos(Math.Tau * i / Size);
                re[i] = tape.Left[start + i] * window;
                if (tape.Stereo) im[i] = tape.Right[start + i] * window;
            }
            Fourier.Forward(re, im);
            // With left as real and right as imaginary part, bins k and Size - k together hold the
            // power of both channels, without cross terms.
            for (int k = 1; k < Size / 2; k++)
                power[k] += re[k] * re[k] + im[k] * im[k] + re[Size - k] * re[Size - k] + im[Size - k] * im[Size - k];
        }
        for (int k = 0; k < power.Length; k++) power[k] /= blocks;
        return power;
    }
}
