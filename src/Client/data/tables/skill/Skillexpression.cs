using static Qinglan.Cells;

namespace Qinglan;

/// <summary>How skills look, sound and hit. The ID is a skill without its level.</summary>
sealed class DataReadSkillExpression() : TableReader<SkillExpressionDataItem>(columns)
{
    static readonly Columns<SkillExpressionDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Radius", (row, text) => row.skillRadius = Float(text) },
        { "skillDamageInterval", (row, text) => row.skillDamageIntervalList = Array.ConvertAll(Texts(text), Seconds) },
        { "JiguanID", (row, text) => row.nJiGuanID = Int(text) },
        { "IsPetAction", (row, text) => row.isPetAction = Flag(text) },
        { "HitEffectPos", (row, text) => row.hitEffectPos = text },
        { "HitEffectLifeTime", (row, text) => row.hiteffectlifetime = Int(text) },
        { "shape", SetShape },
    };

    public SkillExpressionDataItem getSkillExpressionData(int key) => RowOrNew(key);
    public SkillExpressionDataItem? getSkillExpressionDataBySkillID(int skillID) => RowOrNull(skillID / 100);
    public List<SkillExpressionDataItem> getSkillRangeTemplateList() => [.. data.Values.Where(row => row.skillRangePre != "")];

    /// <summary>Reads the numbered columns, which describe the events of the action. The number after the last event adds a new one.</summary>
    protected override void Other(SkillExpressionDataItem row, string name, string value)
    {
        base.Other(row, name, value);
        if (Numbered(name) is not var (field, number)) return;
        var events = row.animationEventConfig;
        if (events.Count < number) events.Add(new() { name = row.skillAction });
        AnimationEventCells.Set(events[number - 1], field, value);
    }

    public override void appendOver(int key)
    {
        foreach (var e in data[key].animationEventConfig) e.StringFormat();
    }

    /// <summary>Reads the shape on the ground: "path,width,depth,seconds".</summary>
    static void SetShape(SkillExpressionDataItem row, string text)
    {
        string[] pieces = Texts(text);
        row.shapepath = pieces[0];
        (row.sizeX, row.sizeZ, row.time) = (Float(pieces[1]), Float(pieces[2]), Float(pieces[3]));
    }
}

sealed class SkillExpressionDataItem
{
    public int id, skillEffectTarget, skillHurtAction, skillRangeType, rangeFollow, skillAngle, skillEffect,
        SpecialEffectLoop, unmatched, hiteffectlifetime;
    public string shapepath = "", skillRangePre = "", SpecialEffect = "", skillHitAudio = "", skillBeHitEffect = "",
        hitEffectPos = "";
    public List<AnimationEventConfig> animationEventConfig = [];
    public SKILL_DAMAGE_TYPE skillDamageType;
    public float skillRadius, collideSpeed, collideLife, moveSpeed, atkRepel, atkFly, skillRangePreTime;
    public bool isPetAction;
    /// <summary>For scripts: seconds until each hit of one cast. The game takes them from the table of skills.</summary>
    public float[] skillDamageIntervalList = [];
    /// <summary>The name of the animation.</summary>
    public string skillAction = "";
    /// <summary>The trap that the skill sets off.</summary>
    public int nJiGuanID;

    public float sizeX = 20, sizeZ = 20, time = 2;
}

enum SKILL_DAMAGE_TYPE { SDT_NONE, SDT_ONCE, SDT_MULTI }
