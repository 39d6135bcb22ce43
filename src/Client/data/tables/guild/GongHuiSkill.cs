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

    /// <summary>Notes the highest level that each skill can have at each level of the guild. This happens after every cell, so that a row with an
    /// error near its end counts too.</summary>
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
    /// <summary>The number of the skill, which all its levels share. Their IDs follow each other.</summary>
    public int Sort;
    /// <summary>The fighting property that the skill raises.</summary>
    public int Type;
    /// <summary>By how much the skill raises the property.</summary>
    public int Value;
    /// <summary>The level of the guild from which members can learn this level of the skill.</summary>
    public int BuildSkillLv;
}
