/*
 * Reads tuning values of many shapes through a single text column. Each row first gets its type,
 * then SetValue uses that type to choose the parser and the field that receives the text. Callers
 * fetch a row by its ID and must read the field that belongs to its type.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Single values by which features are tuned.</summary>
sealed class DataReadPublicData() : TableReader<PublicDataItem>(columns)
{
    static readonly Columns<PublicDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "FunctionDesc", (row, text) => row.functionDesc = text },
        { "ModelDesc", (row, text) => row.desc = text },
        { "Type", (row, text) => row.pDataType = (PublicDataType)Int(text) },
        { "Value", SetValue },
    };

    public PublicDataItem getPublicData(int key) => RowOrNew(key);

    /// <summary>Reads the value into a field that depends on the row's type. So the column of the type must stand before this one.</summary>
    static void SetValue(PublicDataItem row, string text)
    {
        // A type outside 1 to 12, or one not read yet, matches no case, so the text is dropped
        // without a message.
        switch (row.pDataType)
        {
            case PublicDataType.type1: AddInts(row.type1List, text); break;
            case PublicDataType.type2: row.type2Data = Int(text); break;
            case PublicDataType.type3: row.type3Data = text; break;
            case PublicDataType.type4: row.type4Data.AddRange(Texts(text)); break;
            // Here the number comes first in each pair; in type6 the text comes first.
            case PublicDataType.type5: EachPair(text, (num, str) => row.type5Data.Add(new(Int(num), str))); break;
            case PublicDataType.type6: EachPair(text, (str, num) => row.type6Data.Add(new(str, Int(num)))); break;
            case PublicDataType.type7: row.type7Data = Float(text); break;
            case PublicDataType.type8: row.type8List.AddRange(Floats(text)); break;
            // Turns numbers into clock texts: 930 gives 930 / 100 = 9 and 930 % 100 = 30, so
            // "09:30"; 5 gives "00:05".
            case PublicDataType.type9: row.type9List.AddRange(Ints(text).Select(t => $"{t / 100:00}:{t % 100:00}")); break;
            // Shares type1List with type1. Groups are flattened: "1,2|3,4" becomes "1,2,3,4", so
            // the borders between them are lost.
            case PublicDataType.type10: AddInts(row.type1List, text.Replace('|', ',')); break;
            // The list's number differs from the type's: type11 fills type10List, while type10
            // fills type1List.
            case PublicDataType.type11: AddInts(row.type10List, text); break;
            case PublicDataType.type12: AddInts(row.type12List, text); break;
        }
    }
}

sealed class PublicDataItem
{
    public int id;
    public string functionDesc = "";
    public string desc = "";
    public PublicDataType pDataType;
    public readonly List<int> type1List = [];
    public int type2Data;
    public string type3Data = "";
    public readonly List<string> type4Data = [];
    public readonly List<NumString> type5Data = [];
    public readonly List<StringNum> type6Data = [];
    public float type7Data;
    public readonly List<float> type8List = [];
    public readonly List<string> type9List = [];
    public readonly List<int> type10List = [];
    public readonly List<int> type12List = [];
}

/// <summary>
/// Numbering starts at 1, so the default 0 of a new row stands for no type.
/// </summary>
enum PublicDataType { type1 = 1, type2, type3, type4, type5, type6, type7, type8, type9, type10, type11, type12 }

record struct NumString(int num, string str);
record struct StringNum(string str, int num);
