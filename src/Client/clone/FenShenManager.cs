namespace Qinglan;

/// <summary>The player's clone and its tables. The other files of this class summon the clone, hold its skills and its spirit, and open its
/// windows.</summary>
sealed partial class FenShenManager
{
    public static FenShenManager Instance => One<FenShenManager>.Instance;

    /// <summary>The player's role id, set as soon as the server has told the values of his clone.</summary>
    public ulong fenshen_masterID;

    /// <summary>Whether the bag shows the clone instead of the player.</summary>
    public bool isFenShen;

    public Dictionary<int, ZhuanShengLevelXML> FenShenZhuanShengLevelXML { get; } = [];
    public Dictionary<int, FenShenXiuWeiInfo> YuanShenXiuWeiHashtable { get; } = [];
    public Dictionary<int, FenShenJingJieInfo> YuanShenJingJieHashtable { get; } = [];
    public Dictionary<int, FenShenYuanQiInfo> YuanShenYuanQiHashtable { get; } = [];
    public Dictionary<int, FenShenYuanQiInfo> YuanShenYuanQiExHashtable { get; } = [];
    public Dictionary<int, FenShenHuanHuaInfo> YuanShenHuanHuaHashtable { get; } = [];
    public Dictionary<int, FenShenSkillXmlInfo> FenShenSkillHashtable { get; } = [];

    /// <summary>The rows of the levels of qi, the stages of qi, the looks and the skills, each in the order of its table.</summary>
    public List<FenShenYuanQiInfo> AllFenShenYuanQiXmlList { get; } = [];
    public List<FenShenYuanQiInfo> AllFenShenYuanQiExXmlList { get; } = [];
    public List<FenShenHuanHuaInfo> AllFenShenHuanHuaXmlList { get; } = [];
    public List<FenShenSkillXmlInfo> AllFenShenSkillXmlList { get; } = [];

    /// <summary>For scripts: whether the clone's health and mana have changed since their bars were drawn.</summary>
    public bool isChangeHp, isChangeMp;

    /// <summary>The record of the player's clone. It is empty while the player is not in the world.</summary>
    public static FenShenDataVo Clone => CharacterPlayer.sPlayerMe?.fsv ?? new();

    /// <summary>Whether the clone has a body. Until its second rebirth it is only an egg.</summary>
    public static bool HasBody => CharacterPlayer.character_property.GetFenShenZhuanShengLv() > CharacterFenShen.EggRebirths;

    public static bool HasItems(IdStruct? cost) => cost is null || ItemManager.GetInstance().GetItemNumById((uint)cost.Id) >= cost.Value;

    /// <summary>Meant for Lua scripts, as the client itself does not call this.</summary>
    public int GetZhuanShengLevelXML(int zhuanShengLevel) => FenShenZhuanShengLevelXML.GetValueOrDefault(zhuanShengLevel)?.AddLevel ?? 0;
}
