using Rules;

namespace Showcase;

// Among people.
static partial class Journey
{
    static uint Potions => (uint)ItemManager.GetInstance().items.Values
        .Where(item => ItemManager.GetInstance().GetTemplateByTempId(item.tempId).itemType is eItemType.eHPMedicine or eItemType.eMPMedicine)
        .Sum(item => item.num);

    static Step[] Town =>
    [
        new("walks through the city", p =>
        {
            if (IsIn(Forest)) Travel(p, "落英原", Meadow);
            if (IsIn(Meadow)) Travel(p, "青岚城", City);
            Reach(p, MiniMapListType.Type_NPC, "雷大锤");
            if (Scenes.Search("ui_task_dialog") is not null) p.Press(Key.Escape);
        }),
        new("buys potions", p =>
        {
            uint potions = Potions;
            Reach(p, MiniMapListType.Type_NPC, "白芷");
            TalkTo(p, "白芷");
            Answer(p, "买些药品");
            Answer(p, "丹×");
            p.Await(() => Potions > potions, "the potions");
        }, Settle: 0.5f),
        new("draws the lot of the day", p =>
        {
            Answer(p, "每日赠药");
            p.See("bonus/itemPanel/title");
            p.Tap("bonus/itemPanel/grid/1/unknow/normal");
        }, Settle: 2),
        new("gets his prize", p =>
        {
            uint potions = Potions;
            p.Await(() => Potions > potions, "the prize");
        }, Settle: 0.5f),
    ];
}
