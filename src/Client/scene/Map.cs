namespace Qinglan;

/// <summary>The map in which the player is, to be written.</summary>
sealed partial class Map
{
    /// <summary>The ground around the player is loaded, or there is none: the loading screen may go.</summary>
    public bool m_bLoadMapTilesAyns;
}
