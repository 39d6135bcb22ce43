namespace Qinglan;

/// <summary>Holds a record of every map for now.</summary>
sealed partial class RaidManager
{
    readonly Dictionary<uint, MapVo> maps = [];

    public static RaidManager Instance => One<RaidManager>.Instance;

    /// <summary>The record of a map, made if there is none; null for 0.</summary>
    public MapVo? getRaidVo(uint mapId)
    {
        if (mapId == 0) return null;
        if (!maps.TryGetValue(mapId, out var map)) maps.Add(mapId, map = new());
        return map;
    }
}
