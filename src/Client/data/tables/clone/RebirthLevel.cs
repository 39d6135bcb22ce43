using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What each rebirth allows to a role and its clone.</summary>
sealed class DataReadZhuanShengLevel() :
    TableReader<ZhuanShengLevelXML>(columns, FenShenManager.Instance.FenShenZhuanShengLevelXML)
{
    static readonly Columns<ZhuanShengLevelXML> columns = new()
    {
        { "zhuansheng_level", (row, text) => row.zhuansheng_level = Int(text) },
        { "RoleLevelLimit", (row, text) => row.RoleLevelLimit = Int(text) },
        { "fenshen_LevelLimit", (row, text) => row.fenshen_LevelLimit = Int(text) },
        { "AddLevel", (row, text) => row.AddLevel = Int(text) },
    };
}

sealed class ZhuanShengLevelXML
{
    public int zhuansheng_level, RoleLevelLimit, fenshen_LevelLimit, AddLevel;
}
