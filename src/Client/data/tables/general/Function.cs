/*
 * Reads the opening conditions, level range and button position of features into FastOpenVo
 * records. The base reader gets the FastOpenHash of FastOpenManager as its dictionary, and Added
 * puts each row it receives into FastOpenList as well.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>When each feature opens and where its button stands.</summary>
sealed class DataReadFunction() : TableReader<FastOpenVo>(columns, FastOpenManager.Instance.FastOpenHash)
{
    /// <summary>
    /// For noticeType only the exact text "0" means false; even an empty cell would give true.
    /// MinMax_Lev and position each fill two fields from one cell.
    /// </summary>
    static readonly Columns<FastOpenVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "param", (row, text) => row.Param = Int(text) },
        { "OpenType", (row, text) => row.Type = (OpenType)Int(text) },
        { "OpenValue", (row, text) => row.Value = Int(text) },
        { "FeedBackText", (row, text) => row.Description = text },
        { "functionIcon", (row, text) => row.FunctionIcon = text },
        { "noticeType", (row, text) => row.IsNotice = text != "0" },
        { "MinMax_Lev", (row, text) => TwoInts(text, ref row.minLevel, ref row.maxlevel) },
        { "Notice", (row, text) => row.dec = text },
        { "PreviewText", (row, text) => row.previewtext = text },
        { "position", (row, text) => TwoInts(text, ref row.rowPotion, ref row.columnPotion) },
    };

    /// <summary>
    /// The list gets the row object itself, so later changes to the row show there too.
    /// </summary>
    protected override void Added(FastOpenVo row) => FastOpenManager.Instance.FastOpenList.Add(row);
}

sealed class FastOpenVo
{
    public int Id, Param, OpenValue_ZhuanSheng, Value, IsPreview, minLevel, maxlevel, rowPotion, columnPotion;
    public OpenType Type;
    public LocationType Location;
    public bool IsNotice;
    public string UIUrl = "", Description = "", FunctionIcon = "", noticeText = "", dec = "", previewtext = "";
}

/// <summary>
/// OpenType cells are cast to these numbers, Level as 1 to TaskFinish as 4, so new values belong at
/// the end.
/// </summary>
enum OpenType { Level = 1, Vip, TaskAccept, TaskFinish }

/// <summary>The part of the main window that holds a feature's button.</summary>
enum LocationType { None, LeftTop, RightTop, Bottom, RightBottom, ShortCut_Skill }
