using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Effects of skills that last for a while.</summary>
sealed class DataReadSkillEffect() : TableReader<SkillEffectItem>(columns)
{
    static readonly Columns<SkillEffectItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "name", (row, text) => row.name = text },
        { "lastTime", (row, text) => row.lastTime = Float(text) },
        { "buffType", (row, text) => row.buffType = (BUFF_TYPE)Int(text) },
        { "buffIcon", (row, text) => row.buffIcon = text },
        { "AddStateType", (row, text) => row.eType = (eFighintPropertyCate)Int(text) },
        { "AddStateValue", (row, text) => row.baseData = Int(text) },
        { "speedRate", (row, text) => row.speedRate = Float(text) },
        { "limitAttack", (row, text) => row.limitAttack = Int(text) },
        { "effectPre", (row, text) => row.effectPre = text },
        { "triggerEffectPre", (row, text) => row.triggerEffectPre = text },
        { "effPos", (row, text) => row.effPos = Int(text) },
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
