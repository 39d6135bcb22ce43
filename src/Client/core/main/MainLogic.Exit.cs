namespace Qinglan;

// The ways out of the program. A channel that sells the game may have its own.
partial class MainLogic
{
    bool OnAggregator => m_ePlatform == EPlatformID.ePlatformID_QUICK;

    /// <summary>The player wants to quit and is asked.</summary>
    public void QuickExit()
    {
        if (OnAggregator && Channel.Current.HasExitDialog) Channel.Current.Exit();
        else UIManager.Instance.ShowDialog(eDialogSureType.eApplicationExit, LanguageManager.GetText("msg_exit_application"),
            null, eDialogTime.eDialogTime_None);
    }

    /// <summary>The player has confirmed.</summary>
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

    /// <summary>The player has cancelled a dialog. Without a connection or the newest resources there is no game.</summary>
    public void OnExit(eDialogSureType type)
    {
        if (type == eDialogSureType.eApplicationExit && OnAggregator) Channel.Current.Exit();
        else if (type is eDialogSureType.eDownloadAsset or eDialogSureType.eDisconnect) ApplicationQuit();
    }

    /// <summary>The program ends: saves what the player said and leaves the server politely.</summary>
    void QuitGame()
    {
        TalkManager.Instance.saveWhisper();
        TalkManager.Instance.saveRecentLinkMan();
        SettingManager.Instance.LogoutAndCloseConnect();
    }
}
