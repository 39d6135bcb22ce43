namespace Qinglan;

/// <summary>What each rebirth allows to a role and its clone.</summary>
sealed class DataReadZhuanShengLevel() :
    TableReader<ZhuanShengLevelXML>(home: FenShenManager.Instance.FenShenZhuanShengLevelXML);

sealed class ZhuanShengLevelXML
{
    public int zhuansheng_level, RoleLevelLimit, fenshen_LevelLimit, AddLevel;
}
