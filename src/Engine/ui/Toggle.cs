namespace Engine;

/// <summary>Something that is on or off: a check box, or a tab of several.</summary>
public sealed class Toggle : Component
{
    static readonly List<Toggle> running = [];
    bool on;

    public bool On
    {
        get => on;
        set
        {
            if (on == value || Gone) return;
            on = value;
            Show();
            if (on) PutOthersOut();
            Guard.Call(Changed, on);
            LayoutCall.Send(Node, Call, on);
        }
    }

    /// <summary>Of all toggles with the same number only one is on. With 0 a toggle belongs to no group.</summary>
    public int Group { get; set; }
    public Action<bool>? Changed { get; set; }

    /// <summary>The toggle of this group that is on.</summary>
    public static Toggle? Chosen(int group) => running.Find(t => t.Group == group && t.on);

    /// <summary>Whether this is a tab. Of the tabs beside each other only one is on.</summary>
    public bool Tab { get; internal set; }
    internal bool OneOfSeveral => Tab || Group != 0;
    /// <summary>Name of the sprite when off; "_on" is added when on.</summary>
    internal string? Sprite { get; set; }
    /// <summary>Method of the window's class that hears of changes.</summary>
    internal string? Call { get; set; }

    public override void OnEnable() => running.Add(this);
    public override void OnDisable() => running.Remove(this);
    // A tab that is on stays on until another one is chosen.
    public override void OnClick() => On = OneOfSeveral || Input.Switched(on);

    internal static void Reset() => running.Clear();

    internal override void CopyFrom(Component source, CloneMap map)
    {
        var from = (Toggle)source;
        (on, Group, Tab, Sprite, Call) = (from.on, from.Group, from.Tab, from.Sprite, from.Call);
    }

    /// <summary>Turns the toggle on or off without telling any handler, as layouts do.</summary>
    internal void Begin(bool isOn)
    {
        on = isOn;
        Show();
    }

    void PutOthersOut()
    {
        if (Group != 0)
            foreach (var other in running.ToArray())
                if (other.Group == Group && !ReferenceEquals(other, this)) other.On = false;
        if (!Tab || Node.Parent is not { } parent) return;
        foreach (var node in parent.Children)
            if (node.GetOrNull<Toggle>() is { Tab: true } other && !ReferenceEquals(other, this)) other.On = false;
    }

    void Show()
    {
        if (Sprite is null) return;
        if (Node.GetOrNull<Image>() is { } image) image.Sprite = on ? Sprite + "_on" : Sprite;
        // The letters keep the size that the layout gives them.
        if (Tab && Node.GetOrNull<Label>("Label") is { } label)
            label.SetStyle(TextStyle.Find(on ? "tab_on" : "tab")! with { Size = label.FontSize }, Ground.Ink);
    }
}

/// <summary>Reports a press on a toggle, so that a click is heard. This also works if the window turns the toggle itself and has therefore disabled
/// it, or has only a picture of one.</summary>
public sealed class TogglePress : Component
{
    public override void OnPress(bool down)
    {
        if (down && Node.GetOrNull<Toggle>() is not { On: true, OneOfSeveral: true }) UiRoot.TellButtonPressed(Node);
    }
}

/// <summary>Reports a press on something that is only painted as a button, so that a click is heard.</summary>
public sealed class ButtonPress : Component
{
    public override void OnPress(bool down)
    {
        if (down) UiRoot.TellButtonPressed(Node);
    }
}
