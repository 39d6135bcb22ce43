namespace Qinglan;

// The ways out of the program. A channel that sells the game may have its own.
partial class MainLogic
{
    bool OnAggregator => m_ePlatform == EPlatformID.ePlatformID_QUICK;

    /// <summary>Asks the player whether he really wants to quit.</summary>
    public void QuickExit()
    {
        if (OnAggregator && Channel.Current.HasExitDialog) Channel.Current.Exit();
        else UIManager.Instance.ShowDialog(eDialogSureType.eApplicationExit, LanguageManager.GetText("msg_exit_application"),
            null, eDialogTime.eDialogTime_None);
    }

    /// <summary>Ends the program after the player has confirmed it.</summary>
    public void ApplicationExit()
    {
        if (OnAggregator) Channel.Current.Exit();
        else ApplicationQuit();
    }

    public void ApplicationQuit()
    {
        if (OnAggregator) Channel.Current.ExitGame();
        else App.Quit();
    }

    /// <summary>Called when the player cancels a dialog. The program ends if he refuses to download resources, or to return to the login after the
    /// connection was lost for good.</summary>
    public void OnExit(eDialogSureType type)
    {
        if (type == eDialogSureType.eApplicationExit && OnAggregator) Channel.Current.Exit();
        else if (type is eDialogSureType.eDownloadAsset or eDialogSureType.eDisconnect) ApplicationQuit();
    }

    /// <summary>Called when the program ends: saves the player's chats and logs out of the server.</summary>
    void QuitGame()
    {
        TalkManager.Instance.saveWhisper();
        TalkManager.Instance.saveRecentLinkMan();
        SettingManager.Instance.LogoutAndCloseConnect();
    }
}
