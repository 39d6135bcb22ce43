/*
 * Turns samples into frequencies and back, overwriting both arrays. Each direction runs Transform,
 * which reorders the values and then joins ever longer pieces. Only Back divides by the length, so
 * Forward followed by Back restores the input up to rounding.
 */
using System.Collections.Concurrent;

namespace Pack.Sounds;

/// <summary>The fast Fourier transform over a power of two.</summary>
static class Fourier
{
    static readonly ConcurrentDictionary<int, (double[] Cos, double[] Sin)> circles = new();

    public static void Forward(double[] real, double[] imaginary) => Transform(real, imaginary, 1);

    public static void Back(double[] real, double[] imaginary)
    {
        Transform(real, imaginary, -1);
        double scale = 1.0 / real.Length;
        for (int i = 0; i < real.Length; i++) (real[i], imaginary[i]) = (real[i] * scale, imaginary[i] * scale);
    }

    static void Transform(double[] re, double[] im, int direction)
    {
        int size = re.Length;
        var (cos, sin) = circles.GetOrAdd(size, Circle);
        Reorder(re, im);
        for (int length = 2; length <= size; length <<= 1)
        {
            // The tables fit the full size, so shorter pieces skip through them: at size 8,
            // lengths 2, 4 and 8 take steps of 4, 2 and 1.
            int half = length / 2, step = size / length;
            for (int start = 0; start < size; start += length)
                for (int k = 0, turn = 0; k < half; k++, turn += step)
                {
                    int a = start + k, b = a + half;
                    double c = cos[turn], s = direction * sin[turn];
                    double x = re[b] * c - im[b] * s, y = re[b] * s + im[b] * c;
                    (re[b], im[b]) = (re[a] - x, im[a] - y);
                    (re[a], im[a]) = (re[a] + x, im[a] + y);
                }
        }
    }

    static void Reorder(double[] re, double[] im)
    {
        // j is i with its bits mirrored, counted up by carrying from the top bit down: of 8
        // values, 1 pairs with 4. Without i < j, each pair would be swapped twice and end where it
        // began.
        for (int i = 1, j = 0; i < re.Length; i++)
        {
            int bit = re.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (re[i], re[j], im[i], im[j]) = (re[j], re[i], im[j], im[i]);
        }
    }

    static (double[], double[]) Circle(int size)
    {
        double[] cos = new double[size / 2], sin = new double[size / 2];
        for (int i = 0; i < size / 2; i++) (cos[i], sin[i]) = (Math.Cos(Math.Tau * i / size), -Math.Sin(Math.Tau * i / size));
        return (cos, sin);
    }
}
