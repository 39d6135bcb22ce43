namespace Qinglan;

/// <summary>The player's clone and its tables. Its other files let it out, hold its skills and its spirit, and open its windows.</summary>
sealed partial class FenShenManager
{
    public static FenShenManager Instance => One<FenShenManager>.Instance;

    /// <summary>The player's number while his clone is out.</summary>
    public ulong fenshen_masterID;

    /// <summary>Windows show the clone instead of the player.</summary>
    public bool isFenShen;

    public Dictionary<int, ZhuanShengLevelXML> FenShenZhuanShengLevelXML { get; } = [];
    public Dictionary<int, FenShenXiuWeiInfo> YuanShenXiuWeiHashtable { get; } = [];
    public Dictionary<int, FenShenJingJieInfo> YuanShenJingJieHashtable { get; } = [];
    public Dictionary<int, FenShenYuanQiInfo> YuanShenYuanQiHashtable { get; } = [];
    public Dictionary<int, FenShenYuanQiInfo> YuanShenYuanQiExHashtable { get; } = [];
    public Dictionary<int, FenShenHuanHuaInfo> YuanShenHuanHuaHashtable { get; } = [];
    public Dictionary<int, FenShenSkillXmlInfo> FenShenSkillHashtable { get; } = [];

    /// <summary>In the order of the tables.</summary>
    public List<FenShenYuanQiInfo> AllFenShenYuanQiXmlList { get; } = [];
    public List<FenShenYuanQiInfo> AllFenShenYuanQiExXmlList { get; } = [];
    public List<FenShenHuanHuaInfo> AllFenShenHuanHuaXmlList { get; } = [];
    public List<FenShenSkillXmlInfo> AllFenShenSkillXmlList { get; } = [];

    /// <summary>The bars of the clone are to be drawn anew.</summary>
    public bool isChangeHp, isChangeMp;

    /// <summary>An empty record while the player is not in the world.</summary>
    public static FenShenDataVo Clone => CharacterPlayer.sPlayerMe?.fsv ?? new();

    /// <summary>It is no egg any more.</summary>
    public static bool HasBody => CharacterPlayer.character_property.GetFenShenZhuanShengLv() > CharacterFenShen.EggRebirths;

    public static bool HasItems(IdStruct? cost) => cost is null || ItemManager.GetInstance().GetItemNumById((uint)cost.Id) >= cost.Value;

    /// <summary>For scripts.</summary>
    public int GetZhuanShengLevelXML(int zhuanShengLevel) => FenShenZhuanShengLevelXML.GetValueOrDefault(zhuanShengLevel)?.AddLevel ?? 0;
}
