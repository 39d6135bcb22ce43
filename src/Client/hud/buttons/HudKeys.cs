namespace Qinglan;

/// <summary>The keys of a fight: the numbers use the skills, others stand for the buttons that show them.</summary>
sealed class HudKeys : Component
{
    // What players read of these and of WindowKeys is written by hand: on the buttons ("key label" in content/ui), on a page of Help.xml, and in
    // README.md.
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

    /// <summary>The buttons around the world are there and not locked.</summary>
    public static bool Listens =>
        Global.m_bInGame && MainView.mainView is not { LockedByPlayer: true } && ShortcutView._shortCutView is { Active: true };

    /// <summary>The player talks to somebody, and nobody attacks him. A blow would send him off to a monster, and so end the talk. An enemy whom he
    /// has chosen does not count: he may have done so long before.</summary>
    static bool TalksInPeace
    {
        get
        {
            if (!UIManager.Instance.isWindowOpen(TaskPage.Window)) return false;
            PlayerManager.Instance.RefreshAttacterList();
            return MonsterManager.Instance.Assailant is null && PlayerManager.Instance.AttackerPlayer.Count == 0;
        }
    }

    /// <summary>The last press lies in a window with a text field: what is typed is meant for that, though the press was beside it.</summary>
    public static bool MayBeTyping => Input.LastHit is { Exists: true, ActiveInTree: true } pressed
        && UIManager.Instance.WindowAround(pressed) is { } window && window.All<TextInput>().Length > 0;

    public override void Update()
    {
        if (!Listens || Keypad.IsOpen || ShortcutView._shortCutView is not { } bar) return;
        foreach (var (key, press) in keys)
        {
            if (!Input.Down(key)) continue;
            // The shade of the idle lock must not cost the player the first blow or potion. Behind a window he may only want to wake the screen.
            if (UIManager.Instance.ButtonsInSight) MainView.mainView?.EndIdleLock();
            bool strikes = key is Key.Space or > Key.D0 and <= Key.D0 + ShortcutView.Slots;
            if (!UiRoot.Dimmed && !MayBeTyping && !(strikes && TalksInPeace)) press(bar);
        }
    }
}
