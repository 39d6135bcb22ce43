/*
 * Draws the window for pet equipment: the pets and what the chosen pet wears, a panel for each
 * tab, and the list of pieces. Selecting a tab raises tabs.Selected, which redraws the whole
 * window for that tab. The chosen pet, the current piece and the placed pieces are held by
 * PetManager, so a handler changes them there first and redraws afterwards. The mediator turns
 * game messages into calls of the same refresh methods. OnDisable resets the shared state when the
 * window goes away.
 */
using static Qinglan.MsgConstant;
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>
/// The number of a member is its index in panels and, plus one, the number of its tab node:
/// Strengthen is 3, so it has the panel "strengthen" and the node tab4. The member's name also goes
/// into the key of its title, so renaming one changes which text is looked up.
/// </summary>
enum PetEquipTab { Equip, Promotion, FusionAdvanced, Strengthen, Resolve }

/// <summary>The window of pets' equipment. Pieces are put on and taken off through their tips; the other tabs work on pieces of the bag.</summary>
sealed partial class PetEquipView : UIBase
{
    public const string Window = "ui_petEquip";
    const string Keys = "pet_Equip_eFPC_";
    const int CellsInView = 10;
    const uint AnyPiece = 11120831;
    /// <summary>
    /// Stands in the order of PetEquipTab, whose values index it.
    /// </summary>
    static readonly string[] panels = ["attribute", "promotion", "fusionAdvanced", "strengthen", "resolve"];

    readonly TabPages<PetEquipTab> tabs = new();

    [Child("show")] Node show = null!;
    [Child("Right")] Node right = null!;
    /// <summary>The marked part of the pet's equipment.</summary>
    ePetEquipPart curSelectEquipPart = ePetEquipPart.ePetBell;
    /// <summary>The effect of the last result.</summary>
    ResultEffect? effect;

    static PetManager Pets => PetManager.Instance;
    PetEquipTab Tab => tabs.Current;
    string curPetEquipPanelName => (Tab == PetEquipTab.Equip ? "宠物" : "装备") + TitleOf(Tab);
    Node Panel => right.Find(panels[(int)Tab]);

    public override ViewMediator Register() => new PetEquipMediator(this);

    public override void OnLoadUI(bool closeTouchStick, object? args)
    {
        base.OnLoadUI(closeTouchStick, args);
        foreach (var tab in Enum.GetValues<PetEquipTab>())
        {
            tabs.Add(tab, F($"tab/tab{(int)tab + 1}"), right.Find(panels[(int)tab]));
            Write(Node, $"tab/tab{(int)tab + 1}/Label", TitleOf(tab));
        }
        // The handler ignores the argument and reads tabs.Current, so Current must already be the
        // new tab when the event is raised.
        tabs.Selected += _ => RefreshPanelByToggleValue();
        foreach (var cell in show.Find("petList").Children) OnTap(cell.Find("show_select_pet"), () => OnClickRefreshCurrentPet(cell.Number()));
        BindOperations();
        WriteCaptions();
    }

    public override void OnOpneUI(object? args)
    {
        OpenPetEquipWnd(0);
        FollowWealth(Redraw);
    }

    /// <summary>
    /// The chosen pet and the tips mode belong to singletons that outlive the window, so they are
    /// put back here. With no chosen pet, RefreshPetList returns at once if a message still
    /// arrives.
    /// </summary>
    public override void OnDisable()
    {
        base.OnDisable();
        Pets.currentSelectPetEquipPDV = null;
        TipsManager.Instance.TipsOpenWindow = TipsOpenWindowType.None;
        ClearMainAndFitEquipInfo();
    }

    /// <summary>Shows the player's first pet, and the tab with this index.</summary>
    public void OpenPetEquipWnd(int index)
    {
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.openPetEquipWnd, true)) return;
        // The pet is stored and tested in one step. Without a pet only the notice appears and no
        // tab is selected, so the redraw that a selection brings does not run.
        if ((Pets.currentSelectPetEquipPDV = Pets.GetPetDataByIndex(0)) is null) ViewHelper.DisplayLanguage(PetManager.NoPet);
        else RefreshToggleAndPanelByIndex(index);
    }

    /// <summary>
    /// The cast is unchecked, so callers must pass 0 to 4.
    /// </summary>
    public void RefreshToggleAndPanelByIndex(int index) => tabs.Select((PetEquipTab)index);

    public void Redraw()
    {
        RefreshPetList();
        RefreshPetEquipListPanel();
        RefreshPetEquipPanel();
    }

    public void RefreshPetList()
    {
        if (Pets.currentSelectPetEquipPDV is not { } pet) return;
        ShowPets(show.Find("petList"), Pets.DictionaryPetData, pet);
        ShowCurrentPetInfo(pet);
    }

    void ShowCurrentPetInfo(PetDataVo pet)
    {
        show.Get<PetStage>("data").Show(pet);
        RefreshEquipsOnPet(pet);
        ShowCurrentPetAttributeInfo(pet);
    }

    /// <summary>
    /// Tapping an empty place marks it and calls this method again, which moves the mark and binds
    /// the handlers anew for the same pet.
    /// </summary>
    void RefreshEquipsOnPet(PetDataVo pet)
    {
        var cells = show.Find("data/equipList");
        PetPieceCell.ShowWorn(cells, pet, OnClickSelectEquipPart);
        foreach (var cell in cells.Children)
        {
            // The cell's number is read as the part, so the numbers of the cells must agree with
            // the values of ePetEquipPart.
            var part = (ePetEquipPart)cell.Number();
            Reveal(cell, "select", part == curSelectEquipPart);
            // On an empty place there is no icon that could be tapped.
            cell.Events.Click = pet.petEquipments.ContainsKey(part) ? null : _ =>
            {
                curSelectEquipPart = part;
                RefreshEquipsOnPet(pet);
            };
        }
    }

    void OnClickSelectEquipPart(EquipmentStruct worn)
    {
        curSelectEquipPart = worn.petEquipPart;
        OnClickRefrshCurrentEquip(worn);
    }

    /// <summary>For scripts: gives all places on the pet the tips of one and the same piece, or removes these tips.</summary>
    public void AddOrDelBtnTipsMsg(bool isAdd)
    {
        // GetOrNull lets the removal pass over places that have no tips.
        foreach (var cell in show.Find("data/equipList").Children)
            if (isAdd) BtnTipsMsg.On(cell.Find("equipIcon")).Hold(new ItemInfo(AnyPiece, 0, 0, 0));
            else cell.Find("equipIcon").GetOrNull<BtnTipsMsg>()?.Destroy();
    }

    void ShowCurrentPetAttributeInfo(PetDataVo pet) => right.Get<PetAttributePanel>("attribute").Show(pet);

    public void RefreshPetEquipListPanel()
    {
        List<EquipmentStruct?> pieces = [.. Pets.PetEquipmentInfoList.Values];
        // On the promotion tab the notice stays hidden even without pieces, so ten empty cells are
        // drawn there; on the other tabs an empty bag gives the notice and no cells. With 3
        // pieces, 7 nulls are added, and with 12 none.
        bool tellsLack = pieces.Count == 0 && Tab != PetEquipTab.Promotion;
        Reveal(right, "equipListBG/Label", tellsLack);
        // Empty cells fill the view, to show that there is room for more.
        while (!tellsLack && pieces.Count < CellsInView) pieces.Add(null);
        ViewHelper.FormatTemplate(right.Find("equipList/equipItem"), right.Find("equipList/grid"), pieces, (piece, cell) =>
        {
            cell.Get<PetPieceCell>().ShowPiece(piece, () => OnClickRefrshCurrentEquip(piece!));
            // A cell is marked if its piece is the current one or has been placed as main or fit
            // piece. Empty cells are ruled out first, because Same reads the piece's instanceId.
            Reveal(cell, "select", piece is not null && (IsPlaced(piece) || Same(piece, Pets.currentEquipInfo)));
        });
    }

    public void RefreshPetEquipEffect(int code)
    {
        // A code outside this list gives a null place, which removes the old effect and plays
        // nothing. Promoted, for example, plays
        // "Effect/Prefab/UI/hechengchenggong/hechengchenggong" in promoteEffect/Success.
        var (place, name) = code switch
        {
            PetEquipmentCode.Promoted => ("promoteEffect/Success", "hechengchenggong"),
            PetEquipmentCode.NotPromoted => ("promoteEffect/Fail", "hechengshibai"),
            PetEquipmentCode.Strengthened => ("strengthenEffect/Success", "qianghuachenggong"),
            PetEquipmentCode.Advanced => ("fusionAdvancedEffect/Success", "jinjiechenggong"),
            PetEquipmentCode.NotAdvanced => ("fusionAdvancedEffect/Fail", "jinjieshibai"),
            _ => (null, null),
        };
        effect?.Clear();
        effect = place is null ? null : right.Get<ResultEffect>(place);
        effect?.Play($"Effect/Prefab/UI/{name}/{name}");
    }

    void RefreshPanelByToggleValue()
    {
        Write(Node, "label_title", curPetEquipPanelName);
        Reveal(right, "btnPetEquipAdd", Tab != PetEquipTab.Equip);
        Reveal(right, "hint", Tab == PetEquipTab.Equip);
        TipsManager.Instance.TipsOpenWindow = Tab == PetEquipTab.Equip ? TipsOpenWindowType.BagWindow : TipsOpenWindowType.DisplayInfo;
        effect?.Clear();
        // Has to come before Redraw, since the list marks its pieces by mainEquipInfo and
        // fitEquipInfos.
        ClearMainAndFitEquipInfo();
        Redraw();
    }

    /// <summary>
    /// An index with no pet behind it keeps the pet chosen so far.
    /// </summary>
    void OnClickRefreshCurrentPet(int index)
    {
        Pets.currentSelectPetEquipPDV = Pets.GetPetDataByIndex(index) ?? Pets.currentSelectPetEquipPDV;
        RefreshPetList();
    }

    /// <summary>
    /// The piece is stored before the list is drawn, because the mark on its cell comes from
    /// currentEquipInfo.
    /// </summary>
    void OnClickRefrshCurrentEquip(EquipmentStruct piece)
    {
        Pets.currentEquipInfo = piece;
        Reveal(right, "commonSelect", false);
        RefreshPetEquipListPanel();
    }

    /// <summary>
    /// Compares by instanceId. The pattern also rejects null and a piece whose bEquipBody is set,
    /// so neither leads to a mark in the list.
    /// </summary>
    static bool Same(EquipmentStruct piece, EquipmentStruct? other) => other is { bEquipBody: false } && other.instanceId == piece.instanceId;
    /// <summary>
    /// The main piece may be null when it is appended; Same answers that with false.
    /// </summary>
    static bool IsPlaced(EquipmentStruct piece) => Pets.fitEquipInfos.Append(Pets.mainEquipInfo).Any(other => Same(piece, other));
    static string TextOf(string key) => LanguageManager.GetText(Keys + key);
    /// <summary>
    /// Equip departs from the pattern of the other keys: it gives "pet_Equip_eFPC_Equip_Button",
    /// whereas Promotion gives "pet_Equip_eFPC_Promotion_Equip_Button".
    /// </summary>
    static string TitleOf(PetEquipTab tab) => TextOf(tab == PetEquipTab.Equip ? "Equip_Button" : $"{tab}_Equip_Button");
}

sealed class PetEquipMediator(PetEquipView view) : ViewMediator<PetEquipView>(view, MediatorName.PETEQUIPWND)
{
    /// <summary>
    /// Several messages lead to RefreshPetList because it redraws the pets, the stage, the worn
    /// pieces and the attributes together. The list of pieces and the tab's own panel are not part
    /// of it and have messages of their own.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_PET_EQUIP_PANEL_BY_INDEX] = With<int>(View.RefreshToggleAndPanelByIndex),
        [MSG_OPEN_PET_EQUIP_FROM_BAG] = With<int>(View.OpenPetEquipWnd),
        [MSG_PET_DISPLAY_PET_LIST] = _ => View.RefreshPetList(),
        [MSG_PET_EQUIP_PET_LIST_REFRESH] = _ => View.RefreshPetList(),
        [MSG_PET_EQUIP_PET_EXP_REFRESH] = _ => View.RefreshPetList(),
        [MSG_PET_EQUIP_EQUIP_LIST_REFRESH] = _ => View.RefreshPetEquipListPanel(),
        [MSG_PET_EQUIP_TAKE_UP_OR_OFF] = _ => View.RefreshPetList(),
        [MSG_PET_EQUIP_PANEL_ATTRIBUTE] = _ => View.RefreshPetList(),
        [MSG_PET_EQUIP_REFRESH_PANEL] = _ => View.RefreshPetEquipPanel(),
        [MSG_PET_EQUIP_REFRESH_EXPEND_ITEMS] = _ => View.RefreshPetEquipPanelExpendItem(),
        [MSG_PET_EQUIP_ADD_FIT_EQUIP] = With<EquipmentStruct>(View.AddFitEquipToSelectPanelPromotion),
        [MSG_PET_EQUIP_PROMOTE_FUSIONADVANCE_STRENGTH] = With<int>(View.RefreshPetEquipEffect),
    };
}
