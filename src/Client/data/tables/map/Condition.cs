using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Tests on the player, which <see cref="DataReadConditionFomulation"/> joins.</summary>
sealed class DataReadCondition() : TableReader<ConditionData>(columns)
{
    static readonly Columns<ConditionData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Dis", (row, text) => row.description = text },
        { "Type", (row, text) => row.conditioncheckType = (ConditionCheckType)Int(text) },
        { "param1", (row, text) => row.paramOne = Int(text) },
        { "param2", (row, text) => row.conditionOperatorsType = (ConditionOperatorsType)Int(text) },
        { "param3", (row, text) => row.paramThree = Int(text) },
    };

    public ConditionData GetConditionDataById(int id) => RowOrNew(id);
}

sealed class ConditionData
{
    public int id, paramThree;
    public string description = "";
    public ConditionCheckType conditioncheckType;
    public ConditionOperatorsType conditionOperatorsType;
    /// <summary>The number of the property, the task or the type of buff.</summary>
    public int paramOne;
}

enum ConditionCheckType { None, FighintProperty, Task, Buff }

/// <summary>How the player's value must compare with the row's, in the order of the table's numbers: different, equal, greater, once more equal,
/// less, at least, at most.</summary>
enum ConditionOperatorsType { None = -1, NO, YES, DAYU, DENGYU, XIAOYU, DAYUDENGYU, XIAOYUDENGYU }
