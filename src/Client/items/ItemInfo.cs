namespace Qinglan;

/// <summary>An item as windows pass it around: a stack in the bag, or only a kind of item.</summary>
sealed class ItemInfo(uint id, int instanceId, uint num, byte bind)
{
    /// <summary>Describes a stack that the player owns.</summary>
    public ItemInfo(ItemStruct item) : this(item.tempId, item.instanceId, item.num, item.bind) { }

    public uint Id => id;
    /// <summary>The item's place in the bag, on its wearer or on a page of the warehouse, where the first place is 0. Also 0 for an item without a
    /// place, such as an award or an offer of the market.</summary>
    public int InstanceId { get; set; } = instanceId;
    /// <summary>The record of the player's piece of equipment, as it was when this object was made.</summary>
    public EquipmentStruct? Piece { get; } = ItemManager.RecordAt(instanceId) is { } record && record.templateId == id ? record : null;
    public uint Num { get; set; } = num;
    public byte Bind => bind;
    public bool isBind => bind == 1;
    public ItemTemplate Item => ItemTemplate.Of(id);
    /// <summary>The name of the role that made the item.</summary>
    public string buildRoleName { get; set; } = "";
    /// <summary>For a piece of equipment that another player wears: the part of his body. For all other items this is not set.</summary>
    public eEquipPart wearPos { get; set; }
    /// <summary>For the equipment of pets: the part on which it is worn, and whether the pet on show wears it.</summary>
    public ePetEquipPart petEquipPart { get; set; }
    public bool bEquipBody { get; set; }
}
