/*
 * Lets the player narrow the forge's recipes by level and career, and choose one row. SetLv
 * settles the level and DisplayList fills the rows for it, so SetLv belongs before the first
 * DisplayList. Select stores the id of the row in HomeSteadManager and then sends a message that
 * depends on the tab. The drop-down lists go through ShowChoices, which sets both at once, so
 * opening one closes the other.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The left side of a tab of the forge: a level and a career to choose, and the rows that match both.</summary>
sealed class ForgeList : HelperView
{
    /// <summary>How many levels can be seen without scrolling, and the height of each, in units.</summary>
    const int LevelsInSight = 8, LevelHeight = 45;

    /// <summary>
    /// A y scale of -1 turns the arrow on a button upside down while its list is open.
    /// </summary>
    static readonly Vector3 _dowm = Vector3.One, _Up = new(1, -1, 1);

    /// <summary>Whether this is the tab of suits. The names of its buttons begin with "tz".</summary>
    public bool Suits;

    [Child("list/Grid")] Node rows = null!;
    [Child("levelList")] Node levelList = null!;
    [Child("careerList")] Node careerList = null!;

    CHARACTER_CAREER currentCareer;
    /// <summary>
    /// The index of the row in the current list, kept so that SelectShownRow can choose it again.
    /// </summary>
    int shownRow;

    public int currentLevel { get; private set; }

    static HomeSteadManager Home => HomeSteadManager.Instance;
    string Prefix => Suits ? "tz" : "";
    Node LevelButton => F(Prefix + "level");
    Node CareerButton => F(Prefix + "role");
    /// <summary>
    /// Asks the manager and parses the numbers at every use, so methods that need the list more
    /// than once keep it in a local variable.
    /// </summary>
    List<int> Levels => Home.GetLevelList(Suits ? HomeSteadManager.SuitTab : HomeSteadManager.NormalTab).ConvertAll(int.Parse);

    public override void Wake()
    {
        // Sets the career and its label but fills no rows; that waits for DisplayList.
        ShowCareer(CharacterPlayer.character_property.getCareer());
        LevelButton.Events.Click = _ => DisplayLvlList();
        CareerButton.Events.Click = _ => ShowChoices(levels: false, careers: Input.Switched(careerList.Active));
        levelList.Events.Click = careerList.Events.Click = _ => ShowChoices(levels: false, careers: false);
        for (var career = CHARACTER_CAREER.CC_WUXUAN; career <= CHARACTER_CAREER.CC_MOMEI; career++)
        {
            // The loop variable is shared by the click handlers, so each one needs its own copy.
            // Without it, a click would pass the value left after the loop.
            var (chosen, button) = (career, careerList.Find($"{Prefix}{(int)career}"));
            button.Get<Label>("name").Text = ViewHelper.GetStringByCareer(career);
            button.Events.Click = _ => OnCareerSelect(chosen);
        }
    }

    /// <summary>Chooses the first level of the tab that is not below this one, or else the last level.</summary>
    public void SetLv(int level)
    {
        var levels = Levels;
        // Relies on levels in ascending order. With 10, 20 and 30, a level of 15 gives 20 and one
        // of 45 gives 30; an empty list gives 0.
        currentLevel = levels.FirstOrDefault(listed => listed >= level, levels.LastOrDefault());
        LevelButton.Get<Label>("name").Text = $"{currentLevel}";
    }

    public void DisplayList()
    {
        var listed = Home.GetVoByLevelAndCareer(currentCareer, currentLevel, ispu: !Suits);
        ViewHelper.FormatTemplate(F("list/item"), rows, listed, (vo, i, row) =>
        {
            row.Get<Label>("name").Text = vo.name;
            row.Get<Label>("equipPart").Text = BagManager.Instance.GetEquipPartString((eEquipPart)vo.type);
            var product = ItemTemplate.Of(vo.normalProduce.FirstOrDefault()?.Id ?? 0);
            row.Get<Image>("icon").Texture = SourceManager.Instance.getTextByIconName(product.icon);
            row.Get<Image>("quality").Sprite = BagManager.Instance.getItemBgByType(product.quality) ?? "";
            row.Events.Click = _ => Select(i, vo);
        });
        F<ScrollView>("list").Reset();
        // A new list starts at its first row, since the old index may point to another recipe or
        // past the end.
        shownRow = 0;
        SelectShownRow();
    }

    public void SelectShownRow()
    {
        // If the list is empty or shorter than the index, nothing is selected and the manager
        // keeps its former choice.
        if (Home.GetVoByLevelAndCareer(currentCareer, currentLevel, ispu: !Suits).ElementAtOrDefault(shownRow) is { } vo) Select(shownRow, vo);
    }

    /// <summary>
    /// Climbs from the touched node to the root, so a touch on a child of a list or button counts
    /// as a touch on it. A null node closes the lists.
    /// </summary>
    public void CloseChoicesUnlessAt(Node? touched)
    {
        for (var node = touched; node is not null; node = node.Parent)
            if (node == levelList || node == careerList || node == LevelButton || node == CareerButton) return;
        if (Node.ActiveInTree) ShowChoices(levels: false, careers: false);
    }

    void Select(int index, HomeSteadEquipProduceVo vo)
    {
        shownRow = index;
        foreach (var (i, row) in rows.Children.Index()) row.Find("select").Active = i == index;
        // Stored before the message goes out, so that a receiver finds the new row in the manager.
        Home.setEquipSelectID(vo.id);
        Gate.Send(Suits ? MSG_HOME_EQUIP_TZ_PRODUCE_INFO : MSG_HOME_EQUIP_PRODUCE_SELECT_LIST_ITEM);
    }

    void ShowChoices(bool levels, bool careers)
    {
        (levelList.Active, careerList.Active) = (levels, careers);
        LevelButton.Find("show").LocalScale = levels ? _Up : _dowm;
        CareerButton.Find("show").LocalScale = careers ? _Up : _dowm;
    }

    void DisplayLvlList()
    {
        var levels = Levels;
        ShowChoices(levels: Input.Switched(levelList.Active), careers: false);
        // The entries are made only when the list opens, not when the click closes it.
        if (!levelList.Active) return;
        ViewHelper.FormatTemplate(levelList.Find("scroll/item"), levelList.Find("scroll/Grid"), levels, (int level, Node entry) =>
        {
            entry.Get<Label>("name").Text = $"{level}";
            entry.Events.Click = _ => OnLvlClick(level);
        });
        // Counted from 1, and 0 if the level is not listed, in which case nothing scrolls. Of 12
        // levels, the tenth scrolls to 450 - 370 = 80 and the last to 540 - 395 = 145. The first
        // eight are in sight without scrolling.
        int position = levels.IndexOf(currentLevel) + 1;
        if (!Suits && position > LevelsInSight)
            levelList.Get<ScrollView>("scroll").ScrollTo(new(0, LevelHeight * position - (position == levels.Count ? 395 : 370)));
    }

    void OnLvlClick(int level)
    {
        // The manager keeps the level the player clicked. A level that SetLv settles on by itself
        // is not stored there.
        SetLv(Home.levelSelect = level);
        ShowChoices(levels: false, careers: false);
        DisplayList();
    }

    void OnCareerSelect(CHARACTER_CAREER career)
    {
        ShowCareer(career);
        ShowChoices(levels: false, careers: false);
        DisplayList();
    }

    void ShowCareer(CHARACTER_CAREER career)
    {
        currentCareer = career;
        CareerButton.Get<Label>("name").Text = ViewHelper.GetStringByCareer(career);
    }
}
