/*
 * Shows the list of worn or bagged pieces and the panel for raising stars, moving them or making
 * moons. The selection, the two move slots and the ticks live in the shared manager, while
 * curPanel and the active slot live here. A tap or a changed piece arrives through
 * ShowSelectItemPageMsg and ends in ShowPanel, which draws the page of curPanel. InitPanelButton
 * just records the panel, so it is followed by ShowPanel where the page must change. Rows have to
 * be built by ShowList before one can be selected, since SelectFor finds a row by its place in the
 * list.
 */
namespace Qinglan;

/// <summary>The tab of stars: the list of pieces, and beside it one of three panels: raising stars, moving them, and moons.</summary>
sealed partial class AsceningStarView : GrowthView
{
    /// <summary>
    /// These numbers are also the indexes into panelButtons, so the two orders must stay the same.
    /// </summary>
    const int Raising = 0, Moving = 1, Moons = 2;
    /// <summary>The distances from one star to the next in the panel, in the slots of a move and in the list of pieces, and the position of the first
    /// star.</summary>
    const int PanelStep = 40, SlotStep = 26, ListStep = 21, FirstStar = -120;
    const string List = "Left/ItemListScrollView/", Raise = "Right/asceningstar_equip/", Move = "Right/asceningstar_move/";
    const string NeedsAllStars = "msg_startomoon_need_starlevel";

    /// <summary>
    /// None is merely the starting value; when a piece is placed, anything but the left slot counts
    /// as the right one.
    /// </summary>
    public enum SelectItem { None, selectitem_left, selectitem_right }

    static readonly string[] panelButtons = ["Right/equipBtn", "Right/moveBtn", "Right/Btn_StarToMoon"];

    [Child(List + "itemGrid")] Node wornRows = null!;
    [Child(List + "itemBagGrid")] Node bagRows = null!;
    [Child("Right/asceningstar_equip")] Node raisePage = null!;
    [Child("Right/strengthen_Limite")] Node limitPage = null!;
    [Child("Right/ShowTexture")] GrowthCell header = null!;
    [Child(Raise + "Material/Texture")] GrowthCell material = null!;
    [Child(Raise + "Material/SelectMaterial")] GrowthCell lucky = null!;
    [Child(Raise + "Material/SelectsMaterial")] GrowthCell bless = null!;
    [Child("result")] ResultEffect effect_obj = null!;

    int curPanel;
    /// <summary>The slot of the move that the next tapped piece fills.</summary>
    SelectItem _selectPre;

    static AsceningStarManager Manager => AsceningStarManager.Instance;
    static AsceningStarVo? _selectVo => Manager.SelectVo;
    /// <summary>
    /// Null when nothing is selected or the piece has no next star, so readers either test it or
    /// run behind a check of isNextAsceningStar.
    /// </summary>
    static AsceningStarTemplate? _selectTemplate => _selectVo?.NextAsceningStar;

    public override ViewMediator Register() => new AsceningStarMediator(this);

    public override void Wake()
    {
        RegistUIButton(panelButtons[Raising], OpenEquipAseStarPag);
        RegistUIButton(panelButtons[Moving], OpenEquipMovePag);
        RegistUIButton(panelButtons[Moons], OpenStarToMoon);
        // The optional cells are passed as objects, and SelectAddItem compares against lucky to
        // know which tick to change.
        RegistUIButton(Raise + "Material/SelectMaterial/SelectSprite", () => SelectAddItem(lucky));
        RegistUIButton(Raise + "Material/SelectsMaterial/SelectSprite", () => SelectAddItem(bless));
        RegistUIButton(Move + "moveBtnLeft", () => ShowSelectItemMsg(SelectItem.selectitem_left));
        RegistUIButton(Move + "moveBtnRight", () => ShowSelectItemMsg(SelectItem.selectitem_right));
        PrepareMoons();
    }

    /// <summary>
    /// The manager outlives the window, so its star data is cleared here; otherwise the next window
    /// would start with the old selection and slots.
    /// </summary>
    public override void OnDestroy() => Manager.ClearAscenStarData();

    public void PlayerEffect(int result) => effect_obj.Play(result == NetErrorMessage.Success);

    protected override void ShowWealth()
    {
        RefreshPlayerAsset();
        ChangeNum();
    }

    /// <summary>
    /// The count is taken before the list is renewed. If there was nothing to select before, the
    /// first piece is chosen now; otherwise the player's selection is left alone.
    /// </summary>
    protected override void ShowPieces()
    {
        bool none = Manager.Listed.Count == 0;
        Manager.RenewList();
        if (none) SelectFirst(Manager._isEquip ? wornRows : bagRows);
    }

    void RefreshPlayerAsset()
    {
        // The gold owned is written into all three panels at once, so switching between them needs
        // no refresh of it.
        foreach (string purse in (string[])[Raise + "capital", Move + "capital", Request]) Write($"{purse}/have/numLabel", GoldText);
    }

    // ---- the lists

    public void DisPlayItemList(List<AsceningStarVo> list, bool reposition) => ShowList(list, worn: true, reposition);
    public void DisPlayItemBagList(List<AsceningStarVo> list, bool reposition) => ShowList(list, worn: false, reposition);
    public void DefaultSelect() => SelectFirst(wornRows);
    public void DefaultSelectBag() => SelectFirst(bagRows);
    public void ShowSelectEffect(Node row) => PieceRow.Select(row);

    /// <summary>
    /// The verdict is stored in the manager rather than returned. Outside the moon panel every
    /// piece passes; inside it a piece needs its moons opened.
    /// </summary>
    public void CheckCurEquipIsCanSelect(AsceningStarVo entry) =>
        Manager.isCurEquipCanSelect = GrowthChecks.Holds(curPanel != Moons || entry.HasMoons, NeedsAllStars);

    /// <summary>
    /// Worn and bagged pieces have separate grids and templates, and the flag switches each pair in
    /// opposite directions. It is also stored in the manager, where ShowPieces and
    /// OpenUpStarLvPanel read it to pick the grid.
    /// </summary>
    void ShowList(List<AsceningStarVo> pieces, bool worn, bool reposition)
    {
        Manager._isEquip = worn;
        wornRows.Active = F("Left/selectPanel/selectEquip").Active = F("NoEquipBag/LabelEquip").Active = worn;
        bagRows.Active = F("Left/selectPanel/selectBag").Active = F("NoEquipBag/LabelBeg").Active = !worn;
        // With an empty list the whole right side is hidden, so no panel stays visible for a piece
        // that is not listed.
        F("Right").Active = pieces.Count > 0;
        F("NoEquipBag").Active = pieces.Count == 0;
        ViewHelper.FormatTemplate(F(List + (worn ? "itemTemp" : "itemBagTemp")), worn ? wornRows : bagRows, pieces, (AsceningStarVo piece, Node row) =>
        {
            row.Get<PieceRow>().Show(piece, AsceningStarManager.EQUIPS_ASCENINGSTAR, piece.PlainName, _selectVo);
            ShowStarsOf(piece, row.Find("StarList"), row.Find("Star"), ListStep);
        });
        if (reposition) F<ScrollView>("Left/ItemListScrollView").Reset();
    }

    void SelectFirst(Node rows)
    {
        if (Manager.Listed.Count == 0) return;
        Manager.RenewChosen();
        // In the move panel an existing selection is kept, because the player is filling two slots
        // there and a jump to the first piece would disturb that.
        if (_selectVo is null || curPanel != Moving) SelectFor(curPanel, rows);
        Manager.curStartToMoonMoon = 0;
        // Clearing the tap flag stops the next refresh from being taken for a tap.
        Manager._isBtnStarToMoon = false;
        ShowPanel();
    }

    /// <summary>Selects the first piece of the list that fits the panel, or the list's first piece if none does.</summary>
    void SelectFor(int panel, Node rows)
    {
        // FindIndex gives -1 when no piece has moons, and Max turns that into 0. If only the third
        // piece has moons the result is 2.
        int at = panel == Moons ? Math.Max(Manager.Listed.FindIndex(piece => piece.HasMoons), 0) : 0;
        Manager.SelectVo = Manager.Listed[at];
        // Relies on the rows standing in the same order as Listed.
        ShowSelectEffect(rows.Children[at]);
    }

    // ---- the panels

    /// <summary>Opens the panel that was asked for, or the one that the player last saw since the window was opened.</summary>
    public void OpenUpStarLvPanel(int index)
    {
        if (_selectVo is null) return;
        // For the moon panel a piece that has moons is looked for first. The next line then reads
        // the selection again, and falls back to raising if none was found.
        if (index == Moons && !_selectVo.HasMoons) SelectFor(Moons, Manager._isEquip ? wornRows : bagRows);
        if (index == Moons && !GrowthChecks.Holds(_selectVo.HasMoons, NeedsAllStars)) index = Raising;
        // The panel asked for is already current, so just its button is marked and the page is not
        // redrawn.
        if (index == curPanel) InitPanelButton(index);
        else if (index == Moving) OpenEquipMovePag();
        else if (index == Moons) OpenStarToMoon();
        else OpenEquipAseStarPag();
    }

    /// <summary>Called when a row was tapped, or a piece has changed.</summary>
    public void ShowSelectItemPageMsg()
    {
        if (_selectVo is not { } piece) return;
        // The flag separates a tap from a change of the piece. It is read once and cleared, so a
        // later refresh does not put the same piece into a move slot.
        bool tapped = Manager._isBtnStarToMoon;
        if (tapped)
        {
            Manager.curStartToMoonMoon = 0;
            Manager._isBtnStarToMoon = false;
        }
        // An effect still showing belongs to the previous result and would otherwise stay over the
        // piece shown next.
        moonEffect.Clear();
        if (curPanel == Moving && tapped) UpdateSelectItemMsg(piece);
        // While stars are raised, the selection keeps its old record, so that the server's answer can be compared with it.
        if (curPanel == Moons) Manager.RenewChosen();
        ShowPanel();
    }

    /// <summary>
    /// Marks the button and records the panel, also in the manager, but draws nothing.
    /// </summary>
    void InitPanelButton(int index)
    {
        curPanel = Manager.curUpStarLvPanel = index;
        foreach (var (i, button) in panelButtons.Index()) F($"{button}/selectBag").Active = i == index;
    }

    void ShowPanel()
    {
        if (_selectVo is not { } piece) return;
        // This has to come before the lines below, because it can change curPanel from moons to
        // raising, and they derive what is visible from it.
        if (curPanel == Moons && !GrowthChecks.Holds(piece.HasMoons, NeedsAllStars)) InitPanelButton(Raising);
        header.Active = F("Right/StarList").Active = curPanel == Raising;
        // Both pages start hidden; DisplayEquipAsceningStar turns on one at most, so the other
        // panels leave them off.
        raisePage.Active = limitPage.Active = false;
        F("Right/asceningstar_move").Active = curPanel == Moving;
        F("Right/StarToMoonUI").Active = curPanel == Moons;
        F("Right/bottomLine").Active = curPanel != Moons;
        if (curPanel == Raising) DisplayEquipAsceningStar(piece);
        else if (curPanel == Moving) RefreshItemMsg();
        else ShowMoons(piece);
    }

    // ---- raising

    void OpenEquipAseStarPag()
    {
        InitPanelButton(Raising);
        ShowPanel();
    }

    /// <summary>
    /// The first test keeps a piece without a current star record from counting as finished when
    /// its level happens to equal the maximum.
    /// </summary>
    static bool IsGetLimiteLevel(AsceningStarVo piece) =>
        piece.CurAsceningStar is not null && piece.AsceningStarLevel == Manager.GetMaxAsceningStarLevel(piece);

    /// <summary>
    /// There are three outcomes: the limit page for a finished piece, the raising page if a next
    /// star exists, or neither, where a piece with no stars gets a header text saying that it
    /// cannot be raised. The limit wins over a next star.
    /// </summary>
    void DisplayEquipAsceningStar(AsceningStarVo piece)
    {
        header.ShowPiece(piece, piece.isNextAsceningStar || piece.AsceningStarLevel > 0 ? null : $"{piece.Item.name}无法升星");
        ShowStarsOf(piece, F("Right/StarList"), F("Right/StarSprite"), PanelStep);
        limitPage.Active = IsGetLimiteLevel(piece);
        raisePage.Active = !limitPage.Active && piece.isNextAsceningStar;
        if (limitPage.Active) ShowMsgGetLimite(piece);
        if (!raisePage.Active) return;
        // The template may be used without a null test because the return above lets through just
        // pieces with isNextAsceningStar set.
        Write(Raise + "capital/consume/numLabel", _selectTemplate!.SpendGoldMoney);
        ShowAttribute(piece);
        ChangeNum();
        ShowChance();
    }

    void ShowMsgGetLimite(AsceningStarVo piece)
    {
        ShowLimitRows(limitPage.Find("AttributeSprite/GridList"), Manager.GetAttributeByEquipPart(piece.EquipType, piece.AsceningStarLevel));
        limitPage.Get<Label>("hint").Text = piece.HasMoons ? "九星已满，可以化星为月了" : "更高等级的装备能点亮更多星辰";
    }

    void ShowAttribute(AsceningStarVo piece)
    {
        const string Rows = Raise + "AttributeSprite/";
        var now = Manager.GetAttributeByEquipPart(piece.EquipType, piece.AsceningStarLevel);
        var next = Manager.GetAttributeByEquipPart(piece.EquipType, piece.AsceningStarLevel + 1);
        // The attributes of the next level decide the rows, and current values are matched by
        // index, so both lists must share one order. Without a list for the current level, 0 is
        // shown.
        ViewHelper.FormatTemplate(F(Rows + "temp"), F(Rows + "GridList"), next,
            (gain, i, row) => Fill(row, gain, "curvalue", now?.ElementAtOrDefault(i).Value ?? 0));
        ViewHelper.FormatTemplate(F(Rows + "Nexttemp"), F(Rows + "NextGridList"), next, (gain, _, row) => Fill(row, gain, "addvalue", gain.Value));

        static void Fill(Node row, AttributeValue gain, string label, int amount)
        {
            row.Get<Label>("name").Text = NameOf(gain.Type);
            row.Get<Label>(label).Text = $"{amount}";
        }
    }

    void ChangeNum()
    {
        // Runs for the moon panel too, which has its own costs; the cells below belong to raising
        // and are left as they are when there is no next star.
        if (curPanel == Moons) RefreshGoMoonItemCount();
        if (_selectTemplate is not { ConsumeItem: { } needed } next) return;
        // The main material needs the amount from the template, whereas each optional item is used
        // once.
        material.ShowMaterial(needed.Id, needed.Num);
        lucky.ShowMaterial(next.LuckyItemUsed, 1);
        bless.ShowMaterial(next.BlessItemUsed, 1);
    }

    /// <summary>Ticks or unticks an optional item. An item that the bag lacks can still be ticked: the player is told here, and again when he sends
    /// the request.</summary>
    void SelectAddItem(GrowthCell option)
    {
        // Needs a cell that ChangeNum has already filled, since the name is read from its item.
        string name = option.Item!.name;
        // When success is certain the tap is refused before any tick changes.
        if (!GrowthChecks.Holds(!IsSure(FunctionName.Star, _selectTemplate!), "shengxing_full", name)) return;
        if (!option.Enough) ViewHelper.DisplayMessageLanguage(AsceningStarManager.ItemShort, name);
        if (option == lucky) Manager._isluckyItem = Input.Switched(Manager._isluckyItem);
        else Manager._isUseBless = Input.Switched(Manager._isUseBless);
        ShowChance();
    }

    protected override void ShowChance()
    {
        if (!raisePage.Active || _selectTemplate is not { } next) return;
        // When success is certain, the player cannot untick these items any more, so their ticks are removed here.
        if (IsSure(FunctionName.Star, next)) Manager._isluckyItem = Manager._isUseBless = false;
        lucky.Node.Find("SelectSprite/SignSprite").Active = F(Raise + "Label/tag").Active = Manager._isluckyItem;
        bless.Node.Find("SelectSprite/SignSprite").Active = Manager._isUseBless;
        // Computed after the ticks were cleared above, so the rate cannot include a lucky item
        // that was just removed.
        string rate = RateText(FunctionName.Star, next, Manager._isluckyItem);
        Write(Raise + "SucessLabel", rate);
        // The warning is shown only if the attempt can fail and the bless item is not ticked. The
        // rate is compared as text, so both sides must be formatted alike.
        F(Raise + "DesLabel").Active = rate != PercentText(SureRate) && !Manager._isUseBless;
    }

    // ---- moving

    void OpenEquipMovePag()
    {
        InitPanelButton(Moving);
        ShowPanel();
        // The left slot is made active on opening, so the first tap fills it.
        ShowSelectItemMsg(SelectItem.selectitem_left);
    }

    void ShowSelectItemMsg(SelectItem slot)
    {
        _selectPre = slot;
        FadeFrame(F(Move + "moveBtnLeft/selectBag"), slot == SelectItem.selectitem_left);
        FadeFrame(F(Move + "moveBtnRight/selectBag"), slot == SelectItem.selectitem_right);
    }

    /// <summary>
    /// Taps fill the slots in turn: the first goes left, the second right, and a third replaces the
    /// left one. A piece already in either slot is refused, and the active slot stays. Drawing is
    /// left to ShowPanel, which the caller runs next.
    /// </summary>
    void UpdateSelectItemMsg(AsceningStarVo piece)
    {
        if (piece.instanceId == Manager._selectItemVo_Left?.instanceId || piece.instanceId == Manager._selectItemVo_Right?.instanceId)
            ViewHelper.DisplayMessage("不能添加同件装备");
        else if (_selectPre == SelectItem.selectitem_left)
        {
            Manager._selectItemVo_Left = piece;
            ShowSelectItemMsg(SelectItem.selectitem_right);
        }
        else
        {
            Manager._selectItemVo_Right = piece;
            ShowSelectItemMsg(SelectItem.selectitem_left);
        }
    }

    /// <summary>Shows each of the two pieces in its slot. The price depends on the piece with more stars.</summary>
    public void RefreshItemMsg()
    {
        AsceningStarVo?[] pieces = [Manager._selectItemVo_Left, Manager._selectItemVo_Right];
        foreach (var (piece, slot) in pieces.Zip([F(Move + "moveBtnLeft"), F(Move + "moveBtnRight")]))
        {
            slot.Get<GrowthCell>("icon").ShowPiece(piece);
            slot.Get<Label>("itmenameLabel").Text = piece is null ? "" : $"[b]{piece.PlainName}[-]";
            slot.Find("Bag/Sprite").Active = slot.Find("StarNumLabel").Active = piece is null;
            slot.Find("StarList").Active = piece is not null;
            if (piece is not null) ShowStarsOf(piece, slot.Find("StarList"), slot.Find("StarSprite"), SlotStep);
        }
        // An empty slot counts as 0 stars. With 3 stars on the left and 7 on the right, the
        // TransferMoney of the right piece is shown; with both slots empty the price is 0.
        Write(Move + "capital/consume/numLabel", pieces.MaxBy(piece => piece?.AsceningStarLevel ?? 0)?.CurAsceningStar?.TransferMoney ?? 0);
    }

    // ---- rows of stars

    static void ShowStarsOf(AsceningStarVo piece, Node grid, Node template, int step)
    {
        // Once a piece has moons, its row comes from the moon values instead of the star level.
        // Otherwise the item's usedLevel decides how many slots there are.
        if (piece.HasMoons) ShowStarToMoon(piece.InstanceEquipData, grid, template, step);
        else ShowStar(piece.AsceningStarLevel, Manager.GetEndStarEquipData((int)piece.Item.usedLevel), grid, template, step);
    }

    /// <summary>
    /// Turns a level into slots: 3 lit of 5 gives 0, 0, 0, null, null.
    /// </summary>
    static void ShowStar(int lit, int count, Node grid, Node template, int step) =>
        ShowSlots([.. Enumerable.Range(0, count).Select(i => i < lit ? 0 : (int?)null)], grid, template, step);

    static void ShowStarToMoon(EquipmentStruct record, Node grid, Node template, int step) =>
        ShowSlots([.. record.starToMoon.Select(moon => (int?)moon)], grid, template, step);

    /// <param name="slots">The contents of the row: null for an empty slot, 0 for a star, anything more for a moon.</param>
    static void ShowSlots(int?[] slots, Node grid, Node template, int step) => ViewHelper.FormatTemplate(template, grid, slots, (value, i, slot) =>
    {
        // The first slot stands at -120. With the step of 40 the fourth stands at -120 + 3 * 40 =
        // 0, with the step of 21 at -57.
        slot.LocalPosition = new(FirstStar + i * step, 0, 0);
        // Null and 0 both fail the test for a moon, so empty slots and stars share this
        // background, and a positive value switches to the other one.
        slot.Find("StarSpriteMainBG").Active = value is not > 0;
        slot.Find("StarsSpriteMain2BG").Active = value > 0;
        slot.Find("StarsSprite").Active = value is not null;
        slot.Get<Image>("StarsSprite").Sprite = SpriteOf(value ?? 0);
    });

    static string SpriteOf(int moon) => moon < 1 ? "IMG_shengxing_xing" : Manager.StarToMoonSelectMoonIcon(moon);
}
