using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Where monsters appear, and the skills that they use there.</summary>
sealed class DataReadMonsterSpawn() : TableReader<MonsterSpawnDataItem>(columns)
{
    static readonly Columns<MonsterSpawnDataItem> columns = new()
    {
        { "pathLocatePos", (row, text) => row.pathLocatePos = text == "0" ? default : Vector(text) },
    };

    /// <summary>IDs from here on are not listed among the monsters of a map.</summary>
    const int specialIds = 8000000;

    public MonsterSpawnDataItem getMonsterSpawnData(int key) => RowOrNew(key);

    public MonsterSpawnDataItem? getFirstMonsterSpawnData(int monsterid, int mapId) =>
        data.Values.FirstOrDefault(place => place.MonsterDataID == monsterid && place.MapID == mapId);

    /// <summary>The place of a monster of which only one lives on the map; null if there are several, or none. PERF: a plain loop, as this is asked in
    /// each frame in which the player looks for an enemy.</summary>
    public MonsterSpawnDataItem? getOnlyMonsterSpawnData(int monsterid, int mapId)
    {
        MonsterSpawnDataItem? only = null;
        foreach (var place in data.Values)
            if (place.MonsterDataID == monsterid && place.MapID == mapId)
            {
                if (only is not null) return null;
                only = place;
            }
        return only;
    }

    /// <summary>The places of a map's monsters. Of several places in a row with the same monster, only one is listed.</summary>
    public List<MonsterSpawnDataItem> getMonsters(int mapID)
    {
        var places = new List<MonsterSpawnDataItem>();
        foreach (var place in data.Values)
            if (place.MapID == mapID && place.ID < specialIds
                && (places.Count == 0 || places[^1].MonsterDataID != place.MonsterDataID)) places.Add(place);
        return places;
    }
}

sealed class MonsterSpawnDataItem
{
    public int ID, MapID, MonsterSpawnCD, SkillID0, SkillCD0, SkillType0, SkillParam0, SkillID1, SkillCD1, SkillType1,
        SkillParam1, SkillID2, SkillCD2, SkillType2, SkillParam2;
    public Vector3 MonsterSpawnPos, pathLocatePos;
    public float ViewRadius, AttackRadius, PatrolRadius, FollowRadius;
    /// <summary>The row of the monster's kind in Monsterdata.xml.</summary>
    public int MonsterDataID;
}
