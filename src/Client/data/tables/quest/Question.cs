/*
 * Reads two quiz tables, the questions and their awards, into plain row objects. Each reader hands
 * the base reader a map from column name to the code that parses the cell, and getBagData looks a
 * finished row up by its key.
 */
using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The questions of the quiz.</summary>
sealed class DataReadLOLConfig() : TableReader<QuestionData>(columns)
{
    static readonly Columns<QuestionData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "Question", (row, text) => row.question = text },
        { "answer#", 1, 4, (row, n, text) => row.answer![n - 1] = text },
    };

    public QuestionData getBagData(int key) => RowOrNew(key);

    /// <summary>
    /// The answer columns write into this array by index, so it must exist before the first of them
    /// is parsed: answer1 goes to index 0 and answer4 to index 3.
    /// </summary>
    protected override void Added(QuestionData row) => row.answer = new string?[4];
}

/// <summary>The awards of the quiz.</summary>
sealed class DataReadAwardConfig() : TableReader<QuestionAward>(columns)
{
    static readonly Columns<QuestionAward> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "ItemID1", (row, text) => row.item1 = UInt(text) },
        { "Num1", (row, text) => row.num1 = Int(text) },
        { "ItemID2", (row, text) => row.item2 = UInt(text) },
        { "Num2", (row, text) => row.num2 = Int(text) },
    };

    public QuestionAward getBagData(int key) => RowOrNew(key);
}

sealed class QuestionData
{
    public int id;
    public string question = "";
    /// <summary>The answers; null for an unknown question.</summary>
    public string?[]? answer;
}

sealed class QuestionAward
{
    public int id, num1, num2;
    public uint item1, item2;
}
