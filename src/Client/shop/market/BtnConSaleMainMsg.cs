/*
 * Turns a click on any entry of the market's lists into a selection or a message. OnClick splits
 * the node's name at the underscores and picks the handler by the first part and the number of
 * parts; names that fit no pattern are ignored. The handlers store the choice in ConSaleManager,
 * send it with a message, or do both.
 */
using static Qinglan.ConSaleView;
using static Qinglan.MsgConstant;

namespace Qinglan;

/// <summary>The entries of the market's lists. The name of an entry's node tells its kind, followed by numbers after underscores.</summary>
sealed class BtnConSaleMainMsg : Component
{
    public const string TRADE_LEVEL_FLAG = "levelItem", TRADE_CHILD_FLAG = "child", TRADE_MAIN_FLAG = "main", TRADE_FIND_ITEM = "tradeItem";
    public const string SALE_BAG_ITEM = "item", SALE_GRONGDING_PET = "salePet", SALE_GRONGDING_ITEM = "saleItem", SALE_PET_ITEM = "itemPet";

    /// <summary>True if a click on the entry does nothing.</summary>
    public bool disable;

    static ConSaleManager Market => ConSaleManager.Instance;

    public override void OnClick()
    {
        if (disable) return;
        switch (Node.Name.Split('_'))
        {
            case [SALE_PET_ITEM]: ChoosePet(PetManager.Instance.GetPetDataByIndex(Node.Parent.Number())); break;
            case [TRADE_LEVEL_FLAG, var decade]: Gate.Send(MSG_TRADE_LEVEL_UPDATE, decade); break;
            case [TRADE_CHILD_FLAG, var detailedType]: ChooseDetailedType(ushort.Parse(detailedType)); break;
            // The last number is the ID, whatever stands between: "main_2_7_31" gives place 2 and
            // ID 31.
            case [TRADE_MAIN_FLAG, var place, .., var id]: ChooseCategory(int.Parse(place), int.Parse(id)); break;
            case [TRADE_FIND_ITEM, ..]: ChooseListing(); break;
            // "item_4" only chooses place 4, while "item_4_1" has one further part and also shows
            // the tips.
            case [SALE_BAG_ITEM, var place, .. var rest]: ChooseBagItem(place, withTips: rest.Length == 1); break;
            case [SALE_GRONGDING_ITEM, var id]: ChooseOwnListing(ulong.Parse(id), byIcon: false); break;
            case [SALE_GRONGDING_PET, var id]: ChooseOwnListing(ulong.Parse(id), byIcon: true); break;
        }
    }

    static void ChooseCategory(int place, int id)
    {
        Market.SelectConSaleID = 0;
        Market.pagnum = place;
        Market.AskItemNum(id);
    }

    static void ChooseDetailedType(ushort type)
    {
        Market.curSelectChildType = type;
        Market.curPart = 0;
        ConSaleView._consaleView?.ShowGoods();
        Gate.Send(MSG_TRADE_SELECT_CHILD_TYPE);
    }

    void ChooseListing()
    {
        var row = Node.Parent!;
        Gate.Send(MSG_TRADE_SELECT, Node.Name);
        // The row's number is its index in TradeList. If the list has become shorter, the
        // selection becomes null.
        Market.SelectConsaleVo = Market.TradeList.ElementAtOrDefault(row.Number());
        Market.SelectConsaleName = ListingRow.IconOf(row).Name;
    }

    static void ChooseBagItem(string place, bool withTips)
    {
        Gate.Send(MSG_TRADE_CHANGEDEAL_TYPE, TradeDealType.groundingItem, place);
        if (withTips) Gate.Send(MSG_TIPS, TradeDealType.groundingItem, place);
    }

    static void ChoosePet(PetDataVo? pet)
    {
        if (pet is null) return;
        // The first obstacle found decides the message, so a partner pet that is also fighting is
        // reported as a partner. The pet is stored as the one for sale only after passing all four
        // checks.
        if (PetManager.Instance.IsPartner(pet)) ViewHelper.DisplayMessage("[ff0000]伙伴宠物不可上架![-]");
        else if (pet.BOutFight) ViewHelper.DisplayMessageLanguage("FightingPetsCannotbeOnTheShelf");
        else if (pet.SG_petItem.nConsale_Score == 0) ViewHelper.DisplayMessageLanguage("pet_consale_failed_can_not");
        else if (!pet.IsRare) ViewHelper.DisplayMessageLanguage("_PetsCannotbe_ontheShelf");
        else
        {
            Market.CurSelectSalePet = pet;
            Gate.Send(MSG_TRADE_CHANGEDEAL_TYPE, TradeDealType.petItem);
        }
    }

    static void ChooseOwnListing(ulong id, bool byIcon)
    {
        // The listing may be gone by the time of the click, and then nothing happens.
        if (Market.getSelfSaleItem(id) is not { } listing) return;
        if (listing.IsPet) Market.OpenListedPet(id);
        // A pet has been opened by now, and an item reacts only to "saleItem_", not to "salePet_".
        if (listing.IsPet || byIcon) return;
        // An expired listing is offered for listing again, a running one for cancelling.
        var deal = Market.isOutOfDate(listing.GroundingTime) ? TradeDealType.reGrounding : TradeDealType.cancleItem;
        Gate.Send(MSG_TRADE_CHANGEDEAL_TYPE, deal, $"{id}");
    }
}
