namespace Engine;

/// <summary>Makes a button answer the pointer: it lights up below it and gives way when pressed.</summary>
sealed class ButtonLook : Component
{
    /// <summary>Shown so for good, in samples.</summary>
    public bool ShownLit { get; set; }
    public bool ShownPressed { get; set; }
    /// <summary>What it sets off makes its own noise.</summary>
    public bool Silent { get; set; }

    /// <summary>Enter or Escape, if one of them stands for this button.</summary>
    public Key Key { get; set; }
    /// <summary>The layout itself names the key, which therefore holds in a scrolled list too.</summary>
    internal bool NamesKey { get; set; }
    /// <summary>It is the cross in a window's corner.</summary>
    public bool Closes { get; set; }

    public bool Lit => ShownLit || (!Pressed && ReferenceEquals(Input.Hovered, Node));
    public bool Pressed { get => field || ShownPressed; private set; }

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
