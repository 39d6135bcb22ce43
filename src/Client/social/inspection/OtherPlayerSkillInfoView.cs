/*
 * Shows the skills of an inspected player from the static data in OtherPlayerSkillInfoManager.
 * Wake reads the career and the inner arts once, so both must be recorded before the window opens.
 * Each cell of a tree finds its own skill in Start, and a click on it fills the one tips panel
 * that the window has handed to the cells. Closing the window goes back to the player's own window
 * if he was inspected from a ranking.
 */
using static Qinglan.OtherPlayerSkillInfoManager;

namespace Qinglan;

/// <summary>The window with the skills of the inspected player: two trees of skills, two pages of his shortcut bar, and his inner arts.</summary>
sealed class OtherPlayerSkillInfoView : UIBase
{
    static readonly Dictionary<CHARACTER_CAREER, string> trees = new()
    {
        [CHARACTER_CAREER.CC_WUXUAN] = "left/left_wx",
        [CHARACTER_CAREER.CC_JIANXIAN] = "left/left_jx",
        [CHARACTER_CAREER.CC_MOMEI] = "left/left_mm",
    };

    [Child("left/skillTip")] Node _skillTips = null!;
    [Child("right/skillSet/keyseting")] Node _skilSettingTrans = null!;
    [Child("right/ambit/grid_xinfa")] Node grid_xinfa = null!;

    public override void Wake()
    {
        ShowSkillTreeByPlayerJob(currShowPlayerCareer);
        RegistUIButton("btnClose/btnNormal", Close);
        RegistUIButton(_skilSettingTrans.Find("btn_list1"), _ => ShowSlots(first: true));
        RegistUIButton(_skilSettingTrans.Find("btn_list2"), _ => ShowSlots(first: false));
    }

    public void ShowSkillTreeByPlayerJob(CHARACTER_CAREER career)
    {
        // A career without a tree ends here, so the inner arts are not written either.
        if (!trees.TryGetValue(career, out string? path)) return;
        var both = F(path);
        both.Active = true;
        // Inactive cells are included because one of the two trees may be hidden now, and its
        // cells need the tips panel once it is opened.
        foreach (var cell in both.All<OtherPlayerSkillTreeItem>(inactive: true)) cell._skillTips = _skillTips;
        RegistUIButton(both.Find("tab/tab1/btn_tree_1"), _ => ShowTree(both, first: true));
        RegistUIButton(both.Find("tab/tab2/btn_tree_2"), _ => ShowTree(both, first: false));
        AddXinfaData();
    }

    public void AddXinfaData()
    {
        // Zip stops at the shorter side: rows beyond the recorded levels keep their text, and
        // surplus levels are dropped.
        foreach (var (art, level) in grid_xinfa.Children.Zip(_xinFaLevel)) art.Get<Label>("level/Label").Text = $"{level}";
    }

    void ShowTree(Node both, bool first)
    {
        both.Find("Tree_one").Active = both.Find("tab/tab1/btn_tree_1/select").Active = first;
        both.Find("Tree_two").Active = both.Find("tab/tab2/btn_tree_2/select").Active = !first;
        // Selection marks and tips from an earlier visit are removed, so that no tips remain for a
        // skill of the tree just left.
        foreach (var cell in both.Find(first ? "Tree_one/grid" : "Tree_two/grid").Children) cell.Find("select").Active = false;
        _skillTips.Active = false;
    }

    void ShowSlots(bool first) => (_skilSettingTrans.Find("skilllist_one").Active, _skilSettingTrans.Find("skilllist_Two").Active) = (first, !first);

    static void Close()
    {
        // Read before closing, so that nothing that runs on closing can change the role to return
        // to.
        uint ranked = RankManager._roleId;
        UIManager.Instance.closeWindow(UiNameConst.ui_skillInfo);
        OtherPlayerInfoManager.ShowCityOwnerModel(true);
        OtherPlayerInfoManager.Instance.ReturnTo(ranked);
    }
}

/// <summary>A skill in a tree. The layout names the skill by the picture of its icon, which is called "FAMILY_Z".</summary>
sealed class OtherPlayerSkillTreeItem : Component
{
    /// <summary>
    /// Units of cost, in the same order as the entries of Mp_Cost.
    /// </summary>
    static readonly string[] strs = ["点法力", "点气血", "点怒气"];

    public Node? _skillTips;
    /// <summary>
    /// The skill's ID including its level. It stays 0 if the icon's name does not start with a
    /// number.
    /// </summary>
    int xmlID;

    Node Place => Node.Parent!;
    SkillVo? Skill => SkillTalentManager.Instance.SkillHash.GetValueOrDefault(xmlID);

    /// <summary>
    /// Takes the family from the picture's name, so "1203_Z" gives 1203. This must happen before
    /// the picture is replaced below. A skill the player has learned supplies its recorded ID;
    /// otherwise GetSkillIDByShortID supplies one. Without a picture or a number, the cell keeps
    /// its layout and clicks open no tips.
    /// </summary>
    public override void Start()
    {
        var icon = Place.Get<Image>("icon");
        if (!int.TryParse(Path.GetFileName(icon.Texture?.Name)?.Split('_')[0], out int iconName2SID)) return;
        xmlID = GetSkillIDBySID(iconName2SID) is var learned and not 0 ? learned : Global.GetSkillIDByShortID(iconName2SID);
        int level = Global.GetSkillLevelBySkillID(xmlID);
        if (level > 0 && Skill is { } known) icon.Texture = SkillDetails.Icon(known.Icon);
        (Place.Get<Label>("level/Label").Text, Place.Get<Label>("name").Text) = ($"{level}", Skill?.Name ?? "");
    }

    public override void OnClick()
    {
        foreach (var cell in Place.Parent!.Children) cell.Find("select").Active = cell == Place;
        ShowSkillTips();
    }

    public void ShowSkillTips()
    {
        if (Skill is not { } skill || _skillTips is not { } tips) return;
        // Finds the first cost that is not 0, and -1 if there is none. Costs of 0, 30, 0 give
        // index 1 and the text "30点气血".
        int paid = Array.FindIndex(skill.Mp_Cost, cost => cost != 0);
        tips.Active = true;
        tips.Get<Label>("info1/skillName").Text = skill.Name;
        tips.Get<Label>("info2/coldTime").Text = $"{skill.Cool_Down / 1000}秒";
        tips.Get<Label>("info3/costSkillPoint").Text = paid < 0 ? "无消耗" : $"{skill.Mp_Cost[paid]}{strs[paid]}";
        bool passive = SkillDetails.IsPassive(skill.Data);
        // Passive skills show neither cooldown nor cost. Both rows are switched on again for the
        // others, since all cells share the panel.
        tips.Find("info2").Active = tips.Find("info3").Active = !passive;
        tips.Get<Label>("info4/skill").Text = $"[643617]{LanguageManager.GetText(passive ? "lbl_skill_passivity" : "lbl_skill_initiative")}：{skill.SzDesc}";
    }
}

/// <summary>Lies behind the tips of a skill. A click beside the tips hits this node and closes them.</summary>
sealed class OtherPlayerSkillTips : Component
{
    public override void OnClick() => Node.Parent!.Active = false;
}
