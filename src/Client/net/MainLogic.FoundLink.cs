namespace Qinglan;

// The link was lost, and another one stands. The server has let the role go meanwhile, and with it all that ends with a log-out.
partial class MainLogic
{
    /// <summary>Nobody hears of his blows while there is no link.</summary>
    static void StopHunting()
    {
        AutoPlay.Keep();
        AutoPlay.End();
        CharacterPlayer.sPlayerMe?.DropWaitingAction();
    }

    /// <summary>The role enters as from the list of roles: its numbers follow, and then the map, through the loading screen.</summary>
    public void EnterAgain()
    {
        StopHunting();
        bool writes = TalkManager.Instance.IsWriting;
        int role = MessageManager.Instance.my_property.getRoleID();
        Forgetting.RunForSameRole();
        TalkManager.Instance.TakeAllBack();
        // He has not left the game: the link may be lost once more before he is there, and then this role enters again.
        MessageManager.Instance.my_property.setRoleID(role);
        InitUi();
        if (writes) TalkManager.Instance.OpenAgain();
        isInGame = true;
        ChangeToNormalPing();
        SceneManager.Instance.resetCurrentMapID();
        TaskManager.Instance.FirstRecv = true;
        bRelogin = false;
        getMessageCount = AwaitRole;
        AwaitsWorld = true;
    }
}
