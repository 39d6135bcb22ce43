namespace Qinglan;

/// <summary>An item as windows pass it around: one in the bag, or only its kind.</summary>
sealed class ItemInfo(uint id, int instanceId, uint num, byte bind)
{
    /// <summary>Of a stack that the player owns.</summary>
    public ItemInfo(ItemStruct item) : this(item.tempId, item.instanceId, item.num, item.bind) { }

    public uint Id => id;
    /// <summary>0 if this stands for a kind of item only.</summary>
    public int InstanceId { get; set; } = instanceId;
    /// <summary>The record of a piece that the player owns, as it was when this was made.</summary>
    public EquipmentStruct? Piece { get; } = ItemManager.RecordAt(instanceId) is { } record && record.templateId == id ? record : null;
    public uint Num { get; set; } = num;
    public byte Bind => bind;
    public bool isBind => bind == 1;
    public ItemTemplate Item => ItemTemplate.Of(id);
    /// <summary>The name of the role that made the item.</summary>
    public string buildRoleName { get; set; } = "";
    /// <summary>Where the item is worn.</summary>
    public eEquipPart wearPos { get; set; }
    /// <summary>For the equipment of pets: where it belongs, and that the pet on show wears it.</summary>
    public ePetEquipPart petEquipPart { get; set; }
    public bool bEquipBody { get; set; }
}
