/*
 * Declares what the guild tables refer to: items in shops and awards, and rows for maps, monsters,
 * tasks and activities. Here award_item of GongHuiFight names a row of StorageReward, not an item.
 */
namespace Check;

sealed class GuildReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("GongHuiShop", "itemID"),
        .. Items("CityBattleShop", "itemID"),
        new("GongHuiFight", "award_item", "StorageReward"),
        new("CitysDayAward", "Scene", "Map"),
        .. Items("CitywarAward", "reward", of: 2),
        .. Items("CitysDayAward", "DayReward", of: 3),
        .. Items("shenghuojinengGet", "GetitemID"),
        new("GonghuiBoss", "Monster", "Monsterdata"),
        new("GongHuiActive", "MapID", "Map"),
        new("GuildTask", "ID", "Task"),
        new("gonghuiActivity", "Activity_UI", "richang"),
    ];
}
