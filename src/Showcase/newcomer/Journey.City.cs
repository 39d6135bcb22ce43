/*
 * Brings the newcomer from the forest or the meadow to the city, where he buys potions and then
 * draws a daily gift from the same trader. The steps build on each other, since each tap needs the
 * window that the step before has opened. Both gains are proved by a rise of Potions.
 */
using static Showcase.Playing;
using static Showcase.PreparedRole;

namespace Showcase;

// The newcomer's steps in the city.
static partial class Journey
{
    static uint Potions => (uint)ItemManager.GetInstance().items.Values
        .Where(item => ItemManager.GetInstance().GetTemplateByTempId(item.tempId).itemType is eItemType.eHPMedicine or eItemType.eMPMedicine)
        .Sum(item => item.num);

    static void Town(Playing game)
    {
        // The second test runs after the first walk, so a start in the forest takes both passages.
        if (IsIn(Forest)) Travel(game, "落英原", Meadow);
        if (IsIn(Meadow)) Travel(game, "青岚城", City);
        Reach(game, MiniMapListType.Type_NPC, "雷大锤");
        if (Find("ui_task_dialog") is not null) game.Press(Key.Escape);
        game.Picture("walks through the city");

        uint potions = Potions;
        Reach(game, MiniMapListType.Type_NPC, "白芷");
        game.TalkTo("白芷");
        game.Answer("买些药品");
        game.Tap("2100001/Btn_buy").Tap("Button_Add").Tap("Button_BuyItem");
        game.Await(() => Potions > potions);
        game.Picture("buys potions", settle: 0.5f);

        game.Tap("ui_quick_buy/Btn_Close").TalkTo("白芷").Answer("每日赠药");
        game.See("bonus/itemPanel/title");
        game.Tap("bonus/itemPanel/grid/1/unknow/normal");
        game.Picture("draws the lot of the day", settle: 2);

        // Counted anew, because the purchase has already raised the number above the old count and
        // the wait would end at once.
        potions = Potions;
        game.Await(() => Potions > potions);
        game.Picture("gets his prize", settle: 0.5f);
    }
}
