/*
 * Lists the heroes of whom the player has fragments and lets him compose, raise or decompose.
 * InitSuiPianItem fills the grid and chooses the first cell; ClickSuiPian stores the choice in
 * NowClickItem and NowClickItemId, which the buttons and the decomposing panel then use. The
 * panel's inputs all go through ShowWillFenJieNum, which keeps the amount within range. After a
 * report from the server, FenJieSuc refreshes the chosen hero or, if he has no fragments left,
 * builds the list again.
 */
using static Qinglan.HeroWidgets;

namespace Qinglan;

/// <summary>The fragments of heroes: they compose a hero or raise his star, and what is left over is decomposed into spirit dust.</summary>
sealed class YXSuiPianView : UIBase
{
    const int Columns = 5, CellStep = 140;

    [Child("Info/bt_GoHeCheng")] Node btHeCheng = null!;
    [Child("Info/bt_GoStarUp")] Node btShengXing = null!;
    [Child("Info/SingleItem")] item singleItem = null!;
    [Child("Info/Slider")] Slider slider = null!;
    [Child("Info/Slider/SliderValue")] Label sliderValue = null!;
    [Child("Info/Slider/SliderName")] Label sliderName = null!;
    [Child("Info/Des")] Label ItemDes = null!;
    [Child("ItemScro/ItemGrid")] Node grid = null!;
    [Child("Pre/ItemGL")] Node ItemGL = null!;
    [Child("LingChen/FenJieUI")] Node decomposing = null!;
    [Child("LingChen/FenJieUI/labFJNum")] TextInput put = null!;
    [Child("LingChen/FenJieUI/item")] item FenJieGetItem = null!;
    /// <summary>
    /// Set and cleared together with NowClickItemId, so a chosen id always has its cell.
    /// </summary>
    Node? NowClickItem;

    /// <summary>The chosen hero; 0 for none.</summary>
    public int NowClickItemId { get; private set; }
    public int willFenJieNum { get; private set; }

    public static YXSuiPianView? instance => YingXiongPuView.Page<YXSuiPianView>("SuiPian");
    static YingXiongPuData Heroes => YingXiongPuData.Instance;

    YXPuServerData? Chosen => Heroes.FindHeroServerData(NowClickItemId);
    /// <summary>
    /// 0 without a choice, which also keeps the decomposing panel from opening.
    /// </summary>
    int MaxCanFenJie => Chosen?.uFragmentNum ?? 0;

    public override void Wake()
    {
        RegistUIButton(btHeCheng, ClickHeCheng);
        RegistUIButton(btShengXing, ClickShengXing);
        RegistUIButton("LingChen/bt_GoShop", ClickGoShop);
        RegistUIButton("LingChen/bt_GoFenJie", ClickGoFenJie);
        RegistUIButton("LingChen/FenJieUI/BtnNotOK", CloseFenJieUI);
        RegistUIButton("LingChen/FenJieUI/BtnOK", GoToFenJie);
        RegistUIButton("LingChen/FenJieUI/BtnJian", GoToJian);
        RegistUIButton("LingChen/FenJieUI/BtnJia", GoToJia);
        RegistUIButton("LingChen/FenJieUI/BtnMax", ClickBtnMax);
        F("Pre/ItemPre/cell").GetOrNull<HitBox>()?.Enabled = false;
        put.Submitted = _ => inputSubmit();
        FenJieGetItem.SetInfo(YXPuXMLData.WillGetItemId);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(ShowLingChenNum);
    }

    public void InitSuiPianItem()
    {
        // Goes first, so that NowClickItem is null at the end unless the loop has chosen a cell.
        UIInfoNull();
        // Cells are hidden for reuse, not destroyed. The name 0 takes the old hero id from them,
        // so that ReRedPoint can't find a hidden cell by it.
        foreach (var cell in grid.Children) (cell.Active, cell.Name) = (false, "0");
        SortByExchange(Heroes.HeroServerDataList, SortHero);
        foreach (var (index, hero) in Heroes.HeroServerDataList.Where(hero => hero is { uFragmentNum: > 0, Row: not null }).Index())
        {
            // Takes an existing cell or copies a new one. With 5 columns, index 7 goes to column
            // 2, row 1, which is (280, -140).
            var cell = grid.Children.ElementAtOrDefault(index) ?? Copy(F("Pre/ItemPre"), grid);
            (cell.Active, cell.Name, cell.LocalPosition) = (true, $"{hero.id}", new(CellStep * (index % Columns), -CellStep * (index / Columns), 0));
            cell.Get<item>("cell").ShowNamed(hero.Row!.ItemSpId).SetItemNum(hero.uFragmentNum, true);
            cell.Events.Click = ClickSuiPian;
            // Has to follow the naming above, because ClickSuiPian reads the hero's id from the
            // cell.
            if (index == 0) ClickSuiPian(cell);
            ReRedPoint(hero.id);
        }
        F("none").Active = NowClickItem is null;
    }

    /// <summary>
    /// Compares by whether the hero can be composed, then whether he can rise, then by quality. A
    /// hero without a template row has no quality and counts as the lowest.
    /// </summary>
    static int SortHero(YXPuServerData x, YXPuServerData y) =>
        (x.CanHeCheng(), x.CanShengXing(), x.Row?.Quality).CompareTo((y.CanHeCheng(), y.CanShengXing(), y.Row?.Quality));

    public void ReRedPoint(int heroId)
    {
        // Does nothing for a hero without a record or a cell, so the server message can call it
        // for whomever it reports.
        if (Heroes.FindHeroServerData(heroId) is { } hero) grid.FindOrNull($"{heroId}/RedPoint")?.Active = hero.CanHeCheng() || hero.CanShengXing();
    }

    public void ShowLingChenNum() => F<Label>("LingChen/LingChenNum").Text = $"{ShopActiveManager.Instance.GetNum((int)eGoldType.spiritDust)}";

    /// <summary>Called when the server has reported heroes, as after a decomposing.</summary>
    public void FenJieSuc()
    {
        ShowLingChenNum();
        // More than 0 means that a hero is chosen and so has a cell. Choosing it again updates his
        // numbers and leaves the rest of the grid alone.
        if (MaxCanFenJie > 0)
        {
            ClickSuiPian(NowClickItem!);
            return;
        }
        CloseFenJieUI();
        InitSuiPianItem();
    }

    void ClickSuiPian(Node cell)
    {
        ItemGL.MoveOnto(cell);
        (NowClickItem, NowClickItemId) = (cell, cell.Number());
        if (Chosen is not { Row: { } row } hero) return;
        var (held, need) = (hero.uFragmentNum, hero.FragmentsNeeded);
        ShowBtn(raisesStar: hero.IsOwned);
        singleItem.ShowNamed(row.ItemSpId);
        // A need of 0 gives a full bar, and BtnGray below disables the buttons for it. Otherwise
        // 15 held of 20 gives 0.75.
        slider.Value = need == 0 ? 1 : (float)held / need;
        sliderValue.Write($"{held}/{need}", held < need ? Red : Green);
        ItemDes.Text = ItemTemplate.Of(row.ItemSpId).discription;
        BtnGray(usable: need != 0 && held >= need);
        cell.Get<item>("cell").SetItemNum(held, true);
    }

    void ShowBtn(bool raisesStar)
    {
        sliderName.Text = LanguageManager.GetText(raisesStar ? "YXPsp_SX" : "YXPsp_HC");
        (btHeCheng.Active, btShengXing.Active) = (!raisesStar, raisesStar);
    }

    void BtnGray(bool usable)
    {
        SetUsable(btHeCheng, usable);
        SetUsable(btShengXing, usable);
    }

    /// <summary>Clears the choice of a hero, so that no button acts on a hero who is not shown.</summary>
    void UIInfoNull()
    {
        (NowClickItem, NowClickItemId, ItemGL.Active) = (null, 0, false);
        singleItem.SetInfoNull();
        // Must come before the texts are cleared below, since ShowBtn writes sliderName.
        ShowBtn(raisesStar: false);
        BtnGray(usable: false);
        (slider.Value, sliderValue.Text, sliderName.Text, ItemDes.Text) = (0, "0/0", "", "");
    }

    void ClickHeCheng(Node clicked) => YingXiongPuData.Ask(HeroAction.Compose, NowClickItemId);
    void ClickShengXing(Node clicked) => YingXiongPuData.Ask(HeroAction.RaiseStar, NowClickItemId);
    static void ClickGoShop() => LuaAction.sendAction(ShopActions.OpenDustShop, 0, 0);

    // ---- decomposing

    void ClickGoFenJie()
    {
        if (NowClickItemId == 0) return;
        decomposing.Active = MaxCanFenJie > 0;
        if (decomposing.Active) ShowWillFenJieNum(1);
        else ViewHelper.DisplayMessageLanguage("SuiPian0");
    }

    void GoToJia() => ShowWillFenJieNum(willFenJieNum + 1);
    void GoToJian() => ShowWillFenJieNum(willFenJieNum - 1);
    void ClickBtnMax() => ShowWillFenJieNum(MaxCanFenJie);
    /// <summary>
    /// Text that is no number falls back to the last amount, which ShowWillFenJieNum writes into
    /// the field again.
    /// </summary>
    void inputSubmit() => ShowWillFenJieNum(int.TryParse(put.Text, out int typed) ? typed : willFenJieNum);
    void CloseFenJieUI() => decomposing.Active = false;

    void ShowWillFenJieNum(int wanted)
    {
        // With 30 held, 99 becomes 30, and minus at 1 stays at 1. The inner Max keeps the upper
        // limit at 1 or more when nothing is held, because Clamp throws if it lies below the lower
        // one.
        willFenJieNum = Math.Clamp(wanted, 1, Math.Max(MaxCanFenJie, 1));
        put.Text = $"{willFenJieNum}";
        FenJieGetItem.SetItemNum(willFenJieNum * (Chosen?.Row?.SingleWillGetNum ?? 0), true);
    }

    void GoToFenJie()
    {
        // Takes over a number that was typed but not yet submitted, so that the dialog names the
        // amount in the field.
        inputSubmit();
        // Sends nothing itself: the dialog gets the hero's id and the amount to act on. The choice
        // has a template row, because the grid lists no hero without one.
        UIManager.Instance.ShowDialog(eDialogSureType.eFenJieHeroSuiPian,
            ViewHelper.FormatLanguage("SureFenJie", willFenJieNum, Chosen!.Row!.HeroName), (NowClickItemId, willFenJieNum));
    }
}
