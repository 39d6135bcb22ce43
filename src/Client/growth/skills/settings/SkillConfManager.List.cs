/*
 * Lays out the skill cells of the settings page and answers taps on them. SkillPos sorts the
 * player's skills into four groups, and Place fills one reused cell after another from the top
 * down. A tap comes back from the cell to Select, which explains the skill and offers it to the
 * selected slot. m_slider remembers which cell has its slider open, so that another tap can close
 * it.
 */
namespace Qinglan;

// The list of the player's skills, in groups of two columns.
partial class SkillConfManager
{
    const float LeftColumn = -105, RightColumn = 190, TitleX = 50, FirstRow = 170, RowHeight = 110, BelowTitle = 80, NotLearned = 100;

    /// <summary>The names of the groups' title nodes. The first group has no title.</summary>
    static readonly string[] titles = ["", "title_FuZhu", "title_BeiDong", "title_Exclusive"];

    readonly List<SkillSettingItem> m_SkillSettingItemList = [];

    [Child("ScrollView/cells")] Node cells = null!;
    [Child("SkillBtn")] Node m_SkillBtn = null!;
    [Child("Select")] Node m_select = null!;

    /// <summary>The cell whose slider is open.</summary>
    SkillSettingItem? m_slider;

    /// <summary>Explains the skill in the cell, and puts it into the selected slot if there is one.</summary>
    public void Select(SkillSettingItem cell)
    {
        var skill = cell.m_SkillVo;
        F<Label>("skillInfoName").Text = skill?.Name ?? "";
        F<Label>("InfoView/skillInfo").Text = skill?.SzDesc ?? "尚未习得";
        F<Label>("skillLv").Text = skill is null ? "" : $"等级{Global.GetSkillLevelBySkillID(skill.XmlID)}";
        if (skill is not null) SetSelectSkillTrans(skill.XmlID);
        m_select.Attach(cell.Node);
        ClickBackGround();
    }

    /// <summary>
    /// A slider that opens closes the one in another cell first. The selection mark is hidden only
    /// if it sits on this cell, and returns when the slider closes.
    /// </summary>
    public void OnSliderToggled(SkillSettingItem cell, bool shown)
    {
        if (m_slider != cell) CloseSlider();
        m_slider = shown ? cell : null;
        if (m_select.Parent == cell.Node) m_select.Active = !shown;
    }

    void ClickBackGround()
    {
        CloseSlider();
        m_select.Active = true;
    }

    void CloseSlider()
    {
        m_slider?.CloseSlider();
        m_slider = null;
    }

    /// <summary>
    /// Each group takes at least two cells, empty ones if need be, so Refrash can rely on cell 0.
    /// With three skills in the first group, its rows lie at 170 and 60 and y ends at -50; the next
    /// title then stands at -20 and its first row at -100.
    /// </summary>
    void SkillPos()
    {
        var groups = Skills.ActiveSkills.Where(skill => skill.Level != NotLearned).ToLookup(GroupOf);
        int used = 0;
        float y = FirstRow;
        for (int group = 0; group < titles.Length; group++)
        {
            if (group > 0)
            {
                // Here y is already one row below the last row of the previous group.
                float titleY = y + RowHeight - BelowTitle;
                cells.Find(titles[group]).LocalPosition = new(TitleX, titleY, 0);
                y = titleY - BelowTitle;
            }
            int count = Math.Max(groups[group].Count(), 2);
            for (int i = 0; i < count; i++)
                Place(used++, groups[group].ElementAtOrDefault(i), new(i % 2 == 0 ? LeftColumn : RightColumn, y - i / 2 * RowHeight, 0));
            y -= (count + 1) / 2 * RowHeight;
        }
        // Spare cells are emptied as well as hidden, since SendSkillSetting and ShowSlotsChanged
        // go through the hidden ones too.
        foreach (var spare in m_SkillSettingItemList.Skip(used))
        {
            spare.SetInfo(null);
            spare.Active = false;
        }
    }

    void Place(int index, SkillVo? skill, Vector3 at)
    {
        // The index grows by one from call to call, so it is never beyond the count and one new
        // cell is enough.
        if (index == m_SkillSettingItemList.Count)
            m_SkillSettingItemList.Add(ViewHelper.AddItemTemplateObject(m_SkillBtn, cells, index).Get<SkillSettingItem>());
        var cell = m_SkillSettingItemList[index];
        (cell.Active, cell.Node.LocalPosition) = (true, at);
        cell.SetInfo(skill);
    }

    /// <summary>
    /// The order of the cases decides: a passive skill with skillShowType 1 belongs to group 3, not
    /// 2.
    /// </summary>
    static int GroupOf(SkillVo skill) => skill switch
    {
        { skillShowType: 1 } => 3,
        { Type: eSkillType.eSkillType_Passivity } => 2,
        { Type: >= eSkillType.eSkillType_AssistantSkill and <= eSkillType.eSkillType_Effect_Skill } => 1,
        _ => 0,
    };
}
