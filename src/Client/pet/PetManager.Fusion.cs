using static Qinglan.MsgConstant;

namespace Qinglan;

enum Inosculate_type { main, assistant }

// The fusion of two pets: the main pet stays, the assistant is used up.
partial class PetManager
{
    public Dictionary<int, PetMixData> PetMixDic { get; } = [];
    public PetDataVo? SelectMainPet, SelectAssistantPet;
    public List<PetDataVo> InosculatePetList { get; private set; } = [];
    /// <summary>The position of the highlighted candidate.</summary>
    public int SelectInosculatePetNum;
    PetDataVo? fusedPet;

    /// <summary>The position of the fused pet in the list of all. It can change: another pet may come out, and move to the front, before the player
    /// has read the result.</summary>
    public int InosculatePetResultNum => fusedPet is { } pet ? DictionaryPetData.IndexOf(pet) : 0;

    public PetMixData? GetPetMixData(int key, bool add) => PetMixDic.Row(key, add);

    /// <summary>The table row of a pet's next fusion; null without a pet, and at the highest level.</summary>
    public PetMixData? NextFusionOf(PetDataVo? pet) => pet is null ? null : PetMixDic.GetValueOrDefault(pet.CrasisLv + 1);

    public void SetInosculatePetList(Inosculate_type side) => InosculatePetList = DictionaryPetData.FindAll(pet => CanFuse(pet)
        && (side == Inosculate_type.main ? pet != SelectAssistantPet : pet != SelectMainPet && pet.CrasisLv == SelectMainPet?.CrasisLv));

    public void SendAskPetInosulate()
    {
        bool lucky = InosculateView._instance?.isCheck == true;
        if (SelectMainPet is not { } main || SelectAssistantPet is not { } assistant) Tell("pet_inosulate_need_two_pet");
        else if (NextFusionOf(main) is not { } row) Tell("已达上限");
        else if (Cost.BalanceOf(eGoldType.gold) < row.NeedMoney) Tell("msg_money_not_enough");
        else if (Owned(row.NeedItem[0]) < row.NeedItem[1]) Tell("pet_cleverstone_notenough");
        else if (lucky && Owned(row.LuckStoneItem[0]) < row.LuckStoneItem[1]) Tell("luckStarLbl_notenough");
        else
        {
            Gate.Send(MSG_PET_CLOSE_RREVIEW_PET);
            if (IsHadPetEquipMentOnPet(main) || IsHadPetEquipMentOnPet(assistant)) AskToTakeOffAll(eDialogSureType.eTakeOffAllPetEquips_RongHe);
            else new GSAskPetCrasis(main.InstanceId, assistant.InstanceId, lucky).Send();
        }
    }

    public void PetInosulateResult(ulong removePetId, PetDataVo fused)
    {
        Remove(removePetId);
        if (SelectPetData?.InstanceId == removePetId) SelectPetData = fused;
        fusedPet = fused;
        Gate.Send(MSG_PET_SHOW_INOSCULATE_RESULT, fused);
    }

    /// <summary>Goes back to the first page after a fusion, with the fused pet selected.</summary>
    public void PetInosulateMakeSure()
    {
        Gate.Send(MSG_PET_CLOSE_RREVIEW_PET);
        Gate.Send(MSG_PET_SWITCH_TAB, Table.Table1);
        Gate.Send(MSG_PET_SWITCH_CHILD_TAB, Table.Table1);
        Gate.Send(MSG_PET_DISPLAY_PET_LIST, true);
        Gate.Send(MSG_PET_SHOW_SELECT_PET, InosculatePetResultNum);
    }

    bool CanFuse(PetDataVo pet) => pet is { LookFaceID: not 0, CrasisLv: < PetRules.MostFusions, PetType: not (ePetType.ePet_escape or ePetType.ePet_boss) }
        && NextFusionOf(pet) is { } row && pet.EvTimes >= row.NeedPetTimes && pet.PetLv >= row.NeedPetLv
        && pet.SlotNum >= row.NeedPetSkillNum && pet.StrengthenSum >= row.NeedPetIntensify;
}
