namespace Qinglan;

// Buttons and tabs of a window.
partial class UIBase
{
    const float PressSeconds = 0.2f;
    static readonly Vector3 pressed = new(0.9f);

    /// <summary>Adds to what a click on the button does. The action gets the button.</summary>
    public void RegistUIButton(Node? button, Action<Node> action)
    {
        if (button.Exists) button.Events.Click += clicked => Handle(clicked, action);
    }

    /// <summary>Adds to what a click does on the button at a path below the view.</summary>
    public void RegistUIButton(string path, Action action) => RegistUIButton(F(path), _ => action());

    public void UnRegistUIButton(Node? button)
    {
        if (!button.Exists) return;
        var events = button.Events;
        events.Click = null;
        events.Press = null;
        events.Drop = null;
        events.Select = null;
        events.Hover = null;
    }

    /// <summary>Adds an action that runs only when a click switches the toggle on.</summary>
    public void RegistUIToggle(Toggle? toggle, Action<Node> action)
    {
        if (!toggle.Exists) return;
        toggle.Enabled = true;
        // When the click comes, the toggle has changed already. So its state is noted at the press.
        bool wasOn = toggle.On;
        toggle.Node.Events.Press += (_, down) => wasOn = down ? toggle.On : wasOn;
        toggle.Node.Events.Click += clicked =>
        {
            if (!wasOn) Handle(clicked, action);
            wasOn = toggle.On;
        };
    }

    public void UnRegistUIToggle(Toggle? toggle)
    {
        if (!toggle.Exists) return;
        toggle.Enabled = false;
        UnRegistUIButton(toggle.Node);
    }

    public void RegistOnToggleValueChange(Toggle? toggle, Action<bool> callback)
    {
        if (toggle.Exists) toggle.Changed += callback;
    }

    /// <summary>Animates a button. With true it springs back to its full size, with false it shrinks under the finger.</summary>
    public void ButtonSuofang(Node target, bool isTrue) => ButtonSuofangs(target, isTrue);

    public static void ButtonSuofangs(Node target, bool isTrue)
    {
        if (isTrue) Tween.Scale(target, PressSeconds, pressed, Vector3.One);
        else Tween.Scale(target, PressSeconds, Vector3.One, pressed);
    }

    void Handle(Node clicked, Action<Node> action)
    {
        if (UIEventListenerExtension.current is not null && !allowMultiTouch) return;
        UIEventListenerExtension.current = clicked.Events;
        try
        {
            action(clicked);
        }
        finally
        {
            UIEventListenerExtension.current = null;
        }
    }
}
