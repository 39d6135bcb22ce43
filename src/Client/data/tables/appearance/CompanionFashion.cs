namespace Qinglan;

/// <summary>The fashions of the child companion that follows a player, each with a look for its three stages.</summary>
sealed class XML_xtsz() : TableReader<xtszInfo>(columns)
{
    static readonly Columns<xtszInfo> columns = new()
    {
        { "Animation1", (row, text) => row.aniPath1 = text },
        { "Animation2", (row, text) => row.aniPath2 = text },
        { "Animation3", (row, text) => row.aniPath3 = text },
    };

    public Dictionary<int, xtszInfo> xtszInfos => data;
}

sealed class xtszInfo
{
    public int ID;
    public string Path_Icon = "", Path_Model1 = "", Path_Model2 = "", Path_Model3 = "", aniPath1 = "", aniPath2 = "",
        aniPath3 = "";
}
