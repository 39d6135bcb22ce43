namespace Qinglan;

/// <summary>A piece of equipment that the player owns.</summary>
sealed partial class EquipmentStruct
{
    public uint templateId;
    public ushort instanceId;
}
