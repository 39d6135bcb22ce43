/*
 * Pairs script types with handlers, which hand the message on to the bag or the chest or answer it
 * with a request. The meaning of param2 to param4 and of the text depends on the script type.
 */
namespace Qinglan;

/// <summary>The server's messages that continue the use of an item, or show a gift from another player.</summary>
sealed class ItemScriptMessages : Entries<ScriptMessage>
{
    public override IEnumerable<ScriptMessage> All =>
    [
        new(ScriptType.ShowSpecialItem, ShowSpecialItem),
        new(ScriptType.OfferChoice, OfferChoice),
        new(ScriptType.UseTreasureMap, UseTreasureMap),
    ];

    static void ShowSpecialItem(NotifyClientLuaMsg m)
    {
        const uint sameName = 3;
        var bag = BagManager.Instance;
        bag.Bgu32Param2 = m.param2;
        bag.Bgu32Param3 = m.param3;
        bag.Bgu32Param4 = m.param4;
        // With 3 in param2 the name from an earlier message stays.
        if (m.param2 != sameName) bag.BgotherPlayerName = m.text;
        bag.ShowZSFitemInfo();
    }

    /// <summary>
    /// The text lists item IDs separated by '|'.
    /// </summary>
    static void OfferChoice(NotifyClientLuaMsg m) =>
        ChestManager.instance.Offer(m.Numbers('|').Select(id => ItemTemplate.Of(id)), action: m.param2, most: (int)m.param3, chest: m.param4);

    static void UseTreasureMap(NotifyClientLuaMsg m)
    {
        if ((m.param2, (eItemType)m.param3) is not (1, eItemType.eTreasureMap)) return;
        // The copy has a count of 1, so one map is used and the stored stack keeps its count.
        if (ItemManager.GetInstance().GetItemStructByType(eItemType.eTreasureMap) is { } map)
            new GCAskUseGoods(UseGoodsStatus.Use, [map.CopyTo(map.instanceId, 1)]).Send();
    }
}
