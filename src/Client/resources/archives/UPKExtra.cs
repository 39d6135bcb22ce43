using System.Buffers.Binary;
using System.Text;

namespace Qinglan;

/// <summary>Takes the files out of an archive: a table of entries with the files behind it. Archives come from outside,
/// so the whole table is checked before the first file is written.</summary>
[NotForScripts]
static class UPKExtra
{
    /// <summary>The bytes of a table entry without its path: id, start, size and length of the path.</summary>
    const int EntrySize = 16;
    const int Chunk = 1024;

    static readonly UTF8Encoding strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    readonly record struct Entry(string Target, int Start, int Size);

    /// <param name="outputpath">Every file lands below this folder. Files of the same name are replaced.</param>
    /// <exception cref="InvalidDataException">The archive is damaged, or one of its files would leave the folder.</exception>
    public static void ExtraUPK(string upkfilepath, string outputpath, CodeProgress? progress = null)
    {
        using var archive = File.OpenRead(upkfilepath);
        Extract(archive, outputpath, progress);
    }

    internal static void Extract(Stream archive, string outputpath, CodeProgress? progress)
    {
        var entries = ReadTable(archive, Path.GetFullPath(outputpath));
        long total = entries.Sum(static e => (long)e.Size), done = 0;
        var buffer = new byte[Chunk];
        foreach (var (target, start, size) in entries)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            using var file = File.Create(target);
            archive.Position = start;
            for (int left = size; left > 0;)
            {
                int read = Math.Min(left, Chunk);
                archive.ReadExactly(buffer, 0, read);
                file.Write(buffer, 0, read);
                left -= read;
                progress?.SetProgressPercent(total, done += read);
            }
        }
    }

    static List<Entry> ReadTable(Stream archive, string folder)
    {
        var entries = new List<Entry>();
        var ids = new HashSet<int>();
        long bodies = 0;
        int count = ReadInt(archive);
        Require(count >= 0 && (long)count * EntrySize <= archive.Length, "it has an impossible number of files");
        for (int i = 0; i < count; i++)
        {
            int id = ReadInt(archive), start = ReadInt(archive), size = ReadInt(archive), length = ReadInt(archive);
            Require(ids.Add(id), $"the number {id} is there twice");
            Require(length >= 0 && length <= archive.Length - archive.Position, "a name runs over its end");
            Require(start >= 0 && size >= 0 && (long)start + size <= archive.Length, $"file {id} runs over its end");
            // Files must not share their bytes: a small archive could otherwise fill the whole disk.
            Require((bodies += size) <= archive.Length, "its files are larger than itself");
            var name = new byte[length];
            archive.ReadExactly(name);
            entries.Add(new(Inside(folder, name), start, size));
        }
        return entries;
    }

    static string Inside(string folder, byte[] name)
    {
        try
        {
            string path = strict.GetString(name).Replace('\\', '/');
            string target = Path.GetFullPath(Path.Join(folder, path));
            string root = Path.TrimEndingDirectorySeparator(folder) + Path.DirectorySeparatorChar;
            Require(path.Contains('/') && path[^1] != '/' && !Path.IsPathRooted(path) && !path.Contains(':')
                && !path.Split('/').Contains("..") && target.StartsWith(root, StringComparison.Ordinal), $"\"{path}\" leaves the folder");
            return target;
        }
        catch (ArgumentException e)
        {
            throw new InvalidDataException("The archive is damaged: " + e.Message);
        }
    }

    static int ReadInt(Stream archive)
    {
        Span<byte> bytes = stackalloc byte[4];
        Require(archive.ReadAtLeast(bytes, 4, throwOnEndOfStream: false) == 4, "it ends too early");
        return BinaryPrimitives.ReadInt32LittleEndian(bytes);
    }

    static void Require(bool condition, string fault)
    {
        if (!condition) throw new InvalidDataException("The archive is damaged: " + fault);
    }
}
