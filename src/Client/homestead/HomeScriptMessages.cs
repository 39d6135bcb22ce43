/*
 * Answers the messages of server scripts that concern the homestead. All pairs each script type
 * with its handler, which unpacks the text or the parameters and passes them to a manager or to
 * the player's character.
 */
namespace Qinglan;

sealed class HomeScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.OfferDrinks, OfferDrinks),
        new(ScriptType.OfferSeeds, OfferSeeds),
        new(ScriptType.TellCourtStyle, NoteCourtStyle),
        new(ScriptType.OpenHomeConsole, static _ => HomeSteadManager.Instance.openHomeConsoleWindow()),
    ];

    static void OfferDrinks(NotifyClientLuaMsg m)
    {
        UIManager.canOpenWindow = true;
        DrinkManager.instance.NotifyDrinkLuaMsg(m.Pieces('|'));
    }

    /// <summary>Opens the shop with the offers of the message, which are written as "entry,item,gold|entry,item,gold".</summary>
    static void OfferSeeds(NotifyClientLuaMsg m)
    {
        var home = HomeSteadManager.Instance;
        home.OpenWindowHomeShop();
        // A piece that does not give exactly three numbers is left out: of "7,3001,500|8,3002"
        // only the first becomes an offer, with 500 as both of its prices.
        foreach (int[] cells in m.Pieces('|').Select(piece => Cells.Ints(piece)))
            if (cells is [int id, int item, int price])
                home.HomeSteadShopList.Add(new(id, ItemTemplate.Of(item).name, eGoldType.gold, DisplayId: id, item, ResourceNum: price, SellPrice: price));
        home.HomeSteadShopList.Sort(HomeSteadManager.ShopSortId);
        Gate.Send(MsgConstant.MSG_HOME_STEAD_SHOP_DISPLAYTABLE);
    }

    static void NoteCourtStyle(NotifyClientLuaMsg m)
    {
        // Without a player character the style is dropped.
        if (CharacterPlayer.sPlayerMe is { } me) (me.uCourtStyleID, me.uCourtStylePiece) = (m.param2, m.param3);
    }
}
