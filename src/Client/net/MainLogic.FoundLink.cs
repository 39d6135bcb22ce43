namespace Qinglan;

// Enters the world again after a lost connection has been replaced. The server has logged the role out meanwhile, so the client forgets all that ends
// with a log-out.
partial class MainLogic
{
    /// <summary>Stops automatic fighting when the connection is lost, as the server would not learn of the attacks.</summary>
    static void StopHunting()
    {
        AutoPlay.Keep();
        AutoPlay.End();
        CharacterPlayer.sPlayerMe?.DropWaitingAction();
    }

    /// <summary>Enters the world with the same role, as from the list of roles: the server sends the role and then the map, and the loading screen is
    /// shown.</summary>
    public void EnterAgain()
    {
        StopHunting();
        bool writes = TalkManager.Instance.IsWriting;
        int role = MessageManager.Instance.my_property.getRoleID();
        Forgetting.RunForSameRole();
        TalkManager.Instance.TakeAllBack();
        // The role's ID is kept, so that the same role enters again if the connection is lost once more on the way into the world.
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
