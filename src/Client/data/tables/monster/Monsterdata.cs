using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The kinds of monsters.</summary>
sealed class DataReadMonster() : TableReader<MonsterDataItem>(columns)
{
    static readonly Columns<MonsterDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "name", (row, text) => row.name = text },
        { "Anim_Path", (row, text) => row.Anim_Path = text },
        { "mon_name", (row, text) => row.desName = text },
        { "level", (row, text) => row.level = Int(text) },
        { "surfaceLight", (row, text) => row.surfaceLight = (MonsterProperty.MONSTER_SURFACE_LIGHT)Int(text) },
        { "monsterType", (row, text) => row.type = Int(text) },
        { "ShaderSize", (row, text) => row.ShaderSize = Float(text) },
        { "hp", (row, text) => row.hp = Int(text) },
        { "attack_power", (row, text) => row.attack_power = Int(text) },
        { "attack_range", (row, text) => row.attack_range = Float(text) },
        { "defence", (row, text) => row.defence = Int(text) },
        { "move_speed", (row, text) => row.move_speed = Float(text) },
        { "attack_interval", SetInterval },
        { "attack_type", (row, text) => row.attack_type = Int(text) },
        { "repelSpeed", (row, text) => row.repel_speed = Float(text) },
        { "Dropitem1", (row, text) => row.Dropitem1 = Int(text) },
        { "Dropitem2", (row, text) => row.Dropitem2 = Int(text) },
        { "Dropitem3", (row, text) => row.Dropitem3 = Int(text) },
        { "Dropitem4", (row, text) => row.Dropitem4 = Int(text) },
        { "Dropitem5", (row, text) => row.Dropitem5 = Int(text) },
        { "broken", (row, text) => row.broken = Int(text) },
        { "brokenTemplate", (row, text) => row.broken_template = text },
        { "eFPC_Precise", (row, text) => row.FPC_Precise = Int(text) },
        { "eFPC_Dodge", (row, text) => row.FPC_Dodge = Int(text) },
        { "eFPC_BlastAttack", (row, text) => row.FPC_BlastAttack = Int(text) },
        { "eFPC_BlastAttackAdd", (row, text) => row.FPC_BlastAttackAdd = Int(text) },
        { "eFPC_BlastAttackReduce", (row, text) => row.FPC_BlastAttackReduce = Int(text) },
        { "eFPC_Tenacity", (row, text) => row.FPC_Tenacity = Int(text) },
        { "eFPC_FightBreak", (row, text) => row.FPC_FightBreak = Int(text) },
        { "eFPC_AntiFightBreak", (row, text) => row.FPC_AntiFightBreak = Int(text) },
        { "eFPC_IceAttack", (row, text) => row.FPC_IceAttack = Int(text) },
        { "eFPC_AntiIceAttack", (row, text) => row.FPC_AntiIceAttack = Int(text) },
        { "eFPC_FireAttack", (row, text) => row.FPC_FireAttack = Int(text) },
        { "eFPC_AntiFireAttack", (row, text) => row.FPC_AntiFireAttack = Int(text) },
        { "eFPC_PoisonAttack", (row, text) => row.FPC_PoisonAttack = Int(text) },
        { "eFPC_AntiPoisonAttack", (row, text) => row.FPC_AntiPoisonAttack = Int(text) },
        { "eFPC_ThunderZAttack", (row, text) => row.FPC_ThunderAttack = Int(text) },
        { "eFPC_AntiThunderZAttack", (row, text) => row.FPC_AntiThunderAttack = Int(text) },
        { "AI", (row, text) => row.ai = text },
        { "isTeXie", (row, text) => row.isTeXie = Flag(text) },
        { "isShouJi", (row, text) => row.isShouJi = Flag(text) },
        { "swoon", (row, text) => row.swoon = Flag(text) },
        { "modelID", (row, text) => row.modelId = Int(text) },
        { "modelSize", (row, text) => row.modelSize = Vector(text) },
        { "LastDis", (row, text) => row.lastDis = Int(text) },
        { "HPheight", (row, text) => row.modeHeight = Float(text) },
    };

    const int worldBoss = 6;

    List<MonsterDataItem> _worldBossdata = [];

    /// <summary>Null if there is no such monster.</summary>
    public MonsterDataItem? getMonsterData(int key) => RowOrNull(key);

    /// <summary>By rising level.</summary>
    public List<MonsterDataItem> _getWorldBoss() => _worldBossdata;

    public List<PreLoadMonsterData> GetMonsterModels() =>
        [.. data.Values.Select(monster => new PreLoadMonsterData(monster.id, monster.name, monster.broken_template))];

    public override void readOver() =>
        _worldBossdata = [.. data.Values.Where(monster => monster.type == worldBoss).OrderBy(monster => monster.level)];

    static void SetInterval(MonsterDataItem row, string text)
    {
        if (Texts(text) is not [var low, var upper]) return;
        row.attack_interval_low = Float(low);
        row.attack_interval_upper = Float(upper);
    }
}

sealed class MonsterDataItem
{
    public int id, level, hp, attack_power, defence, attack_type, Dropitem1, Dropitem2, Dropitem3, Dropitem4,
        Dropitem5, broken, FPC_Precise, FPC_Dodge, FPC_BlastAttack, FPC_BlastAttackAdd, FPC_BlastAttackReduce,
        FPC_Tenacity, FPC_FightBreak, FPC_AntiFightBreak, FPC_IceAttack, FPC_AntiIceAttack, FPC_FireAttack,
        FPC_AntiFireAttack, FPC_PoisonAttack, FPC_AntiPoisonAttack, FPC_ThunderAttack, FPC_AntiThunderAttack, modelId,
        lastDis;
    public Vector3 modelSize;
    public string name = "", Anim_Path = "", desName = "", broken_template = "", pszDisplayName = "",
        pszDisplayIcon = "";
    public float attack_interval_low, attack_interval_upper, fly_speed, ShaderSize, attack_range, move_speed,
        repel_speed, modeHeight;
    public MonsterProperty.MONSTER_SURFACE_LIGHT surfaceLight;
    public bool isTeXie, isShouJi, swoon;
    /// <summary>6 for a boss of the world.</summary>
    public int type;
    /// <summary>IDs of rows of AI.xml, separated by commas.</summary>
    public string ai = "";
}

/// <summary>What is loaded ahead for a monster.</summary>
record struct PreLoadMonsterData(int nTmpID, string strModelName, string strBrokenName);
