using static Qinglan.eDialogSureType;
using static Qinglan.PetWidgets;

namespace Qinglan;

// Promoting, advancing, strengthening and resolving. The gold is left to the server to check.
partial class PetEquipView
{
    static EquipmentStruct? Main => Pets.mainEquipInfo;
    static EquipmentTemplate MainRow => PetManager.RowOf(Main?.templateId ?? 0);

    /// <summary>The main piece has the highest level that its stage allows.</summary>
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

    int Price => Main is null ? 0 : Tab switch
    {
        PetEquipTab.Promotion => MainRow.QualityPromoteGold,
        PetEquipTab.FusionAdvanced => MainRow.EquipmentUpGold,
        PetEquipTab.Strengthen => IsAtHighestLevel ? 0 : PetManager.StrengthenRowOf(Main.intensifyLevel).SpendMoney,
        _ => MainRow.DisintegrateGold,
    };

    void BindOperations()
    {
        RegistUIButton("Right/btnPetEquipAdd", AddEquipToSelectPanel);
        RegistUIButton("Right/promotion/protectFitEquip", OnClickAddProtectPromote);
        for (int i = 0; i < PetRules.PromotionMaterials; i++) BindRemoval($"promotion/equip{i}", i);
        Action[] requests = [OnClickRequestPromotion, () => RequestWithMaterials(ePetEquipFusionAdvanced, Pets.RequestFusionAdvanced),
            () => RequestWithMaterials(ePetEquipStrenthen, Pets.RequestStrenthen), OnClickRequestResolve];
        foreach (var tab in Enum.GetValues<PetEquipTab>().Skip(1))
        {
            string panel = panels[(int)tab];
            BindRemoval($"{panel}/equip", null);
            RegistUIButton($"Right/{panel}/btnPet{tab}", requests[(int)tab - 1]);
            Write(right, $"{panel}/rules", TextOf($"{tab}_Explain_Desc"));
        }
    }

    /// <param name="material">Null for the main piece, with which all go.</param>
    void BindRemoval(string slot, int? material) => RegistUIButton($"Right/{slot}/btnPetEquipDel", () =>
    {
        if (material is null) ClearMainAndFitEquipInfo();
        else Pets.fitEquipInfos[material.Value] = null;
        Pets.isUseProtect &= Pets.fitEquipNum > 0;
        Redraw();
    });

    // ---- drawing

    void RefreshPetEquipPanel()
    {
        if (Tab == PetEquipTab.Equip) return;
        ShowSlot("equip", Main);
        PetGold.Show(Panel.Find("gold"), Price);
        var materials = Materials;
        foreach (var cell in Panel.Find("items").Children)
            if (materials.ElementAtOrDefault(cell.Number()) is { Id: not 0 } item) cell.Get<ItemCell>().ShowNeed(item.Id, item.Value);
            else cell.Get<ItemCell>().Clear();
        if (Tab == PetEquipTab.Promotion) ShowPromotion();
        else if (Tab == PetEquipTab.FusionAdvanced) ShowNextStage();
        else if (Tab == PetEquipTab.Strengthen) ShowNextLevel();
    }

    void ShowPromotion()
    {
        foreach (var (index, piece) in Pets.fitEquipInfos.Index()) ShowSlot($"equip{index}", piece);
        Write(Panel, "success", string.Format(TextOf("Success_Rate"), PetRules.PromotionChance(Pets.fitEquipNum)));
        Reveal(Panel, "protectFitEquip/Sprite", Pets.isUseProtect);
    }

    void ShowNextStage()
    {
        var next = MainRow.PetEquipmentUpID == 0 ? null : EquipmentStruct.OfKind(MainRow.PetEquipmentUpID);
        Panel.Get<PetPieceCell>("equipNext").ShowPiece(next);
        ShowGains(Main?.BaseAtrb, next?.BaseAtrb);
    }

    void ShowNextLevel()
    {
        bool highest = IsAtHighestLevel;
        var next = Main is null || highest ? null : PetManager.StrengthenRowOf(Main.intensifyLevel + 1);
        ShowGains(Main?.StrengThenAtrb, next?.ePetEquipPartAttrDic.GetValueOrDefault(MainRow.petEquipPart));
        Write(Panel, "level", Main is null ? "" : highest ? TextOf("Is_Max_Strengthen") : $"强化 {Main.intensifyLevel}级 → [37e532]{next!.Level}级[-]");
        foreach (string part in (string[])["btnPetStrengthen", "gold", "items"]) Reveal(Panel, part, !highest);
    }

    void ShowGains(List<AttributeValue>? now, List<AttributeValue>? next) =>
        AttributeRow.ShowAll(Panel.Find("baseInfo"), Panel.Find("infoGrid"), now ?? [], next);

    void ShowSlot(string name, EquipmentStruct? piece)
    {
        Panel.Get<PetPieceCell>(name).ShowPiece(piece);
        Reveal(Panel, $"{name}/btnPetEquipDel", piece is not null);
    }

    // ---- placing

    public void AddFitEquipToSelectPanelPromotion(EquipmentStruct piece)
    {
        if (Array.IndexOf(Pets.fitEquipInfos, null) is >= 0 and var free) Pets.fitEquipInfos[free] = piece;
        Redraw();
    }

    void AddEquipToSelectPanel()
    {
        if (Pets.currentEquipInfo is not { bEquipBody: false } piece) Refuse("Add_Equip_Is_Null");
        else if (WhyNotPlaced(piece) is { } reason) Refuse(reason);
        else if (Main is null) Pets.mainEquipInfo = piece;
        else if (piece.intensifyLevel > 0) Confirm(ePetEquipAddHadStrengthen, "Equip_Had_Strengthen");
        else AddFitEquipToSelectPanelPromotion(piece);
        Redraw();
    }

    string? WhyNotPlaced(EquipmentStruct piece) => Tab switch
    {
        PetEquipTab.Promotion when Pets.fitEquipNum == PetRules.PromotionMaterials => "Is_Enough_Promotion",
        _ when IsPlaced(piece) => "Add_Equip_Exists",
        PetEquipTab.Promotion when Main is not null && Main.Item.quality != piece.Item.quality => "Add_Equip_Quality_Is_Differend",
        PetEquipTab.Promotion => (int)piece.Item.quality == PetRules.LegendaryQuality ? "Is_Not_Promotion" : null,
        PetEquipTab.FusionAdvanced when PetManager.RowOf(piece.templateId).PetEquipmentUpID == 0 => "Is_Not_FusionAdvanced",
        _ => Main is null ? null : "Add_Equip_Is_Enough",
    };

    void OnClickAddProtectPromote()
    {
        if (Main is null) Refuse("Add_Equip_Is_Null");
        else if (Pets.fitEquipNum == 0) Refuse("Fit_Equip_Is_None_Promotion");
        else Pets.isUseProtect = !Pets.isUseProtect;
        Redraw();
    }

    static void ClearMainAndFitEquipInfo()
    {
        (Pets.mainEquipInfo, Pets.currentEquipInfo) = (null, null);
        Pets.ClearMaterials();
    }

    // ---- asking

    void OnClickRequestPromotion()
    {
        if (Main is null) Refuse("Main_Equip_Is_None_Promotion");
        else if (Pets.fitEquipNum == 0) Refuse("Fit_Equip_Is_None_Promotion");
        else if (LacksMaterials) Refuse("ExpentItems_Is_Not_Enough");
        else if (!Main.bBind && Pets.fitEquipInfos.Any(piece => piece?.bBind == true)) Confirm(ePetEquipPromotion, "Equip_Had_Bind");
        else Pets.RequestPromotion();
    }

    /// <summary>Bound materials bind the piece, so the player is asked first.</summary>
    void RequestWithMaterials(eDialogSureType purpose, Action send)
    {
        Pets.isBind = Materials.Exists(item => ItemManager.GetInstance().GetNotBindItemById((uint)item.Id) < item.Value);
        if (Main is null) Refuse("Main_Equip_Is_None");
        else if (LacksMaterials) Refuse("ExpentItems_Is_Not_Enough");
        else if (Pets.isBind && !Main.bBind) Confirm(purpose, "ExpendItems_Had_Bind");
        else if (Materials.Count > 0) send();
    }

    static void OnClickRequestResolve()
    {
        if (Main is null) Refuse("Main_Equip_Is_None");
        else if (Main.intensifyLevel > 0) Confirm(ePetEquipResolve, "Equip_Had_Strengthen_Resolve");
        else Pets.RequestResolve();
    }

    bool LacksMaterials => Materials.Exists(item => Owned(item.Id) < item.Value);

    static IdStruct Protection(int quality)
    {
        var table = ConfigDataManager.GetInstance().getPetEquipBaoHuQuanTemplate();
        return new(table.getNeedDeputyEquipmentItemId(quality), table.getNeedDeputyEquipmentItemNum(quality, Pets.fitEquipNum));
    }

    static void Refuse(string key) => Tell(Keys + key);
    static void Confirm(eDialogSureType purpose, string key) => UIManager.Instance.ShowDialog(purpose, TextOf(key));
}
