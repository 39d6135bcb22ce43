/*
 * Draws the refining panel from state that RefineEquipManager holds: the list, the selected piece,
 * the open tab, the two transfer slots and the pending lock change. A tapped row sets SelectVo and
 * comes back as a message to ShowSelectItemPageMsg, which fills either the refining tab or the
 * chosen transfer slot. Locks and transfers are prepared here by writing to the manager, which
 * sends the request once the player confirms. The list has to be drawn before DefaultSelect runs,
 * and SelectVo has to be renewed before a redraw, since the view keeps no copy of the piece.
 */
namespace Qinglan;

/// <summary>The panel of refining in the forge: the list of pieces, and beside it the refining results of one piece, or a transfer.</summary>
sealed class RefineEquipView : GrowthView
{
    const int REFINE_ATTR_COUNT = EquipmentStruct.RefineSlots;
    /// <summary>A player who owns this many lock items may not pay for a lock with diamonds.</summary>
    const int EnoughLocks = 2;
    const string Wash = "right/washingEquip/", Move = "right/moveEquip/", Preview = Wash + "preMsgPanel/", Lock = "right/lockingPanel/";

    public enum SelectItem { None, item_left, item_right }

    [Child("left/itemList/Grid")] Node rows = null!;

    /// <summary>The slot of the transfer that the next tapped piece fills.</summary>
    SelectItem _selectPre;

    static RefineEquipManager Manager => RefineEquipManager.Instance;

    public override ViewMediator Register() => new RefineEquipMediator(this);

    public override void Wake()
    {
        // The flag outlives this view in the manager, so it is set together with the tab's mark;
        // otherwise a panel built anew could follow the tab that was open before.
        Manager.IsRefinePanel = F("right/washing_btn/on").Active = true;
        RegistUIButton("right/washing_btn", () => ShowPagePanel(refining: true));
        RegistUIButton("right/move_btn", () => ShowPagePanel(refining: false));
        RegistUIButton(Move + "left/item", () => ShowSelectItemMsg(SelectItem.item_left));
        RegistUIButton(Move + "right/item", () => ShowSelectItemMsg(SelectItem.item_right));
        RegistUIButton(Preview + "btn/attr_btn", () => ShowActive(attributes: true));
        RegistUIButton(Preview + "btn/skill_btn", () => ShowActive(attributes: false));
        RegistUIButton(Lock + "costDiamond", ToggleDiamonds);
        RegistUIButton(Lock + "cancel", () => LockPanelActive(false));
        // Only the left side gets lock buttons, as it shows the properties that the piece has; the
        // right side shows a result not yet saved.
        for (int i = 0; i < REFINE_ATTR_COUNT; i++) RegistUIButton(F($"{Wash}left/attribute/Grid/{i}/locking"), LockOnClick);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // The lock, refine and transfer dialogs are answered through the manager's DialogSure
        // handler, so their confirmation has an effect only while this subscription lasts.
        WhileShown(Manager.RegisterEvent, Manager.CancelEvent);
    }

    protected override void ShowWealth() => RefreshItemNum();

    protected override void ShowPieces()
    {
        // Read before GetEquipData refills the list. The first piece is selected only if the list
        // was empty until now; otherwise the player's selection stays.
        bool none = Manager.RefineEquipList.Count == 0;
        Manager.GetEquipData();
        DisPlayItemList(Manager.RefineEquipList, false);
        if (none) DefaultSelect();
    }

    void RefreshItemNum() => F<GrowthCell>(Wash + "costIcon").ShowMaterial(RefineEquipManager.REFINE_STONE, 1);

    // ---- the list

    public void DisPlayItemList(List<RefineEquipVo> list, bool isRepositionGrid)
    {
        F("right").Active = list.Count > 0;
        F("nullBgPanel").Active = list.Count == 0;
        Write("nullBgPanel/Label", LanguageManager.GetText("DaZao_3"));
        Write("nullBgPanel/Label (1)", LanguageManager.GetText("DaZao_4"));
        ViewHelper.FormatTemplate(F("left/itemList/itemTemp"), rows, list, (RefineEquipVo piece, Node row) =>
        {
            row.Get<PieceRow>().Show(piece, RefineEquipManager.REFINE_INSTANCE_ID, piece.NameAndLevel, Manager.SelectVo);
            row.Find("tag").Active = IsWorn(piece);
        });
        // Wanted after a transfer, when the list has lost the piece that was used up; other
        // redraws leave the scroll position alone.
        if (isRepositionGrid) F<ScrollView>("left/itemList").Reset();
    }

    public void DefaultSelect()
    {
        // An empty list leaves the selection as it is. Otherwise the grid's first child must
        // already belong to the first piece, which is why DisPlayItemList has to come earlier.
        if (Manager.RefineEquipList is not [var first, ..]) return;
        Manager.SelectVo = first;
        ShowSelectEffect(rows.Children[0]);
        if (Manager.IsRefinePanel) ShowSelectItemRefineMsg(first);
        else RefreshRefineMove();
    }

    public void ShowSelectEffect(Node t) => PieceRow.Select(t);

    public void ShowSelectItemPageMsg()
    {
        if (Manager.SelectVo is not { } piece) return;
        // Closes the panel for locks and the one with what refining can give, as both still show the previous piece.
        LockPanelActive(false);
        ShowPreMsgPanel(false);
        if (Manager.IsRefinePanel) ShowSelectItemRefineMsg(piece);
        else ShowSelectItemMoveMsg(_selectPre);
    }

    void ShowPagePanel(bool refining)
    {
        // Tapping the open tab again changes nothing. A real change falls back to the first piece,
        // and the flag must be set before DefaultSelect, which chooses by it what to fill.
        if (refining == Manager.IsRefinePanel) return;
        Manager.IsRefinePanel = F("right/washingEquip").Active = F("right/washing_btn/on").Active = refining;
        F("right/moveEquip").Active = F("right/move_btn/on").Active = !refining;
        DefaultSelect();
    }

    static bool IsWorn(RefineEquipVo piece) => Manager.IsBagEquip((uint)piece.instanceId);

    // ---- refining

    void ShowSelectItemRefineMsg(RefineEquipVo piece)
    {
        ShowSide(F(Wash + "left"), piece, piece.NameAndLevel, piece.RefineAtrb);
        ShowRefineResult(piece);
    }

    /// <summary>Shows the refining result that waits to be saved, with an arrow that compares its power. Without one, an explanation stands
    /// there.</summary>
    void ShowRefineResult(RefineEquipVo piece)
    {
        ShowSide(F(Wash + "right"), piece, piece.NameAndLevel, piece.NextRefineAttr);
        F(Wash + "right/explain").Active = !piece.IsSave;
        F(Wash + "right/attribute").Active = piece.IsSave;
        // Compares the whole power, not single properties. A result of 120 against 100 gives 1 and
        // a plain arrow, 80 against 100 gives -1 and an arrow mirrored sideways, and equal powers
        // give a scale of zero, which hides it.
        int trend = Math.Sign(Manager.GetEquipAddAttrPower(piece.NextRefineAttr) - Manager.GetEquipAddAttrPower(piece.RefineAtrb));
        F(Wash + "right/attribute/tag_arrow").LocalScale = trend == 0 ? Vector3.Zero : new(trend, 1, 1);
    }

    /// <param name="firstRow">The number in the name of the side's first property row.</param>
    static void ShowSide(Node side, RefineEquipVo piece, string name, List<AttributeValue> attributes, int firstRow = 0)
    {
        side.Get<GrowthCell>("item/icon").ShowPiece(piece);
        side.Get<Label>("item/equipName").Text = name;
        side.Find("item/tag").Active = IsWorn(piece);
        side.Get<Label>("attribute/power").Text = $"{Manager.GetEquipAddAttrPower(attributes)}";
        for (int i = 0; i < REFINE_ATTR_COUNT; i++)
        {
            // The right piece of a transfer starts at REFINE_ATTR_COUNT, so its row numbers follow
            // those of the left piece, the same numbering by which AskAddLocking tells the pieces
            // apart.
            var row = side.Find($"attribute/Grid/{firstRow + i}");
            row.Active = i < attributes.Count;
            // Keeps the index inside the list: with three properties, rows 0 to 2 are filled and
            // any later row stays hidden.
            if (!row.Active) continue;
            var attribute = attributes[i];
            string text = $"{ColorConst.GetClearColorString(NameOf(attribute.Type))}:{attribute.Value}";
            row.Get<Label>("attriName").Text = Manager.GetColorByAttributeValue((int)attribute.Type, attribute.Value, text, isTips: false) ?? "";
            // A row without a lock button is passed over, because the assignment does not run on
            // null.
            row.FindOrNull("locking/mark")?.Active = attribute.IsLock == 1;
        }
    }

    // ---- locks

    public void RefreshLockAttr() => ShowSelectItemPageMsg();

    /// <summary>
    /// Notes the row and the wanted state in the manager, where AskAddLocking reads them later.
    /// Locking goes on through the lock panel and its button, unlocking through a dialog; both end
    /// in that same request.
    /// </summary>
    void LockOnClick(Node obj)
    {
        Manager.CurLockAttr = obj.Parent.Number();
        Manager.IsAddLock = Input.Switched(obj.Find("mark").Active);
        LockPanelActive(Manager.IsAddLock);
        if (Manager.IsAddLock) ShowAddLockPanel();
        else UIManager.Instance.ShowDialog(eDialogSureType.eRefineLock, LanguageManager.GetText("确定解锁该属性"));
    }

    /// <summary>
    /// Opening and closing both drop the choice of diamonds, so that a choice made for one lock is
    /// not sent along with the next.
    /// </summary>
    void LockPanelActive(bool active)
    {
        F("right/lockingPanel").Active = active;
        F(Lock + "costDiamond/tag").Active = Manager.IsCostDiamond = false;
    }

    void ShowAddLockPanel()
    {
        const int Item = RefineEquipManager.LOCKING_ATTR;
        uint owned = GrowthChecks.Owned(Item);
        F<ItemCell>(Lock + "icon").Show(Item);
        Write(Lock + "icon/name", $"[b]{ColorConst.GetClearColorString(ItemTemplate.Of(Item).name)}[-]");
        Write(Lock + "icon/name/num", ColorConst.Format(owned > 0 ? ColorConst.Color_Green : ColorConst.Color_Red, $"({owned}/1)"));
    }

    void ToggleDiamonds()
    {
        // With 0 or 1 lock items the choice switches; with 2 or more it keeps its value. The tag
        // and the flag change together, since the flag decides what AskAddLocking checks and
        // sends.
        if (GrowthChecks.Holds(GrowthChecks.Owned(RefineEquipManager.LOCKING_ATTR) < EnoughLocks, "xilian_ItemB_enough"))
            F(Lock + "costDiamond/tag").Active = Manager.IsCostDiamond = Input.Switched(Manager.IsCostDiamond);
    }

    // ---- what refining can give

    public void ShowPreMsgPanel(bool shown)
    {
        F(Wash + "preMsgPanel").Active = shown;
        if (!shown || Manager.SelectVo is not { } piece) return;
        ShowActive(attributes: true);
        PreAttrList(piece.PreAttribute);
        PreSkillList(piece.PreSkillRefine, chosen: 0);
    }

    void ShowActive(bool attributes)
    {
        F(Preview + "attribute").Active = F(Preview + "btn/attr_btn/on").Active = attributes;
        F(Preview + "skill").Active = F(Preview + "btn/skill_btn/on").Active = !attributes;
    }

    void PreAttrList(List<PreAttribute> ranges) =>
        ViewHelper.FormatTemplate(F(Preview + "attribute/attrTemp"), F(Preview + "attribute/Grid"), ranges, (PreAttribute range, Node row) =>
        {
            row.Get<Label>("name").Text = NameOf(range.Type);
            row.Get<Label>("value").Text = $"{range.MinValue}~{range.MaxValue}";
        });

    /// <summary>
    /// Tapping a skill calls this method again with that skill's index, which redraws both the
    /// description and the marks. An empty list gives an empty description.
    /// </summary>
    void PreSkillList(List<RefineSkillTemplate> skills, int chosen)
    {
        Write(Preview + "skill/describe", skills.ElementAtOrDefault(chosen)?.SkillDescribe ?? "");
        ViewHelper.FormatTemplate(F(Preview + "skill/skillList/item"), F(Preview + "skill/skillList/Grid"), skills, (skill, i, row) =>
        {
            row.Get<Label>("name").Text = skill.NameSkill;
            row.Find("select").Active = i == chosen;
            row.Events.Click = _ => PreSkillList(skills, i);
        });
    }

    // ---- the transfer

    public void MoveSurePanel()
    {
        // Collects what the player would lose. The skill warning needs two different skills: 5 and
        // 7 raise it, while 5 and 0 do not, as 0 stands for no skill or an empty slot. The last
        // text is added in every case, so the dialog has something to say; AskMove checks the
        // slots after the player confirms.
        var (left, right) = (Manager._selectVo_Left, Manager._selectVo_Right);
        List<string> warnings = [];
        if (left is { IsSave: true } || right is { IsSave: true }) warnings.Add("xilian_change_loses_roll");
        if (right is { InstanceEquipData.HasLevels: true }) warnings.Add("xilian_change_loses_levels");
        if (SkillOf(left) != 0 && SkillOf(right) != 0 && SkillOf(left) != SkillOf(right)) warnings.Add("xilian_change_replaces_skill");
        warnings.Add("xilian_change_warning");
        UIManager.Instance.ShowDialog(eDialogSureType.eRefineMove, string.Join('\n', warnings.Select(LanguageManager.GetText)));

        static uint SkillOf(RefineEquipVo? piece) => piece?.InstanceEquipData.u32PassivitySkill ?? 0;
    }

    /// <summary>Shows the selected piece in the left slot, and empties the right one.</summary>
    public void RefreshRefineMove()
    {
        Manager._selectVo_Right = null;
        RightItemActive(false);
        // Takes SelectVo, which after a transfer is the left piece with its new properties, so the
        // slot does not go on holding the old entry.
        ShowSelectItemMoveMsg(SelectItem.item_left);
    }

    /// <summary>
    /// Only marks the slot. It is filled by the next tap on a list row, and it stays chosen for
    /// later taps until the other slot is tapped.
    /// </summary>
    void ShowSelectItemMsg(SelectItem slot)
    {
        _selectPre = slot;
        F(Move + "left/item/select").Active = slot == SelectItem.item_left;
        F(Move + "right/item/select").Active = slot == SelectItem.item_right;
    }

    void ShowSelectItemMoveMsg(SelectItem slot)
    {
        if (Manager.SelectVo is not { } piece || slot == SelectItem.None) return;
        if (slot == SelectItem.item_left)
        {
            Manager._selectVo_Left = piece;
            ShowSide(F(Move + "left"), piece, piece.NameAndLevel, piece.RefineAtrb);
            return;
        }
        Manager._selectVo_Right = piece;
        RightItemActive(true);
        ShowSide(F(Move + "right"), piece, piece.NameAndLevel, piece.RefineAtrb, firstRow: REFINE_ATTR_COUNT);
        // A worn piece is still shown in the right slot, with a message; the refusal itself comes
        // in AskMove, because this piece would be used up.
        if (IsWorn(piece)) ViewHelper.DisplayMessageLanguage("xilian_change_EquipError");
    }

    /// <summary>
    /// The slot shows either the piece or the add button with the explanation, so the two groups
    /// are switched in opposite directions.
    /// </summary>
    void RightItemActive(bool active)
    {
        foreach (string part in (string[])["item/icon", "item/tag", "item/equipName", "attribute"]) F($"{Move}right/{part}").Active = active;
        F(Move + "right/item/addBtn").Active = F(Move + "right/explain").Active = !active;
    }
}
