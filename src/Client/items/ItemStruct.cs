namespace Qinglan;

/// <summary>Why the server has changed an item.</summary>
enum ItemChangeReason { None, TakeChapterAward, ShengHuoSkillMake = 42 }

/// <summary>A stack of items that the player owns.</summary>
sealed class ItemStruct
{
    /// <summary>The kind of treasure map whose count on the wire is what it leads to.</summary>
    const int MarkedMap = 2;

    /// <summary>Its place: in the bag counted from 1, on a page of the warehouse from 0.</summary>
    public ushort instanceId;
    public uint tempId, num;
    /// <summary>1 if it cannot be handed on.</summary>
    public byte bind;
    /// <summary>When the item expires, by the server's clock; 0 for never.</summary>
    public uint endTime;
    public ItemChangeReason changeReason;
    /// <summary>What a treasure map leads to.</summary>
    public uint param;

    // Only lists that carry equipment without a record of its own fill these.
    public uint intensifyLevel, u32PassivitySkill;
    public int starLevel;
    public bool bEquipBody;
    public byte[] shuxingtype = new byte[4];
    public ushort[] shuxingvalue = new ushort[4], starToMoon = new ushort[9];
    public ushort u32Durability, u32DurabilityMax, sharpenAtt, uniqueValue;
    public byte fiveElement, uniqueAtt;
    public string szMakeRoleName = "";

    public ItemTemplate Template => ItemTemplate.Of(tempId);
    /// <summary>Such a record from the server empties its place.</summary>
    public bool IsEmpty => tempId == 0 || num == 0;
    public bool IsExpired => HasPassed(endTime);
    /// <summary>It is offered for use as soon as it is gained.</summary>
    public bool IsQuick => Template.isQuick is 1 or 2;

    public static bool HasPassed(uint endTime) => endTime != 0 && endTime <= Global.getServetTime();

    /// <summary>The record that the lists of the bag and of the warehouse share.</summary>
    public static ItemStruct Read(ref FrameReader r) => new()
    {
        instanceId = r.U16(),
        tempId = r.U32(),
        num = r.U16(),
        changeReason = (ItemChangeReason)r.U8(),
        bind = r.U8(),
        endTime = r.U32(),
    };

    /// <summary>The copy shares the arrays.</summary>
    public ItemStruct Clone() => (ItemStruct)MemberwiseClone();

    /// <summary>A copy for another place, or of another number.</summary>
    public ItemStruct CopyTo(int place, uint count)
    {
        var copy = Clone();
        (copy.instanceId, copy.num, copy.changeReason) = ((ushort)place, count, ItemChangeReason.None);
        return copy;
    }

    /// <summary>To be called before the record is stored. A copy of a stored map keeps its goal.</summary>
    public void ReadTreasureMap()
    {
        if (Template is not { itemType: eItemType.eTreasureMap, DetailedType: MarkedMap }) return;
        if (param == 0) param = num;
        num = 1;
    }
}
