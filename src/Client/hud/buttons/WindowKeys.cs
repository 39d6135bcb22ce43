namespace Qinglan;

/// <summary>The keys of the main windows. Each does what its button does, and closes its window again.</summary>
sealed class WindowKeys : Component
{
    // Who changes a key also changes what players read of it: see HudKeys.
    static readonly (Key Key, string Button, string Window)[] keys =
    [
        (Key.B, "package", "ui_bag"),
        (Key.C, "role", "ui_role_new1"),
        (Key.K, "skill", UiNameConst.ui_skill),
        (Key.M, "MiniMap", "ui_map"),
        (Key.Enter, "TextListBoard", "ui_chat"),
    ];

    /// <summary>They have other ways out than an answer, but a key is not meant for a main window there either.</summary>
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
            // In the chat, Enter sends.
            else if (key != Key.Enter) Close(window);
        }
    }

    /// <summary>A main window would close what waits for an answer.</summary>
    static bool MayOpen => HudKeys.Listens && !HudKeys.MayBeTyping && CharacterPlayer.character_property.getHP() > 0
        && !UIManager.Instance.AsksPlayer && !others.Any(UIManager.Instance.isWindowOpen);

    /// <summary>The button may be folded away. If the guide points at it, it waits for this.</summary>
    void Press(string name)
    {
        UIManager.Instance.closeAllUI(false, false);
        UIManager.canOpenWindow = true;
        if (Array.Find(Node.Root.All<BtnMainMsg>(inactive: true), button => button.Node.Name == name) is not { } button) return;
        button.Node.GetOrNull<TipBind>()?.OnClick();
        button.OnClick();
    }

    /// <summary>By its own button, for which the guide may wait; and with it whatever else is open.</summary>
    static void Close(string window)
    {
        if (UIManager.Instance.IsOnTop(window)) UIManager.Instance.PressEscape();
        UIManager.Instance.closeAllUI(false, false);
    }
}
