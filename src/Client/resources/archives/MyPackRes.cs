using System.Text;

namespace Qinglan;

/// <summary>Packs the files of a folder into archives that <see cref="UPKExtra"/> reads.</summary>
[NotForScripts]
static class MyPackRes
{
    /// <summary>An archive is closed once its files are larger than this together.</summary>
    const int PACK_SIZE = 15 << 20;

    public sealed record OneFileInfor(byte[] Path, byte[] Data);

    /// <summary>Packs a folder into the archives asset_0, asset_1 and so on. The paths in them begin with the folder's own name.</summary>
    /// <param name="uiPath">Paths of the files to pack, which may begin with further folders. Without it all files are packed.</param>
    public static void PackFolder(string folderpath, IReadOnlyCollection<string>? uiPath, string upkfilepath, CodeProgress? progress = null)
    {
        int pack = 0;
        foreach (var files in TraverseFolder(folderpath, uiPath)) PackFile(files, upkfilepath + "asset_" + pack++, progress);
    }

    /// <summary>The files of each archive in turn, so that only one archive's files are in memory. The last list may be empty.</summary>
    public static IEnumerable<List<OneFileInfor>> TraverseFolder(string folderpath, IReadOnlyCollection<string>? uiPath)
    {
        string parent = Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folderpath)))!;
        var files = new List<OneFileInfor>();
        long size = 0;
        foreach (string file in Directory.EnumerateFiles(folderpath, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(parent, file).Replace('\\', '/');
            if (path.EndsWith(".meta", StringComparison.Ordinal)) continue;
            if (uiPath is not null && !uiPath.Any(wanted => wanted.EndsWith(path, StringComparison.Ordinal))) continue;
            files.Add(new(Encoding.UTF8.GetBytes(path), File.ReadAllBytes(file)));
            size += files[^1].Data.Length;
            if (size <= PACK_SIZE) continue;
            yield return files;
            (files, size) = ([], 0);
        }
        yield return files;
    }

    public static void PackFile(List<OneFileInfor> files, string target, CodeProgress? progress)
    {
        using var writer = new BinaryWriter(File.Create(target));
        writer.Write(files.Count);
        int start = sizeof(int) + files.Sum(static f => 4 * sizeof(int) + f.Path.Length);
        for (int id = 0; id < files.Count; id++)
        {
            var (path, data) = files[id];
            writer.Write(id);
            writer.Write(start);
            writer.Write(data.Length);
            writer.Write(path.Length);
            writer.Write(path);
            start += data.Length;
        }
        long total = files.Sum(static f => (long)f.Data.Length), done = 0;
        foreach (var (_, data) in files)
        {
            writer.Write(data);
            progress?.SetProgressPercent(total, done += data.Length);
        }
    }
}
