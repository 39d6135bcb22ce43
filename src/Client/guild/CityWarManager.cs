namespace Qinglan;

/// <summary>The war for the city, to be written: there is none yet.</summary>
sealed partial class CityWarManager
{
    public static bool IsCityWarPrepareTime() => false;
    public static bool IsInCityOwnerGroup() => false;
}
