using System.IO.Compression;

namespace Pack;

static class Bundle
{
    static readonly string[] packedAlready = [".jpg", ".png", ".ogg", ".qoa"];

    /// <summary>Writes a bundle. The same entries always give the same bytes, so that a bundle's digest only changes with its content.</summary>
    public static void Write(string file, IEnumerable<(string Entry, byte[] Bytes)> entries)
    {
        using var zip = new ZipArchive(File.Create(file), ZipArchiveMode.Create);
        foreach (var (name, bytes) in entries)
        {
            var entry = zip.CreateEntry(name, packedAlready.Contains(Path.GetExtension(name))
                ? CompressionLevel.NoCompression
                : CompressionLevel.Optimal);
            entry.LastWriteTime = new DateTimeOffset(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);
            using var stream = entry.Open();
            stream.Write(bytes);
        }
    }
}
