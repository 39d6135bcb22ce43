using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Pictures of moons.</summary>
sealed class DataReadMoonPercentage() :
    TableReader<MoonPercentageVo>(columns, AsceningStarManager.Instance.MoonPercentageHashTable)
{
    static readonly Columns<MoonPercentageVo> columns = new()
    {
        { "ID", (row, text) => row.ID = Int(text) },
        { "Image_path", (row, text) => row.Image_path = text },
    };
}

sealed class MoonPercentageVo
{
    public int ID;
    public string Image_path = "";
}
