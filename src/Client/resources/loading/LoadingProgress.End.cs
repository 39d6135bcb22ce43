namespace Qinglan;

// The ends of the way.
partial class LoadingProgress
{
    bool gaveUp;

    /// <summary>While the screen still covers the game: from the next frame on windows may open.</summary>
    static void ClearUp()
    {
        MainLogic.DestroyPoolPetAndFs();
        Pack.ReleaseUnused();
    }

    /// <summary>The player is in the new map.</summary>
    void LoadingEnd()
    {
        Guarded(MainLogic.sMainLogic!.InitGameScene_end);
        Close();
        UIManager.Instance.CheckJoyStick();
        CharacterPlayer.sPlayerMe?.TryReshowYabiaoTimeUI();
        var channel = CommonSDKManager.instance;
        if (!channel.LoadOutNeedReload && !channel.SwitchNeedReload) return;
        // The account has changed on the way.
        channel.LoadOutNeedReload = channel.SwitchNeedReload = false;
        MainLogic.sMainLogic.BackToLogin(null);
    }

    /// <summary>Nothing has moved for long: the new map will not come. The screen stands until the login does. He keeps his place, since a busy
    /// machine may do better next time.</summary>
    void GiveUp()
    {
        Log.Error($"The map {SceneManager.Instance.nextMapID} does not come, {_currentProgress?.progressType.ToString() ?? "its ground"} is missing");
        gaveUp = workComplete = true;
        MainLogic.sMainLogic!.BackToLogin(null);
    }

    /// <summary>The disk is full, and the ground cannot be painted: the next login has to lead elsewhere.</summary>
    void TurnBack(MapDataItem map)
    {
        workComplete = true;
        var role = MessageManager.Instance.my_property;
        MessageManager.Instance.TurnBack(map, isCopy: role.getServerSceneID() != role.getServerMapID());
        MainLogic.sMainLogic!.BackToLogin("disk_full");
    }

    /// <summary>A story, or the way back to the login, has loaded a scene of its own.</summary>
    void LeaveElsewhere(string scene)
    {
        if (scene is Constant.LOADING_SCENE or Constant.GAME) return;
        Close();
        if (gaveUp) LanguageManager.showFloatMessage("loading_failed");
    }

    void Close()
    {
        workComplete = true;
        _bg.Texture = null;
        Node.Root.Destroy();
        MainLogic.sMainLogic!._bUpdateNetworkMessage = true;
    }

    static void Guarded(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
