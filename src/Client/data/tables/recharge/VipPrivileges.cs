using static Qinglan.Cells;

namespace Qinglan;

/// <summary>The privileges as the window compares them.</summary>
sealed class DataReadPrivileges() : TableReader<PrivilegeVo>(columns, VipManager.Instance.Privileges)
{
    static readonly Columns<PrivilegeVo> columns = new()
    {
        { "ID", (row, text) => row.Id = Int(text) },
        { "paixu", (row, text) => row.OrderId = Int(text) },
        { "tequan_des", (row, text) => row.Disction = text },
        { "xianshi", (row, text) => row.Key = text },
    };

    public override void appendAttribute(int key, string name, string value) =>
        XmlHelper.CallTry(() => base.appendAttribute(key, name, value));
}

sealed class PrivilegeVo
{
    public int Id, OrderId;
    public string Disction = "";
    /// <summary>The column of the VIP levels that has the values.</summary>
    public string Key = "";
}
