namespace Qinglan;

/// <summary>Knows the packages of items that are handed out.</summary>
sealed class LootManager
{
    public static LootManager Instance => One<LootManager>.Instance;

    public Dictionary<int, LootVo> LootHash { get; } = [];

    public LootVo? Item(int id) => LootHash.GetValueOrDefault(id);
}
