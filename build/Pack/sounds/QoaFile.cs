/*
 * Encodes a tape as a QOA stream: a header with the length per channel, then frames made of a
 * frame header, the predictors' states and slices of 8 bytes. Each channel's predictor runs on
 * from slice to slice and frame to frame, so slices must be made in time order. Slice decodes
 * while it searches and lets the predictor learn from decoded values, since a player knows only
 * those.
 */
using System.Buffers.Binary;
using Engine;
using static Engine.Qoa;

namespace Pack.Sounds;

/// <summary>Packs a sound into the format that the game plays.</summary>
static class QoaFile
{
    /// <summary>The code for each difference between a sample and its prediction, from -8 to 8 steps.</summary>
    static readonly int[] codes = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];
    /// <summary>
    /// 65536 divided by each scale, rounded up, so that Code can multiply and shift instead of
    /// dividing.
    /// </summary>
    static readonly int[] reciprocals = [.. Scales.Select(s => (65536 + s - 1) / s)];

    /// <param name="rate">Samples a second.</param>
    public static byte[] Write(Tape tape, uint rate = Units.Rate)
    {
        // A sample of 1.0 becomes 32768, one more than a short holds, hence the clamp.
        short[][] samples = [.. tape.Channels.Select(c => c.Select(x => (short)Math.Clamp(Math.Round(x * 32768), short.MinValue, short.MaxValue)).ToArray())];
        var predictors = samples.Select(_ => new Predictor()).ToArray();
        using var file = new MemoryStream();
        file.Write("qoaf"u8);
        Write(file, (uint)tape.Length, 4);
        for (int start = 0; start < tape.Length; start += FrameLength) WriteFrame(file, samples, predictors, start, rate);
        return file.ToArray();
    }

    static void WriteFrame(Stream file, short[][] samples, Predictor[] predictors, int start, uint rate)
    {
        int length = Math.Min(FrameLength, samples[0].Length - start), channels = samples.Length;
        Write(file, (uint)channels, 1);
        Write(file, rate, 3);
        Write(file, (uint)length, 2);
        Write(file, (uint)FrameSize(length, channels), 2);
        foreach (var predictor in predictors) predictor.Write(file);
        for (int at = start; at < start + length; at += SliceLength)
            for (int c = 0; c < channels; c++)
                Write(file, Slice(samples[c].AsSpan(at, Math.Min(SliceLength, start + length - at)), ref predictors[c]), 8);
    }

    /// <summary>Packs some samples: tries every scale and keeps the one that comes closest.</summary>
    static ulong Slice(ReadOnlySpan<short> samples, ref Predictor predictor)
    {
        long least = long.MaxValue;
        ulong best = 0;
        var bestPredictor = predictor;
        for (int scale = 0; scale < Scales.Length; scale++)
        {
            var attempt = predictor;
            ulong slice = (ulong)scale;
            long wrong = 0;
            foreach (short sample in samples)
            {
                int guess = attempt.Guess(), code = Code(sample - guess, scale), error = Errors[scale][code];
                int decoded = Math.Clamp(guess + error, short.MinValue, short.MaxValue);
                wrong += (long)(sample - decoded) * (sample - decoded) + attempt.Unrest();
                // The slice is incomplete here, but its error is above the least, so the check
                // after the loop discards it.
                if (wrong > least) break;
                attempt.Learn(decoded, error);
                slice = slice << 3 | (uint)code;
            }
            if (wrong >= least) continue;
            (least, best, bestPredictor) = (wrong, slice, attempt);
        }
        predictor = bestPredictor;
        // Moves the codes of a short last slice to the top: with 20 samples to a full slice, 18
        // samples shift by 6 bits.
        return best << (SliceLength - samples.Length) * 3;
    }

    static int Code(int error, int scale)
    {
        // For a scale of 7 the reciprocal is 9363. A difference of 3 gives 0 steps, which the next
        // line makes 1; a difference of 11 gives 2 steps and so code 2.
        int steps = (int)(((long)error * reciprocals[scale] + (1 << 15)) >> 16);
        // Rounds away from zero: there is no code for zero, but one for the smallest difference of each sign.
        steps += Math.Sign(error) - Math.Sign(steps);
        return codes[Math.Clamp(steps, -8, 8) + 8];
    }

    /// <summary>
    /// Writes the lowest bytes, most significant first: 24000 in 3 bytes is 00 5D C0.
    /// </summary>
    static void Write(Stream file, ulong value, int bytes)
    {
        Span<byte> all = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(all, value);
        file.Write(all[(8 - bytes)..]);
    }
}
