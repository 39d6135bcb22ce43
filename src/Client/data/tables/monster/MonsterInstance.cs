namespace Qinglan;

/// <summary>The monsters placed in the areas of levels.</summary>
sealed class DataReadMonsterInstance : TableReader<MonsterInstanceDataItem>
{
    readonly Dictionary<int, List<int>> m_kTemplateIDToInstanceID = [];
    readonly Dictionary<int, List<int>> m_MapTemplateIDList = [];

    public MonsterInstanceDataItem getMonsterData(int key) => RowOrNew(key);

    /// <summary>The instances of a kind of monster in one area of a map.</summary>
    public List<int> GetMonsterInstanceID(int key, int mapid, string area) =>
        [.. GetMonsterInstanceIDInTower(key, mapid).Where(id => data[id].area == area)];

    public List<int> GetMonsterInstanceIDInTower(int key, int mapid) =>
        [.. m_kTemplateIDToInstanceID.GetValueOrDefault(key, []).Where(id => data[id].mapID == mapid)];

    public override void readOver()
    {
        foreach (var (id, monster) in data)
        {
            ListOf(m_kTemplateIDToInstanceID, monster.templateID).Add(id);
            var kinds = ListOf(m_MapTemplateIDList, monster.mapID);
            if (!kinds.Contains(monster.templateID)) kinds.Add(monster.templateID);
        }
    }

    static List<int> ListOf(Dictionary<int, List<int>> lists, int key)
    {
        if (!lists.TryGetValue(key, out var list)) lists.Add(key, list = []);
        return list;
    }
}

sealed class MonsterInstanceDataItem
{
    public int ID, mapID;
    public string pref = "", area = "";
    /// <summary>The row of the monster's kind in Monsterdata.xml.</summary>
    public int templateID;
}
