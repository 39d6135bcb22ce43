/*
 * Reads formulas as condition IDs with an operator between each two neighbours; the records only
 * describe the test and do not evaluate it.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Formulas that join up to three conditions, from left to right. A 0 stands for no condition.</summary>
sealed class DataReadConditionFomulation() : TableReader<ConditionFomulationData>(columns)
{
    static readonly Columns<ConditionFomulationData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "param1", (row, text) => row.paramOneID = Int(text) },
        { "relation1", (row, text) => row.logicaloperatorsType_One = (LogicalOperatorsType)Int(text) },
        { "param2", (row, text) => row.paramTwoID = Int(text) },
        { "relation2", (row, text) => row.logicaloperatorsType_Two = (LogicalOperatorsType)Int(text) },
        { "param3", (row, text) => row.paramThreeID = Int(text) },
    };

    public ConditionFomulationData getConditionFomulationDataById(int id) => RowOrNew(id);
}

sealed class ConditionFomulationData
{
    /// <summary>
    /// Relations 2 and 1 mean (one OR two) AND three, since AND does not bind more tightly here.
    /// </summary>
    public int id, paramOneID, paramTwoID, paramThreeID;
    public LogicalOperatorsType logicaloperatorsType_One, logicaloperatorsType_Two;
}

/// <summary>
/// Relation cells are cast straight to these values, 0 to 2, so the order must match the table.
/// </summary>
enum LogicalOperatorsType { NONE, AND, OR }
