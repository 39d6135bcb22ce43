/*
 * Runs the roster window: it switches between the pages, lists the configured heroes and adds up
 * what the owned ones give. OnLoadUI binds tabs and buttons; OnOpneUI selects the first tab,
 * builds the cells if they are missing and refreshes totals and red dots. ClickRightBtTab changes
 * the page first and then asks the pages to redraw through their instances, which are null while
 * hidden. Each hero's cell is named by his id, and ReStarNum, ReHeroLv, the filter and the tap
 * handler all depend on that name.
 */
using static Qinglan.HeroWidgets;

namespace Qinglan;

/// <summary>The roster of heroes: its tabs, and on the first of them all heroes with what the owned ones give together.</summary>
sealed class YingXiongPuView : UIBase
{
    public const string Window = "ui_YingXiongPu", LitStar = "IMG_shengxing_xing";
    public const int StarMax = HeroRules.MaxStar;
    const int CellStep = 230;
    /// <summary>
    /// The index plus one is the number of the tab: SuiPian, at index 2, belongs to btTab3. Each
    /// name is also the path of the page's node in the window, so order and spelling must match the
    /// layout.
    /// </summary>
    static readonly string[] pages = ["Hero", "ZhaoMu", "SuiPian", "ZhuZhen"];

    readonly TabPages<string> tabs = new();

    [Child("GLTab")] Node GLTab = null!;
    [Child("Hero/HeroList")] ScrollView list = null!;
    [Child("Hero/BtnGou")] Toggle ShowMyHeroToggle = null!;

    /// <summary>
    /// The hero whose cell was tapped last; 0 until the first tap.
    /// </summary>
    public int NowClickHeroId { get; private set; }

    public static YingXiongPuView? instance => UIManager.Instance.ViewOf<YingXiongPuView>(Window);
    static YingXiongPuData PuData => YingXiongPuData.Instance;

    /// <summary>The page at this path of the window, or null while the page is hidden: it redraws itself whenever it is shown.</summary>
    public static T? Page<T>(string path) where T : Component =>
        instance?.Node.Find(path) is { ActiveInTree: true } page ? page.Get<T>() : null;

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        RegistUIButton("bt_close", CloseThisUI);
        foreach (var (index, page) in pages.Index()) tabs.Add($"btTab{index + 1}", F($"btTab{index + 1}"), F(page), tapped: false);
        // Runs to 5 although there are four pages, because the fifth tab is tapped through the
        // same handler.
        for (int number = 1; number <= pages.Length + 1; number++) RegistUIButton(F($"btTab{number}"), ClickRightBtTab);
        ShowMyHeroToggle.Changed = _ => OnShowMyHeroValueChanged();
        RegistUIButton("Hero/BtnI", ClickJianJie);
        RegistUIButton("Hero/JianJie/Info/Mask", CloseJianJie);
        RegistUIButton("Hero/btGoShiLian", ClickGoShiLian);
        F<Label>("Hero/JianJie/Info/Label").Text = LanguageManager.GetText("YXP_JianJie");
    }

    public override void OnOpneUI(object? args)
    {
        ClickRightBtTab(F("btTab1"));
        // A single child means that the list holds just the template HeroPre. On later openings
        // the cells exist and are not made again.
        if (list.Node.Children.Length == 1) MakeCells();
        HeroAttr();
        ShowZhaoMuRedPoint(ReadHeroDrawData.Instance.CheckZhaoMuRedPoint(0));
        ShowSuiPianRedPoint(PuData.CheckSuiPianRedPoint());
    }

    /// <summary>Opens the page of a tab. The fifth tab has none.</summary>
    public void ClickRightBtTab(Node tab)
    {
        GLTab.MoveOnto(tab, new(-8, 3, 0));
        // The marker has already moved to the fifth tab, while the page shown before stays open.
        if (tab.Name == "btTab5") return;
        // This must come before the calls below: their instances are found by whether the page is
        // active, so the new page is redrawn and the hidden ones are skipped.
        tabs.Select(tab.Name);
        F("Hero/YXPeiYangUI").Active = false;
        YXZhaoMuView.instance?.ShowChoice();
        YXSuiPianView.instance?.InitSuiPianItem();
        YXZhuZhenView.instance?.CloseHeroUI();
        YXZhuZhenView.instance?.RefraHeroUI();
    }

    /// <param name="type">0 opens the normal draw, 1 the special one. Any other value shows the choice between the two.</param>
    public void OpenZJ(int type)
    {
        // Selecting the tab brings up the choice between the draws, so the tap on one of them has
        // to follow it.
        ClickRightBtTab(F("btTab2"));
        if (type is 0 or 1) F<YXZhaoMuView>("ZhaoMu").ClickNormalOrSpecial(F($"ZhaoMu/TexBg/{(type == 0 ? "BtnNormal" : "BtnSpecial")}"));
    }

    public void ShowZhaoMuRedPoint(bool shown) => F("btTab2/redPoint").Active = shown;
    public void ShowSuiPianRedPoint(bool shown) => F("btTab3/redPoint").Active = shown;

    public void ReStarNum(int heroId)
    {
        // A hero without a record has 0 stars. The cap keeps the loop within the stars that a cell
        // can have.
        int stars = Math.Min(PuData.FindHeroServerData(heroId)?.StarLv ?? 0, StarMax);
        // Stars are lit here and none is put out: a hero with 3 stars gets Star0 to Star2. A
        // missing cell or star is skipped.
        for (int star = 0; star < stars; star++) list.Node.GetOrNull<Image>($"{heroId}/Star{star}")?.Sprite = LitStar;
    }

    public void ReHeroLv(int heroId)
    {
        if (list.Node.FindOrNull($"{heroId}") is not { } cell) return;
        // A missing record and one at level 0, which merely counts fragments, both show the hero
        // as not owned.
        int level = PuData.FindHeroServerData(heroId)?.Lv ?? 0;
        cell.Get<Label>("Lv").Text = level == 0 ? LanguageManager.GetText("YXP_NoHave") : ViewHelper.FormatLanguage("YXP_Have", level);
        cell.Get<Image>("Texture").Color = level == 0 ? Grey : White;
    }

    public void OnShowMyHeroValueChanged()
    {
        int shown = 0;
        // The first child is the template, whose name is no hero's id, so it is left out.
        foreach (var cell in list.Node.Children.Skip(1))
        {
            cell.Active = !ShowMyHeroToggle.On || PuData.FindHeroServerData(cell.Number()) is { IsOwned: true };
            // The counter rises for visible cells alone, so they close up without gaps when the
            // filter hides others.
            if (cell.Active) cell.LocalPosition = PlaceOf(shown++);
        }
        list.Reset();
    }

    /// <summary>
    /// Adds up the attributes of the owned heroes by kind, then derives the power from the sums. It
    /// does not follow changes by itself and must be called again after a hero has risen.
    /// </summary>
    public void HeroAttr()
    {
        var totals = PuData.Owned.SelectMany(hero => hero.Row!.AttributesAt(hero.Lv, hero.StarLv))
            .AggregateBy(share => (int)share.Kind, 0, (sum, share) => sum + share.Value).ToDictionary();
        // Each label is named by the number of its kind. A kind that no owned hero gives shows 0.
        foreach (var label in F("Hero/Att").Children) label.Get<Label>().Text = $"{totals.GetValueOrDefault(label.Number())}";
        // Factors count in hundredths: a sum of 40 with a factor of 250 adds 100.
        int power = totals.Sum(total => total.Value * ConfigDataManager.GetInstance().GetZhanliconfig().getFactorValue(total.Key) / 100);
        string digits = power < 0 ? "" : $"{power}";
        // Each image is named by its place from the left, starting at 0. A power of 407 puts 4, 0
        // and 7 on images 0 to 2 and hides the rest; a negative power hides them all.
        foreach (var digit in F("Hero/ZhanLi").Children)
        {
            digit.Active = digit.Number() < digits.Length;
            if (digit.Active) digit.Get<Image>().Sprite = $"number_{digits[digit.Number()]}";
        }
    }

    void MakeCells()
    {
        foreach (var (index, hero) in PuData.HeroXmlDataList.Index())
        {
            // Places are measured from the template, which must therefore stay where it is. Index
            // 5 is in the third column and lower row, 460 to the right and 230 down.
            var cell = Copy(F("Hero/HeroList/HeroPre"), at: PlaceOf(index));
            // The name has to be set before ReStarNum and ReHeroLv, which find the cell by it.
            cell.Name = $"{hero.id}";
            cell.Get<Image>("Texture").Texture = SourceManager.Instance.getTextByIconName(hero.HeadImg, "UI/Texture/YingXiongPuTex/Head/");
            cell.Get<Image>("quality").Sprite = BagManager.Instance.getItemBgByType(ItemTemplate.Of(hero.HeroItemId).quality) ?? "";
            cell.Get<Label>("Name").Text = ItemTemplate.Of(hero.HeroItemId).name;
            RegistUIButton(cell, ClickSingleHero);
            ReStarNum(hero.id);
            ReHeroLv(hero.id);
        }
        list.Reset();
    }

    /// <summary>The position of a hero in the list, which has two rows and is filled column by column.</summary>
    Vector3 PlaceOf(int index) => F("Hero/HeroList/HeroPre").LocalPosition + new Vector3(CellStep * (index / 2), -CellStep * (index % 2), 0);

    void ClickSingleHero(Node cell)
    {
        F("Hero/YXPeiYangUI").Active = true;
        // The id is stored and handed to the panel in one step, so both name the same hero.
        F<YXPeiYangView>("Hero/YXPeiYangUI").InitUIInfo(NowClickHeroId = cell.Number());
    }

    void ClickJianJie() => F("Hero/JianJie").Active = true;
    void CloseJianJie() => F("Hero/JianJie").Active = false;

    static void ClickGoShiLian()
    {
        if (TeamManager.Instance.BFollowState(true)) return;
        UIManager.canOpenWindow = true;
        // The activity is selected before the match is requested, as the call itself takes no
        // argument.
        DuorenActiveManager.Instance.SelectActiveID = HeroRules.TrialActivity;
        DuorenActiveManager.Instance.matchDuorenActive();
    }

    static void CloseThisUI() => UIManager.Instance.closeWindow(Window, needFree: true, changeScene: true);
}
