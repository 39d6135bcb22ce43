/*
 * Shows the list of worn or bagged pieces and, beside it, the next strengthening step, the limit
 * or a transfer between two pieces. Messages reach the view through the mediator at the end, and
 * the selection, slots and ticks are kept in the shared manager. ShowPage chooses between the step
 * and transfer sides, then ShowStep or ShowSlots fills the chosen one. The active state of
 * movePage serves as the mode: selecting a piece puts it into a slot when that page is open and
 * shows its next step otherwise.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The tab of strengthening: the list of pieces, and beside it the next step of one, its limit, or a transfer.</summary>
sealed class StrengThenEquipView : GrowthView
{
    const string EQUIP_TIP = "[b]角色身上没有装备[-]", EQUIP_BAG_TIP = "[b]背包中没有装备[-]";
    const string Step = "right/strengthen_equip/", Move = "right/strengthen_move/";

    public enum SelectItem { None, item_left, item_right }

    [Child("left/itemList")] ScrollView list = null!;
    [Child("left/itemList/Grid")] Node rows = null!;
    [Child("right/strengthen_equip")] Node stepPage = null!;
    [Child("right/strengthen_Limite")] Node limitPage = null!;
    [Child("right/strengthen_move")] Node movePage = null!;
    [Child("right/piece")] GrowthCell header = null!;
    [Child(Step + "bottom/icon")] GrowthCell material = null!;
    [Child(Step + "consume/add_item")] GrowthCell luck = null!;
    [Child(Step + "consume/add_item2")] GrowthCell charm = null!;
    [Child("result")] ResultEffect _strengthenEffect = null!;

    /// <summary>The slot of the transfer that the next tapped piece fills.</summary>
    SelectItem _selectPre;

    static StrengthenEquipManager Manager => StrengthenEquipManager.Instance;
    /// <summary>
    /// Null when nothing is selected or there is no next step; the members that use it without a
    /// test depend on the step page being visible.
    /// </summary>
    static StrengthenTemplate? _selectTemplate => Manager.SelectVo?.NextStrengthen;

    public override ViewMediator Register() => new StrengthenEquipMediator(this);

    public override void Wake()
    {
        RegistUIButton("right/equip_btn", OpenStepPage);
        RegistUIButton("right/move_btn", OpenMovePage);
        RegistUIButton(Step + "consume/add_item/select", ToggleLuck);
        RegistUIButton(Step + "consume/add_item2/select", ToggleCharm);
        RegistUIButton(Step + "bottom/cost_sycee", SwapCaption);
        RegistUIButton(Step + "tip", () => F(Step + "tip/tip_content").Active = true);
        HideOnTap(Step + "tip/tip_content");
        // Sets a defined starting state: the step side is chosen, but its page and the limit page
        // stay hidden until ShowStep knows the piece.
        ShowPage(move: false);
        RegistUIButton(Move + "item_left", () => Activate(SelectItem.item_left));
        RegistUIButton(Move + "item_right", () => Activate(SelectItem.item_right));
    }

    /// <summary>
    /// The manager is shared, so the selection, slots and ticks are cleared when the window goes.
    /// </summary>
    public override void OnDestroy() => Manager.ClearStrengthenData();

    public void ShowList(bool worn, bool reposition)
    {
        Manager._isEquip = worn;
        var pieces = Manager.Listed;
        ViewHelper.FormatTemplate(F("left/itemList/itemTemp"), rows, pieces, (StrengthenEquipVo piece, Node row) =>
            row.Get<PieceRow>().Show(piece, StrengthenEquipManager.EQUIP_STRENGTHEN, piece.NameAndLevel, Manager.SelectVo, "级"));
        if (reposition) list.Reset();
        F("left/selectEquip").Active = worn;
        F("left/selectBag").Active = !worn;
        F("right").Active = pieces.Count > 0;
        F("nullBgPanel").Active = pieces.Count == 0;
        Write("nullBgPanel/Label", worn ? EQUIP_TIP : EQUIP_BAG_TIP);
    }

    /// <summary>
    /// Outside the transfer the first piece becomes the selection. During a transfer an existing
    /// selection is kept, and the slots are redrawn without putting the piece into one.
    /// </summary>
    public void DefaultSelect()
    {
        if (Manager.Listed.Count == 0) return;
        Manager.RenewChosen();
        if (Manager.SelectVo is null || !movePage.Active)
        {
            Manager.SelectVo = Manager.Listed[0];
            // Row 0 belongs to Listed[0] because ShowList builds the rows from that same list, so
            // it has to run first.
            PieceRow.Select(rows.Children[0]);
        }
        if (movePage.Active) ShowSlots();
        else ShowStep();
    }

    public void ShowSelected()
    {
        if (Manager.SelectVo is not { } piece) return;
        if (movePage.Active) PutIntoSlot(piece);
        else ShowStep();
    }

    public void PlayEffect(int result) => _strengthenEffect.Play(result == NetErrorMessage.Success);

    protected override void ShowWealth()
    {
        // Gold is written before the template is tested, so it stays current on both pages even if
        // the piece has no next step.
        Write(Step + "consume/cost_gold/have/numLabel", GoldText);
        Write(Move + "cost_gold/have/numLabel", GoldText);
        if (_selectTemplate is not { ConsumeItem: { } needed } next) return;
        material.ShowMaterial(needed.Id, needed.Num);
        luck.ShowMaterial(next.LuckyItemUsed, 1);
        charm.ShowMaterial(next.BlessItemUsed, 1);
    }

    protected override void ShowPieces()
    {
        // Read before the renewal: a first selection is made only when the list had been empty, so
        // a refresh does not move the player's choice.
        bool none = Manager.Listed.Count == 0;
        Manager.RenewList();
        if (none) DefaultSelect();
    }

    void ShowPage(bool move)
    {
        movePage.Active = F("right/move_btn/on").Active = move;
        header.Active = F("right/equip_btn/on").Active = !move;
        // Both are hidden for either mode, and ShowStep later shows at most one of them.
        stepPage.Active = limitPage.Active = false;
    }

    // ---- the next step

    void OpenStepPage()
    {
        ShowPage(move: false);
        if (Manager.SelectVo is null) DefaultSelect();
        else ShowStep();
    }

    void ShowStep()
    {
        if (Manager.SelectVo is not { } piece) return;
        int level = piece.StrengThenLevel;
        // The level is compared with the maximum only if the piece has a current record, so an
        // unstrengthened piece is not taken for a finished one.
        bool atLimit = piece.CurStrengthen is not null && level == Manager.GetMaxStrengthenLv(piece);
        var now = Manager.GetAttributeByEquipPart(piece.EquipType, level);
        limitPage.Active = atLimit;
        // The limit takes precedence: a piece at its maximum gets no step page even if a further
        // step is defined for it.
        stepPage.Active = !atLimit && piece.isNextStrengthen;
        header.ShowPiece(piece);
        // A piece at level 4 with a step left reads +4 → +5, one at its limit just +4, and any
        // other gets the text that it cannot be strengthened.
        Write("right/piece/steps", stepPage.Active ? $"强化 +{level}  →  [37E532]+{level + 1}[-]" : atLimit ? $"强化 +{level}" : "这件装备无法强化");
        if (atLimit) ShowLimitRows(limitPage.Find("attribute/Grid"), now);
        limitPage.Find("hint").Active = piece.isNextStrengthen;
        // Everything below uses the next template, which the step page's condition on
        // isNextStrengthen is meant to guarantee.
        if (!stepPage.Active) return;

        Write(Step + "consume/cost_gold/expend/numLabel", _selectTemplate!.SpendGoldMoney);
        var gains = Manager.GetAttributeByEquipPart(piece.EquipType, level + 1);
        ViewHelper.FormatTemplate(F(Step + "attribute/temp"), F(Step + "attribute/Grid"), gains, (gain, i, row) =>
        {
            // Values are paired by index, so both attribute lists must share one order. If the
            // attribute is 120 now and 150 next, the last label shows 30; with no list for the
            // current level, the whole value counts as gain.
            int before = now?.ElementAtOrDefault(i).Value ?? 0;
            row.Get<Label>("name").Text = NameOf(gain.Type);
            row.Get<Label>("value1").Text = $"{before}";
            row.Get<Label>("value2").Text = $"{gain.Value}";
            row.Get<Label>("add_value").Text = $"{gain.Value - before}";
        });
        ShowWealth();
        ShowChance();
    }

    protected override void ShowChance()
    {
        if (!stepPage.Active || _selectTemplate is not { } next) return;
        // When success is certain, the player cannot untick these items any more, so their ticks are removed here.
        if (IsSure(FunctionName.Strengthen_equip, next))
        {
            Manager._luckyItemId = 0;
            Manager._isUseBless = false;
        }
        bool lucky = Manager._luckyItemId != 0;
        // The tick is stored as an item ID, and another piece or level may use a different lucky
        // item, so the ID is brought up to date with the current template.
        if (lucky) Manager._luckyItemId = next.LuckyItemUsed;
        luck.Node.Find("select/tag").Active = F(Step + "success_tip/Label/tag").Active = lucky;
        charm.Node.Find("select/tag").Active = Manager._isUseBless;
        // Uses the tick as it stands after the clearing above, so a removed item no longer counts
        // towards the rate.
        string rate = RateText(FunctionName.Strengthen_equip, next, lucky);
        Write(Step + "success_tip/success_rate", rate);
        F(Step + "success_tip/tip_msg").Active = rate != PercentText(SureRate) && !Manager._isUseBless;
    }

    void ToggleLuck()
    {
        // The choice is held as an ID, with 0 for no lucky item. ShowChance runs even after a
        // refusal, which brings the ticks on screen in line with the manager.
        if (MayToggle(luck, LanguageManager.GetText("幸运宝石")))
            Manager._luckyItemId = Input.Switched(Manager._luckyItemId != 0) ? _selectTemplate!.LuckyItemUsed : 0;
        ShowChance();
    }

    void ToggleCharm()
    {
        if (MayToggle(charm, LanguageManager.GetText("强化护符"))) Manager._isUseBless = Input.Switched(Manager._isUseBless);
        ShowChance();
    }

    /// <summary>True if an optional item can be ticked or unticked. That is so even for an item that the bag lacks: the player is told here, and
    /// again when he sends the request.</summary>
    static bool MayToggle(GrowthCell option, string name)
    {
        bool needless = IsSure(FunctionName.Strengthen_equip, _selectTemplate!);
        if (needless) ViewHelper.DisplayMessage($"当前成功率为100%不需要添加{name}");
        else if (!option.Enough) ViewHelper.DisplayMessage($"您的背包内没有{name}");
        return !needless;
    }

    void SwapCaption()
    {
        // The tag's own visibility is the state here: it is flipped, and the two captions follow
        // it in opposite ways. Nothing is stored in the manager.
        var tag = F(Step + "bottom/cost_sycee/tag");
        F(Step + "bottom/btn_normal/btncost").Active = tag.Active = Input.Switched(tag.Active);
        F(Step + "bottom/btn_normal/Label").Active = !tag.Active;
    }

    // ---- the transfer

    public void OpenMovePage()
    {
        // The page must be opened first, because DefaultSelect reads movePage.Active to decide
        // whether to keep the selection and draw the slots.
        ShowPage(move: true);
        DefaultSelect();
        Activate(SelectItem.item_left);
    }

    /// <summary>
    /// Places the piece in the active slot and makes the other one active, so taps alternate. A
    /// piece already in either slot is refused, and nothing changes.
    /// </summary>
    void PutIntoSlot(StrengthenEquipVo piece)
    {
        if (piece.instanceId == Manager._selectItemVo_Left?.instanceId || piece.instanceId == Manager._selectItemVo_Right?.instanceId)
        {
            ViewHelper.DisplayMessage("不能添加同件装备");
            return;
        }
        bool source = _selectPre == SelectItem.item_left;
        if (source) Manager._selectItemVo_Left = piece;
        else Manager._selectItemVo_Right = piece;
        Activate(source ? SelectItem.item_right : SelectItem.item_left);
        ShowSlots();
    }

    /// <summary>
    /// Records the target of the next tap and moves the frame with it, so the highlighted slot is
    /// the one that gets filled.
    /// </summary>
    void Activate(SelectItem slot)
    {
        _selectPre = slot;
        FadeFrame(F(Move + "item_left/select"), slot == SelectItem.item_left);
        FadeFrame(F(Move + "item_right/select"), slot == SelectItem.item_right);
    }

    public void ShowSlots()
    {
        var (source, target) = (Manager._selectItemVo_Left, Manager._selectItemVo_Right);
        ShowSlot(F(Move + "item_left"), source);
        ShowSlot(F(Move + "item_right"), target);
        // The price appears once both slots are filled and comes from the higher piece; on equal
        // levels the left one is used. With +3 on the left and +7 on the right, the right piece's
        // TransferMoney is shown.
        var higher = source is null || target is null ? null : target.StrengThenLevel > source.StrengThenLevel ? target : source;
        Write(Move + "cost_gold/expend/numLabel", higher?.CurStrengthen?.TransferMoney ?? 0);
    }

    /// <summary>
    /// An empty slot is drawn as well, with a prompt to pick a piece from the list, so a cleared
    /// slot does not keep its old name and level.
    /// </summary>
    static void ShowSlot(Node slot, StrengthenEquipVo? piece)
    {
        slot.Get<GrowthCell>("icon").ShowPiece(piece);
        slot.Get<Label>("itemName").Text = piece is null ? "" : $"[b]{piece.PlainName} + {piece.StrengThenLevel}[-]";
        slot.Get<Label>("strengthen_Level").Text = piece is null ? "在左侧列表中点选" : $"{piece.Item.usedLevel}级装备";
        slot.Find("bg/Sprite").Active = piece is null;
    }
}

/// <summary>
/// Connects the strengthening messages to the view. The row highlight goes directly to PieceRow,
/// since it needs nothing from the view.
/// </summary>
sealed class StrengthenEquipMediator(StrengThenEquipView view) : ViewMediator<StrengThenEquipView>(view, MediatorName.STRENGTHEN_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_SHOWEQUIPLIST] = With<bool>(reposition => View.ShowList(worn: true, reposition)),
        [MSG_SHOWEQUIP_BAGLIST] = With<bool>(reposition => View.ShowList(worn: false, reposition)),
        [MSG_DISPLAYEQUIP] = _ => View.ShowSelected(),
        [MSG_DEFAULT_EQUIP] = _ => View.DefaultSelect(),
        [MSG_REFRESH_MOVE] = _ => View.ShowSlots(),
        [MSG_STRENGTHEN_MOVE] = _ => View.OpenMovePage(),
        [MSG_STRENGTHEN_EFFECT] = With<int>(View.PlayEffect),
        [MSG_STRENGTHEN_SELECT] = With<Node>(PieceRow.Select),
    };
}
