namespace Realm;

/// <summary>A kind of item. A feature that needs further columns declares a row record of its own for the same table.</summary>
/// <param name="Price">The gold that the player gets for one such item; 0 if it cannot be sold.</param>
/// <param name="Cooldown">The cooldown in seconds.</param>
/// <param name="Lifetime">How many seconds after the player has got the item it expires; 0 for never.</param>
[Table("Item")]
sealed record Item(
    uint Id,
    [Column("ItemType")] eItemType Type = 0,
    [Column("Name")] string ColouredName = "",
    int Quality = 0,
    [Column("UsedLevel")] int Level = 0,
    int OverlapNum = 1,
    [Column("SiliverPrice")] int Price = 0,
    [Column("ItemLoot")] int Loot = 0,
    [Column("UsedCD")] int Cooldown = 0,
    int DetailedType = 0,
    int Param1 = 0,
    int Param6 = 0,
    int Lifetime = 0)
{
    /// <summary>The name without the code for the colour of the item's quality.</summary>
    public string Name => ColouredName.Split('[', ']') is [_, _, var name, ..] ? name : ColouredName;

    /// <summary>How many of the item fit into one place of a bag.</summary>
    public int StackSize => Type == eItemType.eEquip ? 1 : Math.Clamp(OverlapNum, 1, ushort.MaxValue);

    /// <summary>The item with this id; null if there is none.</summary>
    public static Item? Of(Server server, uint id) => server.Row<Item>(id);
}

/// <summary>A fixed set of goods, as in a package or an award.</summary>
[Table("Loot")]
sealed record LootRow([Column("ItemID")] uint[] Items, [Column("ItemCount")] int[] Counts)
{
    public IEnumerable<Goods> Goods => Items.Zip(Counts, (item, count) => new Goods(item, count));
}
