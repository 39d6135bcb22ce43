namespace Engine;

/// <summary>Shows that a button reacts to the pointer: it lights up below the pointer, and becomes smaller and darker when pressed.</summary>
sealed class ButtonLook : Component
{
    /// <summary>Shows the button as lit or as pressed all the time, for samples.</summary>
    public bool ShownLit { get; set; }
    public bool ShownPressed { get; set; }
    /// <summary>No click is heard, because the button starts something with a sound of its own.</summary>
    public bool Silent { get; set; }

    /// <summary>Enter or Escape, if this key presses the button.</summary>
    public Key Key { get; set; }
    /// <summary>Whether the layout itself names the key. Such a key also presses a button in a scrolled list.</summary>
    internal bool NamesKey { get; set; }
    /// <summary>Whether the button is the cross in a window's corner.</summary>
    public bool Closes { get; set; }

    public bool Lit => ShownLit || (!Pressed && ReferenceEquals(Input.Hovered, Node));
    /// <summary>Whether the button is held and the pointer is still on it. Once the pointer has left it, letting go does nothing.</summary>
    public bool Pressed { get => (field && ReferenceEquals(Input.Hovered, Node)) || ShownPressed; private set; }

    public override void OnPress(bool down)
    {
        Pressed = down;
        if (down && !Silent) UiRoot.TellButtonPressed(Node);
    }

    public override void OnDisable() => Pressed = false;

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (ButtonLook)source;
        (ShownLit, ShownPressed, Silent) = (from.ShownLit, from.ShownPressed, from.Silent);
        (Key, NamesKey, Closes) = (from.Key, from.NamesKey, from.Closes);
    }
}
