namespace Qinglan;

/// <summary>A number of items of one kind.</summary>
sealed class ItemCount(ItemTemplate item)
{
    public ItemTemplate Item { get; set; } = item;
    public int Count { get; set; }
}
