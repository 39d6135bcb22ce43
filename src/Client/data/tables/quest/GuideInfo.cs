/*
 * Maps the cells of each hint to a GuideInfoVo, with GuideInfoManager's InfoHash passed to the
 * base reader. One cell, level_lim, fills both ends of the level range.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Hints that offer a new item or feature.</summary>
sealed class DataReadGuideInfo() : TableReader<GuideInfoVo>(columns, GuideInfoManager.Instance.InfoHash)
{
    static readonly Columns<GuideInfoVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "icon_type", (row, text) => row.IconType = (GuideInfoIconType)Int(text) },
        { "icon_path", (row, text) => row.IconPath = text },
        { "icon", (row, text) => row.IconName = text },
        { "icon_bg", (row, text) => row.IconBackground = text },
        { "Function", (row, text) => row.FunctionId = Int(text) },
        { "level_lim", (row, text) => TwoInts(text, ref row.CheckLevelMin, ref row.CheckLevelMax) },
    };
}

sealed class GuideInfoVo
{
    /// <summary>
    /// CheckLevelMin and CheckLevelMax must stay fields, because their column passes them by ref,
    /// which a property does not allow.
    /// </summary>
    public int Id, FunctionId, CheckLevelMin, CheckLevelMax;
    public GuideInfoTrigger Trigger;
    public string Params = "", IconPath = "", IconName = "", IconBackground = "", TipInfo = "", TipName = "",
        ButtonText = "";
    public GuideInfoIconType IconType;
}

enum GuideInfoTrigger { Power, UseItem, UnLockSkill, UnLockTelent, Level, VipLevel, TaskCompalte }
/// <summary>
/// The icon_type cell is cast to this enum, so 1 means Atlas and reordering the members would
/// change what the table says.
/// </summary>
enum GuideInfoIconType { None, Atlas, Icon }
