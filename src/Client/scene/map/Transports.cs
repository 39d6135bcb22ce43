namespace Qinglan;

/// <summary>A passage to another map. Its number is the passage's place in the present map's list.</summary>
sealed class TestTransport : LevelEventHandler
{
    const int Seal = -1;

    public int id;

    public override void onTrigger()
    {
        // In the automatic fight, the player has come here only because he followed a monster. He must not leave, as he would stand idle in the next
        // map.
        if (Global.AutoFight && !TaskManager.Instance.IsTaskFollow && Global.InMapType(MapCate.Field)) return;
        // A passenger does nothing here, as the rider takes him along.
        if (CharacterPlayer.sPlayerMe?.MSState == MountState.MS_2) return;
        // The way to the leader's side may lead through the passage by which both have just come. The player must not go back through it.
        if (TeamManager.Instance.SeesLeader) return;
        if (id == Seal)
        {
            LuaAction.sendAction(LuaAction.ACTION_GET_seal_Belial, 0, 0);
            return;
        }
        if (SceneManager.Instance.GetCurMapData() is { } map && id > 0 && id <= map.transferMapIDs.Length)
        {
            if (CharacterPlayer.sPlayerMe?.IsLedPast(map.transferPos.ElementAtOrDefault(id - 1), Map.PassageWidth) == true) return;
            Global.transportId = id;
            if (map.transferMapLuaActions[id - 1] is not 0 and var action) LuaAction.sendAction(LuaAction.ACTION_GET_ENTER_MAP, action, 0);
            else if (map.transferMapIDs[id - 1] is > 0 and var target) MessageManager.Instance.sendMessageChangeScene(target, false, true);
        }
        EDispatcher.GetInstance().OnHUDNeedHideShow(false);
    }
}

/// <summary>Marks a passage to a city, but does nothing when it is triggered.</summary>
sealed class TestTransportCity : LevelEventHandler;

/// <summary>For layouts of scripts: a trigger that shows a hidden node.</summary>
sealed class TestShowWin : LevelEventHandler
{
    public Node? win_lable;

    public override void onTrigger() => win_lable?.Active = true;
}

/// <summary>For layouts of scripts: a button that asks the player whether to leave an instance.</summary>
sealed class BtnGoHome : Component
{
    public override void OnClick() => UIManager.Instance.ShowDialog(
        eDialogSureType.eExitFight, LanguageManager.GetText("msg_exit_fight"), null, eDialogTime.eDialogTime_None);
}

/// <summary>The answer to the question whether to leave an instance, whichever button has asked it.</summary>
sealed class ExitAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eExitFight, Leave)];

    static void Leave()
    {
        if (Global.InMapType(MapCate.Single)) LuaAction.sendAction(LuaAction.ACTION_OUT_JUQIONG_FB, 0, 0);
        else MessageManager.Instance.sendMessageReturnCity(true);
    }
}

/// <summary>For layouts of scripts: a button that leads back to the map before this one.</summary>
sealed class UIBackToCity : Component
{
    public override void OnClick()
    {
        MessageManager.Instance.sendMessageChangeScene(SceneManager.Instance.lastMapID, true, true);
        Global.ResetBornData();
    }
}
