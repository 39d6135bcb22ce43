namespace Qinglan;

/// <summary>Repeats a button's click while it is held.</summary>
sealed class HoldRepeat : Component
{
    const float FirstSeconds = 0.5f, NextSeconds = 0.1f;

    public override void OnPress(bool down)
    {
        Cancel(Repeat);
        if (down) Every(FirstSeconds, NextSeconds, Repeat);
    }

    public override void OnDisable() => Cancel(Repeat);

    void Repeat()
    {
        // The player may still hold the pointer's button after he has left this one.
        if (!ReferenceEquals(Input.Hovered, Node)) return;
        foreach (var component in Node.All<Component>())
            if (ReferenceEquals(component.Node, Node) && component.Enabled) component.OnClick();
        Node.Events.Click?.Invoke(Node);
    }
}
