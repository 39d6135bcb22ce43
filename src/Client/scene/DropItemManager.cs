namespace Qinglan;

/// <summary>Holds the looks of dropped things for now.</summary>
sealed partial class DropItemManager
{
    public static DropItemManager Instance => One<DropItemManager>.Instance;

    public Dictionary<int, DropItemModel> DropItemConfig { get; } = [];

    public void ClearDrop() { }
    public void CleatDropItem() { }
    public void InitDropParent() { }
}
