namespace Qinglan;

// The skills that a character may use by itself.
partial class CharacterAI
{
    /// <param name="nAIID">Where the skill comes from: a row of the AI table, or the skill without its level.</param>
    public sealed record AISkillData(int nAIID, int nSkillID);

    /// <summary>The one to be tried first is the last.</summary>
    public readonly List<AISkillData> m_kAISkillBehavious = [];
    /// <summary>How long the skills of a clone rest.</summary>
    public readonly List<FenShenSkillCDInfo> m_kFightSkillBehavious = [];
    /// <summary>Lets another player fight the player by himself. Only scripts set it.</summary>
    public bool m_bAIAvailable;

    /// <summary>Cures are tried first, then what strengthens, then the others.</summary>
    public void Sort_AISkillData()
    {
        var sorted = m_kAISkillBehavious.OrderBy(skill => Rank(skill).Kind).ThenBy(skill => Rank(skill).Order).ToArray();
        m_kAISkillBehavious.Clear();
        m_kAISkillBehavious.AddRange(sorted);
    }

    /// <summary>Skills that the player's careers don't know come first.</summary>
    static (int Kind, int Order) Rank(AISkillData entry) =>
        !SkillTalentManager.Instance.SkillHash.TryGetValue(entry.nSkillID, out var skill) ? (0, 0) : skill.Type switch
        {
            eSkillType.eSkillType_Cure => (3, skill.SID),
            eSkillType.eSkillType_Effect_Skill => (2, skill.SID),
            _ => (1, skill.SID),
        };

    /// <summary>From a list of rows of the AI table.</summary>
    protected void LearnSkills(string rows)
    {
        var table = ConfigDataManager.GetInstance().getAIConfig();
        foreach (string text in rows.Split(','))
            if (int.TryParse(text, out int id) && id != 0 && table.getAIData(id) is { type: AIBehaviouType.AI_BT_CAST_SKILL } row)
                m_kAISkillBehavious.Add(new(id, row.AIValue));
        Sort_AISkillData();
    }
}
