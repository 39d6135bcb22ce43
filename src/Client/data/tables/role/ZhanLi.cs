using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The weight of each fighting property in the fight points, and the looks of buffs.</summary>
sealed class DataReadZhanli() : TableReader<zhanliDataItem>(columns)
{
    static readonly Columns<zhanliDataItem> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "icon", (row, text) => row.buffIcon = text },
    };

    public int getFactorValue(int idNum) => RowOrNull(idNum)?.factor ?? 0;
    public string getName(int id) => RowOrNull(id)?.name ?? "";
    public string getBuffIcon(int id) => RowOrNull(id)?.buffIcon ?? "";
    public string? getBuffModel(int id) => RowOrNull(id)?.model;

    /// <summary>How much power attributes add to a role, as the server counts it.</summary>
    public int PowerOf(IEnumerable<(int Type, int Amount)> attributes) => (int)CombatPower.Of(attributes, getFactorValue);

    /// <param name="properties">The amount of each fighting property.</param>
    public int getFightPoint(Dictionary<int, int>? properties)
    {
        int sum = 0;
        if (properties is not null)
            foreach (var (property, amount) in properties) sum += getFactorValue(property) * amount;
        return sum;
    }
}

sealed class zhanliDataItem
{
    public int id, factor;
    public string name = "", model = "", buffIcon = "";
}
