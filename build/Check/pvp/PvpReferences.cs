/*
 * Declares the items, rewards, monsters and skills that the tables of honour and world bosses
 * refer to.
 */
namespace Check;

sealed class PvpReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("HonorShop", "itemID"),
        .. Items("HonorRank_reward", "Item", of: 2),
        new("HonorRank_reward", "StorageReward", "StorageReward"),
        new("WorldBoss", "MonsterDataID", "Monsterdata"),
        new("WorldBoss", "SkillID0", "Skilldata"),
        new("WorldBoss", "SkillID1", "Skilldata"),
    ];
}
