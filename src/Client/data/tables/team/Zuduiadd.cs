using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What the friendship of its members gives to a team.</summary>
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
    /// <summary>The friendship that it takes.</summary>
    public int friendDegree;
}
