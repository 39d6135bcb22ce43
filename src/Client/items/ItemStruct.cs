namespace Qinglan;

/// <summary>Why the server has changed an item.</summary>
enum ItemChangeReason { None, TakeChapterAward, ShengHuoSkillMake = 42 }

/// <summary>A stack of items that the player owns.</summary>
sealed class ItemStruct
{
    /// <summary>Its place in the bag.</summary>
    public ushort instanceId;
    public uint tempId, num;
    /// <summary>1 if it cannot be handed on.</summary>
    public byte bind;
    /// <summary>When the item goes, by the server's clock; 0 for never.</summary>
    public uint endTime;
    public ItemChangeReason changeReason;
    /// <summary>What a treasure map leads to.</summary>
    public uint param;
}
