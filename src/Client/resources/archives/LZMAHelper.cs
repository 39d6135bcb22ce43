/*
 * Streams files through LZMA in both directions. Both ways of decompressing go through Decode,
 * which checks the header and the final length, and each direction moves its bytes with the same
 * copying loop. Decompressing an archive keeps the unpacked bytes in memory and hands them to
 * UPKExtra, so damage to the compressed data shows before any file is extracted.
 */
using System.Buffers.Binary;
using SharpCompress.Compressors.LZMA;

namespace Qinglan;

/// <summary>Compresses whole files. A compressed file begins with five bytes of settings, and eight bytes for the size of the original.</summary>
[NotForScripts]
static class LZMAHelper
{
    const int PropertiesSize = 5, HeaderSize = PropertiesSize + sizeof(long), Chunk = 1 << 16;

    /// <exception cref="InvalidDataException">The file is damaged. Whatever was written has been deleted.</exception>
    public static void DeCompress(string inpath, string outpath, CodeProgress? progress = null)
    {
        try
        {
            using var input = File.OpenRead(inpath);
            using var output = File.Create(outpath);
            Decode(input, output, progress);
        }
        catch (InvalidDataException)
        {
            // Leaving the try block has already closed both streams, so the partial file can be
            // deleted.
            File.Delete(outpath);
            throw;
        }
    }

    public static void Compress(string inpath, string outpath, CodeProgress? progress = null)
    {
        using var input = File.OpenRead(inpath);
        using var output = File.Create(outpath);
        // Leaves 13 bytes free for the header, which is written last.
        output.Position = HeaderSize;
        byte[] properties;
        // Disposing the encoder writes its remaining data at the output's current position, so
        // this must end before the position returns to 0.
        using (var encoder = LzmaStream.Create(LzmaEncoderProperties.Default, false, output))
        {
            properties = encoder.Properties;
            Copy(input, encoder, () => progress?.SetProgress(input.Position, output.Position));
        }
        Span<byte> size = stackalloc byte[sizeof(long)];
        BinaryPrimitives.WriteInt64LittleEndian(size, input.Length);
        output.Position = 0;
        output.Write(properties);
        output.Write(size);
    }

    /// <summary>Decompresses an archive in memory, and extracts its files into a folder.</summary>
    public static void DeCompressAndExtra(string inpath, string outpath1, CodeProgress? progress = null)
    {
        using var input = File.OpenRead(inpath);
        using var archive = new MemoryStream();
        Decode(input, archive, progress);
        archive.Position = 0;
        UPKExtra.Extract(archive, outpath1, progress);
    }

    static void Decode(Stream input, Stream output, CodeProgress? progress)
    {
        var header = new byte[HeaderSize];
        if (input.ReadAtLeast(header, HeaderSize, throwOnEndOfStream: false) < HeaderSize) throw new InvalidDataException("The file ends too early");
        long size = BinaryPrimitives.ReadInt64LittleEndian(header.AsSpan(PropertiesSize));
        if (size < 0) throw new InvalidDataException("The file does not tell its size");
        try
        {
            // The compressed part is all that follows the header: 1000 bytes in a file of 1013.
            using var decoder = LzmaStream.Create(header[..PropertiesSize], input, input.Length - HeaderSize, size, leaveOpen: true);
            Copy(decoder, output, () => progress?.SetProgress(input.Position, output.Position));
        }
        catch (Exception e) when (e is not IOException and not OutOfMemoryException)
        {
            // Failures of reading or writing pass through unchanged; other decoder errors count as
            // damage.
            throw new InvalidDataException("The file is damaged: " + e.Message, e);
        }
        // Relies on the output having been empty at the start, as both callers ensure.
        if (output.Length != size) throw new InvalidDataException("The file ends too early");
    }

    static void Copy(Stream from, Stream to, Action report)
    {
        var buffer = new byte[Chunk];
        // Reports after each written chunk, so an empty source reports nothing.
        for (int read; (read = from.Read(buffer)) > 0; report()) to.Write(buffer, 0, read);
    }
}
