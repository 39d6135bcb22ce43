/*
 * Converts between raw 16-bit samples and the bytes of a WAV file, wholly in memory. Write puts
 * one fixed head of 44 bytes before the samples. Read accepts other layouts too: it walks from
 * chunk to chunk, remembers the format and returns at the first data chunk, so the format must
 * come before the data.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Reads and writes WAV files with samples of 16 bits.</summary>
static class WaveFile
{
    const int HeadLength = 44;

    public static byte[] Write(ReadOnlySpan<short> samples, int channels, int rate)
    {
        var bytes = MemoryMarshal.AsBytes(samples);
        byte[] file = new byte[HeadLength + bytes.Length];
        using var head = new BinaryWriter(new MemoryStream(file));
        head.Write("RIFF"u8);
        // The size leaves out the first 8 bytes: 100 mono samples make a file of 244 bytes, and
        // 236 is written here.
        head.Write(file.Length - 8);
        head.Write("WAVEfmt "u8);
        head.Write(16);
        head.Write((short)1);
        head.Write((short)channels);
        head.Write(rate);
        head.Write(rate * channels * 2);
        head.Write((short)(channels * 2));
        head.Write((short)16);
        head.Write("data"u8);
        head.Write(bytes.Length);
        bytes.CopyTo(file.AsSpan(HeadLength));
        return file;
    }

    /// <summary>Finds the samples among the chunks of the file.</summary>
    public static Recording Read(byte[] file)
    {
        int channels = 0, rate = 0;
        // The chunks begin after the 12 bytes of the RIFF head. The position is a long, as a huge
        // chunk length would overflow an int.
        for (long at = 12; at + 8 <= file.Length;)
        {
            var chunk = file.AsSpan((int)at);
            uint length = BinaryPrimitives.ReadUInt32LittleEndian(chunk[4..]);
            if (chunk.StartsWith("fmt "u8) && chunk.Length >= 24)
            {
                channels = BinaryPrimitives.ReadInt16LittleEndian(chunk[10..]);
                rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[12..]);
            }
            // A length that runs past the end of the file is cut to the bytes that are there.
            if (chunk.StartsWith("data"u8))
                return new(MemoryMarshal.Cast<byte, short>(chunk.Slice(8, (int)Math.Min(length, chunk.Length - 8))).ToArray(), channels, rate);
            // Chunks are padded to an even length: one of 5 bytes moves the position by 14.
            at += 8 + length + (length & 1);
        }
        throw new InvalidDataException("a damaged sound file");
    }
}
