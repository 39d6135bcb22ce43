/*
 * Reads zones with their map and sound path, and lets callers pick those of one map.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Zones of maps with a sound of their own.</summary>
sealed class DataReadSceneSpecialAudio() : TableReader<SceneSpecialAudioItem>(columns)
{
    static readonly Columns<SceneSpecialAudioItem> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "MapID", (row, text) => row.MapId = Int(text) },
        { "path", (row, text) => row.Path = text },
    };

    /// <summary>
    /// Scans all rows at each call. The list is new, and empty for a map without zones, but its
    /// items are the reader's own rows.
    /// </summary>
    public List<SceneSpecialAudioItem> getAudiosByMap(int mapID) => [.. data.Values.Where(zone => zone.MapId == mapID)];
}

sealed class SceneSpecialAudioItem
{
    public int Id, MapId;
    public Vector3 Pos, BoxSize;
    public string Path = "";
}
