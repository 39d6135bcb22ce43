/*
 * Lists the cells of the dungeon tables that must name a monster, chapter or item. Room has two
 * entries for monsters, as Waves holds groups of 2 and Boss does not.
 */
namespace Check;

sealed class DungeonReferences : TableReferences
{
    protected override Reference[] References =>
    [
        new("monsterInstance", "templateID", "Monsterdata"),
        new("Room", "Boss", "Monsterdata"),
        new("Room", "Waves", "Monsterdata", Of: 2),
        new("Tower", "minion", "Monsterdata"),
        new("Tower", "lord", "Monsterdata"),
        new("Map", "whichChapter", "Zhangjie"),
        .. Items("Zhangjie", "jiangli", of: 3),
        .. Items("Map", "dropItem"),
        .. Items("TowerRank_reward", "RewardItem", of: 3),
        .. Items("Tower", "towerReward", of: 3),
    ];
}
