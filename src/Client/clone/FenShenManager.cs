namespace Qinglan;

/// <summary>Holds the tables of the clone. Its other file lets the clone out and calls it back.</summary>
[Unbuilt]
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

    [Unbuilt] public void OpenRoleFenShen() => FastOpenManager.Open("ui_role_fenshen");
}
