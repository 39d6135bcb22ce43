namespace Qinglan;

// Where the player stands in the map, and whether he can fight other players there.
partial class Map
{
    /// <summary>The areas where players cannot fight each other.</summary>
    public readonly List<CellArea> regionInvalidPklayers = [];

    /// <summary>Puts the player on a cell.</summary>
    public static void EnterMap(Node obj, int cellX, int cellY)
    {
        if (CharacterPlayer.sPlayerMe is not { } player || !player.Exists) return;
        player.mirroPos = AStarAlgorithm.GetInstance().GetPositionByIndexCoord(cellX, cellY);
        testtest.instance?.SetMainCameraViewPosition();
        obj.LocalRotation = Quaternion.Identity;
        player.setPosition(Global.Convert3DCamera(player.mirroPos, 0));
    }

    /// <summary>Whether the player stands where players cannot fight each other. Always false while his locked enemy is a monster.</summary>
    public bool isMeInInvalidPkArea()
    {
        if (CharacterPlayer.sPlayerMe is not { } player || !player.Exists) return false;
        if (player.FightPropert?.m_kLockedEnemy is CharacterMonster) return false;
        if (SceneManager.Instance.GetCurMapData() is not { } map || map.mapCate == MapCate.Single) return false;
        if (map.safe == 1) return true;
        AStarAlgorithm.GetInstance().GamePointToIndex(player.mirroPos, out int x, out int z);
        return regionInvalidPklayers.Exists(area => area.Holds(x, z));
    }
}
