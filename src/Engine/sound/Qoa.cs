using System.Buffers.Binary;

namespace Engine;

/// <summary>The Quite OK Audio format: a fifth of the size of plain samples, and unpacked in no time. A slice of 20 samples stores
/// by how much a predictor was wrong, with 3 bits for each sample and one scale for all; a frame of 256 slices for each channel begins
/// with what the predictor knows.</summary>
static class Qoa
{
    public const int SliceLength = 20, FrameLength = 256 * SliceLength;
    public const int FileHead = 8, FrameHead = 8, PredictorSize = 16, SliceSize = 8;

    static readonly double[] meanings = [0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7];

    public static readonly int[] Scales = [.. Enumerable.Range(1, 16).Select(i => (int)Math.Round(Math.Pow(i, 2.75)))];
    /// <summary>The errors of the predictor that the eight codes stand for, at each scale.</summary>
    public static readonly int[][] Errors =
        [.. Scales.Select(s => meanings.Select(m => (int)Math.Round(s * m, MidpointRounding.AwayFromZero)).ToArray())];

    /// <summary>The size in bytes of a frame with so many samples in each channel.</summary>
    public static int FrameSize(int samples, int channels) =>
        FrameHead + channels * (PredictorSize + (samples + SliceLength - 1) / SliceLength * SliceSize);

    /// <summary>Guesses a sample from the last four and learns from its errors, in the same way when packing and when unpacking.</summary>
    public record struct Predictor()
    {
        int h0, h1, h2, h3, w0, w1, w2 = -(1 << 13), w3 = 1 << 14;

        public readonly int Guess() => (w0 * h0 + w1 * h1 + w2 * h2 + w3 * h3) >> 13;

        public void Learn(int sample, int error)
        {
            int step = error >> 4;
            w0 += h0 < 0 ? -step : step;
            w1 += h1 < 0 ? -step : step;
            w2 += h2 < 0 ? -step : step;
            w3 += h3 < 0 ? -step : step;
            (h0, h1, h2, h3) = (h1, h2, h3, sample);
        }

        /// <summary>A penalty for weights that have grown too far. It lets the packer prefer another scale, as such weights would run away.</summary>
        public readonly long Unrest()
        {
            long excess = (((long)w0 * w0 + (long)w1 * w1 + (long)w2 * w2 + (long)w3 * w3) >> 18) - 0x8ff;
            return excess > 0 ? excess * excess : 0;
        }

        public readonly void Write(Stream to)
        {
            foreach (int value in (ReadOnlySpan<int>)[h0, h1, h2, h3, w0, w1, w2, w3]) to.Write([(byte)(value >> 8), (byte)value]);
        }

        public static Predictor Read(ReadOnlySpan<byte> from) => new()
        {
            h0 = At(from, 0), h1 = At(from, 1), h2 = At(from, 2), h3 = At(from, 3),
            w0 = At(from, 4), w1 = At(from, 5), w2 = At(from, 6), w3 = At(from, 7),
        };

        static int At(ReadOnlySpan<byte> from, int number) => BinaryPrimitives.ReadInt16BigEndian(from[(number * 2)..]);
    }
}
