namespace Qinglan;

// What the server tells of skills.
partial class SkillTalentManager
{
    /// <summary>Null while the window of skills is closed.</summary>
    static SkillTreeArray? ShownTree => SkillInfoPanel.instance?.skillTree;

    /// <summary>The list begins anew. Exclusive skills keep their places on the shortcut bar.</summary>
    public void ForgetActive()
    {
        Global.skillLevelDic.Clear();
        ActiveSkills.Clear();
        CharacterPlayer.sPlayerMe?.player_ai.m_kAISkillBehavious.Clear();
        for (int i = 0; i < SkillConfList.Length; i++)
            if (GetSkillVo(SkillConfList[i]) is null or { skillShowType: 0 }) SkillConfList[i] = 0;
        Global.HaveUsedSkillPoint1 = Global.HaveUsedSkillPoint2 = 0;
    }

    /// <summary>One of the skills that the player has.</summary>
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
            // The first level of those in the first tree comes with the role's level.
            CountPoints(skill, skill.talentTree == 1 ? level - 1 : level);
        }
    }

    /// <summary>A skill has risen; it goes on as the player has set it.</summary>
    public void SkillUpLevel(int oldId, int newId)
    {
        if (Raised(newId) is not { } skill) return;
        NotifyUpdateSkillUI(skill);
        Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_SHORTCUT_VIEW, newId);
    }

    /// <summary>A script has raised a skill: told with sound and words even while the window is closed.</summary>
    public void Suc_SkillUpGrade(int oldId, int newId)
    {
        Praise();
        if (Raised(newId) is { } skill) ShownTree?.skillList.Find(node => node.iconName2SID == skill.SID)?.UpdateUI2(skill);
        else Log.Error("2:服务器技能升级成功,客户端刷新技能升级中断!");
        Gate.instance.sendNotification(MsgConstant.MSG_UPDATE_SHORTCUT_VIEW, newId);
        WhenFirstUpdate(newId);
    }

    /// <summary>Takes the place of its last level; null if the player has none.</summary>
    SkillVo? Raised(int id)
    {
        int at = ActiveSkills.FindIndex(other => FamilyOf(other) == Global.GetSkillClassBySkillID(id));
        if (at < 0 || GetSkillVo(id) is not { } skill) return null;
        (skill._BtnSwitch, skill._SliderValue) = (ActiveSkills[at]._BtnSwitch, ActiveSkills[at]._SliderValue);
        CountPoints(skill, 1);
        Global.SetSkillIDBySID(FamilyOf(skill), id);
        return ActiveSkills[at] = skill;
    }

    /// <summary>A new skill gets a free place on the page in use; a risen one keeps its own.</summary>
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

    /// <summary>On the shortcut bar the new level takes the place of the old one, on every page: the old one cannot be cast any more.</summary>
    public void RefrashSkillConfList(int newId)
    {
        for (int i = 0; i < SkillConfList.Length; i++)
            if (SkillConfList[i] / 100 == newId / 100) SkillConfList[i] = newId;
    }

    public void SkillAutoRelease(int id, int isAuto, int percent)
    {
        if (GetSkillVo(id) is { } skill) (skill._BtnSwitch, skill._SliderValue) = (isAuto, percent);
    }

    /// <summary>One of the skills that the clone has.</summary>
    public void SetActiveFenShenSkill(SkillIsOrNotAuto setting)
    {
        int id = (int)setting.un32SkillID;
        // The player may have the same skill, and has switches of his own for it.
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

    /// <summary>A clone has one skill of each pair.</summary>
    void DropAlternative(int family)
    {
        if (FenShenManager.Instance.GetFenShenSkillXmlInfoById(family) is { } other)
            RemoveFirst(ActiveFenShenSkills, skill => FamilyOf(skill) == other.Family);
    }

    /// <summary>For scripts: nothing is learned any more.</summary>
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

    /// <summary>The cell of a skill in its window is drawn anew, if the window is open and has one.</summary>
    public void NotifyUpdateSkillUI(SkillVo skill)
    {
        if (ShownTree?.Redraw(skill) == true) Praise();
    }

    static void Praise()
    {
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Skill_Level_Up);
        ViewHelper.DisplayMessageLanguage("skill_lvlup_sucess");
    }

    /// <summary>The points of exclusive skills belong to no tree.</summary>
    static void CountPoints(SkillVo skill, int levels)
    {
        if (skill.skillShowType != 0) return;
        if (skill.talentTree % 2 != 0) Global.HaveUsedSkillPoint1 += skill.UpLevelPoint * levels;
        else Global.HaveUsedSkillPoint2 += skill.UpLevelPoint * levels;
    }
}

/// <summary>Whether the automatic fight may use a skill, and below which health it heals.</summary>
sealed class SkillIsOrNotAuto
{
    public uint un32SkillID;
    public int bAutoUse, nAutoPer;
}
