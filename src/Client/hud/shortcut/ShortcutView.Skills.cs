namespace Qinglan;

// The buttons of the skills.
partial class ShortcutView
{
    public const int Slots = 8;
    const int PageSlots = 4;

    FightSkillItem[] _skills = [];
    bool switchTo2 = true;

    public FightSkillItem[] GetSkills() => _skills;

    /// <summary>The skills of the bar that the player uses. He has several bars.</summary>
    public static ArraySegment<int> Page => new(SkillTalentManager.Instance.SkillConfList, SkillTalentManager.Instance._NowUse * Slots, Slots);

    /// <summary>Whether the player can cast a skill that is not on the bar in use.</summary>
    public static bool HasSpareSkill => SkillTalentManager.Instance.ActiveSkills.Exists(static skill => skill.Type != eSkillType.eSkillType_Passivity
        && Global.GetSkillLevelBySkillID(skill.XmlID) > 0 && !Page.Any(id => Family(id) == Family(skill.XmlID)));

    public void DisplaySkills()
    {
        var config = Page;
        for (int n = 0; n < _skills.Length; n++)
        {
            int id = n < config.Count ? config[n] : 0;
            if (id == 0) _skills[n].DisplaySkillIsLock();
            else if (Row(id) is { } row) DisplaySkills(n + 1, row);
        }
        ShowPageButton();
    }

    /// <summary>Puts a skill on a button of the bar, or empties the button.</summary>
    public void DisplaySkills(int slot, SkillDataItem? skill)
    {
        if (slot < 1 || slot > _skills.Length) return;
        _skills[slot - 1].DisplaySkill(skill);
        var page = Page;
        page[slot - 1] = skill?.id ?? 0;
        ShowPageButton();
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        if (skill is not null) me.LoadSkillAnimation(skill);
        me.player_ai.UpdateAIBehaviour(0);
    }

    /// <summary>Called when a skill has been learned or raised.</summary>
    public void UpdateSkillAddInfo(int id)
    {
        if (Row(id) is not { } row) return;
        Array.Find(_skills, s => Family(s.SkillId) == Family(id))?.DisplaySkill(row);
        CharacterPlayer.sPlayerMe?.player_ai.UpdateAIBehaviour(id);
    }

    public void UpdateSkillState()
    {
        foreach (var skill in _skills) skill.UpdateSkillState();
    }

    public void DisplaySkillCD()
    {
        foreach (var skill in _skills)
            if (skill.SkillId != 0) skill.SetCurCdTime(skill.SkillId);
    }

    public void DisplaySkillCD(int id)
    {
        foreach (var skill in _skills)
            if (skill.SkillId != 0 && Family(skill.SkillId) == Family(id)) skill.SetCurCdTime(id);
    }

    /// <summary>Ends the cooldowns of all skills.</summary>
    public void ReSetLengQue()
    {
        CharacterPlayer.sPlayerMe?.SGCoolDown?.m_kCDObjContainer.Clear();
        foreach (var skill in _skills)
            if (skill.SkillId != 0) skill.SetTimeNull();
    }

    public void SwitchSkillTab()
    {
        foreach (var skill in _skills) Tween.On(skill.Node, TweenKind.Scale)?.Play(switchTo2);
        switchTo2 = Input.Switched(switchTo2);
    }

    /// <summary>Uses a skill by its key. The keys work for both pages of the bar, even while the panel of features takes its place.</summary>
    public void PressSkill(int slot) => _skills[slot - 1].OnClick();

    /// <summary>Shows the button that changes the page, unless the second page is empty.</summary>
    void ShowPageButton() => switchPage.Active = !switchTo2 || Page.Skip(PageSlots).Any(static id => id != 0);

    static int Family(int id) => Global.GetSkillClassBySkillID(id);
    static SkillDataItem? Row(int id) => ConfigDataManager.GetInstance().getSkillConfig().getSkillData(id) is { id: not 0 } row ? row : null;
}
