namespace Qinglan;

// Handles what the server tells about skills.
partial class SkillTalentManager
{
    /// <summary>The tree of skills on show; null while the window of skills is closed.</summary>
    static SkillTreeArray? ShownTree => SkillInfoPanel.instance?.skillTree;

    /// <summary>Forgets the active skills before the server sends them anew. Exclusive skills keep their slots on the shortcut bar.</summary>
    public void ForgetActive()
    {
        Global.skillLevelDic.Clear();
        ActiveSkills.Clear();
        CharacterPlayer.sPlayerMe?.player_ai.m_kAISkillBehavious.Clear();
        for (int i = 0; i < SkillConfList.Length; i++)
            if (GetSkillVo(SkillConfList[i]) is null or { skillShowType: 0 }) SkillConfList[i] = 0;
        Global.HaveUsedSkillPoint1 = Global.HaveUsedSkillPoint2 = 0;
    }

    /// <summary>Stores one of the skills that the player has.</summary>
    public void SetActiveSkill(int id)
    {
        if (GetSkillVo(id) is not { } skill) return;
        _type = (CHARACTER_CAREER)skill.WeaponType;
        Global.SetSkillIDBySID(FamilyOf(skill), skill.XmlID);
        int level = Global.GetSkillLevelBySkillID(id), known = ActiveSkills.FindIndex(other => FamilyOf(other) == FamilyOf(skill));
        if (known >= 0)
        {
            ActiveSkills[known] = skill;
            if (level == 0) ActiveSkills.RemoveAt(known);
            CountPoints(skill, 1);
        }
        else if (skill.IsShow)
        {
            ActiveSkills.Add(skill);
            // The first level of a skill in the first tree comes with the role's level, so it costs no point.
            CountPoints(skill, skill.talentTree == 1 ? level - 1 : level);
        }
    }

    /// <summary>Called when a skill has risen. The new level keeps the player's settings.</summary>
    public void SkillUpLevel(int oldId, int newId)
    {
        if (Raised(newId) is not { } skill) return;
        NotifyUpdateSkillUI(skill);
        Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_SHORTCUT_VIEW, newId);
    }

    /// <summary>For scripts: takes over the new level of a skill. A sound and a text tell the player, even while the window is closed.</summary>
    public void Suc_SkillUpGrade(int oldId, int newId)
    {
        Praise();
        if (Raised(newId) is { } skill) ShownTree?.skillList.Find(node => node.iconName2SID == skill.SID)?.UpdateUI2(skill);
        else Log.Error("2:服务器技能升级成功,客户端刷新技能升级中断!");
        Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_SHORTCUT_VIEW, newId);
        WhenFirstUpdate(newId);
    }

    /// <summary>Replaces the previous level of a skill; null if the player does not have the skill.</summary>
    SkillVo? Raised(int id)
    {
        int at = ActiveSkills.FindIndex(other => FamilyOf(other) == Global.GetSkillClassBySkillID(id));
        if (at < 0 || GetSkillVo(id) is not { } skill) return null;
        (skill._BtnSwitch, skill._SliderValue) = (ActiveSkills[at]._BtnSwitch, ActiveSkills[at]._SliderValue);
        CountPoints(skill, 1);
        Global.SetSkillIDBySID(FamilyOf(skill), id);
        return ActiveSkills[at] = skill;
    }

    /// <summary>Puts a new skill into a free slot on the page in use. A skill that has risen keeps its slot.</summary>
    public void WhenFirstUpdate(int id)
    {
        if (GetSkillVo(id) is not { } skill) return;
        if (Global.GetSkillLevelBySkillID(id) != 1)
        {
            int at = Array.FindIndex(SkillConfList, slot => slot / 100 == id / 100);
            if (at >= 0) MessageManager.Instance.sendMessageAskSetSkillConf(id, at);
            return;
        }
        if (skill.Type == eSkillType.eSkillType_Cure)
        {
            skill._SliderValue = SkillRules.CuresBelow;
            new ToGSFromGC_GCReqSetSkillAutoRelease([skill]).Send();
        }
        if (skill.Type == eSkillType.eSkillType_Passivity) return;
        int free = Array.IndexOf(SkillConfList, 0, _NowUse * SkillRules.SlotsOfPage, SkillRules.SlotsOfPage);
        if (free < 0) return;
        Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_SKILL_CHANGE, skill.Data, $"{free % SkillRules.SlotsOfPage + 1}");
        MessageManager.Instance.sendMessageAskSetSkillConf(id, free);
        SkillConfList[free] = id;
    }

    /// <summary>Replaces the previous level of a skill on every page of the shortcut bar, as that level cannot be cast any more.</summary>
    public void RefrashSkillConfList(int newId)
    {
        for (int i = 0; i < SkillConfList.Length; i++)
            if (SkillConfList[i] / 100 == newId / 100) SkillConfList[i] = newId;
    }

    public void SkillAutoRelease(int id, int isAuto, int percent)
    {
        if (GetSkillVo(id) is { } skill) (skill._BtnSwitch, skill._SliderValue) = (isAuto, percent);
    }

    /// <summary>Stores one of the skills that the clone has.</summary>
    public void SetActiveFenShenSkill(SkillIsOrNotAuto setting)
    {
        int id = (int)setting.un32SkillID;
        // This is a copy, as the player may have the same skill with settings of his own.
        if (GetSkillVo(id)?.Copy() is not { } skill) return;
        Global.SetFenShenSkillIDBySID(FamilyOf(skill), skill.XmlID);
        DropAlternative(FamilyOf(skill));
        int known = ActiveFenShenSkills.FindIndex(other => FamilyOf(other) == FamilyOf(skill));
        if (known < 0 && !skill.IsShow) return;
        (skill._BtnSwitch, skill._SliderValue) = (setting.bAutoUse, setting.nAutoPer);
        if (known < 0) ActiveFenShenSkills.Add(skill);
        else if (Global.GetFenShenSkillLevelBySkillID(id) == 0) ActiveFenShenSkills.RemoveAt(known);
        else ActiveFenShenSkills[known] = skill;
    }

    /// <summary>Removes the other skill of the pair, as a clone has only one of the two.</summary>
    void DropAlternative(int family)
    {
        if (FenShenManager.Instance.GetFenShenSkillXmlInfoById(family) is { } other)
            RemoveFirst(ActiveFenShenSkills, skill => FamilyOf(skill) == other.Family);
    }

    /// <summary>For scripts: sets all skills back to not learned.</summary>
    public void RestAllActiveSkill()
    {
        var beginnings = ActiveSkills.Select(skill => GetSkillVo(Global.GetSkillIDByShortID(FamilyOf(skill)))).OfType<SkillVo>().ToList();
        ForgetActive();
        foreach (var skill in beginnings)
        {
            Global.SetSkillIDBySID(FamilyOf(skill), skill.XmlID);
            NotifyUpdateSkillUI(skill);
        }
        Array.Clear(SkillConfList);
        Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_SKILL_INIT);
    }

    /// <summary>Draws the skill's cell in the window of skills anew, if the window is open and has such a cell.</summary>
    public void NotifyUpdateSkillUI(SkillVo skill)
    {
        if (ShownTree?.Redraw(skill) == true) Praise();
    }

    static void Praise()
    {
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Skill_Level_Up);
        ViewHelper.DisplayMessageLanguage("skill_lvlup_sucess");
    }

    /// <summary>Counts the points spent on a skill. Exclusive skills belong to no tree, so their points do not count.</summary>
    static void CountPoints(SkillVo skill, int levels)
    {
        if (skill.skillShowType != 0) return;
        if (skill.talentTree % 2 != 0) Global.HaveUsedSkillPoint1 += skill.UpLevelPoint * levels;
        else Global.HaveUsedSkillPoint2 += skill.UpLevelPoint * levels;
    }
}

/// <summary>The settings of a skill: whether the automatic fight may use it, and below which health it heals.</summary>
sealed class SkillIsOrNotAuto
{
    public uint un32SkillID;
    public int bAutoUse, nAutoPer;
}
