namespace Qinglan;

/// <summary>Pictures of moons. The game itself has no such table, but scripts may bring one.</summary>
sealed class DataReadMoonPercentage() :
    TableReader<MoonPercentageVo>(home: AsceningStarManager.Instance.MoonPercentageHashTable);

sealed class MoonPercentageVo
{
    public int ID;
    public string Image_path = "";
}
