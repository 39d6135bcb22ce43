using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Contents that can be hidden. The IDs have no gaps.</summary>
sealed class DataReadShieldContent() : TableReader<ShieldContentVo>(columns)
{
    static readonly Columns<ShieldContentVo> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
    };
}

sealed class ShieldContentVo
{
    public int id;
    public string name = "", fuction = "";
    /// <summary>1 if the content is hidden.</summary>
    public int isShield;
}
