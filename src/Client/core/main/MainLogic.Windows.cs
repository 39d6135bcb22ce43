namespace Qinglan;

// Opens, closes and adapts windows for the map that the player enters.
partial class MainLogic
{
    public void reloadUI(bool bSameScene)
    {
        int id = MessageManager.Instance.my_property.getServerMapID();
        if (SceneManager.Instance.GetCurMapData() is not { } map)
        {
            FloatMessage.GetInstance().PlayNewFloatMessage("mapdata null:" + id, true, UIManager.Instance.getRootTrans(), false);
            return;
        }
        SyncManager.GetInstance().ChangeScene(false);
        CreatePoolName();
        firstInGame = false;
        if (!bSameScene) ShowNewMap(map);
        else if (!SceneManager.Instance.StaysInCopy)
        {
            ShowOverlay();
            // The HUD is not set up anew within a scene, but this map may hide a button that the last one has shown.
            Gate.instance.sendNotification(MsgConstant.MAG_FUNCTION_REFRESH);
        }
        if (CharacterPlayer.sPlayerMe is { } player && player.Exists && !player.HasBuff(BUFF_TYPE.BT_CONVOY))
            player.m_hud?.GenerateHeadUI(HUD_CHARACTER_TYPE.HCT_PLAYER, 0);
        bool alone = map.mapCate is MapCate.Single or MapCate.Award or MapCate.Dungeon or MapCate.Taobao
            || (map.mapCate == MapCate.Exorcism && TeamManager.Instance.BSelfLeader()) || AutoPlay.IsCarriedOff;
        // In the arena automatic fighting is left as it is, because a duel begins with it switched on.
        if (!SceneManager.Instance.StaysInCopy && map.mapCate != MapCate.Arena)
            ShortcutManager.Instance.ChangeFightAutoState(alone, changesScene: true);
        TellWindows(map.mapCate);
        Time.Scale = 1;
    }

    void ShowNewMap(MapDataItem map)
    {
        displayUI();
        TimerTick.StopTimer();
        LuaBonus.StopBonus();
        if (map.afterScript != 0) LuaAction.sendAction(map.afterScript, 0, 0);
    }

    static void TellWindows(MapCate kind)
    {
        var gate = Gate.instance;
        EDispatcher.GetInstance().UpdateCityWarFlags();
        if (kind != MapCate.GuildWar)
        {
            GuildWarManager.Instance.isAskRelive = false;
            gate.sendNotification(MsgConstant.MSG_MAIN_SHOW_GUILDWARUI, false);
            if (kind is not (MapCate.Dungeon or MapCate.Single)) gate.sendNotification(MsgConstant.MSG_OPEN_BTN_RENWU);
        }
        else if (!GuildWarManager.Instance.isAskRelive) gate.sendNotification(MsgConstant.MSG_MAIN_SHOW_GUILDWARUI, true);
        // In these maps guilds fight each other, so the player attacks everybody who is not in his guild.
        if (kind is MapCate.InKingCity or MapCate.OutKingCity or MapCate.GuildWar)
            gate.sendNotification(MsgConstant.MSG_CHANGE_FIGHT_STATE, (int)BATTLE_MODE.BM_GUILD);
    }

    public void displayUI()
    {
        var windows = UIManager.Instance;
        if (ShortcutView.instance is { } shortcuts && shortcuts.Exists) Global.MoveOutView2(shortcuts.Node, false);
        else windows.openCommonUI("ui_shortcut");
        windows.closeWindow(ArenaCoreView.Window, changeScene: true);
        if (Global.InMapType(MapCate.Arena))
        {
            windows.openWindowUI(ArenaCoreView.Window, null);
            Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_INIT);
            // The arena has its own health bars and skill buttons, so the usual ones are moved out of view.
            if (MainView.mainView is { Exists: true } hud) Global.MoveOutView2(hud.Node, true);
            if (ShortcutView.instance is { } usual) Global.MoveOutView2(usual.Node, true);
            windows.closeCommonUI("ui_miniMap");
            return;
        }
        Global.bInGloryField = Global.InMapType(MapCate.Glory_Field);
        if (MainView.mainView is { } main && main.Exists) Global.MoveOutView2(main.Node, false);
        else windows.openCommonUI("ui_main_new");
        LuaHelper.GetInstance().Reload("MainLogic/StartGame");
        LuaHelper.GetInstance().Reload("Global/SysDefine");
        ShowOverlay();
        windows.openCommonUI("ui_miniMap");
        // The small map may still be open from the last map, and must show the new one.
        MiniMap.Instance?.DisPlayMiniMap();
        ShowHome();
        Gate.instance.sendNotification(MsgConstant.MSG_MAIN_INIT);
        Gate.instance.sendNotification(MsgConstant.MSG_SHORTCUT_INIT);
        MainViewGlory._mainViewGlory?.Arrange();
        WudaohuiManager.CloseWindowsOfOtherMaps();
        windows.ReopenUIChangeScene();
        bRelogin = false;
    }

    static void ShowOverlay()
    {
        UIManager.Instance.closeCommonUI(FightView.Window);
        if (FightView.IsWanted) UIManager.Instance.openWindowUI(FightView.Window, null);
    }

    static void ShowHome()
    {
        if (MiniMap.Instance is not { } map) return;
        bool home = Global.InMapType(MapCate.HomeNew) && CharacterPlayer.sPlayerMe is { IsMyHome: true };
        map.SetActiveNewHomeModeBtn(home);
        MainView.mainView?.ShowHomeXianTongBtn(home);
        if (!home) CharacterPlayer.sPlayerMe?.DelZhaoHuan();
    }
}
