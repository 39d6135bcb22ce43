using System.IO.Compression;

namespace Engine;

/// <summary>A zip file of assets, opened for a moment and on one thread.</summary>
sealed class Archive : IDisposable
{
    readonly ZipArchive zip;

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public Archive(string file)
    {
        File = file;
        zip = ZipFile.OpenRead(file);
        try
        {
            Entries = [.. zip.Entries.Where(e => e.Name.Length > 0).Select(e => e.FullName)];
        }
        catch
        {
            zip.Dispose();
            throw;
        }
    }

    public string File { get; }
    public string[] Entries { get; }

    public static bool CanOpen(string file)
    {
        try
        {
            new Archive(file).Dispose();
            return true;
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    public byte[]? Read(string entry)
    {
        if (Array.Find(Entries, e => e.Equals(entry, StringComparison.OrdinalIgnoreCase)) is not { } exact) return null;
        using var stream = zip.GetEntry(exact)!.Open();
        var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        return bytes.ToArray();
    }

    public void Dispose() => zip.Dispose();
}
