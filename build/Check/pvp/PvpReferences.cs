namespace Check;

sealed class PvpReferences : TableReferences
{
    protected override Reference[] References =>
    [
        .. Items("HonorShop", "itemID"),
        .. Items("HonorRank_reward", "Item", of: 2),
        new("HonorRank_reward", "StorageReward", "StorageReward"),
    ];
}
