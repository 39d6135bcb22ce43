namespace Qinglan;

/// <summary>Changes scenes and knows the map in which the player is. Its steps between maps are still to be written.</summary>
sealed partial class SceneManager
{
    MapDataItem? mapData;

    public static SceneManager Instance => One<SceneManager>.Instance;

    /// <summary>The record of the player's map; null before the world is entered.</summary>
    public MapDataItem? GetCurMapData()
    {
        int id = CharacterPlayer.character_property.getServerMapID();
        if (id <= 0 || ConfigDataManager.GetInstance().getMapConfig() is not { } maps) return null;
        return mapData?.id == id ? mapData : mapData = maps.getMapData(id);
    }
}
