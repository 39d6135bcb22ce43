namespace Qinglan;

/// <summary>The settings page of the skill window: three named pages of slots, and what the automatic fight may cast.</summary>
sealed partial class SkillConfManager : UIBase
{
    /// <summary>How many seconds settings wait for further changes before they are sent.</summary>
    const float SettingsWait = 1;

    static SkillConfManager? instance;

    [Child("name")] Label m_name = null!;
    [Child("tip")] Label tip = null!;
    [Child("SetNameUI")] Node m_SetNameUI = null!;
    [Child("SetNameUI/SetName")] TextInput newName = null!;

    SkillConfItem[] skillConfList = [];
    SkillConfItem? curSelectConfSkill;

    /// <summary>The settings page; null until it is first shown, and after the window is closed.</summary>
    public static SkillConfManager? Instance => instance.Exists ? instance : null;

    /// <summary>True if a switch or a threshold has changed since the settings were last sent to the server.</summary>
    public bool HasUnsentSettings
    {
        get;
        set
        {
            field = value;
            Cancel(SendSkillSetting);
            if (value) After(SettingsWait, SendSkillSetting);
        }
    }

    /// <summary>True if the player's settings for this skill are newer than those that the server sends.</summary>
    public bool HoldsUnsent(int skill) => HasUnsentSettings && m_SkillSettingItemList.Exists(cell => cell.m_SkillVo?.XmlID == skill);

    static SkillTalentManager Skills => SkillTalentManager.Instance;
    static string Hint => LanguageManager.GetText("请在左侧选则您要装配的技能");

    public override void Wake()
    {
        instance = this;
        skillConfList = Node.All<SkillConfItem>(inactive: true);
        foreach (int page in Enumerable.Range(0, SkillRules.Pages)) RegistUIButton($"Btn{page}", () => Click_m_BTnx(page));
        RegistUIButton("btnName", () => m_SetNameUI.Active = true);
        RegistUIButton("SetNameUI/BtnQuXiao", () => m_SetNameUI.Active = false);
        RegistUIButton("SetNameUI/BtnQueRen", Click_m_BtnQueRen);
        RegistUIButton(F("BtnBackGround"), _ => ClickBackGround());
    }

    /// <summary>Sends settings that still wait, as a key or another window may have closed this window without its close button.</summary>
    public override void OnDisable()
    {
        base.OnDisable();
        if (HasUnsentSettings && Global.m_bInGame) SendSkillSetting();
    }

    public void Refrash()
    {
        SkillPos();
        Click_m_BTnx(Skills._NowUse);
        Select(m_SkillSettingItemList[0]);
    }

    /// <summary>Called when the player's skills have changed. The selection stays.</summary>
    public void ShowNews()
    {
        SkillPos();
        InitConfPanel();
    }

    public void SendSkillSetting()
    {
        HasUnsentSettings = false;
        new ToGSFromGC_GCReqSetSkillAutoRelease([.. m_SkillSettingItemList.Select(cell => cell.m_SkillVo).OfType<SkillVo>()]).Send();
        SendName();
    }

    public static int GetXMLID(int family) => family == 0 ? 0 : SkillTreeArray.GetXMIID(family);

    // ---- pages

    void Click_m_BTnx(int page)
    {
        ResetSelect();
        for (int i = 0; i < SkillRules.Pages; i++) F<Image>($"Btn{i}").Sprite = i == page ? $"IMG_{i + 1}_liang" : $"IMG_{i + 1}";
        Skills._NowUse = page;
        InitConfPanel();
        m_name.Text = Skills.Name(page)!;
        Array.ForEach(skillConfList, slot => slot.Announce());
        Gate.Send(MsgConstant.MSG_UPDATE_SHOW_CD);
        SendName();
    }

    void InitConfPanel()
    {
        foreach (var (i, slot) in skillConfList.Index())
            slot.Show(Skills.GetSkillVo(Skills.SkillConfList[Skills._NowUse * SkillRules.SlotsOfPage + i])?.Data);
        ShowSlotsChanged();
    }

    void Click_m_BtnQueRen()
    {
        m_name.Text = Skills.Name(Skills._NowUse, newName.Text)!;
        SendName();
        m_SetNameUI.Active = false;
    }

    static void SendName() => new ToGSFromGC_GCReqSwitchTalentPage((byte)Skills._NowUse, Skills.Name(Skills._NowUse)!).Send();

    // ---- slots

    public void ResetSelect()
    {
        curSelectConfSkill?.select.Active = false;
        curSelectConfSkill = null;
    }

    /// <summary>Selects a slot at the first tap. A second tap on the same slot empties it; a tap on another slot swaps the two.</summary>
    public void SetSelectSkillAct(SkillConfItem slot)
    {
        if (slot.item is null) tip.Text = Hint;
        if (curSelectConfSkill is not { } first)
        {
            curSelectConfSkill = slot;
            slot.select.Active = true;
            return;
        }
        var moved = first.item;
        first.SetItem(first == slot ? null : slot.item);
        if (first != slot) slot.SetItem(moved);
        ResetSelect();
        ShowSlotsChanged();
    }

    /// <summary>For scripts: a new skill goes to the first empty slot if none is selected, and a risen one stays where it is.</summary>
    public void SetSelectSkillTran(int id)
    {
        InitConfPanel();
        if (Global.GetSkillLevelBySkillID(id) == 1) curSelectConfSkill ??= Array.Find(skillConfList, slot => slot.item is null);
        SlotOf(id)?.SetItem(SkillDetails.Row(id));
        PutIntoSelectedSlot(id);
    }

    /// <summary>Puts a skill into the selected slot and takes it out of its old one, as each page holds a skill only once.</summary>
    void SetSelectSkillTrans(int id)
    {
        if (curSelectConfSkill is null) return;
        SlotOf(id)?.SetItem(null);
        PutIntoSelectedSlot(id);
    }

    void PutIntoSelectedSlot(int id)
    {
        if (curSelectConfSkill is not { } slot) return;
        var skill = SkillDetails.Row(id);
        if (Global.GetSkillLevelBySkillID(id) == 0)
        {
            ViewHelper.DisplayMessageLanguage("no_study_skill");
            tip.Text = Hint;
        }
        else if (SkillDetails.IsPassive(skill)) ViewHelper.DisplayMessageLanguage("this_is_beidong_skill");
        else
        {
            slot.SetItem(skill);
            ResetSelect();
            ShowSlotsChanged();
        }
    }

    SkillConfItem? SlotOf(int id) => Array.Find(skillConfList, slot => slot.item?.id / 100 == id / 100);

    void ShowSlotsChanged()
    {
        tip.Text = "";
        foreach (var cell in m_SkillSettingItemList) cell.ShowBadge(cell.m_SkillVo is { } skill ? SlotOf(skill.XmlID)?.List ?? 0 : 0);
    }
}
