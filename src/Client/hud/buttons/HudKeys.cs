namespace Qinglan;

/// <summary>The keys for fighting. The digits use the skills, and the other keys press the buttons on which they are written.</summary>
sealed class HudKeys : Component
{
    // The names of these keys and of those in WindowKeys also stand on the buttons ("key label" in content/ui), on a page of Help.xml and in
    // README.md. They have to be changed there by hand.
    static readonly (Key Key, Action<ShortcutView> Press)[] keys =
    [
        .. Enumerable.Range(1, ShortcutView.Slots).Select(static slot => (Key.D0 + slot, (Action<ShortcutView>)(bar => bar.PressSkill(slot)))),
        (Key.Space, static _ => BtnFightMsg.IsCanUseAttack()),
        (Key.Tab, static bar => bar.PressTarget()),
        (Key.F, static bar => bar.PressAnger()),
        (Key.Q, static bar => bar.PressMedicine(eItemType.eHPMedicine)),
        (Key.E, static bar => bar.PressMedicine(eItemType.eMPMedicine)),
        (Key.R, static bar => bar.PressMedicine(eItemType.eAngerMedicine)),
    ];

    /// <summary>Whether the buttons of the HUD are shown and not locked.</summary>
    public static bool Listens =>
        Global.m_bInGame && UIManager.Instance.allUIStatus && MainView.mainView is not { LockedByPlayer: true }
        && ShortcutView._shortCutView is { Active: true };

    /// <summary>Whether the player talks to an NPC and nobody attacks him. An attack would then send him off to a monster, and so end the talk. An
    /// enemy whom he has chosen does not count, as he may have chosen it long before.</summary>
    static bool TalksInPeace
    {
        get
        {
            if (!UIManager.Instance.isWindowOpen(TaskPage.Window)) return false;
            PlayerManager.Instance.RefreshAttacterList();
            return MonsterManager.Instance.Assailant is null && PlayerManager.Instance.AttackerPlayer.Count == 0;
        }
    }

    /// <summary>Whether the player may be typing. This is so if his last press was in a window with a text field, even if it was beside the
    /// field.</summary>
    public static bool MayBeTyping => Input.LastHit is { Exists: true, ActiveInTree: true } pressed
        && UIManager.Instance.WindowAround(pressed) is { } window && window.All<TextInput>().Length > 0;

    public override void Update()
    {
        if (!Listens || Keypad.IsOpen || ShortcutView._shortCutView is not { } bar) return;
        foreach (var (key, press) in keys)
        {
            if (!Input.Down(key)) continue;
            // If the screen has locked itself, the key unlocks it and still does its work, so that the player loses no attack and no potion. Behind
            // an open window the key only unlocks the screen.
            if (UIManager.Instance.ButtonsInSight) MainView.mainView?.EndIdleLock();
            bool strikes = key is Key.Space or > Key.D0 and <= Key.D0 + ShortcutView.Slots;
            if (!UiRoot.Dimmed && !MayBeTyping && !(strikes && TalksInPeace)) press(bar);
        }
    }
}
