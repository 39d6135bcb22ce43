namespace Qinglan;

// The screen locks itself when the player has gone away, or when he wants it.
partial class MainView
{
    const float lockScreenCDTime = 60;

    [Child("center/ScreenLockPanel")] Node _ScreenLockPanel = null!;
    [Child("center/ScreenLockPanel/Button_Deblocking")] Node _Button_Deblocking = null!;
    [Child("center/ScreenLockPanel/mask")] Node _btnMaskDebLock = null!;
    [Child("center/ScreenLockPanel/text")] Label lockText = null!;

    bool isLockScreenCD = true;
    float lockScreenStartTime;
    /// <summary>Its place among the other windows, while the player's own lock lies over all of them.</summary>
    int? usualIndex;

    /// <summary>Only the button ends it, and keys do nothing.</summary>
    public bool LockedByPlayer => _ScreenLockPanel.Active && _Button_Deblocking.Active;

    /// <summary>Whoever plays with the keyboard is there too.</summary>
    void CountIdleTime()
    {
        bool keys = !LockedByPlayer && (Input.Move != default || HudKeys.Used);
        if (keys && _ScreenLockPanel.Active) HideLockingScreen(_btnMaskDebLock);
        if (keys || PressOutside.Began) (lockScreenStartTime, isLockScreenCD) = (0, true);
        if (!isLockScreenCD || (lockScreenStartTime += Time.Delta) < lockScreenCDTime) return;
        (lockScreenStartTime, isLockScreenCD) = (0, false);
        if (!LockedByPlayer) AutoShowLockingScreen();
    }

    /// <summary>Any touch unlocks.</summary>
    public void AutoShowLockingScreen() => Lock(byPlayer: false);

    /// <summary>Only the button unlocks.</summary>
    public void ShowLockingScreen()
    {
        isLockScreenCD = false;
        SettingManager.Instance.CloseWindow();
        Lock(byPlayer: true);
    }

    public void HideLockingScreen(Node clicked)
    {
        if (UIManager.Instance.getUIFromMemory("ui_chat") is null) VirtualJoyStickProperty.ShowJoyTouch(true);
        if (usualIndex is { } index) Node.Index = index;
        usualIndex = null;
        _ScreenLockPanel.Active = _Button_Deblocking.Active = false;
    }

    void Lock(bool byPlayer)
    {
        _btnMaskDebLock.Events.Click = byPlayer ? null : HideLockingScreen;
        VirtualJoyStickProperty.ShowJoyTouch(false);
        lockText.Text = byPlayer ? "屏幕已锁定" : "点击屏幕继续";
        if (byPlayer)
        {
            usualIndex ??= Node.Index;
            Node.Index = Node.Parent!.Children.Length - 1;
        }
        _ScreenLockPanel.Active = true;
        _Button_Deblocking.Active = byPlayer;
    }
}
