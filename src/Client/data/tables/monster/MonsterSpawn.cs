using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Where monsters appear, and the skills that they use there.</summary>
sealed class DataReadMonsterSpawn() : TableReader<MonsterSpawnDataItem>(columns)
{
    static readonly Columns<MonsterSpawnDataItem> columns = new()
    {
        { "ID", (row, text) => row.ID = Int(text) },
        { "MapID", (row, text) => row.MapID = Int(text) },
        { "MonsterDataID", (row, text) => row.MonsterDataID = Int(text) },
        { "MonsterSpawnCD", (row, text) => row.MonsterSpawnCD = Int(text) },
        { "MonsterSpawnPos", (row, text) => row.MonsterSpawnPos = Vector(text) },
        { "ViewRadius", (row, text) => row.ViewRadius = Float(text) },
        { "AttackRadius", (row, text) => row.AttackRadius = Float(text) },
        { "PatrolRadius", (row, text) => row.PatrolRadius = Float(text) },
        { "FollowRadius", (row, text) => row.FollowRadius = Float(text) },
        { "SkillID0", (row, text) => row.SkillID0 = Int(text) },
        { "SkillCD0", (row, text) => row.SkillCD0 = Int(text) },
        { "SkillType0", (row, text) => row.SkillType0 = Int(text) },
        { "SkillParam0", (row, text) => row.SkillParam0 = Int(text) },
        { "SkillID1", (row, text) => row.SkillID1 = Int(text) },
        { "SkillCD1", (row, text) => row.SkillCD1 = Int(text) },
        { "SkillType1", (row, text) => row.SkillType1 = Int(text) },
        { "SkillParam1", (row, text) => row.SkillParam1 = Int(text) },
        { "SkillID2", (row, text) => row.SkillID2 = Int(text) },
        { "SkillCD2", (row, text) => row.SkillCD2 = Int(text) },
        { "SkillType2", (row, text) => row.SkillType2 = Int(text) },
        { "SkillParam2", (row, text) => row.SkillParam2 = Int(text) },
        { "pathLocatePos", (row, text) => row.pathLocatePos = text == "0" ? default : Vector(text) },
    };

    /// <summary>IDs from here on are not listed among the monsters of a map.</summary>
    const int specialIds = 8000000;

    public MonsterSpawnDataItem getMonsterSpawnData(int key) => RowOrNew(key);

    public MonsterSpawnDataItem? getFirstMonsterSpawnData(int monsterid, int mapId) =>
        data.Values.FirstOrDefault(place => place.MonsterDataID == monsterid && place.MapID == mapId);

    /// <summary>The places of a map, one for each run of places with the same monster.</summary>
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
    /// <summary>The row of Monsterdata.xml.</summary>
    public int MonsterDataID;
}
