namespace Qinglan;

// The potions that the player and his clone drink by themselves, and buy when they are used up. The HUD calls the checks whenever it draws a bar
// anew, and tells how full the bar is.
partial class OnHookSettingManager
{
    const int BetweenUses = 1, BeforePurchase = 10;
    /// <summary>With fewer free places in the bag than this, drops may fill it before the player drinks again.</summary>
    const int FewPlaces = 5;
    /// <summary>The player is not asked before a purchase. So one purchase costs at most this much gold, or a tenth of his gold if that is more,
    /// unless a single potion costs more than both.</summary>
    const int ModestSum = 1500, PartOfGold = 10;

    /// <summary>When anything was last drunk or bought, by the server's clock.</summary>
    public uint LastSendTime;
    /// <summary>When each potion was last ordered. On a slow connection the player drinks again before the order arrives, and must not order
    /// twice.</summary>
    readonly Dictionary<uint, uint> orders = [];

    static CharacterProperty Me => CharacterPlayer.character_property;
    static ItemManager Bag => ItemManager.GetInstance();

    /// <summary>True at most once in the given number of seconds.</summary>
    public bool CheckTime(int sendDelay)
    {
        uint now = Global.getServetTime();
        if (now - LastSendTime < sendDelay) return false;
        LastSendTime = now;
        return true;
    }

    /// <summary>The potions that are bought when they are used up. All others are drunk only as long as the player has some.</summary>
    public uint[] Bought => [ChosenHp ?? EatHpMedicineID, ChosenMp ?? EatMpMedicineID, EatFenShenHpMedicineID, EatFenShenMpMedicineID];

    // These two choices are saved at once. The others are saved when their page is hidden, and are lost if the game ends before.
    static uint? ChosenHp => Mine(Choices.chosenHpDatas)?.MedicineID;
    static uint? ChosenMp => Mine(Choices.chosenMpDatas)?.MedicineID;

    /// <summary>The potion for health that the player drinks at present.</summary>
    public uint HpMedicine => ChosenHp
        ?? Fitting(EatHpMedicineID, Medicines.HealthPotion, SettingManager.Instance._EatHpMedicineID, Me.getHPMax());
    public uint MpMedicine => ChosenMp
        ?? Fitting(EatMpMedicineID, Medicines.ManaPotion, SettingManager.Instance._EatMpMedicineID, Me.getMPMax());

    public void CheckAutoUseHpMedicine(float mHp) => KeepHealth(HpMedicine, mHp, PercentHp);
    public void CheckAutoUseMpMedicine(float mMp) => KeepMana(MpMedicine, mMp, PercentMp);
    public void CheckAutoUseFenShenHpMedicine(float mHp) => KeepHealth(EatFenShenHpMedicineID, mHp, PercentFenShenHp);

    /// <summary>An empty bar is ignored, as the bar is empty while there is no clone.</summary>
    public void CheckAutoUseFenShenMpMedicine(float mMp)
    {
        if (mMp > 0) KeepMana(EatFenShenMpMedicineID, mMp, PercentFenShenMp);
    }

    public void UseAngerMedicine(float p)
    {
        if (!Global.AutoFight || p > _AngryPercent || ShortcutManager.Instance.AngerUnClock) return;
        if (Me.getHP() < 1 || Bag.GetItemByTempId((int)_eatAngryId) is not { } stack) return;
        var item = Bag.GetTemplateByTempId(_eatAngryId);
        if (item.id == 0 || BuffManager.Instance.IsMedicineCDByType(item.param6)) return;
        if (item.itemType == eItemType.eAngerMedicine && !BuffManager.Instance.IsCanUseMedicine(item.id, false) || !CheckTime(item.usedCD)) return;
        if (item.itemType == eItemType.eMediciLua) LuaAction.sendAction(item.actionId, stack.instanceId, 0);
        else BuffManager.Instance.SendAskUseMedicament(stack.instanceId);
    }

    /// <summary>How many potions are bought at a time, at most: a whole stack, or fewer if they are expensive, but at least one.</summary>
    public static int MostAtOnce(ShopVo offer) => Math.Min((int)ItemTemplate.Of(offer.ItemId).overlapNum,
        Math.Max(Math.Max(ModestSum, ViewHelper.GetCurrencyByType(offer.SellMoneyType) / PartOfGold) / Math.Max(offer.SellPrice, 1), 1));

    /// <summary>Orders as many potions as may be bought at a time, or as the player can pay for.</summary>
    /// <returns>False if it is too soon, or if money or room are lacking.</returns>
    public bool AutoBuyMedicine(uint id) =>
        id != 0 && IsAutoBuyMedicine && CheckTime(BeforePurchase) && Order(id, (int)Bag.GetTemplateByTempId(id).overlapNum);

    bool Order(uint id, int amount)
    {
        if (Global.getServetTime() - orders.GetValueOrDefault(id) < BeforePurchase) return false;
        if (ShopManager.Instance.FindShopVoByItemId((int)id) is not { } offer) return false;
        if (offer.RmbPrice <= 0) amount = Math.Min(amount, Math.Min(MostAtOnce(offer), ShopManager.Affordable(offer)));
        if (amount < 1) return false;
        if (!BagManager.Instance.CheckCanAddItemToBag((uint)offer.ItemId, amount))
        {
            // Selling poor equipment makes room for the next attempt.
            if (!CheckAutoSale()) ViewHelper.DisplayMessageLanguage("bag_space_not_enough");
            return false;
        }
        if (!ViewHelper.CheckIsHava(offer.SellMoneyType, (float)amount * offer.SellPrice, false) && offer.RmbPrice <= 0) return false;
        orders[id] = Global.getServetTime();
        new GCAskBuyShopItem { m_unShopItemID = (uint)offer.Id, u16ShopNum = (ushort)amount }.Send();
        // The chat's next line says what the potions have cost.
        TalkManager.Instance.AddSystemLine($"药已用完，自动购买{ColorConst.Format(ColorConst.Color_Green, Bag.GetTemplateByTempId(id).name)}*{amount}");
        AudioManager.Instance.PlayUIAudio(UIMusicEffect_Type.UIMusicType_Use_Item_Success);
        return true;
    }

    /// <summary>
    /// Picks a potion from the bag as long as the player has chosen none: the one on his button if it restores enough, else the weakest that does,
    /// else the strongest. Only the usual potion is bought. If the kept potion is not the usual one, the player has once chosen it, so it stays.
    /// </summary>
    /// <param name="whole">The player's full health or mana.</param>
    static uint Fitting(uint kept, uint usual, uint onButton, int whole)
    {
        if (kept != usual) return kept;
        var kind = Bag.GetTemplateByTempId(usual).itemType;
        var potions = Bag.items.Values.Select(static stack => stack.Template)
            .Where(item => (item.itemType == kind || item.id == onButton) && item.usedLevel <= Me.getLevel()).ToList();
        var enough = potions.Where(item => BuffManager.RestoresEnough(item, whole));
        return (enough.MinBy(item => item.id == onButton ? 0 : item.param1) ?? potions.MaxBy(static item => item.param1))?.id ?? usual;
    }

    /// <summary>Drinks or buys a potion when health is low. None is bought if it could not be drunk now.</summary>
    void KeepHealth(uint id, float share, uint percent)
    {
        if (share > 0 && IsLow(id, share, percent) && !StillWorks(id) && BuffManager.Instance.IsCanUseMedicine(id, false)) DrinkOrBuy(id);
    }

    void KeepMana(uint id, float share, uint percent)
    {
        if (IsLow(id, share, percent) && (Bag.GetItemNumById(id) == 0 || BuffManager.Instance.IsCanUseMedicine(id, false))) DrinkOrBuy(id);
    }

    /// <summary>Drinks a potion, or buys new ones if none is left. Those arrive later, and are drunk when the bar next changes.</summary>
    void DrinkOrBuy(uint id)
    {
        if (Bag.GetItemByTempId((int)id) is not { } stack)
        {
            AutoBuyMedicine(id);
            return;
        }
        if (!CheckTime(BetweenUses)) return;
        bool isLast = Bought.Contains(id) && Bag.GetItemNumById(id) == 1;
        if (isLast && IsAutoBuyMedicine && MustOrderEarly(id)) Order(id, (int)stack.Template.overlapNum - 1);
        BuffManager.Instance.SendAskUseMedicament(stack.instanceId);
    }

    /// <summary>Whether new potions must be ordered before the last one is drunk. In a nearly full bag, a drop could take its place, and there would be
    /// no room to buy others. And where only a few are bought at a time, they are used up often, and in a hard fight each other potion that is drunk
    /// puts off the next purchase.</summary>
    static bool MustOrderEarly(uint id) => BagManager.Instance.getBagUnUseSize() < FewPlaces
        || ShopManager.Instance.FindShopVoByItemId((int)id) is { } offer && MostAtOnce(offer) < ItemTemplate.Of(id).overlapNum;

    /// <summary>Whether a medicine that heals over time is still working: drinking it again would waste what it has still to give.</summary>
    static bool StillWorks(uint id) => Bag.GetTemplateByTempId(id) is { itemType: eItemType.eAbidanceHPMedicine } medicine
        && BuffManager.Instance.BuffDatas.TryGetValue(medicine.param6, out var dose) && dose.EndTime > Global.getServetTime();

    static bool IsLow(uint medicine, float share, uint percent) => medicine != 0 && (int)(share * 100) < percent;
}
