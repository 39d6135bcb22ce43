namespace Qinglan;

/// <summary>The keys of the main windows. Each does what the window's button does. All but Enter close the window when they are pressed
/// again.</summary>
sealed class WindowKeys : Component
{
    // The names of these keys are also written in other places: see HudKeys.
    static readonly (Key Key, string Button, string Window)[] keys =
    [
        (Key.B, "package", "ui_bag"),
        (Key.C, "role", "ui_role_new1"),
        (Key.K, "skill", UiNameConst.ui_skill),
        (Key.M, "MiniMap", "ui_map"),
        (Key.Enter, "TextListBoard", "ui_chat"),
    ];

    /// <summary>Windows that ask no question, but in which the keys of the main windows have no effect either.</summary>
    static readonly string[] others = ["ui_highdialog", Keypad.Window];

    public override void Update()
    {
        var windows = UIManager.Instance;
        foreach (var (key, button, window) in keys)
        {
            if (!Input.Down(key) || !MayOpen || (key == Key.Enter && Input.MayMeanLastEnter)) continue;
            if (key == Key.Enter) TalkView.LeaveTabWithoutInput();
            if (!windows.isWindowOpen(window))
            {
                Press(button);
                Input.Take(key);
            }
            // In the open chat, Enter sends the line that was typed.
            else if (key != Key.Enter) Close(window);
        }
    }

    /// <summary>Whether a key may open a main window. It may not while a question waits for an answer, as the main window would close the
    /// question.</summary>
    static bool MayOpen => HudKeys.Listens && !HudKeys.MayBeTyping && CharacterPlayer.character_property.getHP() > 0
        && !UIManager.Instance.AsksPlayer && !others.Any(UIManager.Instance.isWindowOpen);

    /// <summary>Clicks a button of the HUD, which may be hidden. If the guide points at this button, it waits for the click.</summary>
    void Press(string name)
    {
        UIManager.Instance.closeAllUI(false, false);
        UIManager.canOpenWindow = true;
        if (Array.Find(Node.Root.All<BtnMainMsg>(inactive: true), button => button.Node.Name == name) is not { } button) return;
        button.Node.GetOrNull<TipBind>()?.OnClick();
        button.OnClick();
    }

    /// <summary>Closes a window by its own close button, as the guide may wait for that, and then all other windows.</summary>
    static void Close(string window)
    {
        if (UIManager.Instance.IsOnTop(window)) UIManager.Instance.PressEscape();
        UIManager.Instance.closeAllUI(false, false);
    }
}
