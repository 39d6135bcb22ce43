namespace Qinglan;

// The skills that a character may use by itself.
partial class CharacterAI
{
    /// <param name="nAIID">The row of the AI table from which the skill comes, or the skill's number without its level. The skills of the opponent in
    /// a duel are numbered from 1 instead.</param>
    public sealed record AISkillData(int nAIID, int nSkillID);

    /// <summary>The skills that the AI may use. The last one in the list is tried first.</summary>
    public readonly List<AISkillData> m_kAISkillBehavious = [];
    /// <summary>The cooldowns of a clone's skills.</summary>
    public readonly List<FenShenSkillCDInfo> m_kFightSkillBehavious = [];
    /// <summary>Lets the AI of another player fight this client's player, as the opponent in a duel does.</summary>
    public bool m_bAIAvailable;

    /// <summary>Sorts the skills, so that cures are tried first, then skills that strengthen, then all others.</summary>
    public void Sort_AISkillData()
    {
        var sorted = m_kAISkillBehavious.OrderBy(skill => Rank(skill).Kind).ThenBy(skill => Rank(skill).Order).ToArray();
        m_kAISkillBehavious.Clear();
        m_kAISkillBehavious.AddRange(sorted);
    }

    /// <summary>The place of a skill in the list, from the front. Skills without a row in the table of skills are tried last.</summary>
    static (int Kind, int Order) Rank(AISkillData entry) =>
        !SkillTalentManager.Instance.SkillHash.TryGetValue(entry.nSkillID, out var skill) ? (0, 0) : skill.Type switch
        {
            eSkillType.eSkillType_Cure => (3, skill.SID),
            eSkillType.eSkillType_Effect_Skill => (2, skill.SID),
            _ => (1, skill.SID),
        };

    /// <summary>Learns skills from a list of rows in the AI table.</summary>
    protected void LearnSkills(string rows)
    {
        var table = ConfigDataManager.GetInstance().getAIConfig();
        foreach (string text in rows.Split(','))
            if (int.TryParse(text, out int id) && id != 0 && table.getAIData(id) is { type: AIBehaviouType.AI_BT_CAST_SKILL } row)
                m_kAISkillBehavious.Add(new(id, row.AIValue));
        Sort_AISkillData();
    }
}
