namespace Engine;

/// <summary>Makes a button answer the pointer: it lights up below it and gives way when pressed.</summary>
sealed class ButtonLook : Component
{
    /// <summary>How the button is shown by itself; used by samples only.</summary>
    internal bool ShownLit { get; set; }
    internal bool ShownPressed { get; set; }

    public bool Lit => ShownLit;
    public bool Pressed { get => field || ShownPressed; private set; }

    public override void OnPress(bool down) => Pressed = down;
    public override void OnDisable() => Pressed = false;

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (ButtonLook)source;
        (ShownLit, ShownPressed) = (from.ShownLit, from.ShownPressed);
    }
}
