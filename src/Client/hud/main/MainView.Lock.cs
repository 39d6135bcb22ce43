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

    /// <summary>Behind an open window there is nothing to lock.</summary>
    void CountIdleTime()
    {
        if (Input.Used)
        {
            if (_ScreenLockPanel.Active && !LockedByPlayer) HideLockingScreen(_btnMaskDebLock);
            (lockScreenStartTime, isLockScreenCD) = (0, true);
        }
        if (!isLockScreenCD || !UIManager.Instance.WorldInSight || (lockScreenStartTime += Time.Delta) < lockScreenCDTime) return;
        (lockScreenStartTime, isLockScreenCD) = (0, false);
        if (!LockedByPlayer) AutoShowLockingScreen();
    }

    /// <summary>Any press unlocks, and does besides what it does otherwise.</summary>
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
        UIManager.Instance.CheckJoyStick();
        if (usualIndex is { } index) Node.Index = index;
        usualIndex = null;
        _ScreenLockPanel.Active = _Button_Deblocking.Active = false;
    }

    void Lock(bool byPlayer)
    {
        _btnMaskDebLock.Get<HitArea>().Enabled = byPlayer;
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
