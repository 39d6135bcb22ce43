using System.Buffers.Binary;

namespace Pack.Sounds;

/// <summary>The Quite OK Audio format: a fifth of the size of plain samples, and decoded in no time. Each slice of 20
/// samples stores by how much a predictor was wrong, with 3 bits for each sample and one scale for all.</summary>
static class QoaFile
{
    const int SliceLength = 20, FrameLength = 256 * SliceLength;

    /// <summary>The code for each error from -8 to 8, and what the codes stand for.</summary>
    static readonly int[] codes = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];
    static readonly double[] meanings = [0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7];
    static readonly int[] scales = [.. Enumerable.Range(1, 16).Select(i => (int)Math.Round(Math.Pow(i, 2.75)))];
    static readonly int[] reciprocals = [.. scales.Select(s => (65536 + s - 1) / s)];
    static readonly int[][] errors =
        [.. scales.Select(s => meanings.Select(m => (int)Math.Round(s * m, MidpointRounding.AwayFromZero)).ToArray())];

    public static byte[] Write(Tape tape)
    {
        short[][] samples = [.. tape.Channels.Select(c => c.Select(x => (short)Math.Clamp(Math.Round(x * 32768), short.MinValue, short.MaxValue)).ToArray())];
        var predictors = samples.Select(_ => new Predictor()).ToArray();
        using var file = new MemoryStream();
        file.Write("qoaf"u8);
        Write(file, (uint)tape.Length, 4);
        for (int start = 0; start < tape.Length; start += FrameLength) WriteFrame(file, samples, predictors, start);
        return file.ToArray();
    }

    static void WriteFrame(Stream file, short[][] samples, Predictor[] predictors, int start)
    {
        int length = Math.Min(FrameLength, samples[0].Length - start), channels = samples.Length;
        int slices = (length + SliceLength - 1) / SliceLength;
        Write(file, (uint)channels, 1);
        Write(file, Units.Rate, 3);
        Write(file, (uint)length, 2);
        Write(file, (uint)(8 + 16 * channels + 8 * slices * channels), 2);
        foreach (var predictor in predictors) predictor.Write(file);
        for (int at = start; at < start + length; at += SliceLength)
            for (int c = 0; c < channels; c++)
                Write(file, Slice(samples[c].AsSpan(at, Math.Min(SliceLength, start + length - at)), ref predictors[c]), 8);
    }

    /// <summary>Tries every scale and keeps the one that comes closest.</summary>
    static ulong Slice(ReadOnlySpan<short> samples, ref Predictor predictor)
    {
        long least = long.MaxValue;
        ulong best = 0;
        var bestPredictor = predictor;
        for (int scale = 0; scale < scales.Length; scale++)
        {
            var attempt = predictor;
            ulong slice = (ulong)scale;
            long wrong = 0;
            foreach (short sample in samples)
            {
                int guess = attempt.Guess(), code = Code(sample - guess, scale), error = errors[scale][code];
                int decoded = Math.Clamp(guess + error, short.MinValue, short.MaxValue);
                wrong += (long)(sample - decoded) * (sample - decoded) + attempt.Unrest();
                if (wrong > least) break;
                attempt.Learn(decoded, error);
                slice = slice << 3 | (uint)code;
            }
            if (wrong >= least) continue;
            (least, best, bestPredictor) = (wrong, slice, attempt);
        }
        predictor = bestPredictor;
        return best << (SliceLength - samples.Length) * 3;
    }

    static int Code(int error, int scale)
    {
        int steps = (int)(((long)error * reciprocals[scale] + (1 << 15)) >> 16);
        // Away from zero: the smallest error has a code of its own for each sign.
        steps += Math.Sign(error) - Math.Sign(steps);
        return codes[Math.Clamp(steps, -8, 8) + 8];
    }

    static void Write(Stream file, ulong value, int bytes)
    {
        Span<byte> all = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(all, value);
        file.Write(all[(8 - bytes)..]);
    }

    /// <summary>Guesses a sample from the last four and learns from its errors. The decoder does exactly the same.</summary>
    record struct Predictor()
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

        /// <summary>Weights that grow too far would run away: such a choice costs something.</summary>
        public readonly long Unrest()
        {
            long excess = (((long)w0 * w0 + (long)w1 * w1 + (long)w2 * w2 + (long)w3 * w3) >> 18) - 0x8ff;
            return excess > 0 ? excess * excess : 0;
        }

        public readonly void Write(Stream file)
        {
            foreach (int sample in (int[])[h0, h1, h2, h3]) QoaFile.Write(file, (ushort)sample, 2);
            foreach (int weight in (int[])[w0, w1, w2, w3]) QoaFile.Write(file, (ushort)weight, 2);
        }
    }
}
