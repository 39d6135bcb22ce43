using System.IO.Compression;

namespace Client.Tests;

/// <summary>Open ground in place of the painted maps, which take long to build.</summary>
static class Land
{
    public const int Size = 20;

    static readonly byte[] tiles = Zip([.. Enumerable.Range(1, Size * Size).Select(i => ($"TILE_{i:00}.png", ClientStage.Dot))]);

    public static void AddTo(ClientStage stage)
    {
        foreach (int map in (int[])[100, 101, 102, 201, 301]) Add(stage, map);
    }

    public static void Add(ClientStage stage, int map)
    {
        stage.Add($"Conf/MapGrid/{map}.xml", $"""<Map CountX="{Size}" CountY="{Size}" Version="1"/>""");
        stage.Add($"Conf/MapPlaces/{map}.txt", "enter gate 30,20\n");
        File.WriteAllBytes(TilesOf(stage, map), tiles);
    }

    public static string TilesOf(ClientStage stage, int map)
    {
        string folder = Path.Combine(stage.Folder, "assets/resources/maps");
        Directory.CreateDirectory(folder);
        return Path.Combine(folder, $"{map}.trove");
    }

    static byte[] Zip((string Name, byte[] Bytes)[] entries)
    {
        var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, bytes) in entries)
            {
                using var entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open();
                entry.Write(bytes);
            }
        return file.ToArray();
    }
}
