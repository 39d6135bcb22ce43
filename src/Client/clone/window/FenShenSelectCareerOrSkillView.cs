namespace Qinglan;

/// <summary>The dialog in which the player swaps learned skills of the clone for the other ones of their pairs.</summary>
sealed class FenShenSelectCareerOrSkillView : Component
{
    public const string Window = "ui_fenshen_select_career_or_skill";
    const string Body = "selectAndChangeSkill/fenshen_sill/", Description = Body + "skillinfo/description/";
    const int MostChoices = 4;

    /// <summary>The positions of the grid when it shows one pair of skills, and when it shows more.</summary>
    static readonly Vector3[] posList = [new(-100, 10, 0), new(-100, 95, 0)];

    static readonly Dictionary<string, string> captions = new()
    {
        ["selectAndChangeSkill/backmanage/label_title"] = "title",
        [Body + "left/btnChangeSkills/Label"] = "left_button_sure",
        [Body + "left/fenshenselectdesc"] = "left_desc",
        [Body + "skilltitle/Label"] = "right_title",
        [Description + "skillEffect"] = "right_desc",
        [Description + "currentLevel/powerConsume"] = "right_consume",
        [Description + "currentLevel/coolTime"] = "right_cooldown_time",
        [Description + "currentLevel/releaseDis"] = "right_cooldown_releaseDis",
    };

    [Child(Body + "left/Tree_one/grid")] Grid grid = null!;
    [Child(Body + "left/Tree_one/item")] Node item = null!;
    [Child(Body + "skillinfo")] Node info = null!;

    /// <summary>The chosen skills, at most one of each pair, in the order in which the player has chosen them.</summary>
    readonly List<FenShenSkillXmlInfo> AllNeedChangeSkillsInfo = [];

    static FenShenManager Clones => FenShenManager.Instance;

    public override void Wake()
    {
        foreach (var (path, key) in captions) Node.Get<Label>(path).Text = LanguageManager.GetText("fenshen_select_skill_" + key);
        Node.Find("selectAndChangeSkill/backmanage/bt_fenshen_close").Events.Click = _ => OnClikCloseThisPanel();
        Node.Find(Body + "left/btnChangeSkills").Events.Click = _ => OnClickRequsetChangeSkills();
        RefreshFenShenSkillSelectLeft();
    }

    public void RefreshFenShenSkillSelectLeft()
    {
        AllNeedChangeSkillsInfo.Clear();
        foreach (var child in grid.Node.Children) child.Active = false;
        if (Clones.GetFenShenSkillXmlInfoAllHadEqualOrder() is not { Count: > 0 } offered) return;
        grid.Node.LocalPosition = posList[offered.Count == 2 ? 0 : 1];
        foreach (var entry in offered) CloneSkillItems.Show(entry, item, grid.Node, OnClickChangeSkillStateInSkillPanel);
        grid.Arrange();
        // At first a skill is chosen that the clone has learned already, so nothing is swapped until the player chooses another one.
        Choose(offered.First(entry => entry.Level > 0));
    }

    public void OnClickChangeSkillStateInSkillPanel(Node clicked)
    {
        if (EntryOf(clicked) is { } entry && !Clones.CheckIsHadThisSkillInfo(AllNeedChangeSkillsInfo, entry)) Choose(entry);
    }

    public void OnClickRequsetChangeSkills()
    {
        new LuaAction { uAction = Clones.requestChangeFenShenSkillsActionId, uParam1 = Id(0), uParam2 = Id(1), uParam3 = Id(2), uParam4 = Id(3) }.Send();
        OnClikCloseThisPanel();

        uint Id(int place) => AllNeedChangeSkillsInfo.Count > MostChoices ? 0 : (uint)(AllNeedChangeSkillsInfo.ElementAtOrDefault(place)?.ID ?? 0);
    }

    public void OnClikCloseThisPanel() => UIManager.Instance.closeWindow(Window);

    static FenShenSkillXmlInfo? EntryOf(Node item) => Clones.GetFenShenSkillXmlInfoByCurrentSkillItemName(int.Parse(item.Name));

    void Choose(FenShenSkillXmlInfo entry)
    {
        AllNeedChangeSkillsInfo.RemoveAll(chosen => chosen.Order == entry.Order);
        AllNeedChangeSkillsInfo.Add(entry);
        foreach (var child in grid.Node.Children) child.Find("select").Active = AllNeedChangeSkillsInfo.Contains(EntryOf(child)!);
        CloneSkillItems.ShowDetails(info, entry);
    }
}
