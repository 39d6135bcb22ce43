namespace Qinglan;

enum PetMsgNextPage { left, right }

/// <summary>The window for selling a pet. It shows all data of a pet that the player can list, or has listed, and its price.</summary>
sealed class ConsalePetView : UIBase
{
    public const string Window = "ui_salePet";

    [Child("price")] Node pricePanel = null!;
    [Child("confirm")] Node question = null!;

    int _itemPricePre;

    public static ConsalePetView? instance => UIManager.Instance.ViewOf<ConsalePetView>(Window);
    public PetDataVo? currentPetDataVo { get; private set; }

    static ConSaleManager Market => ConSaleManager.Instance;
    static PetManager Pets => PetManager.Instance;
    /// <summary>The item of the pet's egg, whose table row holds the lowest price and the reference price of the pet.</summary>
    ItemTemplate Egg => ItemTemplate.Of(currentPetDataVo?.SG_petItem.petItemId ?? 0);

    public override ViewMediator Register() => new ConsalePetMediator(this);

    public override void Wake()
    {
        RegistUIButton("close", Close);
        RegistUIButton("price/action", AskConsalePet);
        RegistUIButton("price/field", OpenKeypad);
        RegistUIButton("confirm/sure", SureAskConsale);
        RegistUIButton("confirm/cancel", () => question.Active = false);
        foreach (var way in Enum.GetValues<PetMsgNextPage>()) RegistUIButton($"{way}", () => UpdateNextPetMsg(way));
    }

    public override void OnOpneUI(object? args)
    {
        if ((currentPetDataVo = Market.CurSelectSalePet) is not { } pet) return;
        // The button that takes off the pet's equipment acts on the selected pet. A pet that is listed no longer belongs to the player, so it is not
        // selected.
        if (!Market.isSaleList) Pets.SelectPetData = pet;
        ShowPet();
        pricePanel.Get<Label>("action/Label").Text = Market.isSaleList ? "下架" : "上架";
        pricePanel.Get<Label>("lowest").Text = $"{Egg.lowPrice}";
        UpdatePetPrice(Market.getSelfSaleItem(Market.curSelectSaleItem) is { } listing ? (int)listing.SalesMoney : Egg.consultPrice);
        // The price of a pet that is listed already can't be changed.
        F<Image>("price/field").Enabled = !Market.isSaleList;
        foreach (var way in Enum.GetValues<PetMsgNextPage>()) F($"{way}").Active = !Market.isSaleList && NextPagePet(way) >= 0;
    }

    public void ShowPet()
    {
        if (currentPetDataVo is { } pet) PetShowView.ShowPet(F("basedata"), pet);
    }

    // ---- the price

    public void AddInputPanel(int digit) => UpdatePetPrice(_itemPricePre * 10 + digit);
    public void NumberBack() => UpdatePetPrice(_itemPricePre / 10);

    public void UpdatePetPrice(int price)
    {
        _itemPricePre = Math.Min(price, MarketRules.MostFreePrice);
        (pricePanel.Get<Label>("field/Label").Text, pricePanel.Get<Label>("fee").Text) = ($"{_itemPricePre}", $"{MarketRules.Fee(_itemPricePre)}");
    }

    /// <summary>Called when the keypad closes: raises a price that is too low to the lowest one allowed.</summary>
    public void ClickSure()
    {
        if (_itemPricePre >= Egg.lowPrice) return;
        ViewHelper.DisplayMessageLanguage("NotAllowPrice");
        UpdatePetPrice((int)Egg.lowPrice);
    }

    void OpenKeypad()
    {
        if (!Market.isSaleList) Keypad.Open(F("price/field"), new Keypad.Keys(AddInputPanel, NumberBack, Closed: ClickSure));
    }

    // ---- listing and taking down

    public void AskConsalePet()
    {
        if (currentPetDataVo is not { } pet) return;
        if (Market.isSaleList) TakeDown();
        else if (PetManager.IsHadPetEquipMentOnPet(pet)) PetManager.AskToTakeOffAll(eDialogSureType.eTakeOffAllPetEquips);
        else if (_itemPricePre == 0) ViewHelper.DisplayMessageLanguage("请点击售价框输入价格!");
        else
        {
            question.Active = true;
            question.Get<Label>("Label").Text = ViewHelper.FormatLanguage("trade_sellpetcommit", _itemPricePre, pet.PetName);
            question.Get<Image>("icon").Texture = PetWidgets.HeadOf(pet);
        }
    }

    /// <summary>Sends the request to list the pet. The window closes when the server has taken the pet from the player.</summary>
    public void SureAskConsale()
    {
        question.Active = false;
        if (currentPetDataVo is { } pet) Market.SendAskConsalePetGrounding(pet.InstanceId, (uint)_itemPricePre);
    }

    static void TakeDown()
    {
        if (Pets.DictionaryPetData.Count >= PetRules.MostPets) ViewHelper.DisplayMessageLanguage("_PetsUnableToGoDown");
        else Market.askItemDown(Market.curSelectSaleItem);
        Close();
    }

    static void Close()
    {
        UIManager.Instance.closeWindow(Window);
        Pets.currentSelectPetEquipPDV = null;
    }

    // ---- the player's other pets

    public int GetPage() => Pets.DictionaryPetData.FindIndex(pet => pet == Market.CurSelectSalePet);

    /// <returns>The index of the nearest pet in this direction that the player can sell; -1 if there is none.</returns>
    public int NextPagePet(PetMsgNextPage way)
    {
        int step = way == PetMsgNextPage.left ? -1 : 1;
        for (int place = GetPage() + step; Pets.GetPetDataByIndex(place) is { } pet; place += step)
            if (pet is { IsRare: true, BOutFight: false } && !Pets.IsPartner(pet)) return place;
        return -1;
    }

    public void UpdateNextPetMsg(PetMsgNextPage way)
    {
        if (Pets.GetPetDataByIndex(NextPagePet(way)) is { } pet) Market.OpenPetSale(pet);
    }
}

sealed class ConsalePetMediator(ConsalePetView view) : ViewMediator<ConsalePetView>(view, MediatorName.SALE_PET_MEDIATOR)
{
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MsgConstant.MSG_PET_EQUIP_TAKE_UP_OR_OFF] = _ => View.ShowPet(),
    };
}
