using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What is said when the monsters of an area appear. The ID is the map.</summary>
sealed class DataReadMapTips() : TableReader<MapTipsItem>(columns)
{
    static readonly Columns<MapTipsItem> columns = new()
    {
        { "ID", (row, text) => row.nMapId = Int(text) },
        { "tipsType", (row, text) => row.eTipsType = (MAP_TIPS_TYPE)Int(text) },
        { "MonsterArea", (row, text) => row.strAreaName = text },
        { "monsterID", (row, text) => AddInts(row.listMonsterID, text, '#') },
        { "monsterSound", (row, text) => row.strSoundRes = text },
        { "tips", (row, text) => row.listTips.AddRange(Texts(text, '#')) },
    };

    public MapTipsItem getMapTipsData(int key) => RowOrNew(key);

    /// <summary>The tips at the given indexes of the map's list. An index without a tip gives none.</summary>
    public List<string> RealShowData(int key, List<int> listIndex)
    {
        var tips = RowOrNew(key).listTips;
        return [.. listIndex.Where(i => i >= 0 && i < tips.Count).Select(i => tips[i])];
    }

    public string[] ParseMultiString(string text) => Texts(text, '#');
}

sealed class MapTipsItem
{
    public int nMapId;
    public List<int> listMonsterID = [];
    public MAP_TIPS_TYPE eTipsType;
    public string strAreaName = "", strSoundRes = "";
    /// <summary>One tip for each kind of monster in <see cref="listMonsterID"/>.</summary>
    public List<string> listTips = [];
}

enum MAP_TIPS_TYPE { MTT_SPAWN_MONSTER, MTT_MONSTER_CAST_SKILL }
