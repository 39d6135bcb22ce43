namespace Qinglan;

/// <summary>Leads to the places of treasure maps, to be written.</summary>
sealed partial class TreasureMapManager
{
    public static TreasureMapManager Instance => One<TreasureMapManager>.Instance;

    /// <param name="param">The map among the player's items.</param>
    public void moveTo(int mapid, Vector3 des, int param) { }

    /// <summary>The player sets out for a point: if it does not lie on the way to the treasure, the hunt ends.</summary>
    public void InGetTreasure(Vector3 point) { }

    /// <summary>The player has finished what he did at the place.</summary>
    public void OnPlayerIdle(Appear.BATTLE_STATE bs, int param) { }

    /// <summary>The hunt goes on in the new map.</summary>
    public void GoOnTreasureChangeScene() { }
}
