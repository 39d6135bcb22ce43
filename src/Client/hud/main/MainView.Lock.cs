namespace Qinglan;

// The screen locks itself when the player has gone away, or when he wants it.
partial class MainView
{
    const float lockScreenCDTime = 60;

    [Child("center/ScreenLockPanel")] Node _ScreenLockPanel = null!;
    [Child("center/ScreenLockPanel/Button_Deblocking")] Node _Button_Deblocking = null!;
    [Child("center/ScreenLockPanel/mask")] Node _btnMaskDebLock = null!;

    bool isLockScreenCD = true;
    float lockScreenStartTime;

    void WakeLock()
    {
        _ScreenLockPanel.Active = false;
        _Button_Deblocking.Events.Click = HideLockingScreen;
    }

    /// <summary>Whoever plays with the keyboard is there too.</summary>
    void CountIdleTime()
    {
        if (Input.Down(Key.Pointer) || Input.Move != default || HudKeys.Used) (lockScreenStartTime, isLockScreenCD) = (0, true);
        if (!isLockScreenCD) return;
        lockScreenStartTime += Time.Delta;
        if (lockScreenStartTime < lockScreenCDTime) return;
        (lockScreenStartTime, isLockScreenCD) = (0, false);
        AutoShowLockingScreen();
    }

    /// <summary>Any touch unlocks.</summary>
    public void AutoShowLockingScreen() => Lock(byPlayer: false);

    /// <summary>Only the button unlocks.</summary>
    public void ShowLockingScreen()
    {
        isLockScreenCD = false;
        UIManager.Instance.closeWindow("ui_setting");
        Lock(byPlayer: true);
    }

    public void HideLockingScreen(Node clicked)
    {
        if (UIManager.Instance.getUIFromMemory("ui_chat") is null) TouchJoyStickProperty.ShowJoyTouch(true);
        _ScreenLockPanel.Active = false;
    }

    void Lock(bool byPlayer)
    {
        _btnMaskDebLock.Events.Click = byPlayer ? null : HideLockingScreen;
        TouchJoyStickProperty.ShowJoyTouch(false);
        _ScreenLockPanel.Active = true;
        _Button_Deblocking.Active = byPlayer;
    }
}
