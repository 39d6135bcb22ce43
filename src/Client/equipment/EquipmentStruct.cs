namespace Qinglan;

/// <summary>A piece of equipment that the player owns.</summary>
[Unbuilt]
sealed class EquipmentStruct
{
    public uint templateId;
    public ushort instanceId;

    public uint u32Durability;
}
