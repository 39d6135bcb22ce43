namespace Qinglan;

// What the player can learn, and how he asks for it. The server decides.
partial class SkillTalentManager
{
    const ushort Raise = 4, Unlock = 6;
    const string LayersNeedPoints = "[ff0000]上层技能分配点数不足![-]", NeedsOtherSkill = "[ff0000]前置技能等级不足![-]";

    // ---- points

    public int GetConsumeSkillPointsBySkillID(int id) => GetSkillVo(id) is { } skill ? Global.GetSkillLevelBySkillID(id) * skill.UpLevelPoint : 0;

    /// <summary>The points that the player has spent in the earlier layers of the skill's tree.</summary>
    public int GetUpperLayerSkillPointsBySkillID(int id)
    {
        int sum = 0;
        foreach (var skill in ActiveSkills)
            if (Global.GetSkillSideBySkillID(skill.XmlID) == Global.GetSkillSideBySkillID(id)
                && Global.GetSkillLayerBySkillID(skill.XmlID) < Global.GetSkillLayerBySkillID(id)) sum += GetConsumeSkillPointsBySkillID(skill.XmlID);
        return sum;
    }

    /// <summary>True if the player has learned the skill that this one requires.</summary>
    public bool ExistNeedSkillBySkillID(int id)
    {
        if (GetSkillVo(id) is not { } skill) return false;
        int family = Global.GetSkillClassBySkillID(skill.needUpSkillID);
        return family == 0 || ActiveSkills.Find(other => FamilyOf(other) == family) is { } needed && Global.GetSkillLevelBySkillID(needed.XmlID) > 0;
    }

    public int CalUsedTreePoints(int tree) => tree == 1 ? Global.HaveUsedSkillPoint1 : Global.HaveUsedSkillPoint2;

    // ---- what can be learned

    /// <summary>Adds a skill that the player has not learned, but can learn now, to the active skills.</summary>
    public void AddNeedLockAndZeroLevelSkill(int id)
    {
        if (id <= 0)
        {
            Log.Error("请检查界面上UI ID是否填写正确!");
            return;
        }
        if (GetSkillVo(id) is not { } skill || checkIsActive(FamilyOf(skill)) || GetUpperLayerSkillPointsBySkillID(id) < skill.UpPoint) return;
        if (skill.needUpSkillID >= 1 && !ExistNeedSkillBySkillID(id)) return;
        ActiveSkills.Add(skill);
        Global.SetSkillIDBySID(FamilyOf(skill), skill.XmlID);
    }

    /// <summary>True if the player has learned the skill, or can request its first level. If not, he is told why.</summary>
    public bool CheckSkillIconReady(int id)
    {
        var skill = GetSkillVo(id);
        if (skill is not null && Global.GetSkillLevelBySkillID(id) != 0) return true;
        if (CalUsedTreePoints(Global.curSelectSkillTree) < (skill?.UpPoint ?? 0)) return Refuse(LayersNeedPoints);
        int needed = skill?.needUpSkillID ?? 0, known = Global.GetSkillIDBySID(needed / 1000);
        return needed is > -1000 and < 1000 || known == 0 || known % 100 >= needed % 100 || Refuse(NeedsOtherSkill);
    }

    /// <summary>For scripts: unlocks the skills that can be unlocked, up to the first one in the table that the player has.</summary>
    public void CheckSkillIconReady()
    {
        foreach (var skill in GetCareerHash()?.Values ?? Enumerable.Empty<SkillVo>())
        {
            if (ActiveSkills.Contains(skill)) return;
            if (Global.GetSkillLevelBySkillID(skill.XmlID) != 0) continue;
            int needed = skill.needUpSkillID;
            bool prepared = needed is > -1000 and < 1000 || Global.GetSkillIDBySID(needed / 1000) % 100 >= skill.needUpSkillLevel;
            if (CalUsedTreePoints(Global.curSelectSkillTree) < skill.UpPoint) Refuse(LayersNeedPoints);
            else if (prepared && SkillPoint >= skill.UpLevelPoint) UnLockSkill(skill.XmlID);
            else Refuse(NeedsOtherSkill);
        }
    }

    // ---- requests

    public void SendLevelSkill(int id)
    {
        if (GetSkillVo(id) is not { } skill || GetSkillVo(id + 1) is null) Refuse("[ff0000]技能已满级![-]");
        else if (skill.skillShowType == 1)
        {
            if (CharacterPlayer.sPlayerMe.Exists && CharacterPlayer.character_property.getLevel() < skill.UpLevelPoint)
                ViewHelper.DisplayMessage(StringUtil.substitute(LanguageManager.GetText("next_skill_need_role_level"), skill.UpLevelPoint));
            else new C2S_804_GCReqLevelUpEXSkill((uint)id).Send();
        }
        else if (skill.skillShowType != 0) return;
        else if (SkillPoint < 1) Refuse("技能点数不足");
        else if (SkillPoint < skill.UpLevelPoint) Refuse("[ff0000]您没有足够的技能点![-]");
        else new GCAskUseItem(Raise, (uint)id).Send();
    }

    public void UnLockSkill(int id)
    {
        if (GetSkillVo(id) is not { } skill || !CheckIsHava(skill.UnLockType, skill.UnLockValue)) return;
        ViewHelper.DisplayMessageLanguage("skill_unlock_sucess");
        new GCAskUseItem(Unlock, (uint)id).Send();
    }

    /// <summary>True if the player owns this amount. If not, the skill window says so.</summary>
    public bool CheckIsHava(eGoldType type, int amount)
    {
        var owned = CharacterPlayer.character_asset;
        var (have, key) = type switch
        {
            eGoldType.gold => (owned?.gold ?? 0, "msg_money_not_enough"),
            eGoldType.zuanshi => (owned?.diamond ?? 0, "msg_diamond_not_enough"),
            eGoldType.rongyu => (owned?.Honor ?? 0, "msg_world_boss_honor_not_enough"),
            eGoldType.fushi => (SkillPoint, "msg_fushi_not_enough"),
            eGoldType.exp => (CharacterPlayer.character_property.getExperience(), "-99999952"),
            _ => (long.MaxValue, ""),
        };
        if (have >= amount) return true;
        Gate.instance.sendNotification(MsgConstant.MSG_SKILL_ERROE_MSG, LanguageManager.GetText(key));
        return false;
    }

    /// <summary>For scripts: lists the skills that the career can still learn.</summary>
    public void SetLockSkills()
    {
        LockSkills.Clear();
        foreach (var skill in GetCareerHash()?.Values ?? Enumerable.Empty<SkillVo>())
            if (skill.IsShow && !checkIsActive(FamilyOf(skill)) && !CheckIsLockExit(FamilyOf(skill)))
                LockSkills.Add(GetSkillVo(Global.GetSkillIDByShortID(FamilyOf(skill))) ?? skill);
    }

    static bool Refuse(string why)
    {
        ViewHelper.DisplayMessage(why);
        return false;
    }
}
