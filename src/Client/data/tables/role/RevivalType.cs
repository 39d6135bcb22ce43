/*
 * Maps the columns of the revival table to typed rows and looks those rows up by key. The reader
 * hands its static column map to TableReader, and the setters in it turn a cell's text into a
 * field of a revivalData. Callers get a row from getRevivalData, and the enums name the numbers
 * that the cells hold.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>How a role comes back to life in each kind of map.</summary>
sealed class DataReadRevivalConfig() : TableReader<revivalData>(columns)
{
    static readonly Columns<revivalData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "normalRevivalType", (row, text) => row.revivalType = (RevivalType)Int(text) },
        { "revivalCost", (row, text) => row.cost = Ints(text) },
        { "revivalUI_clock", (row, text) => row.revivalDJSType = (RevivalDJSType)Int(text) },
        { "revivalUI_button", (row, text) => row.revivalBTNType = (RevivalBTNType)Int(text) },
        { "revivalUI_tips", (row, text) => row.tips = text },
        { "revivaltime", (row, text) => row.time = Int(text) },
    };

    public revivalData getRevivalData(int key) => RowOrNew(key);
}

sealed class revivalData
{
    public int id, time;
    public int[] cost = [];
    public string tips = "", name = "";
    public RevivalType revivalType;
    public RevivalCostType revivalCostType;
    public RevivalDJSType revivalDJSType;
    public RevivalBTNType revivalBTNType;
    public RevivalBQType revivalBQType;
}

/// <summary>
/// The table stores these as numbers counted up from 1 (Daily is 2, Multi is 5), so a new member
/// belongs at the end. Until it is set, a row's type is 0, which has no name here.
/// </summary>
enum RevivalType
{
    RevivalType_Default = 1,
    RevivalType_Daily,
    RevivalType_Tree,
    RevivalType_King,
    RevivalType_Multi,
}

enum RevivalCostType { RevivalCostType_Default = 1, RevivalCostType_Change }

/// <summary>Whether the count-down is shown.</summary>
enum RevivalDJSType { RevivalDJSType_Default, RevivalDJSType_Show }

enum RevivalBTNType { RevivalBTNType_Default, RevivalBTNType_Show_0, RevivalBTNType_Show_1 }
enum RevivalBQType { RevivalBQType_Default, RevivalBQType_Show }
