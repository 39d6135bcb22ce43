namespace Qinglan;

// The ways in which the loading screen can end.
partial class LoadingProgress
{
    bool gaveUp;

    /// <summary>Frees memory while the screen still covers the game, as windows may open from the next frame on.</summary>
    static void ClearUp()
    {
        MainLogic.DestroyPoolPetAndFs();
        Pack.ReleaseUnused();
    }

    /// <summary>Called when the new map is ready: lets the player play, and closes the loading screen.</summary>
    void LoadingEnd()
    {
        Guarded(MainLogic.sMainLogic!.InitGameScene_end);
        Close();
        UIManager.Instance.CheckJoyStick();
        CharacterPlayer.sPlayerMe?.TryReshowYabiaoTimeUI();
        var channel = CommonSDKManager.instance;
        if (!channel.LoadOutNeedReload && !channel.SwitchNeedReload) return;
        // The player has changed his account during the loading, so he must log in anew.
        channel.LoadOutNeedReload = channel.SwitchNeedReload = false;
        MainLogic.sMainLogic.BackToLogin(null);
    }

    /// <summary>Called when the loading has made no progress for a minute: returns to the login, and the loading screen stays until the login
    /// appears. The player's place in the new map is kept, since a busy machine may manage to load it next time. But if its ground is missing, nobody
    /// paints it any more, and each login would end here again.</summary>
    void GiveUp()
    {
        Log.Error($"The map {SceneManager.Instance.nextMapID} does not come, {_currentProgress?.progressType.ToString() ?? "its ground"} is missing");
        if (!begun)
        {
            TurnBack(ConfigDataManager.GetInstance().getMapConfig().getMapData(testtest.mapIdCur), "loading_failed");
            return;
        }
        gaveUp = workComplete = true;
        MainLogic.sMainLogic!.BackToLogin(null);
    }

    /// <summary>Called when the ground of the new map cannot be painted: sends the player to another map, as his next login would otherwise fail in the
    /// same way, and returns to the login.</summary>
    /// <param name="reason">The key of the text that the player reads there.</param>
    void TurnBack(MapDataItem map, string reason)
    {
        workComplete = true;
        var role = MessageManager.Instance.my_property;
        MessageManager.Instance.TurnBack(map, isCopy: role.getServerSceneID() != role.getServerMapID());
        MainLogic.sMainLogic!.BackToLogin(reason);
    }

    /// <summary>Closes the loading screen if a scene without it has been loaded, by a script or on the way back to the login.</summary>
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
