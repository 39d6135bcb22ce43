namespace Qinglan;

/// <summary>Pictures of moons.</summary>
sealed class DataReadMoonPercentage() :
    TableReader<MoonPercentageVo>(home: AsceningStarManager.Instance.MoonPercentageHashTable);

sealed class MoonPercentageVo
{
    public int ID;
    public string Image_path = "";
}
