namespace Qinglan;

// The screen locks itself when the player is idle, or when he wants it.
partial class MainView
{
    const float lockScreenCDTime = 60;
    /// <summary>The least distance of the lock's text from the left edge, in units. Further left it would cover the handle of the supplies.</summary>
    const float NearestWords = 530;
    /// <summary>How far the middle of the lock's button and text lies above the lower edge, in units.</summary>
    const float WordsHeight = 114;

    [Child("center/ScreenLockPanel")] Node _ScreenLockPanel = null!;
    [Child("center/ScreenLockPanel/Button_Deblocking")] Node _Button_Deblocking = null!;
    [Child("center/ScreenLockPanel/mask")] Node _btnMaskDebLock = null!;
    [Child("center/ScreenLockPanel/words")] Node lockWords = null!;
    [Child("center/ScreenLockPanel/words/text")] Label lockText = null!;

    bool isLockScreenCD = true;
    float lockScreenStartTime;
    /// <summary>The node that received the keys before the lock, such as a text field in which the player was typing.</summary>
    Node? heardKeys;

    public bool IsLocked => _ScreenLockPanel.ActiveInTree;

    /// <summary>Whether the player has locked the screen himself. Then only the button unlocks it, and keys do nothing.</summary>
    public bool LockedByPlayer => IsLocked && _Button_Deblocking.Active;

    /// <summary>Locks the screen after a minute without input. It stays unlocked while the HUD is out of sight, while a question waits and while the
    /// connection is lost: a player who comes back must see these, and answer with his first press.</summary>
    void CountIdleTime()
    {
        if (UIManager.Instance.AsksPlayer || MainLogic.sMainLogic is { isReconnecting: true })
        {
            EndIdleLock();
            lockScreenStartTime = 0;
        }
        if (Input.Used)
        {
            // A tap on the mask unlocks the screen when the finger is lifted, not before.
            bool onMask = (Input.Touches > 0 || Input.Down(Key.Pointer)) && ReferenceEquals(Input.LastHit, _btnMaskDebLock);
            if (!onMask) EndIdleLock();
            (lockScreenStartTime, isLockScreenCD) = (0, true);
        }
        if (IsLocked)
        {
            lockText.Text = Global.AutoFight ? "自动战斗中\n点击屏幕唤醒" : "点击屏幕唤醒";
            PlaceWords();
        }
        if (!isLockScreenCD || Global.IsMovedOut(Node) || (lockScreenStartTime += Time.Delta) < lockScreenCDTime) return;
        (lockScreenStartTime, isLockScreenCD) = (0, false);
        if (!LockedByPlayer) AutoShowLockingScreen();
    }

    /// <summary>Locks the screen of an idle player. A tap anywhere unlocks it, and does nothing else.</summary>
    public void AutoShowLockingScreen() => Lock(byPlayer: false);

    public void EndIdleLock()
    {
        if (IsLocked && !LockedByPlayer) HideLockingScreen(_btnMaskDebLock);
    }

    /// <summary>Locks the screen because the player wants it. Only the button unlocks it.</summary>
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
        // The tap on the mask has taken the keyboard focus, so the node that had it before gets it back.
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
        PlaceWords();
    }

    /// <summary>Puts the lock's button and its text in the middle of the screen's lower part, or a little further right on a narrow screen. The size of
    /// the screen may change while it is locked.</summary>
    void PlaceWords()
    {
        var place = new Vector3(MathF.Max(0, NearestWords - ScreenUnits.X / 2), WordsHeight - ScreenUnits.Y / 2, 0);
        _Button_Deblocking.LocalPosition = lockWords.LocalPosition = place;
    }
}
