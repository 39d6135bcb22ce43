namespace Qinglan;

// The link was lost, and another one stands. The server has let the role go meanwhile, and with it all that ends with a log-out.
partial class MainLogic
{
    /// <summary>Where the player fought by himself when the link was lost, the place that he kept to, and whether he was to return there after
    /// a defeat; no map if he did not fight.</summary>
    public (int Map, Vector3 Around, bool Returns) hunt;

    /// <summary>Nobody hears of his blows while there is no link.</summary>
    void StopHunting()
    {
        if (Global.AutoFight || Global.SemiFightState != 0)
            hunt = (SceneManager.Instance.currentMapID, CharacterPlayer.sPlayerMe?.fixedRangeHookPos ?? default, OnHookSettingManager.Instance.DeathOption);
        (Global.AutoFight, Global.SemiFightState) = (false, 0);
        CharacterPlayer.sPlayerMe?.NeedAttackPersist = false;
    }

    /// <summary>The role enters as from the list of roles: its numbers follow, and then the map, through the loading screen.</summary>
    public void EnterAgain()
    {
        StopHunting();
        var (goesOn, role) = (hunt, MessageManager.Instance.my_property.getRoleID());
        Forgetting.RunInOneFrame();
        // He has not left the game: the link may be lost once more before he is there, and then this role enters again.
        MessageManager.Instance.my_property.setRoleID(role);
        InitUi();
        isInGame = true;
        ChangeToNormalPing();
        SceneManager.Instance.resetCurrentMapID();
        TaskManager.Instance.FirstRecv = true;
        (bRelogin, getMessageCount, hunt) = (false, AwaitRole, goesOn);
        AwaitWorld();
    }

    /// <summary>Whoever hunts while he is away would else stand still from the first lost link on.</summary>
    void GoOnHunting()
    {
        var (map, around, returns) = hunt;
        hunt = default;
        if (map == 0 || map != SceneManager.Instance.currentMapID) return;
        OnHookSettingManager.Instance.DeathOption = returns;
        BtnAutoFightMsg.ChangeFightState(BtnAutoFightMsg.AutoFightState.Auto, isChangeScene: true);
        if (around != default) CharacterPlayer.sPlayerMe?.fixedRangeHookPos = around;
    }
}
