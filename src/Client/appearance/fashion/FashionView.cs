/*
 * Runs the wardrobe window, where the player browses fashions, tries them on a figure, wears them
 * or goes on to dye them. A choice passes through Choose, which records it in FashionManager,
 * dresses the figure and redraws icon, lists and details. Answers enter through the static
 * UpdateCloth and UpdateHair, which take the same path and then report the result. The selection
 * and the preview live in the shared FashionManager, while look holds what the figure has on, so
 * the two must change together.
 */
using static Qinglan.FashionFuctionType;
using static Qinglan.FashionType;

namespace Qinglan;

/// <summary>The wardrobe: every cloth and hair style for the player's sex, tried on at his figure.</summary>
sealed class FashionView : ModelView
{
    public const string FASHION_CLOTH = "cloth", FASHION_HAIR = "hair";
    const string enableBtnSprite = "BTN_tishikuangtongyongquerenanniu_dianjihousuoxiao", disableBtnSprite = "BTN_tongyonganniu_4_dianjihousuoxiao";
    const int EntriesOfRow = 5, RowHeight = 100;

    static readonly FashionType[] kinds = [FashionType_Cloth, FashionType_Hair];

    /// <summary>
    /// Set by OnEnable and cleared by OnDisable, so the static update methods do nothing while the
    /// window is hidden.
    /// </summary>
    public static FashionView? _view { get; private set; }

    [Child("bg/fazhen")] FigureStand stand = null!;
    [Child("top_ui/left_ui")] Node left = null!;
    [Child("top_ui/right_ui")] Node right = null!;
    [Child("top_ui/right_ui/right_fashion")] Node wardrobe = null!;
    [Child("top_ui/right_ui/right_fashion/panel")] ScrollView list = null!;
    [Child("top_ui/right_ui/right_fashion/itemInfo")] Node details = null!;
    [Child("top_ui/right_ui/right_colorful")] Node dyePage = null!;

    FashionFuctionType _fashionFunction;
    /// <summary>
    /// What the figure has on now, including pieces that are only tried on. Dress replaces one kind
    /// and keeps the other, so a tried hair style stays when the cloth changes.
    /// </summary>
    HeroLook look = null!;

    public FashionType _fashionType { get; private set; } = FashionType_Cloth;
    public FashionDyePanel Dyes { get; private set; } = null!;

    static FashionManager Fashions => FashionManager.Instance;
    static CharacterProperty Me => CharacterPlayer.character_property;

    public static void UpdateCloth(uint fashionId, ulong color) => _view?.ShowAnswer(FashionType_Cloth, fashionId, color);
    public static void UpdateHair(uint fashionId, ulong color) => _view?.ShowAnswer(FashionType_Hair, fashionId, color);

    /// <summary>
    /// Redraws details, attributes and lists from the manager's data, and leaves the figure and the
    /// selection alone.
    /// </summary>
    public static void UpdateFashionInfo()
    {
        _view?.ShowDetails(Fashions.Previewed(_view._fashionType));
        _view?.ShowAttributes();
        _view?.ShowLists();
    }

    public override ViewMediator Register() => new FashionMediator(this);
    /// <summary>
    /// Has to run before OnEnable, which takes Dyes.ShowCosts and would fail on a null Dyes.
    /// </summary>
    public override void Wake() => (Dyes, look) = (new(this, dyePage), HeroLook.OfPlayer());

    public override void OnEnable()
    {
        base.OnEnable();
        _view = this;
        FollowWealth(Dyes.ShowCosts);
        WhileShown(() => Dispatcher.PlayerProperty += ShowPower, () => Dispatcher.PlayerProperty -= ShowPower);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        _view = null;
        // These values belong to the shared manager and outlive the window. Without clearing them,
        // the next opening would start with the old selection and flags.
        Fashions._activeFashionId = 0;
        Fashions.curSelectClothID = 0;
        Fashions.curSelectHairID = 0;
        Fashions.isInTheFashionModel = Fashions.isReceiveDressNet = false;
    }

    public override void OnOpneUI(object? args)
    {
        // The manager's IDs are brought up to date first, because the lists, icons and details
        // drawn below read them.
        Fashions.ResetFashionId();
        Fashions.collectID();
        ShowAttributes();
        ShowLists();
        Array.ForEach(kinds, ShowIcon);
        left.Get<Label>("roleInfo/name").Text = Me.GetName() ?? "";
        ShowPower();
        // Comes last and opens the tab that _fashionType holds: cloth at first, later the one
        // chosen last in this view.
        ChangeTab(_fashionType);
    }

    // ---- the figure

    public void ShowWornLook() => stand.ShowHero(look = HeroLook.OfPlayer());
    public void HideFigure() => stand.Clear();

    public void Dress(FashionType type, uint id, ulong color) => stand.ShowHero(look = type == FashionType_Hair
        ? look with { FashionHair = id, HairColor = color }
        : look with { Fashion = id, FashionColor = color });

    /// <summary>Restores the colour after a dye was tried: a worn fashion gets its own colour back, one that is only tried on gets none.</summary>
    public void RestoreColor(FashionType type)
    {
        uint id = type == FashionType_Hair ? look.FashionHair : look.Fashion;
        Dress(type, id, id == FashionManager.WornId(type) ? FashionManager.WornColor(type) : 0);
    }

    // ---- what the player does

    public void ChangeTab(FashionType type)
    {
        _fashionType = type;
        foreach (var kind in kinds)
        {
            var tab = right.Find(FashionManager.TabOf(kind));
            (tab.Find("select").Active, tab.Find("normal").Active, GridOf(kind).Active) = (kind == type, kind != type, kind == type);
        }
        // While the player dyes, a change of tab only needs the colours of the other kind; the
        // list and the details are not in view.
        if (_fashionFunction == Function_Coloration)
        {
            Dyes.ShowColors();
            return;
        }
        list.Reset();
        // Until the player chooses something else, the figure keeps what he really wears.
        if (!Fashions.isReceiveDressNet && SelectedOf(type) is not 0 and var chosen) Fashions.Preview(type, chosen);
        // Read after the call of Preview above, so that the details match the piece just
        // previewed.
        ShowDetails(Fashions.Previewed(type));
    }

    public void ChangeFunction(FashionFuctionType function)
    {
        bool dyeing = function == Function_Coloration;
        uint previewed = Fashions.Previewed(_fashionType);
        // Dyeing needs a previewed fashion of the open tab, and one that can be dyed. Both checks
        // come before the first change, so a refused switch leaves the page as it was.
        if (dyeing && previewed == 0)
        {
            ViewHelper.DisplayMessage(_fashionType == FashionType_Hair ? "选一个喜欢的发型才能染色" : "选一个喜欢的时装才能染色");
            return;
        }
        if (dyeing && !Fashions.IsColorable(previewed)) return;
        // On the way back to the wardrobe, RestoreColor removes a colour that was tried but not
        // bought.
        if (dyeing) Dyes.ForgetChoice();
        else RestoreColor(_fashionType);
        _fashionFunction = function;
        (wardrobe.Active, dyePage.Active) = (!dyeing, dyeing);
        // ChangeTab branches on _fashionFunction, so the new function must be stored first. The
        // call keeps the tab and draws its content for the new page.
        ChangeTab(_fashionType);
    }

    /// <summary>
    /// Passes the entry's own colour on, so a dyed fashion is tried on in its dye.
    /// </summary>
    public void Pick(FashionVo vo) => Choose(vo.type, vo.id, vo.color);
    public void Wear() => Fashions.requestDress(_fashionType, Fashions.Previewed(_fashionType), FashionManager.PutOn);

    /// <summary>Called by the icon beside the figure. A fashion that is only tried on is taken off without asking the server.</summary>
    public void TakeOff(FashionType type)
    {
        uint id = Fashions.Previewed(type);
        if (id == 0) return;
        if (id == FashionManager.WornId(type)) Fashions.requestDress(type, id, FashionManager.TakeOff);
        else Choose(type, 0, 0);
    }

    public void Reset()
    {
        // On the dye page a reset concerns the dye alone, and the chosen fashions stay.
        if (_fashionFunction == Function_Coloration)
        {
            Dyes.Restore();
            return;
        }
        // The selection is cleared before the lists are drawn, since each row compares itself with
        // it. Both kinds are reset, not just the open tab.
        Fashions.curSelectClothID = 0;
        Fashions.curSelectHairID = 0;
        Fashions.ResetFashionId();
        ShowDetails(0);
        ShowLists();
        Array.ForEach(kinds, ShowIcon);
        ShowWornLook();
    }

    // ---- drawing

    public void ShowLists()
    {
        // Fills both grids, also the hidden one, so that ChangeTab only has to switch which is
        // active.
        foreach (var kind in kinds) NamedRows.Fill(list.Node.Find("item"), GridOf(kind), Fashions.getFashionDateByType(kind), vo => vo.id, ShowEntry);
    }

    static uint SelectedOf(FashionType type) => type == FashionType_Hair ? Fashions.curSelectHairID : Fashions.curSelectClothID;

    Node GridOf(FashionType type) => list.Node.Find(FashionManager.TabOf(type) + "Grid");

    void Choose(FashionType type, uint id, ulong color)
    {
        // The selected ID and the manager's ID of the same kind are set together. This has to
        // precede ShowLists, where ShowEntry marks the row whose ID is selected.
        if (type == FashionType_Hair) Fashions.curSelectHairID = Fashions.hairId = id;
        else Fashions.curSelectClothID = Fashions.fashionId = id;
        Fashions.Preview(type, id);
        Dress(type, id, color);
        ShowIcon(type);
        ShowLists();
        // An answer or a click on an icon may concern the other kind, whose details must not
        // replace those of the open tab.
        if (type == _fashionType) ShowDetails(id);
    }

    /// <summary>
    /// Handles the answer to both wearing and taking off; an ID of 0 means that the piece is off,
    /// which also picks the message.
    /// </summary>
    void ShowAnswer(FashionType type, uint id, ulong color)
    {
        Choose(type, id, color);
        if (_fashionFunction == Function_Coloration) Dyes.ShowColors();
        // Scrolls only after an activation, to the row of the fashion. Integer division gives the
        // row: index 12 is in row 12 / 5 = 2, at 2 * 100 = 200. If the ID is not in the list, -1 /
        // 5 is 0 and the list goes to its top.
        if (Fashions._activeFashionId != 0)
            list.ScrollTo(new(0, RowHeight * (Fashions.getFashionDateByType(type).FindIndex(vo => vo.id == id) / EntriesOfRow)));
        string what = type == FashionType_Hair ? "发型" : "时装";
        ViewHelper.DisplayMessageLanguage(id != 0 ? what + "穿戴成功" : "已卸下" + what);
        // Cleared after the scroll that depends on it, so that one activation scrolls the list
        // once.
        Fashions._activeFashionId = 0;
        Fashions.isInTheFashionModel = Fashions.isReceiveDressNet = false;
    }

    void ShowEntry(FashionVo vo, Node entry)
    {
        DealTexture.Instance.setTextureToIcon(entry.Get<Image>("icon"), ItemTemplate.Of(vo.id));
        entry.Get<Label>("name").Text = vo.name;
        entry.Find("yichuan").Active = vo.equip;
        // The mask covers fashions that were not activated and those that have expired.
        entry.Find("mask").Active = !vo.IsUsable;
        entry.Find("select").Active = vo.id == SelectedOf(vo.type);
        entry.Events.Click = _ => Gate.Send(MsgConstant.MSG_FASHION_SELECT_ITEM, vo);
    }

    void ShowIcon(FashionType type)
    {
        var (tab, item) = (FashionManager.TabOf(type), ItemTemplate.Of(Fashions.Previewed(type)));
        var slot = left.Find(tab + "Icon");
        // If nothing is previewed and nothing is worn, both IDs are 0 and this is true as well.
        // The marks below therefore also test that the ID is not 0.
        bool worn = item.id == FashionManager.WornId(type);
        DealTexture.Instance.setTextureToIcon(slot.Get<Image>(tab + "Texture"), item.id == 0 ? "" : item.icon);
        slot.Find(tab + "Texture").Active = item.id != 0;
        (slot.Find("yichuan").Active, slot.Find("shichuan").Active) = (item.id != 0 && worn, item.id != 0 && !worn);
    }

    void ShowDetails(uint id)
    {
        (details.Active, wardrobe.Find("jinling").Active) = (id != 0, id == 0);
        // An ID without an entry, 0 among them, stops here; which of the two nodes shows has been
        // settled above.
        if (Fashions.Find(id) is not { } vo) return;
        var item = ItemTemplate.Of(id);
        details.Get<Label>("name").Text = vo.name;
        details.Get<Label>("description").Text = item.discription;
        details.Get<Label>("bonus").Text = string.Join("  ", vo.BaseAtrb);
        DealTexture.Instance.setTextureToIcon(details.Get<Image>("icon"), item);
        details.Get<Label>("time").Text = Fashions.getFashionLefttime(id);
        // Offers renewal for a fashion that was activated but has run out. One that was not
        // activated gets the label for wearing, like a usable one.
        details.Get<Label>("equip/Label").Text = vo is { isActive: true, IsUsable: false } ? "续费" : "穿戴";
        // The sprite only shows whether dyeing is possible. ChangeFunction checks the rule again
        // when the player tries.
        details.Get<Image>("coloration").Sprite = Fashions.IsColorable(id) ? enableBtnSprite : disableBtnSprite;
    }

    void ShowAttributes()
    {
        // Counts each usable fashion of both kinds, worn or not. If two of them give 30 and 20 of
        // the same attribute, one row shows 50.
        var bonuses = kinds.SelectMany(Fashions.getFashionDateByType).Where(vo => vo.IsUsable).SelectMany(vo => vo.BaseAtrb);
        // ToList evaluates the query once, as the groups are used for the rows and again for the
        // count at the end.
        var sums = bonuses.Where(bonus => bonus.Value > 0).GroupBy(bonus => (int)bonus.Type).ToList();
        var box = left.Find("allAtrtrLabel");
        NamedRows.Fill(box.Find("atriDesc"), box.Find("Grid"), sums, sum => sum.Key, (sum, row) =>
        {
            row.Get<Label>().Text = EquipmentManager.GetEquipAttributeName((eFighintPropertyCate)sum.Key, false, false);
            row.Get<Label>("atriNum").Text = $"{sum.Sum(bonus => bonus.Value)}";
        });
        box.Find("none").Active = sums.Count == 0;
    }

    void ShowPower() => left.Get<Label>("roleInfo/fightPower/num").Text = $"{Me.getFightPower()}";
}
