/*
 * Connects the market's notifications to ConSaleView: each entry of Handlers calls the view, the
 * manager or both. Senders are the window's buttons, ConSaleManager after new data, and the
 * server's messages. Two handlers first store the player's choice in ConSaleManager, because later
 * searches and purchases read it from there.
 */
using static Qinglan.ConSaleView;
using static Qinglan.MsgConstant;

namespace Qinglan;

sealed class ConSaleMediator(ConSaleView view) : ViewMediator<ConSaleView>(view, MediatorName.CONSALE_MEDIATOR)
{
    static ConSaleManager Market => ConSaleManager.Instance;

    /// <summary>The ID of the listing, or the place in the bag, to which the notification refers; 0 if it names none.</summary>
    ulong Subject => ulong.TryParse(NotificationType, out ulong id) ? id : 0;

    /// <summary>
    /// Subject is read inside the lambdas, when a notification arrives, as it depends on the
    /// current NotificationType.
    /// </summary>
    protected override Dictionary<int, Action<object?>> Handlers => new()
    {
        [MSG_OPEN_TRADE] = _ => { },
        [MSG_CLOSE_TRADE] = _ => UIManager.Instance.closeAllUI(false, false),
        [MSG_TRADE_SWTICHING_TABLE] = With<Tab>(View.SwitchTab),
        [MSG_CHOSSE_TRADETYPE] = With<int>(View.showTradeTypeList),
        [MSG_TRADE_CHANGEPRICE_TYPE] = With<Price>(arrow => View.SwitchPriceFlag(arrow == Price.up)),
        [MSG_TRADE_CHANGEDEAL_TYPE] = With<TradeDealType>(deal => View.updateTradeDeal(deal, Subject)),
        [MSG_TRADE_UPDATE_SELFSALE] = _ => View.ShowSalePage(),
        [MSG_PET_DISPLAY_PET_LIST] = _ => View.showSalePetItems(),
        [MSG_TRADE_UPDATE_TRADELIST] = _ => View.updateTradeItemList(),
        [MSG_TRADE_SELECT] = With<string>(SelectListing),
        [MSG_TRADE_CHANGEITEMCOUNT_TYPE] = With<ItemCountChange>(View.updateTradeDealItemCount),
        [MSG_TRADE_CTYSTAL_CHANGE] = _ => View.updateCtrstal(),
        [MSG_TRADE_QUERY_BYNAME] = _ => Market.setQueryName(View.getInputName()),
        [MSG_TRADE_TIPS_SHOW] = shown => View.tradeTipsView(Convert.ToBoolean(shown)),
        [MSG_TRADE_SHOWLEVEL] = With<bool>(View.showLevelGridView),
        [MSG_TRADE_LEVEL_UPDATE] = decade => SearchDecade(Convert.ToUInt16(decade)),
        [MSG_TRADE_SELECT_TYPE] = With<string>(View.updateSelectType),
        [MSG_TRADE_CHANGEITEMPRICE_TYPE] = With<ItemPriceChange>(View.updateTradeDealItemPrice),
        [MSG_TRADE_SELECT_CHILD_TYPE] = _ => View.updateSelectChildType(),
        [MSG_TIPS] = With<TradeDealType>(deal => View.ShowTips(deal, Subject)),
    };

    void SelectListing(string rowName)
    {
        // A row name has four parts: a prefix, 1 for an own listing, the listing's ID and its
        // place. "row_1_77_3" selects the player's own listing 77 at place 3. Names with another
        // number of parts are ignored, but the ID and the place must be numbers, as Parse throws
        // otherwise.
        if (rowName.Split('_') is not [_, var own, var id, var place]) return;
        Market.selectConSaleIsSelf = own == "1";
        // The setter also looks the ID up in TradeList, so CurSelectTradeVo becomes null if the
        // shown page lacks it.
        Market.SelectConSaleID = ulong.Parse(id);
        View.updateSelectState(int.Parse(place), true);
    }

    void SearchDecade(int decade)
    {
        View.showLevelView(false);
        // Decade 0 gives levels 1 to 10, and decade 3 gives 31 to 40. The minimum always ends in
        // 1, so it can't equal AnyLevel (30), which Search would widen to 1 to 100.
        Market._curMinLevel = (ushort)(10 * decade + 1);
        Market._curMaxLevel = (ushort)(10 * decade + 10);
        Market.askItemListFind();
    }
}
