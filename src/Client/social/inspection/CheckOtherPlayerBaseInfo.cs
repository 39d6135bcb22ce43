namespace Qinglan;

/// <summary>The data of a player that any other player may see.</summary>
sealed class CheckOtherPlayerBaseInfo
{
    public uint roleId, level, fpsScore;
    public string name = "", guildName = "", mateName = "";
    public CHARACTER_CAREER career;
    public int sex, zhenying, vipLevel;
    /// <summary>The IDs of this player's medal and wings in their tables.</summary>
    public uint Hornor, WingLevel;
    /// <summary>The sum of the levels of this player's inner arts, and his stage in the riding art.</summary>
    public ushort CittaStateLevel, MountLevel;

    // The look of this player's figure. If he shows a divine weapon, it replaces his usual one.
    public uint wingId, hairId, hairIdType, faceId, fashionId, artifactAvater;
    public ulong hairColor, FashionColor;
    public int coatId, weaponId;

    // The next three fields are only filled by scripts.
    public int fenShenZhuanShengLv;
    public uint curUsedTitleKuangID, curUsedTitleID;

    /// <summary>The pieces of equipment in all ten places. For an empty place, the item's ID is 0.</summary>
    public readonly Dictionary<eEquipPart, EquipmentStruct> equipData = [];
}
