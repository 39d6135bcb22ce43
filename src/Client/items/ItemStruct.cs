namespace Qinglan;

/// <summary>An item that the player owns.</summary>
sealed partial class ItemStruct
{
    public uint tempId, num;
    public ushort instanceId;
    /// <summary>When the item goes, by the server's clock; 0 for never.</summary>
    public uint endTime;
}
