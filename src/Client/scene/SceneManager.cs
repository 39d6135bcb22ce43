namespace Qinglan;

/// <summary>Changes scenes and knows the map in which the player is.</summary>
sealed partial class SceneManager
{
    readonly List<Node> dontDestroyObjs = [];
    MapDataItem? mapData;

    public static SceneManager Instance => One<SceneManager>.Instance;

    /// <summary>Client number of the map that is being entered.</summary>
    public int sceneID;
    /// <summary>The map that is being entered, the one before, and the current one.</summary>
    public int nextMapID, lastMapID, currentMapID;
    public bool bSameScene;
    /// <summary>The map changes within the same scene: the change is shown.</summary>
    public bool isPlayEffect;
    /// <summary>The scene that was asked for last.</summary>
    public string lvlName = "";
    /// <summary>The scene that is being entered.</summary>
    public string sceneName = "";
    public bool clearSceneOver;

    public string loadedSceneName => Scenes.Current;
    public string GetRuntimeLoadedLevelName() => Scenes.Current;

    public void LoadScene(string name) => Scenes.Load(name);
    public SceneLoad LoadLevelAsync(string name) => Scenes.Prepare(name);

    /// <summary>Keeps the node while scenes change.</summary>
    public void setDontDestroyObj(Node node)
    {
        if (dontDestroyObjs.Contains(node)) return;
        dontDestroyObjs.Add(node);
        node.Persistent = true;
    }

    /// <summary>The record of the player's map; null before the world is entered.</summary>
    public MapDataItem? GetCurMapData()
    {
        int id = CharacterPlayer.character_property.getServerMapID();
        if (id <= 0 || ConfigDataManager.GetInstance().getMapConfig() is not { } maps) return null;
        return mapData?.id == id ? mapData : mapData = maps.getMapData(id);
    }

    /// <summary>Whether a map lies in the scene that is shown now.</summary>
    public bool JudgeSameScene(int id)
    {
        var maps = ConfigDataManager.GetInstance().getMapConfig();
        isPlayEffect = currentMapID != id;
        return maps.getMapData(currentMapID).sceneNO == maps.getMapData(id).sceneNO;
    }

    public void SetSceneType(MapCate kind)
    {
        if (kind != MapCate.Arena) Global.bInArena = false;
    }

    /// <summary>The next map counts as another scene, whatever it is.</summary>
    public void resetCurrentMapID() => currentMapID = 0;

    public void changeScene() => (lastMapID, currentMapID) = (currentMapID, nextMapID);
}
