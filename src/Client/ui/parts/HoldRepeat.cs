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
        foreach (var component in Node.All<Component>())
            if (ReferenceEquals(component.Node, Node) && component.Enabled) component.OnClick();
        Node.Events.Click?.Invoke(Node);
    }
}
