/*
 * Lets the player place pieces of equipment, see the cost and the result, and ask for one of four
 * operations. The main piece, the materials, the chosen piece and the use of protection are kept
 * in PetManager, so the methods here change those fields and then call Redraw. A tap on the add
 * button goes through WhyNotPlaced to the method of the current tab; a tap on a request button
 * goes through checks that refuse, ask the player, or send. Gold and items are drawn from the same
 * Materials list that the checks use.
 */
using static Qinglan.eDialogSureType;
using static Qinglan.PetWidgets;

namespace Qinglan;

// Promoting, advancing, strengthening and resolving equipment. Only the server checks whether the player has the gold.
partial class PetEquipView
{
    /// <summary>
    /// These are names of nodes, and the delete handler also uses them to tell which slot was
    /// tapped.
    /// </summary>
    const string MAIN_EQUIPNAME = "equip", EQUIP_PRE_NEXT = "equipNext", BTN_PET_EQUIP_DEL = "btnPetEquipDel";
    const string FIRST_FITEQUIPNAME = "equip0", SECOND_FITEQUIPNAME = "equip1", THIRD_FITEQUIPNAME = "equip2", FOURTH_FITEQUIPNAME = "equip3";
    /// <summary>
    /// The position here is the index in Pets.fitEquipInfos, so the order must not change.
    /// </summary>
    static readonly string[] materialSlots = [FIRST_FITEQUIPNAME, SECOND_FITEQUIPNAME, THIRD_FITEQUIPNAME, FOURTH_FITEQUIPNAME];

    /// <summary>For each tab, the cells of the items that its operation takes.</summary>
    static readonly string[][] costCells = [[], ["useItems/useItem1"], ["item", "itemother"], ["item"], []];

    static EquipmentStruct? Main => Pets.mainEquipInfo;
    /// <summary>
    /// Without a main piece this asks for the row of id 0.
    /// </summary>
    static EquipmentTemplate MainRow => PetManager.RowOf(Main?.templateId ?? 0);

    /// <summary>True if the main piece has the highest level that its stage allows.</summary>
    static bool IsAtHighestLevel => Main is not null && PetManager.StrengthenRowOf(Main.intensifyLevel + 1) is var next
        && (next.Id < 1 || next.LimitLevel > MainRow.UPLevel);

    /// <summary>The items that the operation of the tab takes.</summary>
    List<IdStruct> Materials => Main is null ? [] : Tab switch
    {
        PetEquipTab.Promotion when Pets.isUseProtect => [Protection((int)Main.Item.quality)],
        PetEquipTab.FusionAdvanced => MainRow.PetEquipmentUpItem ?? [],
        PetEquipTab.Strengthen when !IsAtHighestLevel && PetManager.StrengthenRowOf(Main.intensifyLevel).ItemUsed is { } item => [item],
        _ => [],
    };

    /// <summary>
    /// The last arm serves resolving. Strengthening costs nothing at the highest level, where it
    /// cannot be asked for.
    /// </summary>
    int curExpendGoldCount => Main is null ? 0 : Tab switch
    {
        PetEquipTab.Promotion => MainRow.QualityPromoteGold,
        PetEquipTab.FusionAdvanced => MainRow.EquipmentUpGold,
        PetEquipTab.Strengthen => IsAtHighestLevel ? 0 : PetManager.StrengthenRowOf(Main.intensifyLevel).SpendMoney,
        _ => MainRow.DisintegrateGold,
    };

    void BindOperations()
    {
        BindAddOrDelete("btnPetEquipAdd");
        RegistUIButton("Right/promotion/protectFitEquip", OnClickAddProtectPromote);
        foreach (string slot in materialSlots) BindAddOrDelete($"promotion/{slot}/{BTN_PET_EQUIP_DEL}");
        // In the order of the tabs after Equip, since the index is the tab's value less 1:
        // Promotion is 1 and takes requests[0].
        Action[] requests = [OnClickRequestPromotion, OnClickRequestFusionAdvanced, OnClickRequestStrengthen, OnClickRequestResolve];
        foreach (var tab in Enum.GetValues<PetEquipTab>().Skip(1))
        {
            string panel = panels[(int)tab];
            BindAddOrDelete($"{panel}/{MAIN_EQUIPNAME}/{BTN_PET_EQUIP_DEL}");
            RegistUIButton($"Right/{panel}/btnPet{tab}", requests[(int)tab - 1]);
        }
    }

    /// <summary>
    /// The button is registered from the window's root, hence "Right/", but found again from right,
    /// without it.
    /// </summary>
    void BindAddOrDelete(string button) => RegistUIButton($"Right/{button}", () => OnClickAddOrDeleteEquip(right.Find(button)));

    void OnClickAddOrDeleteEquip(Node button)
    {
        // One handler serves both kinds of button, told apart by name. The parent of a delete
        // button is the slot: a tap on "promotion/equip2/btnPetEquipDel" passes "equip2", which is
        // index 2 of the materials.
        if (button.Name == BTN_PET_EQUIP_DEL) DelEquipInSelectPanel(button.Parent!.Name);
        else AddEquipToSelectPanel();
    }

    /// <summary>Takes a piece out of the panel. Without the main piece the others make no sense, so they are taken out with it.</summary>
    void DelEquipInSelectPanel(string slot)
    {
        // Kept aside because ClearMainAndFitEquipInfo sets the field to null, and it may have to
        // be put back below.
        var chosen = Pets.currentEquipInfo;
        if (slot == MAIN_EQUIPNAME) ClearMainAndFitEquipInfo();
        else Pets.fitEquipInfos[Array.IndexOf(materialSlots, slot)] = null;
        // Can switch protection off but not on: with no material left there is nothing to protect.
        Pets.isUseProtect &= Pets.fitEquipNum > 0;
        // Where the panel no longer has a material, the player has to choose a piece anew. A piece that he did not resolve stays chosen.
        Pets.currentEquipInfo = Tab == PetEquipTab.Resolve || Pets.fitEquipNum > 0 ? chosen : null;
        Redraw();
    }

    // ---- drawing

    public void RefreshPetEquipPanel()
    {
        // A full refresh takes away the selection mark, which a slot shows again through its
        // callback in RefreshEquipTemplate.
        Reveal(right, "commonSelect", false);
        Reveal(right, "choose", Main is null && Tab > PetEquipTab.Promotion);
        // Comes before the return for Equip, so that the gold rows of another tab are hidden there
        // too.
        RefreshPetEquipPanelExpendItem();
        if (Tab == PetEquipTab.Equip) return;
        RefreshEquipTemplate(MAIN_EQUIPNAME, Main);
        if (Tab == PetEquipTab.Promotion) ShowPromotion();
        else if (Tab == PetEquipTab.FusionAdvanced) RefreshNextEquipFusionAdvanced();
        else if (Tab == PetEquipTab.Strengthen) RefreshNextAttrStrenthen();
    }

    public void RefreshPetEquipPanelExpendItem()
    {
        // No cost is shown where there is no operation, or where the main piece cannot be
        // strengthened further.
        bool costs = Tab != PetEquipTab.Equip && !(Tab == PetEquipTab.Strengthen && IsAtHighestLevel);
        RefreshExpendGold(costs);
        var materials = Materials;
        // The cells and Materials go by the same index. On the FusionAdvanced tab the first item
        // goes to "item" and the second to "itemother"; a cell without an item is cleared.
        foreach (var (index, cell) in costCells[(int)Tab].Select(path => Panel.Get<ItemCell>(path)).Index())
        {
            cell.Node.Active = costs;
            RefreshExpendItemTemplate(cell, materials, index);
        }
    }

    void RefreshExpendGold(bool costs)
    {
        // The panel of promotion has rows of its own for the gold.
        var rows = Tab == PetEquipTab.Promotion ? Panel : right;
        // On the Promotion tab rows is the panel, so the common rows below right are hidden even
        // though there is a cost.
        foreach (string row in (string[])["expendMoney", "haveMoney"]) Reveal(right, row, costs && rows == right);
        Reveal(right, "ExchangeCoin", costs);
        PetGold.Show(rows, curExpendGoldCount, "expendMoney/Label", "haveMoney/Label");
    }

    static void RefreshExpendItemTemplate(ItemCell cell, List<IdStruct> materials, int index)
    {
        // An index past the end gives the default, which fails the pattern just as an item with id
        // 0 does.
        if (materials.ElementAtOrDefault(index) is { Id: not 0 } item) cell.ShowNeed(item.Id, item.Value);
        else cell.Clear();
    }

    void ShowPromotion()
    {
        var (pieces, lights) = (Pets.fitEquipInfos, Panel.Find("Effect_pos/chongwuronghe"));
        // "square" without a number stands for the main piece; square1 to square4 stand for the
        // materials at index 0 to 3.
        Reveal(lights, "square/square", Main is not null);
        foreach (var (index, piece) in pieces.Index())
        {
            RefreshEquipTemplate(materialSlots[index], piece);
            Reveal(lights, $"square/square{index + 1}", piece is not null);
        }
        // One strip serves a pair of slots: it is lit if either of the first two holds a material,
        // and the other strip does the same for the last two.
        Reveal(lights, "tiaodai/tiaodai_3", (pieces[0] ?? pieces[1]) is not null);
        Reveal(lights, "tiaodai/tiaodai_3_1", (pieces[2] ?? pieces[3]) is not null);
        RefreshSuccessCatePromote(Pets.fitEquipNum);
        Reveal(Panel, "protectFitEquip/Sprite", Pets.isUseProtect);
    }

    void RefreshSuccessCatePromote(int materials) =>
        Write(Panel, "success", string.Format(TextOf("Success_Rate"), PetRules.PromotionChance(materials)));

    void RefreshNextEquipFusionAdvanced()
    {
        // An id of 0 means that the piece has no further stage; null then goes to the cell and to
        // the list of attributes.
        var next = MainRow.PetEquipmentUpID == 0 ? null : EquipmentStruct.OfKind(MainRow.PetEquipmentUpID);
        RefreshNextEquipTemplateFusionAdvanced(next);
        RefreshEquipBaseInfo(next);
    }

    void RefreshNextEquipTemplateFusionAdvanced(EquipmentStruct? next) => Panel.Get<PetPieceCell>(EQUIP_PRE_NEXT).ShowPiece(next);

    void RefreshEquipBaseInfo(EquipmentStruct? next)
    {
        Reveal(Panel, "baseInfoDes", Main is not null);
        AttributeRow.ShowAll(Panel.Find("baseInfo"), Panel.Find("infoGrid"), Main?.BaseAtrb ?? [], next?.BaseAtrb);
    }

    void RefreshNextAttrStrenthen()
    {
        // The level is the highest if the next row has no valid id or its LimitLevel is above the
        // UPLevel of the main piece. With UPLevel 10, a piece at 10 whose next row asks for 11 is
        // at the end.
        bool highest = IsAtHighestLevel;
        // Null both at the highest level and without a main piece, and null + 1 stays null. A
        // piece at level 3 thus shows curAttr for 3 and nextAttr for 4; one at the highest level
        // shows just maxStrengthenLevel; with no piece the three blocks are hidden.
        long? now = highest ? null : Main?.intensifyLevel;
        RefreshEquipBaseInfoStrengthen("curAttr", now);
        RefreshEquipBaseInfoStrengthen("nextAttr", now + 1);
        RefreshEquipBaseInfoStrengthen("maxStrengthenLevel", highest ? Main?.intensifyLevel : null);
        Reveal(Panel, "sp", now is not null);
        Reveal(Panel, "btnPetStrengthen", !highest);
    }

    /// <param name="level">The level to describe; null hides the block.</param>
    void RefreshEquipBaseInfoStrengthen(string name, long? level)
    {
        var block = Panel.Find(name);
        block.Active = level is not null;
        if (level is null) return;
        Write(block, "level", $"{level}级");
        // A part that has no entry at this level counts as having no gains.
        var gains = PetManager.StrengthenRowOf(level.Value).ePetEquipPartAttrDic.GetValueOrDefault(MainRow.petEquipPart) ?? [];
        // Hidden first, so that rows from a longer list drawn before do not stay visible.
        foreach (var row in block.Find("infoGrid").Children) row.Active = false;
        Global.RefreshBaseInfo(gains, block.Find("infoGrid"), block.Find("baseInfo"), "", "-", "cb9653", "cb9653");
    }

    void RefreshEquipTemplate(string name, EquipmentStruct? piece)
    {
        var slot = Panel.Find(name);
        // The callback moves the one mark that the slots share onto this slot.
        slot.Get<PetPieceCell>().ShowPiece(piece, () =>
        {
            Reveal(right, "commonSelect", true);
            right.Find("commonSelect").WorldPosition = slot.WorldPosition;
        });
        Reveal(slot, BTN_PET_EQUIP_DEL, piece is not null);
    }

    // ---- placing

    public void AddFitEquipToSelectPanelPromotion(EquipmentStruct piece)
    {
        // Takes the first empty slot. IndexOf gives -1 when the four are full; the piece is then
        // not placed, and the panel is just drawn again.
        if (Array.IndexOf(Pets.fitEquipInfos, null) is >= 0 and var free) Pets.fitEquipInfos[free] = piece;
        Redraw();
    }

    void AddEquipToSelectPanel()
    {
        // Having chosen no piece and having chosen one that the pet wears are refused with the
        // same text.
        if (Pets.currentEquipInfo is not { bEquipBody: false } piece) Refuse("Add_Equip_Is_Null");
        else if (WhyNotPlaced(piece) is { } reason) Refuse(reason);
        else if (Tab == PetEquipTab.Promotion) AddEquipToSelectPanelPromotion(piece);
        else if (Tab == PetEquipTab.FusionAdvanced) AddEquipToSelectPanelFusionAdvanced(piece);
        else if (Tab == PetEquipTab.Strengthen) AddEquipToSelectPanelStrengthen(piece);
        else AddEquipToSelectPanelResolve(piece);
        Redraw();
    }

    /// <summary>
    /// Gives the key of the reason, or null if the piece may be placed. The first arm that fits
    /// wins, so on a full promotion panel even a piece already placed there is answered with
    /// "Is_Enough_Promotion". Quality is compared last, and just when a main piece is there to
    /// compare with.
    /// </summary>
    string? WhyNotPlaced(EquipmentStruct piece) => Tab switch
    {
        PetEquipTab.Promotion when Pets.fitEquipNum == PetRules.PromotionMaterials => "Is_Enough_Promotion",
        _ when IsPlaced(piece) => "Add_Equip_Exists",
        PetEquipTab.Promotion when Main is not null && Main.Item.quality != piece.Item.quality => "Add_Equip_Quality_Is_Differend",
        _ => null,
    };

    /// <summary>
    /// The first piece becomes the main one and later ones become materials. A strengthened piece
    /// can be the main one without a question, but as a material it is not placed here: the player
    /// is asked first.
    /// </summary>
    void AddEquipToSelectPanelPromotion(EquipmentStruct piece)
    {
        if (IsLegend(piece)) Refuse("Is_Not_Promotion");
        else if (Main is null) PlaceMain(piece);
        else if (piece.intensifyLevel > 0) Confirm(ePetEquipAddHadStrengthen, "Equip_Had_Strengthen");
        else AddFitEquipToSelectPanelPromotion(piece);
    }

    static void AddEquipToSelectPanelFusionAdvanced(EquipmentStruct piece)
    {
        if (PetManager.RowOf(piece.templateId).PetEquipmentUpID == 0) Refuse("Is_Not_FusionAdvanced");
        else PlaceMain(piece);
    }

    static void AddEquipToSelectPanelStrengthen(EquipmentStruct piece) => PlaceMain(piece);
    static void AddEquipToSelectPanelResolve(EquipmentStruct piece) => PlaceMain(piece);

    /// <summary>
    /// A main piece is not replaced; it has to be taken out before another can go in.
    /// </summary>
    static void PlaceMain(EquipmentStruct piece)
    {
        if (Main is null) Pets.mainEquipInfo = piece;
        else Refuse("Add_Equip_Is_Enough");
    }

    static bool IsLegend(EquipmentStruct piece) => (int)piece.Item.quality == PetRules.LegendaryQuality;

    void OnClickAddProtectPromote()
    {
        // Protection needs both a main piece and a material, because its item depends on the
        // quality of the one and its amount on the number of the others.
        if (Main is null) Refuse("Add_Equip_Is_Null");
        else if (Pets.fitEquipNum == 0) Refuse("Fit_Equip_Is_None_Promotion");
        else Pets.isUseProtect = Input.Switched(Pets.isUseProtect);
        Redraw();
    }

    /// <summary>
    /// Also drops the chosen piece; DelEquipInSelectPanel puts it back on the Resolve tab.
    /// </summary>
    static void ClearMainAndFitEquipInfo()
    {
        Pets.mainEquipInfo = null;
        Pets.currentEquipInfo = null;
        Pets.ClearMaterials();
    }

    // ---- asking

    void OnClickRequestPromotion()
    {
        // Checked in this order, so the player is told the first thing that is missing.
        // LacksMaterials concerns just the protection items, and is false without protection. The
        // question about binding comes up if an unbound main piece would take a bound material;
        // empty slots do not count.
        if (Main is null) Refuse("Main_Equip_Is_None_Promotion");
        else if (Pets.fitEquipNum == 0) Refuse("Fit_Equip_Is_None_Promotion");
        else if (LacksMaterials) Refuse("ExpentItems_Is_Not_Enough");
        else if (!Main.bBind && Pets.fitEquipInfos.Any(piece => piece?.bBind == true)) Confirm(ePetEquipPromotion, "Equip_Had_Bind");
        else Pets.RequestPromotion();
    }

    void OnClickRequestFusionAdvanced() => RequestWithMaterials(ePetEquipFusionAdvanced, Pets.RequestFusionAdvanced);
    void OnClickRequestStrengthen() => RequestWithMaterials(ePetEquipStrenthen, Pets.RequestStrenthen);

    /// <summary>Sends a request that uses up materials. Bound materials bind the piece, so the player is asked first.</summary>
    void RequestWithMaterials(eDialogSureType purpose, Action send)
    {
        // Set before the checks, so that the manager already has the value when the dialog opens
        // or the request is sent. If 5 items are needed and 3 unbound ones are owned, bound ones
        // must be used and this is true.
        Pets.isBind = Materials.Exists(item => ItemManager.GetInstance().GetNotBindItemById((uint)item.Id) < item.Value);
        if (Main is null) Refuse("Main_Equip_Is_None");
        else if (LacksMaterials) Refuse("ExpentItems_Is_Not_Enough");
        else if (Pets.isBind && !Main.bBind) Confirm(purpose, "ExpendItems_Had_Bind");
        else if (Materials.Count > 0) send();
    }

    static void OnClickRequestResolve()
    {
        // Resolving takes no items, so it goes without RequestWithMaterials; just a strengthened
        // piece calls for a question first.
        if (Main is null) Refuse("Main_Equip_Is_None");
        else if (Main.intensifyLevel > 0) Confirm(ePetEquipResolve, "Equip_Had_Strengthen_Resolve");
        else Pets.RequestResolve();
    }

    /// <summary>
    /// False for an empty list, so an operation that takes no items passes.
    /// </summary>
    bool LacksMaterials => Materials.Exists(item => Owned(item.Id) < item.Value);

    static IdStruct Protection(int quality)
    {
        var table = ConfigDataManager.GetInstance().getPetEquipBaoHuQuanTemplate();
        // The amount depends on the number of materials placed, so the cost must be drawn again
        // whenever a piece is added or taken out.
        return new(table.getNeedDeputyEquipmentItemId(quality), table.getNeedDeputyEquipmentItemNum(quality, Pets.fitEquipNum));
    }

    static void Refuse(string key) => Tell(Keys + key);
    /// <summary>
    /// Just opens the question and sends nothing itself; purpose tells the dialog what is being
    /// confirmed.
    /// </summary>
    static void Confirm(eDialogSureType purpose, string key) => UIManager.Instance.ShowDialog(purpose, TextOf(key));
}
