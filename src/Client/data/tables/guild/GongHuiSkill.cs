using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The skills that members can learn, a row for each level.</summary>
sealed class DataReadGuildSkill() : TableReader<GuildSkillVo>(columns, GuildManager.Instance.XmlGuildSkill)
{
    static readonly Columns<GuildSkillVo> columns = new()
    {
        { "Type", (row, text) => row.Sort = Int(text) },
        { "SkillType", (row, text) => row.Type = Int(text) },
        { "SkillValue", (row, text) => row.Value = Int(text) },
        { "SkillLearn_resource", (row, text) => row.SkillLearnPrice = Int(text) },
    };

    readonly GuildManager guild = GuildManager.Instance;

    /// <summary>Keeps the highest level of each skill that its building allows. After every cell, so that a row which turns
    /// out bad at its end counts too.</summary>
    public override void appendAttribute(int key, string name, string value)
    {
        base.appendAttribute(key, name, value);
        var skill = Row(key);
        if (!guild.InfoSkillMaxLimitLvl.TryGetValue(skill.Sort, out var levels))
            guild.InfoSkillMaxLimitLvl.Add(skill.Sort, levels = []);
        levels[skill.BuildSkillLv] = Math.Max(skill.Level, levels.GetValueOrDefault(skill.BuildSkillLv));
    }
}

sealed class GuildSkillVo
{
    public int ID, Level, SkillLearnPrice, need_gold;
    public string Disc = "", Name = "", Icon = "";
    /// <summary>The skill; its levels have IDs that follow each other.</summary>
    public int Sort;
    /// <summary>The fighting property that it raises.</summary>
    public int Type;
    /// <summary>By how much.</summary>
    public int Value;
    /// <summary>The level of the guild to which the row belongs.</summary>
    public int BuildSkillLv;
}
