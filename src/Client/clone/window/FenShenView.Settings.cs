namespace Qinglan;

// The tab that says which skills the clone uses by itself.
partial class FenShenView
{
    const int CellsInRow = 2;
    const float LeftColumn = -105, RightColumn = 190, FirstRow = 170, RowHeight = 110, TitleHeight = 50, TitleX = 50, TitleAboveRow = 80;

    static readonly string[] groupTitles = ["title_Attact", "title_FuZhu", "title_BeiDong"];

    [Child("fenshen_skill_setting/keyseting")] Node settings = null!;
    [Child("fenshen_skill_setting/keyseting/SkillBtn")] Node settingItem = null!;
    [Child("fenshen_skill_setting/keyseting/ScrollView")] Node settingList = null!;

    readonly List<AutoUseCell> allSkillSettingItems = [];
    /// <summary>The name of the selected item: the family of its skill, or, if the item is empty, the number of its group and of its place
    /// there.</summary>
    string currentSelectInSkillSettingPanel = "";

    void InitFenShenSkillSettingPanel()
    {
        InitLeftSkillSettingPanel();
        SelectSettingItem(allSkillSettingItems[0].Node.Name);
    }

    void InitLeftSkillSettingPanel()
    {
        allSkillSettingItems.ForEach(cell => cell.Node.Destroy());
        allSkillSettingItems.Clear();
        float top = FirstRow;
        foreach (var (group, skills) in Clones.RefreshFenShenSkillSettingList().Index())
        {
            if (group > 0) settingList.Find(groupTitles[group]).LocalPosition = new(TitleX, top + TitleAboveRow, 0);
            int count = Math.Max(skills.Count, CellsInRow);
            for (int i = 0; i < count; i++)
            {
                var skill = skills.ElementAtOrDefault(i);
                var item = settingItem.Clone(settingList, skill is null ? $"{group}{i}" : $"{skill.XmlID / 100}");
                item.LocalPosition = new(i % CellsInRow == 0 ? LeftColumn : RightColumn, top - RowHeight * (i / CellsInRow), 0);
                item.Active = true;
                item.Events.Click = OnClickChangeSettingItem;
                item.Get<AutoUseCell>().SetInfo(skill);
                allSkillSettingItems.Add(item.Get<AutoUseCell>());
            }
            top -= RowHeight * ((count + 1) / CellsInRow) + TitleHeight;
        }
    }

    void OnClickChangeSettingItem(Node item)
    {
        if (item.Name != currentSelectInSkillSettingPanel) SelectSettingItem(item.Name);
    }

    void SelectSettingItem(string name)
    {
        currentSelectInSkillSettingPanel = name;
        foreach (var cell in allSkillSettingItems)
        {
            cell.Node.Find("select").Active = cell.Node.Name == name;
            cell.CloseSlider();
        }
        ChangeSettingItemDesc();
    }

    void ChangeSettingItemDesc()
    {
        var skill = SkillNamed(currentSelectInSkillSettingPanel);
        settings.Get<Label>("skillLv").Text = skill is null ? "" : $"{skill.XmlID % 100}级";
        settings.Get<Label>("skillInfoName").Text = skill?.Name ?? "";
        settings.Get<Label>("InfoView/skillInfo").Text = skill?.SzDesc ?? "尚未习得";
    }

    static SkillVo? SkillNamed(string item) => SkillTalentManager.Instance.GetFenShenSkillVoBySID(int.Parse(item));
}

/// <summary>The setting of one skill of the clone. A change is sent to the server after a short wait, or at once when the player leaves the page.
/// While the slider is shown, the mark of the selection is hidden.</summary>
sealed class CloneSettingCell : AutoUseCell
{
    /// <summary>Seconds that a change waits before it is sent, as the player may change the setting again.</summary>
    const float SettingWait = 1;

    bool markHidden, unsent;

    public override void OnDisable()
    {
        if (unsent && Global.m_bInGame) SendSetting();
    }

    protected override void OnSettingChanged()
    {
        unsent = true;
        Cancel(SendSetting);
        After(SettingWait, SendSetting);
    }

    void SendSetting()
    {
        unsent = false;
        Cancel(SendSetting);
        // Each report of the server replaces a skill's record, perhaps by that of a higher level. So the present record is looked up.
        if (m_SkillVo is not { } set || SkillTalentManager.Instance.GetFenShenSkillVoBySID(set.XmlID / 100) is not { } skill) return;
        (skill._BtnSwitch, skill._SliderValue) = (set._BtnSwitch, set._SliderValue);
        FenShenManager.Instance.RequestSetFenShenSkillAuto(
            new() { un32SkillID = (uint)skill.XmlID, bAutoUse = set._BtnSwitch, nAutoPer = (int)set._SliderValue });
    }

    protected override void OnSliderToggled(bool shown)
    {
        var mark = Node.Find("select");
        (markHidden, mark.Active) = (shown && mark.Active, !shown && (markHidden || mark.Active));
    }
}
