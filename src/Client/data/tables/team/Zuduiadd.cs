using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What a team gets from the friendship between its members.</summary>
sealed class DataReadZuduiadd() : TableReader<ZuduiaddData>(columns)
{
    static readonly Columns<ZuduiaddData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "FriendDegree", (row, text) => row.friendDegree = Int(text) },
    };

    readonly RoleManager roles = RoleManager.Instance;

    protected override ZuduiaddData Row(int key) => roles.GetZuDuiAddData(key, true)!;
}

sealed class ZuduiaddData
{
    public int id;
    public string level = "";
    /// <summary>The friendship that is needed.</summary>
    public int friendDegree;
}
