using System.IO.Compression;
using System.Numerics;

namespace Client.Tests;

/// <summary>Open ground in place of the painted maps, so that a test can put anybody anywhere.</summary>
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

    public static string TilesOf(ClientStage stage, int map) => stage.OwnFile($"assets/resources/maps/{map}.trove");

    /// <summary>Puts the player on a point of the map, without telling the realm.</summary>
    public static void Stand(Vector3 place)
    {
        var me = CharacterPlayer.sPlayerMe!;
        me.mirroPos = place;
        me.setPosition(Global.Convert3DCamera(place, 0));
        AStarAlgorithm.GetInstance().GamePointToIndex(place, out me.m_curGridIndexX, out me.m_curGridIndexZ);
    }

    /// <summary>Logs in, and lets a new role enter the meadow.</summary>
    public static World Enter(this World world)
    {
        world.Login();
        world.CreateRole("青岚");
        if (world.Until(() => Global.m_bInGame)) return world;
        world.Dispose();
        throw new InvalidOperationException(string.Join("\n", world.Texts));
    }

    public static byte[] Zip((string Name, byte[] Bytes)[] entries)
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
