/*
 * Sends the player's requests to hatch, rename, release or sell a pet, and applies the results of
 * renaming and of losing a pet. The request methods for renaming and releasing, and the one that
 * opens the sale, first test the pet's state here; a failed test usually shows the player a text
 * and sends nothing. The pet's data changes only when PetRenameResule or PetGiveUpResult runs, and
 * these then tell the windows through Gate messages. Questions that need a confirmation come back
 * through PetAnswers, which links each kind of dialog to the method that carries it out.
 */
using static Qinglan.MsgConstant;

namespace Qinglan;

// Hatching, naming, releasing and selling.
partial class PetManager
{
    /// <summary>
    /// Values of the result given to PetGiveUpResult. With any other value the pet is still
    /// removed, but neither success text appears.
    /// </summary>
    const int Released = 1, Sold = 2;
    const byte PetLink = 6;

    /// <summary>The names of other players' pets that were renamed, by pet ID.</summary>
    public Dictionary<ulong, string> NamesOfOthers { get; } = [];

    public void SendAskPetOpen(int bagPos) => new GSNotifyRequestPetOpen(bagPos).Send();

    /// <summary>True if the name can be used. If not, the player is told what is wrong with it.</summary>
    public static bool CheckName(string _name)
    {
        var (name, words) = (_name.Trim(), LeachDirtyManager.Instance);
        // The first fault found is the one reported, so the order matters. CheckSymbol and
        // CheckSpace return true for a good name, whereas CheckFilter returns true for a bad one.
        // Both length limits are themselves allowed, and apply to the trimmed name.
        string? fault = name == "" || name == LanguageManager.GetText("nick_default") ? "nick_default"
            : !words.CheckSymbol(name) ? "nick_Symbol_Unlawful"
            : !words.CheckSpace(name) ? "nick_Space_UnlawFul"
            : words.CheckFilter(name) ? "nick_filter_name"
            : name.Length < PetRules.ShortestName ? "nick_shortof"
            : name.Length > PetRules.LongestName ? "nick_outof"
            : null;
        if (fault is not null) Tell(fault);
        return fault is null;
    }

    public void SendAskPetRename(string _name)
    {
        if (SelectPetData is not { } pet || !CheckName(_name)) return;
        if (StacksOf(PetRules.NameTag).LastOrDefault() is not { } tag) Tell("pet_No_Rename_DaoJu");
        else if (pet.BOutFight) Tell("pet_Cannot_Rename_OutPet");
        else
        {
            // CheckName trims only its own copy, so the name is trimmed again here to send exactly
            // what was checked.
            new GSRequestPetRename(pet.InstanceId, tag.instanceId, _name.Trim()).Send();
            Gate.Send(MSG_PET_SHOW_RENAME, false);
        }
    }

    public void PetRenameResule(ulong petID, string name)
    {
        if (GetPetDataByID(petID) is not { } pet) return;
        pet.PetName = name;
        ShowChanged(pet);
    }

    public void SendAskGiveUp(PetDataVo? pet)
    {
        if (pet is null) return;
        if (pet.BOutFight) Tell("pet_can_not_give_up_out_fight");
        else if (pet.PetType == ePetType.ePet_boss) Tell("pet_can_not_give_up_boss");
        else new GCPetManagerFree(pet.InstanceId).Send();
    }

    public void PetGiveUpResult(ulong petId, int result)
    {
        // The selection is cleared whichever pet is removed, so code that runs after this must
        // cope with having no selected pet.
        SelectPetData = null;
        Remove(petId);
        if (DictionaryPetData.Count == 0) Gate.Send(MSG_CLOSE_PET_UI);
        else Gate.Send(MSG_PET_DISPLAY_PET_LIST, true);
        if (result == Released) Tell("pet_give_up_success");
        if (result != Sold) return;
        ConSaleManager.Instance.askItemListBySelfReq();
        UIManager.Instance.closeWindow("ui_salePet");
        Tell("pet_consale_success");
    }

    public void OpenConsSaleTips()
    {
        if (SelectPetData is not { } pet) return;
        // Only the first obstacle is reported. The sale window is asked to open only for a rare
        // pet that is neither partner nor out, and whose kind has a nonzero nConsale_Score.
        if (IsPartner(pet)) Tell("伙伴宠物无法寄售，请先下阵");
        else if (pet.BOutFight) Tell("pet_consale_failed_if_out_fight");
        else if (pet.PetType == ePetType.ePet_escape) Tell("pet_consale_failed_if_escape");
        else if (pet.SG_petItem.nConsale_Score == 0) Tell("pet_consale_failed_can_not");
        else if (!pet.IsRare) Tell("pet_consale_failed_score_not_enough");
        else Gate.Send(MSG_PET_CONSALE_OPEN, pet);
    }

    public void SendAskConsalePetGrounding(ulong u64PetId, uint u32SaleMoney) => new GSAskConSalePetGrounding(u64PetId, u32SaleMoney).Send();
    public void SendAskConSalePetInfoMsg(ulong u32ConsaleItemId) => OpenTradeWindow(new GSAskConSalePetMsg(u32ConsaleItemId));
    public void SendAskLinkPetInfoMsg(ulong u32ConsaleItemId) => OpenTradeWindow(new GCAskLink(PetLink, u32ConsaleItemId));

    /// <summary>Opens the window for another player's pet, and only then sends the request, as the answer fills the window.</summary>
    static void OpenTradeWindow(ClientRequest request)
    {
        UIManager.Instance.openWindowUI(PetShowView.Window, null);
        request.Send();
    }
}

sealed class PetAnswers : Entries<DialogAnswer>
{
    static PetManager Pets => PetManager.Instance;

    /// <summary>
    /// The actions read the picked pets and pieces when they run, not when the dialog opens, so a
    /// pick changed in between is the one used. Confirming eTakeOffAllPetEquips_RongHe only
    /// requests taking off both pets' equipment; it does not send the fusion request.
    /// </summary>
    public override IEnumerable<DialogAnswer> All =>
    [
        new(eDialogSureType.eGiveUpPet, () => Pets.SendAskGiveUp(DialogManager.Instance.SureParam as PetDataVo)),
        new(eDialogSureType.ePetAddExp, () => AddExpItem.Feed(Pets.SelectAddExpItemId)),
        new(eDialogSureType.ePetSkillBook, PetSkillPage.AddMoreSkillCall),
        new(eDialogSureType.ePetEquipAddHadStrengthen, () => Gate.Send(MSG_PET_EQUIP_ADD_FIT_EQUIP, Pets.currentEquipInfo)),
        new(eDialogSureType.ePetEquipPromotion, () => Pets.RequestPromotion()),
        new(eDialogSureType.ePetEquipFusionAdvanced, () => Pets.RequestFusionAdvanced()),
        new(eDialogSureType.ePetEquipStrenthen, () => Pets.RequestStrenthen()),
        new(eDialogSureType.ePetEquipResolve, () => Pets.RequestResolve()),
        new(eDialogSureType.eTakeOffAllPetEquips, () => Pets.RequestTakeOffAllPetEquip(Pets.SelectPetData)),
        new(eDialogSureType.eTakeOffAllPetEquips_RongHe, () => Pets.RequestTakeOffAllPetEquip(Pets.SelectMainPet, Pets.SelectAssistantPet)),
        new(eDialogSureType.eTakeUpPetEquipWillBind, () => Pets.RequestTakeUpEquip()),
    ];
}
