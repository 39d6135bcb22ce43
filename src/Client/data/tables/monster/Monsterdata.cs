using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The kinds of monsters.</summary>
sealed class DataReadMonster() : TableReader<MonsterDataItem>(columns)
{
    static readonly Columns<MonsterDataItem> columns = new()
    {
        FighterDataItem.Columns,
        { "ID", (row, text) => row.id = Int(text) },
        { "mon_name", (row, text) => row.desName = text },
        { "monsterType", (row, text) => row.type = Int(text) },
        { "brokenTemplate", (row, text) => row.broken_template = text },
        { "eFPC_Precise", (row, text) => row.FPC_Precise = Int(text) },
        { "eFPC_Dodge", (row, text) => row.FPC_Dodge = Int(text) },
        { "modelID", (row, text) => row.modelId = Int(text) },
        { "LastDis", (row, text) => row.lastDis = Int(text) },
        { "HPheight", (row, text) => row.modeHeight = Float(text) },
    };

    const int worldBoss = 6;

    List<MonsterDataItem> _worldBossdata = [];

    /// <summary>Finds a kind of monster; null if there is none.</summary>
    public MonsterDataItem? getMonsterData(int key) => RowOrNull(key);

    /// <summary>The bosses of the world, by rising level.</summary>
    public List<MonsterDataItem> _getWorldBoss() => _worldBossdata;

    public List<PreLoadMonsterData> GetMonsterModels() =>
        [.. data.Values.Select(monster => new PreLoadMonsterData(monster.id, monster.name, monster.broken_template))];

    public override void readOver() =>
        _worldBossdata = [.. data.Values.Where(monster => monster.type == worldBoss).OrderBy(monster => monster.level)];
}

sealed class MonsterDataItem : FighterDataItem
{
    public int id, level, Dropitem1, Dropitem2, Dropitem3, Dropitem4, Dropitem5, FPC_Precise, FPC_Dodge, modelId,
        lastDis;
    public Vector3 modelSize;
    public string name = "", desName = "", broken_template = "", pszDisplayName = "", pszDisplayIcon = "";
    public float fly_speed, ShaderSize, modeHeight;
    public MonsterProperty.MONSTER_SURFACE_LIGHT surfaceLight;
    /// <summary>The sort of monster: 6 is a boss of the world.</summary>
    public int type;
}

/// <summary>For scripts: the names of the models that a kind of monster needs. Nothing in the game loads them in advance.</summary>
record struct PreLoadMonsterData(int nTmpID, string strModelName, string strBrokenName);
