using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The skills that monsters and pets use by themselves. The rows for players only serve the practice enemy of a test command.</summary>
sealed class DataReadAI() : TableReader<AIDataItem>(columns)
{
    static readonly Columns<AIDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "value", (row, text) => row.AIValue = Int(text) },
    };

    public AIDataItem getAIData(int key) => RowOrNew(key);
    public AIDataItem? getAIDataBySkillID(int skillid) => data.Values.FirstOrDefault(row => row.AIValue == skillid);

    /// <summary>The rows for monsters, or for players of one career. The first digit of an ID is 1 for monsters and 2 for players. For players, the
    /// next digit that is not 0 is the career.</summary>
    public List<AIDataItem> GetAIList(bool IsPlayer, CHARACTER_CAREER career) => [.. data.Values.Where(row =>
    {
        var (first, others) = FirstDigit(row.id);
        return IsPlayer ? first == 2 && FirstDigit(others).Digit == (int)career : first == 1;
    })];

    static (int Digit, int Others) FirstDigit(int number)
    {
        int power = 1;
        while (number / power >= 10) power *= 10;
        return (number / power, number % power);
    }
}

sealed class AIDataItem
{
    public int id;
    public string name = "", desName = "";
    public AIBehaviouType type;
    public float distanceConstraint, HPConstraintUp, HPConstraintDown, MPConstraintUp, MPConstraintDown;
    /// <summary>The skill that is cast.</summary>
    public int AIValue;
}

enum AIBehaviouType { AI_BT_NONE, AI_BT_CAST_SKILL, AI_BT_CAST_FILL_HP, AI_BT_CAST_FILL_MP, AI_BT_CAST_IDLE }
