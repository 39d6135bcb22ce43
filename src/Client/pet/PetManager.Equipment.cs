using static Qinglan.MsgConstant;

namespace Qinglan;

// The equipment of pets: what lies in the bag, what is worn, and what the window has picked of it.
partial class PetManager
{
    /// <summary>The pieces in the bag, by their place.</summary>
    public SortedDictionary<int, EquipmentStruct> PetEquipmentInfoList { get; } = [];

    /// <summary>The pet whose equipment is on show.</summary>
    public PetDataVo? currentSelectPetEquipPDV;
    /// <summary>The piece that was tapped last, and the one that is being worked on.</summary>
    public EquipmentStruct? currentEquipInfo, mainEquipInfo;
    /// <summary>The materials of a promotion.</summary>
    public readonly EquipmentStruct?[] fitEquipInfos = new EquipmentStruct?[PetRules.PromotionMaterials];
    public bool isUseProtect, isOpenFromPetView;
    /// <summary>True if the operation uses up bound materials, which bind the result.</summary>
    public bool isBind;

    public int fitEquipNum => fitEquipInfos.Count(piece => piece is not null);

    // ---- bag and pet

    public EquipmentStruct? GetPetEquipMentInBagByInstanceId(int instanceId) => PetEquipmentInfoList.GetValueOrDefault(instanceId);
    public void Delete(int instanceId) => PetEquipmentInfoList.Remove(instanceId);

    public void ChangePetEquipment(EquipmentStruct piece)
    {
        if (piece.templateId == 0) Delete(piece.instanceId);
        else PetEquipmentInfoList[piece.instanceId] = piece;
    }

    /// <param name="depotPage">The page of the warehouse that holds the piece; null for the bag.</param>
    public void ChangePetEquipData(ulong petId, int? depotPage, EquipmentStruct piece)
    {
        if (petId != 0) ChangeWorn(GetPetDataByID(petId), piece);
        else if (depotPage is { } page) DepotManager.Instance.AddDepotEquip(piece, page);
        else if (piece.itemNum != 0) ChangePetEquipment(piece);
        else if (PetEquipmentInfoList.Remove(piece.instanceId)) Gate.Send(MSG_PET_EQUIP_EQUIP_LIST_REFRESH);
    }

    public static bool IsHadPetEquipMentOnPet(PetDataVo pet) => GetPetEquipMentNumOnPet(pet.petEquipments) > 0;

    /// <param name="worn">The equipment of one pet.</param>
    public static int GetPetEquipMentNumOnPet(Dictionary<ePetEquipPart, EquipmentStruct>? worn) =>
        worn?.Values.Count(static piece => piece.templateId != 0) ?? 0;

    /// <summary>For scripts: a copy of the piece as it is now, by which <see cref="GetPetEquipmentInBagByBaseInfo"/> can find it again after an
    /// operation.</summary>
    public static EquipmentStruct? CloneInfo(EquipmentStruct? piece)
    {
        var copy = piece?.Clone();
        if (copy is not null) (copy.endTime, copy.bind) = (piece!.endTime, piece.bind);
        return copy;
    }

    /// <summary>For scripts: finds a piece after an operation, either in its old place, or one like it that is not picked for anything.</summary>
    /// <param name="equipInfo">A copy of the piece from before the operation. It is changed here in the same way as the piece.</param>
    public EquipmentStruct? GetPetEquipmentInBagByBaseInfo(EquipmentStruct? equipInfo, bool isStrengthenSuccess, bool isFusionAdvancedSuccess)
    {
        if (equipInfo is null) return null;
        if (isStrengthenSuccess || isFusionAdvancedSuccess) equipInfo.bBind |= isBind;
        if (isStrengthenSuccess) equipInfo.intensifyLevel++;
        if (isFusionAdvancedSuccess && RowOf(equipInfo.templateId).PetEquipmentUpID is not 0 and var next) equipInfo.templateId = next;
        return PetEquipmentInfoList.Values.FirstOrDefault(piece =>
            (piece.templateId, piece.bBind, piece.intensifyLevel, piece.endTime)
                == (equipInfo.templateId, equipInfo.bBind, equipInfo.intensifyLevel, equipInfo.endTime)
            && (piece.instanceId == equipInfo.instanceId || !fitEquipInfos.Append(mainEquipInfo).Any(picked => picked?.instanceId == piece.instanceId)));
    }

    public static Dictionary<eFighintPropertyCate, int> SetPetEquipmentAttrOnPet(PetDataVo vo) => vo.petEquipments.Values
        .SelectMany(AttributesOf).AggregateBy(attribute => attribute.Type, 0, (sum, attribute) => sum + attribute.Value).ToDictionary();

    public int GetEquipPower(EquipmentStruct equipStr) =>
        AttributesOf(equipStr).Sum(attribute => StrengThenManager.Instance.countPower(attribute.Value, (int)attribute.Type)) / EquipmentRules.PowerUnit;

    public static EquipmentTemplate RowOf(uint templateId) => ConfigDataManager.GetInstance().getPetEquipTemplate().getTemplateData((int)templateId);

    /// <summary>The table row of a level of strengthening. Its ID is 0 if there is no such level.</summary>
    public static PetEquipmentQiangHuaTemplate StrengthenRowOf(long level) =>
        ConfigDataManager.GetInstance().getPetEquipStrengthenTemplate().getTemplateData((int)level);

    public void OpenPetEquipWnd(int indexPanel)
    {
        var pet = isOpenFromPetView ? SelectPetData : GetPetDataByIndex(0);
        isOpenFromPetView = false;
        if (!FastOpenManager.Instance.CheckFunctionIsOpen(FunctionName.openPetEquipWnd, true)) return;
        if (pet is null) ViewHelper.DisplayLanguage(NoPet);
        else UIManager.Instance.OpenAlone(() => UIManager.Instance.openWindowAsy<PetEquipView>(PetEquipView.Window, complete: _ =>
        {
            currentSelectPetEquipPDV = pet;
            Gate.Send(MSG_PET_EQUIP_PANEL_BY_INDEX, indexPanel);
        }));
    }

    // ---- requests

    public void RequestTakeUpEquip()
    {
        if (currentSelectPetEquipPDV is { } pet && currentEquipInfo is { } piece && AreStillThere(piece))
            new C2S_820_GCReqPetEquip(pet.InstanceId, piece.instanceId).Send();
    }

    public void RequestTakeOffEquip()
    {
        if (currentSelectPetEquipPDV is { } pet && currentEquipInfo is { } piece) new C2S_821_GCReqUnPetEquip(pet.InstanceId, piece.petEquipPart).Send();
    }

    public static void AskToTakeOffAll(eDialogSureType purpose) =>
        UIManager.Instance.ShowDialog(purpose, LanguageManager.GetText("pet_Equip_eFPC_Take_Off_All_Pet_Equips"));

    /// <summary>Takes off all equipment of these pets, but only if the bag has room for all pieces and one more.</summary>
    public void RequestTakeOffAllPetEquip(params PetDataVo?[] pets)
    {
        var worn = (from pet in pets.OfType<PetDataVo>() from part in pet.petEquipments.Keys select (pet.InstanceId, part)).ToList();
        if (worn.Count >= BagManager.Instance.getBagUnUseSize()) NetErrorMessage.Show(ResultCodes.BagFull);
        else foreach (var (petId, part) in worn) new C2S_821_GCReqUnPetEquip(petId, part).Send();
    }

    public void RequestPromotion()
    {
        if (AreStillThere([mainEquipInfo, .. fitEquipInfos])) new C2S_822_GCReqPetEquipQualityUp(mainEquipInfo, fitEquipInfos, isUseProtect).Send();
    }

    public void RequestStrenthen() => AskFor(new C2S_823_GCReqPetEquipIntensify(mainEquipInfo, isBind));
    public void RequestFusionAdvanced() => AskFor(new C2S_824_GCReqPetEquipEquipmentUp(mainEquipInfo, isBind));
    public void RequestResolve() => AskFor(new C2S_825_GCReqPetEquipDisintegrate(mainEquipInfo));

    void AskFor(ClientRequest operation)
    {
        if (AreStillThere(mainEquipInfo)) operation.Send();
    }

    /// <summary>True if the picked pieces are still in their places. If not, all of them are unpicked.</summary>
    bool AreStillThere(params EquipmentStruct?[] picked) => GrowthChecks.AreStillThere(LetGo, picked);

    void LetGo()
    {
        mainEquipInfo = currentEquipInfo = null;
        ClearMaterials();
        Gate.Send(MSG_PET_EQUIP_EQUIP_LIST_REFRESH);
        Gate.Send(MSG_PET_EQUIP_REFRESH_PANEL);
    }

    // ---- results

    /// <summary>Called after an operation, when the server has already sent the changed pieces. A picked piece is replaced by what now lies in its
    /// place, or is unpicked.</summary>
    public void TakeEquipmentResult(int code)
    {
        bool keepsMain = code is PetEquipmentCode.NotPromoted or PetEquipmentCode.Strengthened or PetEquipmentCode.Advanced or PetEquipmentCode.NotAdvanced;
        mainEquipInfo = keepsMain && mainEquipInfo is { } before ? GetPetEquipMentInBagByInstanceId(before.instanceId) : null;
        if (code == PetEquipmentCode.Advanced && RowOf(mainEquipInfo?.templateId ?? 0).PetEquipmentUpID == 0) mainEquipInfo = null;
        currentEquipInfo = null;
        if (code != PetEquipmentCode.NotPromoted || !isUseProtect) ClearMaterials();
        bool changesPet = code is PetEquipmentCode.Worn or PetEquipmentCode.TakenOff;
        if (changesPet) Gate.Send(MSG_PET_EQUIP_TAKE_UP_OR_OFF);
        else if (code != PetEquipmentCode.Resolved)
        {
            AudioManager.Instance.PlayResult(succeeded: code is not (PetEquipmentCode.NotPromoted or PetEquipmentCode.NotAdvanced));
            Gate.Send(MSG_PET_EQUIP_PROMOTE_FUSIONADVANCE_STRENGTH, code);
        }
        Gate.Send(MSG_PET_EQUIP_EQUIP_LIST_REFRESH);
        Gate.Send(MSG_PET_EQUIP_REFRESH_PANEL);
        Gate.Send(changesPet ? MSG_PET_EQUIP_PANEL_ATTRIBUTE : MSG_PET_EQUIP_REFRESH_EXPEND_ITEMS);
    }

    public void ClearMaterials()
    {
        Array.Clear(fitEquipInfos);
        isUseProtect = false;
    }

    static IEnumerable<AttributeValue> AttributesOf(EquipmentStruct piece) => piece.BaseAtrb.Concat(piece.StrengThenAtrb);

    /// <summary>Changes what a pet wears. A record without an item means that a piece was taken off; its field for the place in the bag then names
    /// the part of the body.</summary>
    static void ChangeWorn(PetDataVo? pet, EquipmentStruct piece)
    {
        if (piece.templateId == 0) pet?.petEquipments.Remove((ePetEquipPart)piece.instanceId);
        else pet?.petEquipments[piece.petEquipPart] = piece;
    }
}
