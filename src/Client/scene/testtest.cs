namespace Qinglan;

/// <summary>Keeps the map alive around the player, to be written.</summary>
sealed partial class testtest
{
    public static testtest Instance => One<testtest>.Instance;

    /// <summary>The map around the player; null while there is none.</summary>
    public static Map? gMap;

    /// <summary>Loads the new map and reports on the way. Only an empty one for now, which is there at once.</summary>
    public IEnumerator InitMap()
    {
        gMap = new() { m_bLoadMapTilesAyns = true };
        LoadingProgress.addProgressPercent(100);
        yield break;
    }

    /// <summary>Puts the player and his companions where they enter the map.</summary>
    public void setRolePosition() { }
}
