using static Qinglan.MsgConstant;
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>The five slots for partners, what they give the player together, and the list from which a slot is filled.</summary>
sealed class HuobanView : PetPage
{
    static List<int> petLockLv => ViewHelper.FindPublicById(PetRules.PartnerLevelsRow)?.type1List ?? [];

    public override ViewMediator Register() => new PetFriendsMediator(this);

    public override void Wake() => InitstancePanel();

    void InitstancePanel()
    {
        foreach (var slot in F("Left/Button").Children) OnTap(slot, () => selectPet(NumberOf(slot)));
        RegistUIButton("SelectPet/CloseBtn", closePetselect);
        RegistUIButton("SelectPet/Right/BtnOut", AskSZpet);
        RegistUIButton("SelectPet/Right/BtnIn", AskXZpet);
    }

    public void closePetHB(bool shown) => Reveal("SelectPet", shown);

    void closePetselect() => closePetHB(false);

    /// <summary>Picks the pet at a place of the list.</summary>
    public void ShowAptitude(int index)
    {
        if (Pets.GetPetDataByIndex(index) is not { } picked) return;
        Pets._cureSelePet = picked;
        ViewHelper.FormatTemplate(F("SelectPet/Left/PetVo"), F("SelectPet/Left/Grid"), Pets.DictionaryPetData, (pet, row) =>
        {
            Paint(row, "head/icon", HeadOf(pet));
            ShowMarks(row.Find("head"), pet);
            PetWidgets.Write(row, "name", pet.PetName);
            PetWidgets.Write(row, "Label", ShareText(pet));
            PetWidgets.Reveal(row, "Select_Sprite", pet == picked);
        });
        ShowAttributes(F("SelectPet/Right/Attratiude"), PetManager.SetPetAttribute(picked).Totals, "-");
        Reveal("SelectPet/Right/BtnOut", !Pets.IsPartner(picked));
        Reveal("SelectPet/Right/BtnIn", Pets.IsPartner(picked));
    }

    protected override void Draw(PetDataVo selected) => ShowPetAddHB();

    void ShowPetAddHB()
    {
        var (totals, power) = (new int[PetSlot.Count], 0);
        foreach (var slot in F("Left/Button").Children)
        {
            var pet = Pets.GetPetDataByID(Pets.severPetlists[NumberOf(slot)]);
            PetHBInfor(slot, pet);
            if (pet is null) continue;
            double share = PetManager.getaddlabel(pet);
            power += ConfigDataManager.GetInstance().GetPetZhanLiConfig().getPetZhanLi(PetRules.PartnerPowerRow(share)).power;
            foreach (var (index, value) in PetManager.SetPetAttribute(pet).Totals.Index()) totals[index] += PetRules.PartnerGives(share, value);
        }
        Write("right/AllBattleAddLabel", $"总战力加成：{power}");
        ShowAttributes(F("right/AllProp"), Array.ConvertAll(totals, total => total == 0 ? 1 : total), "-");
    }

    static void PetHBInfor(Node slot, PetDataVo? pet)
    {
        bool isOpen = IsOpen(NumberOf(slot));
        Paint(slot, "icon", pet is null ? null : Portraits.Card(pet.SG_petItem.name));
        PetWidgets.Reveal(slot, "Add", isOpen && pet is null);
        PetWidgets.Reveal(slot, "Lock", !isOpen);
        PetWidgets.Write(slot, "name", pet?.PetName ?? (isOpen ? "虚位以待" : $"{petLockLv.ElementAtOrDefault(NumberOf(slot))}级开放"));
        PetWidgets.Write(slot, "Label", pet is null ? "" : ShareText(pet));
    }

    void selectPet(int slot)
    {
        if (!IsOpen(slot)) OpenLock(slot);
        else if (Pets.DictionaryPetData.Count == 0) Tell("当前没有可选宠物");
        else
        {
            Pets._currentAddinde = slot;
            closePetHB(true);
            ShowAptitude(0);
            F<ScrollView>("SelectPet/Left").Reset();
        }
    }

    static void OpenLock(int slot) => ViewHelper.DisplayMessageLanguage("pet_huoban_level", petLockLv.ElementAtOrDefault(slot));

    static void AskSZpet()
    {
        if (Pets._cureSelePet is not { BOutFight: false } pet) Tell("pet_huoban_chuzhan_shangzhen");
        else if (Pets.IsPartner(pet)) Tell("pet_huoban_shangzhen");
        else PetManager.SendAskSZpet(pet.InstanceId, Pets._currentAddinde);
    }

    static void AskXZpet()
    {
        if (Pets._cureSelePet is not { BOutFight: false } pet) Tell("pet_huoban_chuzhan_shangzhen");
        else if (Pets.IsPartner(pet)) PetManager.SendAskSZpet(0, Array.IndexOf(Pets.severPetlists, pet.InstanceId));
    }

    static int NumberOf(Node slot) => int.Parse(slot.Name["Btn".Length..]);

    static bool IsOpen(int slot) => slot < getlocNum();
    static int getlocNum() => petLockLv.FindLastIndex(level => level <= CharacterPlayer.character_property.getLevel()) + 1;
    static string ShareText(PetDataVo pet) => $"{PetManager.getaddlabel(pet):0.##}%";
}

sealed class PetFriendsMediator(HuobanView view) : ViewMediator<HuobanView>(view, MediatorName.PETFRIENDS_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_PETFRIEND_SHOW] = _ => View.ShowAptitude(PetManager.Instance.selectpetindex),
        [MSG_PETCOROSELECT_H] = With<bool>(View.closePetHB),
        [MSG_PETSHOWADD_HB] = _ => View.Redraw(),
    };
}
