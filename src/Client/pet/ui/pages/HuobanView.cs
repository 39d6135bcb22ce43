/*
 * Shows which pets stand in the partner slots and lets the player fill or empty them. Tapping an
 * open slot stores its number in PetManager and opens the picker, where ShowAptitude stores the
 * picked pet; the two buttons then send a request built from these. Nothing here changes
 * severPetlists: ShowPetAddHB only draws the slots from it, and the mediator redraws the page when
 * a message asks for it. Which slots are open follows from the player's level and petLockLv.
 */
using static Qinglan.MsgConstant;
using static Qinglan.PetWidgets;

namespace Qinglan;

/// <summary>The five slots for partners, what they give the player together, and the list from which a slot is filled.</summary>
sealed class HuobanView : PetPage
{
    /// <summary>The attribute that each row shows, by the number that names the row.</summary>
    static readonly Dictionary<int, int> slotOfRow = new()
    {
        [0] = PetSlot.Hp,
        [1] = PetSlot.PAttackUpper,
        [2] = PetSlot.MAttackUpper,
        [3] = PetSlot.Precise,
        [4] = PetSlot.Mp,
        [5] = PetSlot.PDefense,
        [7] = PetSlot.MDefense,
        [8] = PetSlot.Dodge,
    };

    [Child("SelectPet")] Node _selectPet = null!;
    [Child("SelectPet/Left")] ScrollView _petScrollView = null!;
    [Child("SelectPet/Left/PetVo")] Node _prefVo = null!;
    [Child("SelectPet/Left/Grid")] Node _petList = null!;
    [Child("SelectPet/Right/Attratiude")] Node _addprolabels = null!;
    [Child("SelectPet/Right/BtnOut")] Node _btn = null!;
    [Child("SelectPet/Right/BtnIn")] Node _btnIN = null!;
    [Child("right/AllBattleAddLabel")] Label _AllBattleAddLabel = null!;
    [Child("right/PropertySprite/AllProp")] Node allhbattribute = null!;

    /// <summary>
    /// Entry i is the level that opens slot i. Without the config row the list is empty and no slot
    /// is open.
    /// </summary>
    static List<int> petLockLv => ViewHelper.FindPublicById(PetRules.PartnerLevelsRow)?.type1List ?? [];

    public override ViewMediator Register() => new PetFriendsMediator(this);

    public override void Wake() => InitstancePanel();

    void InitstancePanel()
    {
        foreach (var slot in F("Left/Button").Children) OnTap(slot, () => selectPet(NumberOf(slot)));
        RegistUIButton("SelectPet/CloseBtn", closePetselect);
        // BtnOut puts the picked pet into the slot and BtnIn takes it out; ShowAptitude shows just
        // the one that applies to the pet.
        RegistUIButton("SelectPet/Right/BtnOut", AskSZpet);
        RegistUIButton("SelectPet/Right/BtnIn", AskXZpet);
    }

    /// <summary>
    /// True opens the picker, in spite of the method's name.
    /// </summary>
    public void closePetHB(bool shown) => _selectPet.Active = shown;

    void closePetselect() => closePetHB(false);

    /// <summary>Picks the pet at this position of the list.</summary>
    public void ShowAptitude(int index)
    {
        // An index without a pet leaves the former pick and the buttons as they are.
        if (Pets.GetPetDataByIndex(index) is not { } picked) return;
        Pets._cureSelePet = picked;
        ShowAttributes(_addprolabels, setPetAtribute(picked));
        (_btn.Active, _btnIN.Active) = (!getboolPetLists(picked.InstanceId), getboolPetLists(picked.InstanceId));
        showSelect(index);
    }

    void showPetlist()
    {
        ViewHelper.FormatTemplate(_prefVo, _petList, Pets.DictionaryPetData, (pet, row) =>
        {
            Paint(row, "head/icon", HeadOf(pet));
            ShowMarks(row.Find("head"), pet);
            PetWidgets.Write(row, "name", pet.PetName);
            PetWidgets.Write(row, "Label", ShareText(pet));
        });
        // The former pick stays selected if it is still listed. FindIndex gives -1 if it is not,
        // or if selectPet has just cleared it, and Max turns that into 0, the first pet.
        ShowAptitude(Math.Max(Pets.DictionaryPetData.FindIndex(pet => pet == Pets._cureSelePet), 0));
    }

    void showSelect(int index)
    {
        // Relies on the rows being named by their position in the list.
        foreach (var row in _petList.Children) PetWidgets.Reveal(row, "Select_Sprite", row.Name == $"{index}");
    }

    static void ShowAttributes(Node list, int[] totals)
    {
        foreach (var (row, slot) in slotOfRow) PetWidgets.Write(list, $"{row}/Label", AttributeText(totals, slot, "-"));
    }

    protected override void Draw(PetDataVo selected)
    {
        ShowPetAddHB();
        // The list is drawn anew, as a pet that has come out meanwhile stands first in it.
        if (_selectPet.Active) showPetlist();
    }

    void ShowPetAddHB()
    {
        // The totals are fetched once, while allzl grows pet by pet by the power in the config row
        // that belongs to its share. With rows of 100 and 150 and a PowerForMaster of 300, the
        // label shows 550.
        var (totals, allzl) = (Pets.PartnerTotals(), 0);
        foreach (var slot in F("Left/Button").Children)
        {
            var pet = Pets.GetPetDataByID(Pets.severPetlists[NumberOf(slot)]);
            // The slot is drawn as empty first, so that a pet removed since the last draw
            // disappears; PetHBInfor then overwrites this where there is a pet.
            showLock(slot);
            if (pet is null) continue;
            PetHBInfor(slot, pet);
            int row = PetRules.PartnerPowerRow(PetManager.getaddlabel(pet));
            allzl += ConfigDataManager.GetInstance().GetPetZhanLiConfig().getPetZhanLi(row).power;
        }
        _AllBattleAddLabel.Text = $"总战力加成：{allzl + PowerForMaster(totals)}";
        ShowAttributes(allhbattribute, totals);
    }

    /// <summary>Draws a slot without a pet, as free or as locked.</summary>
    static void showLock(Node slot)
    {
        bool isOpen = IsOpen(NumberOf(slot));
        Paint(slot, "icon", null);
        PetWidgets.Reveal(slot, "Add", isOpen);
        PetWidgets.Reveal(slot, "Lock", !isOpen);
        // ElementAtOrDefault gives level 0 for a slot beyond the end of the list instead of
        // throwing.
        PetWidgets.Write(slot, "name", isOpen ? "虚位以待" : $"{petLockLv.ElementAtOrDefault(NumberOf(slot))}级开放");
        PetWidgets.Write(slot, "Label", "");
    }

    static void PetHBInfor(Node slot, PetDataVo pet)
    {
        Paint(slot, "icon", Portraits.Card(pet.SG_petItem.name));
        PetWidgets.Reveal(slot, "Add", false);
        PetWidgets.Write(slot, "name", pet.PetName);
        PetWidgets.Write(slot, "Label", ShareText(pet));
    }

    void selectPet(int slot)
    {
        if (!IsOpen(slot)) OpenLock(slot);
        else if (Pets.DictionaryPetData.Count == 0) Tell("当前没有可选宠物");
        else
        {
            // AskSZpet sends this slot number later. The pick is cleared so that the list opens on
            // the first pet, and the view scrolls back once the list is filled.
            Pets._currentAddinde = slot;
            Pets._cureSelePet = null;
            closePetHB(true);
            showPetlist();
            _petScrollView.Reset();
        }
    }

    static void OpenLock(int slot) => ViewHelper.DisplayMessageLanguage("pet_huoban_level", petLockLv.ElementAtOrDefault(slot));

    static void AskSZpet()
    {
        // The pattern fails for null as well, so having no pick gives the same message as a pet
        // that is out.
        if (Pets._cureSelePet is not { BOutFight: false } pet) Tell("pet_huoban_chuzhan_shangzhen");
        else if (getboolPetLists(pet.InstanceId)) Tell("pet_huoban_shangzhen");
        else PetManager.SendAskSZpet(pet.InstanceId, Pets._currentAddinde);
    }

    static void AskXZpet()
    {
        // A partner is taken out by sending pet id 0 for the slot it stands in. For a pet in no
        // slot nothing is sent.
        if (Pets._cureSelePet is not { BOutFight: false } pet) Tell("pet_huoban_chuzhan_shangzhen");
        else if (getboolPetLists(pet.InstanceId)) PetManager.SendAskSZpet(0, getKongPerlist(pet.InstanceId));
    }

    /// <summary>
    /// "Btn3" gives 3. A name without a number after its first three characters makes int.Parse
    /// throw.
    /// </summary>
    static int NumberOf(Node slot) => int.Parse(slot.Name["Btn".Length..]);

    static bool getboolPetLists(ulong petId) => getKongPerlist(petId) >= 0;
    /// <summary>
    /// Gives -1 if no slot holds the pet, which getboolPetLists relies on.
    /// </summary>
    static int getKongPerlist(ulong petId) => Array.IndexOf(Pets.severPetlists, petId);
    static bool IsOpen(int slot) => slot < getlocNum();
    /// <summary>
    /// Counts the open slots from the last level that the player has reached, so the levels must
    /// ascend. With 10, 20, 30 a player of level 25 gets index 1 and thus two slots, 0 and 1; at
    /// level 5 the result is -1 + 1 = 0.
    /// </summary>
    static int getlocNum() => petLockLv.FindLastIndex(level => level <= CharacterPlayer.character_property.getLevel()) + 1;
    static string ShareText(PetDataVo pet) => $"{PetManager.getaddlabel(pet):0.##}%";
}

sealed class PetFriendsMediator(HuobanView view) : ViewMediator<HuobanView>(view, MediatorName.PETFRIENDS_MEDIATOR)
{
    /// <summary>
    /// For MSG_PETFRIEND_SHOW the position comes from selectpetindex and not from the message, so
    /// it has to be set before the message is sent.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_PETFRIEND_SHOW] = _ => View.ShowAptitude(PetManager.Instance.selectpetindex),
        [MSG_PETCOROSELECT_H] = With<bool>(View.closePetHB),
        [MSG_PETSHOWADD_HB] = _ => View.Redraw(),
    };
}
