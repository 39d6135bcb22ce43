namespace Qinglan;

/// <summary>Holds the chapters, and a record of every map, for now.</summary>
[Unbuilt]
sealed class RaidManager
{
    readonly Dictionary<uint, MapVo> maps = [];
    readonly List<int> normalChapters = [], hardChapters = [];

    public static RaidManager Instance => One<RaidManager>.Instance;

    /// <summary>The stars won at each gate, by its map without the last digit.</summary>
    [Unbuilt] public Dictionary<uint, (int easy, int normal)> PassMapHash { get; } = [];

    public Dictionary<int, ChapterVo> ChapterHash { get; } = [];

    /// <summary>Lists a chapter among the normal or the hard ones.</summary>
    public void initChapterList(int chapter)
    {
        if (ChapterHash.TryGetValue(chapter, out var vo)) (vo.chapterType == 1 ? normalChapters : hardChapters).Add(chapter);
    }

    /// <summary>The record of a map, made if there is none; null for 0.</summary>
    public MapVo? getRaidVo(uint mapId)
    {
        if (mapId == 0) return null;
        if (!maps.TryGetValue(mapId, out var map)) maps.Add(mapId, map = new());
        return map;
    }

    /// <summary>The map that is being fought through; null outside of raids.</summary>
    public MapVo? CurrentRaid { get; set; }

    // Called at the logout.
    [Unbuilt] public void ClearPassedMaps() { }
    [Unbuilt] public void resetAllMapVos() { }
    [Unbuilt] public void clearRaidData() { }
}
