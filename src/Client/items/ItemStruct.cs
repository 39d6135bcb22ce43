namespace Qinglan;

/// <summary>An item that the player owns.</summary>
sealed partial class ItemStruct
{
    public uint tempId, num;
    public ushort instanceId;
}
