namespace Qinglan;

// What the player and his clone drink by themselves, and buy when it is used up. The HUD asks whenever it draws a bar anew,
// and tells how full that is.
partial class OnHookSettingManager
{
    const int BetweenUses = 1, BeforePurchase = 10;
    /// <summary>Free places that drops may fill before he drinks again.</summary>
    const int FewPlaces = 5;

    /// <summary>When anything was last drunk or bought, by the server's clock.</summary>
    public uint LastSendTime;
    /// <summary>When each was ordered last. On a slow link it arrives after he has drunk again.</summary>
    readonly Dictionary<uint, uint> orders = [];

    static CharacterProperty Me => CharacterPlayer.character_property;
    static ItemManager Bag => ItemManager.GetInstance();

    /// <summary>True at most once in so many seconds.</summary>
    public bool CheckTime(int sendDelay)
    {
        uint now = Global.getServetTime();
        if (now - LastSendTime < sendDelay) return false;
        LastSendTime = now;
        return true;
    }

    /// <summary>What is bought when it is used up. Any others he drinks because he has them.</summary>
    public uint[] Bought => [ChosenHp ?? EatHpMedicineID, ChosenMp ?? EatMpMedicineID, EatFenShenHpMedicineID, EatFenShenMpMedicineID];

    // Saved at once. The others are saved when the page is hidden, and not if the game ends before.
    static uint? ChosenHp => Mine(Choices.chosenHpDatas)?.MedicineID;
    static uint? ChosenMp => Mine(Choices.chosenMpDatas)?.MedicineID;

    /// <summary>What is drunk now.</summary>
    public uint HpMedicine => ChosenHp
        ?? Fitting(EatHpMedicineID, Medicines.HealthPotion, SettingManager.Instance._EatHpMedicineID, Me.getHPMax());
    public uint MpMedicine => ChosenMp
        ?? Fitting(EatMpMedicineID, Medicines.ManaPotion, SettingManager.Instance._EatMpMedicineID, Me.getMPMax());

    public void CheckAutoUseHpMedicine(float mHp) => KeepHealth(HpMedicine, mHp, PercentHp);
    public void CheckAutoUseMpMedicine(float mMp) => KeepMana(MpMedicine, mMp, PercentMp);
    public void CheckAutoUseFenShenHpMedicine(float mHp) => KeepHealth(EatFenShenHpMedicineID, mHp, PercentFenShenHp);

    /// <summary>The bar is empty while no clone is there.</summary>
    public void CheckAutoUseFenShenMpMedicine(float mMp)
    {
        if (mMp > 0) KeepMana(EatFenShenMpMedicineID, mMp, PercentFenShenMp);
    }

    public void UseAngerMedicine(float p)
    {
        if (!Global.AutoFight || p > _AngryPercent || ShortcutManager.Instance.AngerUnClock) return;
        if (Me.getHP() < 1 || Bag.GetItemByTempId((int)_eatAngryId) is not { } stack) return;
        var item = Bag.GetTemplateByTempId(_eatAngryId);
        if (item.id == 0 || !CheckTime(item.usedCD)) return;
        if (item.itemType == eItemType.eMediciLua) LuaAction.sendAction(item.actionId, stack.instanceId, 0);
        else BuffManager.Instance.SendAskUseMedicament(stack.instanceId);
    }

    /// <summary>Orders a whole stack, or as much of it as he can pay for.</summary>
    /// <returns>False if it is too soon, or if money or room are lacking.</returns>
    public bool AutoBuyMedicine(uint id) =>
        id != 0 && IsAutoBuyMedicine && CheckTime(BeforePurchase) && Order(id, (int)Bag.GetTemplateByTempId(id).overlapNum);

    bool Order(uint id, int amount)
    {
        if (Global.getServetTime() - orders.GetValueOrDefault(id) < BeforePurchase) return false;
        if (ShopManager.Instance.FindShopVoByItemId((int)id) is not { } offer) return false;
        if (offer.RmbPrice <= 0) amount = Math.Min(amount, ShopManager.Affordable(offer));
        if (amount < 1) return false;
        if (!BagManager.Instance.CheckCanAddItemToBag((uint)offer.ItemId, amount))
        {
            // What he sells makes room for the next attempt.
            if (!CheckAutoSale()) ViewHelper.DisplayMessageLanguage("bag_space_not_enough");
            return false;
        }
        if (!ViewHelper.CheckIsHava(offer.SellMoneyType, (float)amount * offer.SellPrice, false) && offer.RmbPrice <= 0) return false;
        orders[id] = Global.getServetTime();
        new GCAskBuyShopItem { m_unShopItemID = (uint)offer.Id, u16ShopNum = (ushort)amount }.Send();
        // The chat tells next what it has cost.
        TalkManager.Instance.AddSystemLine($"药已用完，自动购买{ColorConst.Format(ColorConst.Color_Green, Bag.GetTemplateByTempId(id).name)}*{amount}");
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Use_Item_Success);
        return true;
    }

    /// <summary>As long as the player has chosen nothing, he drinks of what he has whatever restores enough: the potion on his button, or else the
    /// weakest. If none does, the strongest. Only the usual one is bought. Any other than that he has chosen before choices were noted.</summary>
    /// <param name="whole">His whole health or mana.</param>
    static uint Fitting(uint kept, uint usual, uint onButton, int whole)
    {
        if (kept != usual) return kept;
        var kind = Bag.GetTemplateByTempId(usual).itemType;
        var potions = Bag.items.Values.Select(static stack => stack.Template)
            .Where(item => (item.itemType == kind || item.id == onButton) && item.usedLevel <= Me.getLevel()).ToList();
        var enough = potions.Where(item => BuffManager.RestoresEnough(item, whole));
        return (enough.MinBy(item => item.id == onButton ? 0 : item.param1) ?? potions.MaxBy(static item => item.param1))?.id ?? usual;
    }

    /// <summary>What could not be drunk now is not bought either.</summary>
    void KeepHealth(uint id, float share, uint percent)
    {
        if (share > 0 && IsLow(id, share, percent) && !StillWorks(id) && BuffManager.Instance.IsCanUseMedicine(id, false)) DrinkOrBuy(id);
    }

    void KeepMana(uint id, float share, uint percent)
    {
        if (IsLow(id, share, percent) && (Bag.GetItemNumById(id) == 0 || BuffManager.Instance.IsCanUseMedicine(id, false))) DrinkOrBuy(id);
    }

    /// <summary>What is bought arrives later, and is drunk when the bar next changes.</summary>
    void DrinkOrBuy(uint id)
    {
        if (Bag.GetItemByTempId((int)id) is not { } stack)
        {
            AutoBuyMedicine(id);
            return;
        }
        if (!CheckTime(BetweenUses)) return;
        // A drop could take the last one's place in the bag, and then no other could be bought.
        bool losesPlace = Bought.Contains(id) && Bag.GetItemNumById(id) == 1 && BagManager.Instance.getBagUnUseSize() < FewPlaces;
        if (losesPlace && IsAutoBuyMedicine) Order(id, (int)stack.Template.overlapNum - 1);
        BuffManager.Instance.SendAskUseMedicament(stack.instanceId);
    }

    /// <summary>A lasting medicine that is drunk again loses what it had still to give.</summary>
    static bool StillWorks(uint id) => Bag.GetTemplateByTempId(id) is { itemType: eItemType.eAbidanceHPMedicine } medicine
        && BuffManager.Instance.BuffDatas.TryGetValue(medicine.param6, out var dose) && dose.EndTime > Global.getServetTime();

    static bool IsLow(uint medicine, float share, uint percent) => medicine != 0 && (int)(share * 100) < percent;
}
