namespace Qinglan;

// The screen locks itself when the player has gone away, or when he wants it.
partial class MainView
{
    const float lockScreenCDTime = 60;
    /// <summary>Units from the left edge: nearer the words would lie on the handle of the supplies.</summary>
    const float NearestWords = 530;

    [Child("center/ScreenLockPanel")] Node _ScreenLockPanel = null!;
    [Child("center/ScreenLockPanel/Button_Deblocking")] Node _Button_Deblocking = null!;
    [Child("center/ScreenLockPanel/mask")] Node _btnMaskDebLock = null!;
    [Child("center/ScreenLockPanel/words")] Node lockWords = null!;
    [Child("center/ScreenLockPanel/words/text")] Label lockText = null!;

    bool isLockScreenCD = true;
    float lockScreenStartTime;
    /// <summary>What heard the keys before the lock, such as a line that is being written.</summary>
    Node? heardKeys;

    public bool IsLocked => _ScreenLockPanel.ActiveInTree;

    /// <summary>Only the button ends it, and keys do nothing.</summary>
    public bool LockedByPlayer => IsLocked && _Button_Deblocking.Active;

    /// <summary>Where the screen around the world is out of sight, there is nothing to lock. Nor is there while a question waits, or while
    /// the link is lost: the player must see that when he comes back, and answer with his first press.</summary>
    void CountIdleTime()
    {
        if (UIManager.Instance.AsksPlayer || MainLogic.sMainLogic is { isReconnecting: true })
        {
            EndIdleLock();
            lockScreenStartTime = 0;
        }
        if (Input.Used)
        {
            // A tap on the mask ends it once the finger is lifted.
            bool onMask = (Input.Touches > 0 || Input.Down(Key.Pointer)) && ReferenceEquals(Input.LastHit, _btnMaskDebLock);
            if (!onMask) EndIdleLock();
            (lockScreenStartTime, isLockScreenCD) = (0, true);
        }
        if (IsLocked) lockText.Text = Global.AutoFight ? "自动战斗中\n点击屏幕唤醒" : "点击屏幕唤醒";
        if (!isLockScreenCD || Global.IsMovedOut(Node) || (lockScreenStartTime += Time.Delta) < lockScreenCDTime) return;
        (lockScreenStartTime, isLockScreenCD) = (0, false);
        if (!LockedByPlayer) AutoShowLockingScreen();
    }

    /// <summary>A tap anywhere unlocks, and does nothing else.</summary>
    public void AutoShowLockingScreen() => Lock(byPlayer: false);

    public void EndIdleLock()
    {
        if (IsLocked && !LockedByPlayer) HideLockingScreen(_btnMaskDebLock);
    }

    /// <summary>Only the button unlocks.</summary>
    public void ShowLockingScreen()
    {
        isLockScreenCD = false;
        SettingManager.Instance.CloseWindow();
        Lock(byPlayer: true);
        MainManager.Instance.IsScreenLocked = true;
    }

    public void HideLockingScreen(Node clicked)
    {
        _ScreenLockPanel.Active = _Button_Deblocking.Active = MainManager.Instance.IsScreenLocked = false;
        // The tap has taken the keys from it.
        if (ReferenceEquals(Input.Selected, clicked)) Input.Selected = heardKeys is { ActiveInTree: true } ? heardKeys : null;
        UIManager.Instance.CheckJoyStick();
    }

    void Lock(bool byPlayer)
    {
        heardKeys = Input.Selected;
        _btnMaskDebLock.Events.Click = byPlayer ? null : HideLockingScreen;
        VirtualJoyStickProperty.ShowJoyTouch(false);
        _ScreenLockPanel.Get<Panel>().OverWindows = true;
        _ScreenLockPanel.Active = true;
        (_Button_Deblocking.Active, lockWords.Active) = (byPlayer, !byPlayer);
        // In the middle, and a little to the right of it on a narrow screen.
        foreach (var node in (ReadOnlySpan<Node>)[_Button_Deblocking, lockWords])
            node.LocalPosition = node.LocalPosition with { X = MathF.Max(0, NearestWords - ScreenUnits.X / 2) };
    }
}
