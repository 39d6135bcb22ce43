/*
 * Plays the short paths of taps that lead to the windows around the bag, with the name of the
 * reached window in the Sample attribute. Bag enters with the role traveller, and most other
 * samples open ui_bag by name and go on from there. Their item steps come from ItemSteps, where
 * CellOf looks up the stack at the moment of the call, so the bag must already hold the item.
 */
using static Showcase.ItemSteps;

namespace Showcase;

/// <summary>Samples that open the windows of the bag.</summary>
static class BagSamples
{
    /// <summary>
    /// CellOf throws a Trouble for an item that the bag lacks. Iron, Gem, Chest, Purse and
    /// ChoiceChest are tapped by samples below, so they can't leave this list unnoticed.
    /// </summary>
    static readonly PreparedRole traveller = new(Level: 30, Items:
    [
        (OrangeBlade, 1), (Ginseng, 3), (Iron, 68), (Chest, 5), (Purse, 12), (ChoiceChest, 3), (BlueRobe, 1), (Peaches, 1),
        (Gem, 4), (Letter, 1), (WhiteBlade, 1), (Bun, 9), (Charm, 2),
    ]);

    [Sample("ui_bag")]
    static void Bag(Playing game) => game.Enter(traveller).Tap("package");

    [Sample("ui_bag")]
    static void Recycling(Playing game) => game.Open("ui_bag").Tap("recovery").Tick(Iron).Tick(Gem).Tap("Sprite_go").Tap("Sprite_btnToggle");

    [Sample("ui_bagCompact")]
    static void CompactBag(Playing game) => game.Open("ui_bag").Tap("compact");

    [Sample("ui_tips")]
    static void Tips(Playing game) => game.Open("ui_bag").TapItem(Chest);

    [Sample("ui_tips")]
    static void TipsBesideDepot(Playing game) => game.Open("ui_bag").Tap("btnDepot").TapItem(Iron);

    [Sample("ui_info_tips")]
    static void CurrencyTips(Playing game) => game.Open("ui_bag").Tap("lingyu/bg");

    [Sample("ui_getpath_tips")]
    static void WaysToGold(Playing game) => game.Open("ui_bag").Tap("gold/bg").Tap("btn_huoqutujing");

    [Sample("ui_sale")]
    static void Sale(Playing game) => game.Open("ui_bag").TapItem(Iron).Tap("itemtips/3");

    [Sample("ui_use")]
    static void UseSeveral(Playing game) => game.Open("ui_bag").TapItem(Chest).Tap("itemtips/13");

    [Sample("ui_open")]
    static void OpenSeveral(Playing game) => game.Open("ui_bag").Use(Purse);

    [Sample("ui_chest")]
    static void Choice(Playing game) => game.Open("ui_bag").Use(ChoiceChest).Tap("ui_chest/1/HSicon");

    /// <summary>
    /// Goes on from the open choice of Choice's window, ui_chest, instead of repeating the way
    /// there.
    /// </summary>
    [Sample("ui_new_item_use")]
    static void OfferOfGain(Playing game) => game.Open("ui_chest").Tap("ui_chest/5/HSicon").Tap("Btn_buy");

    [Sample("ui_tempPackage")]
    static void WaitingAward(Playing game) => game.Enter(new(Level: 10)).Tap("tempPackage");

    /// <summary>
    /// This role brings no items of its own, so the given Chest is what the window reacts to.
    /// </summary>
    [Sample("ui_quickUse", Stays = true)]
    static void QuickUse(Playing game) => game.Enter(new(Level: 10)).Give(Chest);

    [Sample("ui_new_item", Stays = true)]
    static void Gains(Playing game) => game.Enter(new(Level: 10)).Give(Iron, 5).Give(Gem).Give(Bun, 3);
}
