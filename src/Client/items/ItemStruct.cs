namespace Qinglan;

/// <summary>Why the server has changed an item.</summary>
enum ItemChangeReason { None, TakeChapterAward, ShengHuoSkillMake = 42 }

/// <summary>A stack of items that the player owns.</summary>
sealed class ItemStruct
{
    /// <summary>The kind of treasure map that sends its goal in the field for the count.</summary>
    const int MarkedMap = 2;

    /// <summary>The item's place: in the bag counted from 1, on a page of the warehouse from 0.</summary>
    public ushort instanceId;
    public uint tempId, num;
    /// <summary>1 if the item is bound, so that the player cannot give it away.</summary>
    public byte bind;
    /// <summary>When the item expires, by the server's clock; 0 for never.</summary>
    public uint endTime;
    public ItemChangeReason changeReason;
    /// <summary>The goal of a treasure map.</summary>
    public uint param;

    // The growth of a piece of equipment. Of these fields only the maker's name is ever filled, by the guild's warehouse.
    public uint intensifyLevel, u32PassivitySkill;
    public int starLevel;
    public bool bEquipBody;
    public byte[] shuxingtype = new byte[4];
    public ushort[] shuxingvalue = new ushort[4], starToMoon = new ushort[9];
    public ushort u32Durability, u32DurabilityMax, sharpenAtt, uniqueValue;
    public byte fiveElement, uniqueAtt;
    public string szMakeRoleName = "";

    public ItemTemplate Template => ItemTemplate.Of(tempId);
    /// <summary>True if the record holds no item. When the server sends such a record, the place has become empty.</summary>
    public bool IsEmpty => tempId == 0 || num == 0;
    public bool IsExpired => HasPassed(endTime);
    /// <summary>True if the item is offered for use as soon as the player gains it.</summary>
    public bool IsQuick => Template.isQuick is 1 or 2;

    public static bool HasPassed(uint endTime) => endTime != 0 && endTime <= Global.getServetTime();

    /// <summary>Reads a record in the format that the lists of the bag and of the warehouse share.</summary>
    public static ItemStruct Read(ref FrameReader r) => new()
    {
        instanceId = r.U16(),
        tempId = r.U32(),
        num = r.U16(),
        changeReason = (ItemChangeReason)r.U8(),
        bind = r.U8(),
        endTime = r.U32(),
    };

    /// <summary>Copies the record. The copy shares its arrays.</summary>
    public ItemStruct Clone() => (ItemStruct)MemberwiseClone();

    /// <summary>A copy of the stack for another place, or with another count.</summary>
    public ItemStruct CopyTo(int place, uint count)
    {
        var copy = Clone();
        (copy.instanceId, copy.num, copy.changeReason) = ((ushort)place, count, ItemChangeReason.None);
        return copy;
    }

    /// <summary>Moves the goal of a treasure map out of the field for the count. Call this before the record is stored; copies of a stored map keep
    /// their goal.</summary>
    public void ReadTreasureMap()
    {
        if (Template is not { itemType: eItemType.eTreasureMap, DetailedType: MarkedMap }) return;
        if (param == 0) param = num;
        num = 1;
    }
}
