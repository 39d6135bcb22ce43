/*
 * Reads the stages of the realm, keyed by career and stage in one number. Callers take a single
 * stage by its full ID, or the stages of career 1 as a list.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The stages of the realm. The ID is career * 1000 + stage.</summary>
sealed class DataReadAmbit() : TableReader<AmbitDataItem>(columns)
{
    static readonly Columns<AmbitDataItem> columns = new()
    {
        { "ID", (row, text) => row.state = Int(text) },
        { "Name", (row, text) => row.name = text },
        { "StateNum", (row, text) => row.stateNum = Int(text) },
        { "StateValue", (row, text) => FillInts(row.stateValue, text) },
        { "StateEffect", (row, text) => row.stateEffect = text },
        { "AoundEffect", (row, text) => row.aoundEffect = text },
    };

    public AmbitDataItem getAmbitData(int key) => RowOrNew(key);
    /// <summary>
    /// Keeps career 1 only: 1005 is its stage 5 and stays, while 2005 belongs to career 2 and drops
    /// out.
    /// </summary>
    public List<AmbitDataItem> getAmbitList() => [.. data.Values.Where(row => row.state is >= 1000 and < 2000)];
}

sealed class AmbitDataItem
{
    public int state, stateNum;
    public string name = "", stateEffect = "", aoundEffect = "";
    /// <summary>
    /// The 20 slots exist before the cell is read, so those that it does not fill stay 0.
    /// </summary>
    public int[] stateValue = new int[20];
}
