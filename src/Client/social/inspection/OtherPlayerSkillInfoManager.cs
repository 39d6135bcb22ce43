namespace Qinglan;

/// <summary>The skills of the player who was inspected last.</summary>
static class OtherPlayerSkillInfoManager
{
    public static CHARACTER_CAREER currShowPlayerCareer = CHARACTER_CAREER.CC_WUXUAN;

    /// <summary>From skills without their levels to those that he has.</summary>
    public static Dictionary<int, int> skillLevelDic { get; } = [];
    /// <summary>What lies on his shortcut bar.</summary>
    public static Dictionary<int, int> skillSlotIdDic { get; } = [];
    /// <summary>The levels of his inner arts.</summary>
    public static List<int> _xinFaLevel { get; } = [];

    public static void SetSkillIDBySID(int family, int skill) => skillLevelDic[family] = skill;
    public static int GetSkillIDBySID(int family) => skillLevelDic.GetValueOrDefault(family);

    /// <param name="slot">-1 for a skill that lies nowhere.</param>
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
