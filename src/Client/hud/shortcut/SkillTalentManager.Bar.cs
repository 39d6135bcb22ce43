namespace Qinglan;

// What the bar of skills holds.
partial class SkillTalentManager
{
    const int BarSlots = 8;

    /// <summary>What the player has put there. Who has chosen nothing yet finds the first skills of his career.</summary>
    public List<int> BarOf(CharacterProperty player)
    {
        if (SkillConfigList.Exists(static id => id != 0) || !CareerSkillList.TryGetValue(player.getCareer(), out var skills)) return SkillConfigList;
        return
        [
            .. skills.Values.Where(skill => skill.IsShow && skill.XmlID % Global.c_n32SkillLevelDevide == 1 && skill.Active_Level <= player.getLevel()
                    && skill.Type is not (eSkillType.eSkillType_Passivity or eSkillType.eSkillType_Normal or eSkillType.eSkillType_special_Passivity))
                .OrderBy(static skill => skill.Active_Level).ThenBy(static skill => skill.XmlID).Take(BarSlots).Select(static skill => skill.XmlID),
        ];
    }
}
