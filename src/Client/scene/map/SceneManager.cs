namespace Qinglan;

/// <summary>What kind of scene the player is in.</summary>
enum SCENE_POS
{
    NO_IN_SCENE, IN_CITY, IN_COMMON_RAID, IN_TIME_RAID, IN_DEVIL, IN_GEBULIN, IN_ARENA,
}

/// <summary>Changes scenes and knows the map in which the player is.</summary>
sealed class SceneManager
{
    const int FirstCity = 100_000_000, FirstRaid = 200_000_000, AfterRaids = 300_000_000;

    static readonly string[] lastingAtlases = ["ChatDialog-Atlas", "hpAtlas", "mpAtlas", "item_icon", "ico_skill"];

    readonly List<Node> dontDestroyObjs = [];
    MapDataItem? mapData;

    public static SceneManager Instance => One<SceneManager>.Instance;

    public SCENE_POS currentScene;
    /// <summary>For scripts: true from a change of map until a loading screen opens.</summary>
    public bool clearSceneOver;
    public bool bSameScene;
    /// <summary>True if the server has only moved the player within his own copy of a map, so that his fight goes on.</summary>
    public bool StaysInCopy { get; set; }
    /// <summary>True if the map that the player enters is another one than before. If the scene stays the same, an effect shows the change.</summary>
    public bool isPlayEffect;
    /// <summary>For scripts: the client's number of the map that the player has entered last.</summary>
    public int sceneID;
    /// <summary>The map that the player is entering or has entered last, the one before, and the current one; 0 for none.</summary>
    public int nextMapID, lastMapID, currentMapID;
    /// <summary>For scripts: the name of the scene with the map; empty after the player has left the world.</summary>
    public string sceneName = "";
    /// <summary>The name of the loading scene, from its request until the loading screen opens; else empty, unless a script sets it.</summary>
    public string lvlName = "";

    public string loadedSceneName => Scenes.Current;
    public string GetRuntimeLoadedLevelName() => Scenes.Current;

    public void LoadScene(string name) => Scenes.Load(name);
    public SceneLoad LoadLevelAsync(string name) => Scenes.Prepare(name);
    public void AddSceneLoadedHandler(Action<string> h) => Scenes.Loaded += h;
    public void DelSceneLoadedHandler(Action<string> h) => Scenes.Loaded -= h;

    /// <summary>Keeps the node while scenes change.</summary>
    public void setDontDestroyObj(Node node)
    {
        if (dontDestroyObjs.Contains(node)) return;
        dontDestroyObjs.Add(node);
        node.Persistent = true;
    }

    public void destroyDontDestroy()
    {
        foreach (var node in dontDestroyObjs) node.Destroy();
        dontDestroyObjs.Clear();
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

    public void SetSceneType(MapCate mc)
    {
        if (mc != MapCate.Arena) Global.bInArena = false;
    }

    /// <summary>Makes the next map count as part of another scene, whatever map it is.</summary>
    public void resetCurrentMapID() => currentMapID = 0;

    /// <summary>Makes the next map the current one.</summary>
    public void changeScene()
    {
        clearSceneOver = true;
        if (nextMapID < 1) return;
        var kind = judge_scene(nextMapID);
        if (currentScene == SCENE_POS.NO_IN_SCENE) currentScene = kind == SCENE_POS.NO_IN_SCENE ? SCENE_POS.IN_CITY : kind;
        else if (nextMapID != currentMapID) currentScene = kind;
        if (nextMapID == currentMapID) return;
        lastMapID = currentMapID;
        currentMapID = nextMapID;
    }

    public static SCENE_POS judge_scene(int mapID) => mapID switch
    {
        Constant.SCENE_DEVIL_WAVE => SCENE_POS.IN_DEVIL,
        Constant.SCENE_GOLDEN_GOBLIN => SCENE_POS.IN_GEBULIN,
        >= FirstRaid and < AfterRaids => SCENE_POS.IN_COMMON_RAID,
        >= FirstCity and < FirstRaid => SCENE_POS.IN_CITY,
        Constant.SCENE_ARENA => SCENE_POS.IN_ARENA,
        _ => SCENE_POS.NO_IN_SCENE,
    };

    /// <summary>For scripts: whether the pictures of an atlas are not needed in this kind of scene.</summary>
    public bool canDeleteAtlta(string name) => !lastingAtlases.Contains(name) && name switch
    {
        "item_icon01" => currentScene is not (SCENE_POS.IN_CITY or SCENE_POS.IN_DEVIL),
        "item_icon02" => currentScene == SCENE_POS.IN_DEVIL,
        _ => true,
    };
}
