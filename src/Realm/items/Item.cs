namespace Realm;

/// <summary>A kind of item. A feature that needs further columns declares a row record of its own for the same table.</summary>
/// <param name="Price">The gold that one fetches; 0 if it cannot be sold.</param>
/// <param name="Cooldown">Seconds.</param>
/// <param name="Lifetime">Seconds from its gain until it expires; 0 for never.</param>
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
    /// <summary>Without the colour of its quality.</summary>
    public string Name => ColouredName.Split('[', ']') is [_, _, var name, ..] ? name : ColouredName;

    /// <summary>How many fit into one place of a bag.</summary>
    public int StackSize => Type == eItemType.eEquip ? 1 : Math.Clamp(OverlapNum, 1, ushort.MaxValue);

    /// <summary>Null if there is no such item.</summary>
    public static Item? Of(Server server, uint id) => server.Row<Item>(id);
}

/// <summary>A fixed set of goods, as in a package or an award.</summary>
[Table("Loot")]
sealed record LootRow([Column("ItemID")] uint[] Items, [Column("ItemCount")] int[] Counts)
{
    public IEnumerable<Goods> Goods => Items.Zip(Counts, (item, count) => new Goods(item, count));
}
