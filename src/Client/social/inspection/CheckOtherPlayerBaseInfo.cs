namespace Qinglan;

/// <summary>What anybody may know of another player.</summary>
sealed class CheckOtherPlayerBaseInfo
{
    public uint roleId, level, fpsScore;
    public string name = "", guildName = "", mateName = "";
    public CHARACTER_CAREER career;
    public int sex, zhenying, vipLevel;
    /// <summary>The row of his medal, and that of his wings.</summary>
    public uint Hornor, WingLevel;
    /// <summary>The sum of his inner arts, and the stage of his riding.</summary>
    public ushort CittaStateLevel, MountLevel;

    // His looks. The weapon is the divine one's, if he shows that.
    public uint wingId, hairId, hairIdType, faceId, fashionId, artifactAvater;
    public ulong hairColor, FashionColor;
    public int coatId, weaponId;

    // Only scripts fill these.
    public int fenShenZhuanShengLv;
    public uint curUsedTitleKuangID, curUsedTitleID;

    /// <summary>All ten parts; an empty one has the item 0.</summary>
    public readonly Dictionary<eEquipPart, EquipmentStruct> equipData = [];
}
