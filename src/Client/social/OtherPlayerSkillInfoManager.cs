namespace Qinglan;

/// <summary>The skills of a player whom the player looks at. The window that shows them is to be written.</summary>
[Unbuilt]
sealed class OtherPlayerSkillInfoManager
{
    public static OtherPlayerSkillInfoManager Instance => One<OtherPlayerSkillInfoManager>.Instance;

    /// <summary>His arts of the mind.</summary>
    public List<int> CittaList { get; } = [];
    /// <summary>From skills without their levels to those that he has.</summary>
    public Dictionary<int, int> Skills { get; } = [];
    /// <summary>What lies on his shortcut bar.</summary>
    public Dictionary<int, int> Slots { get; } = [];

    /// <param name="slot">-1 for a skill that lies nowhere.</param>
    public void RecieveOtherPlayerSkillTreeData(int skill, int slot)
    {
        Skills[Global.GetSkillClassBySkillID(skill)] = skill;
        if (slot != -1) Slots[slot] = skill;
    }
}
