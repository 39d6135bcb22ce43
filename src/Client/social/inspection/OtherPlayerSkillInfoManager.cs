namespace Qinglan;

/// <summary>The skills of the player who was inspected last.</summary>
static class OtherPlayerSkillInfoManager
{
    public static CHARACTER_CAREER currShowPlayerCareer = CHARACTER_CAREER.CC_WUXUAN;

    /// <summary>The IDs of the player's skills, which contain their levels, by the ID of the skill without a level.</summary>
    public static Dictionary<int, int> skillLevelDic { get; } = [];
    /// <summary>The skills on the player's shortcut bar, by their place.</summary>
    public static Dictionary<int, int> skillSlotIdDic { get; } = [];
    /// <summary>The levels of the player's inner arts.</summary>
    public static List<int> _xinFaLevel { get; } = [];

    public static void SetSkillIDBySID(int family, int skill) => skillLevelDic[family] = skill;
    public static int GetSkillIDBySID(int family) => skillLevelDic.GetValueOrDefault(family);

    /// <param name="slot">The place on the shortcut bar; -1 if the skill has none.</param>
    public static void RecieveOtherPlayerSkillTreeData(int id, int slot)
    {
        if (!SkillTalentManager.Instance.SkillHash.TryGetValue(id, out var skill)) return;
        SetSkillIDBySID(skill.SID, skill.XmlID);
        if (slot != -1) skillSlotIdDic[slot] = id;
    }

    public static void ClearDic()
    {
        skillLevelDic.Clear();
        skillSlotIdDic.Clear();
        _xinFaLevel.Clear();
        currShowPlayerCareer = CHARACTER_CAREER.CC_WUXUAN;
    }
}
