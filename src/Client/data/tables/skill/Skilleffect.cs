using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Effects of skills that last for a while. The game itself has no such table, but scripts may bring one.</summary>
sealed class DataReadSkillEffect() : TableReader<SkillEffectItem>(columns)
{
    static readonly Columns<SkillEffectItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "AddStateType", (row, text) => row.eType = (eFighintPropertyCate)Int(text) },
        { "AddStateValue", (row, text) => row.baseData = Int(text) },
    };

    public SkillEffectItem getSkillEffectData(int key) => RowOrNew(key);
}

sealed class SkillEffectItem
{
    public int id, baseData, limitAttack, effPos;
    public string name = "", buffIcon = "", effectPre = "", triggerEffectPre = "";
    public float lastTime, speedRate;
    public BUFF_TYPE buffType;
    public eFighintPropertyCate eType;
}
