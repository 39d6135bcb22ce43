using static Qinglan.GuideInfoTrigger;

namespace Qinglan;

// What a new level of the player brings him to learn, to wear and to use.
partial class GuideInfoManager
{
    const int Moves = 1, Talents = 2;

    public void OnLevelUp(int before, int now)
    {
        // The card shows the newest hint first. So equipment comes before the skills: their hints disappear after a while, and then that for the
        // equipment is shown.
        foreach (var item in Bag.items.Values.Where(item => item.Template.usedLevel > before && item.Template.usedLevel <= now))
            if (item.Template.itemType == eItemType.eEquip) AddGuideTrigger(item, item.Template);
            else if (item.IsQuick) PushTriggerQuickItem(new(item));
        // The card has room for only one new skill. The others are named in messages.
        foreach (var move in NewIn(Moves, before, now))
            if (FindTriggerComplateByOnlyType(UnLockSkill)) ViewHelper.DisplayMessageLanguage("new_skill", move.Name);
            else AddGuideTrigger(move);
        var skills = SkillTalentManager.Instance;
        // A talent also needs points in the layers above it.
        if (NewIn(Talents, before, now).FirstOrDefault(talent => skills.GetUpperLayerSkillPointsBySkillID(talent.XmlID) >= talent.UpPoint) is { } open)
            PushUnlock(UnLockTelent, open.XmlID, open.Name, open.Icon);
        OnPiecesChanged();
    }

    /// <summary>The first levels of skills of the player's career that he could not learn before.</summary>
    static IEnumerable<SkillVo> NewIn(int tree, int before, int now) => SkillTalentManager.Instance.SkillHash.Values.Where(skill =>
        skill.talentTree == tree && skill is { IsShow: true, skillShowType: 0 } && Global.GetSkillLevelBySkillID(skill.XmlID) == 1
        && skill.WeaponType == (int)CharacterPlayer.character_property.getCareer() && skill.Active_Level > before && skill.Active_Level <= now);
}
