using System.Globalization;

namespace Qinglan;

/// <summary>The pad on which a number is typed, beside the field that shows it. The keyboard's digits work too.</summary>
sealed class Keypad : UIBase
{
    public const string Window = "ui_addinput";
    const float Gap = 8;

    /// <summary>What the keys of the pad do.</summary>
    /// <param name="Closed">Runs whenever the pad closes, provided that its field still exists.</param>
    public sealed record Keys(Action<int> Digit, Action Back, Action? Confirm = null, Action? Closed = null);

    [Child("input")] Image pad = null!;
    [Child("input/keys")] Node buttons = null!;

    Node? owner;
    Keys? keys;
    int openedAt;

    public static bool IsOpen => UIManager.Instance.isWindowOpen(Window);

    /// <summary>Opens the pad for a number. It begins at 0, and <paramref name="typed"/> gets it after each key.</summary>
    public static void Open(Node field, int max, Action<int> typed)
    {
        int number = 0;
        Open(field, new Keys(digit => typed(number = (int)Math.Min(number * 10L + digit, max)), () => typed(number /= 10)));
    }

    public static void Open(Node field, Keys keys)
    {
        UIManager.Instance.openWindowUI(Window, null);
        if (UIManager.Instance.getUIFromMemory(Window)?.GetOrNull<Keypad>() is not { } keypad) return;
        (keypad.owner, keypad.keys, keypad.openedAt) = (field, keys, Time.Frame);
        keypad.StandBeside(field);
    }

    public static void Close() => UIManager.Instance.closeWindow(Window);

    public override void Wake()
    {
        foreach (var button in buttons.Children) button.Events.Click = Press;
    }

    public override void OnDisable()
    {
        base.OnDisable();
        if (owner.Exists) keys?.Closed?.Invoke();
    }

    public override void Update()
    {
        if (keys is null || Time.Frame == openedAt) return;
        for (int digit = 0; digit <= 9; digit++)
            if (Input.Down(Key.D0 + digit)) keys.Digit(digit);
        if (Input.Down(Key.Backspace)) keys.Back();
        if (owner is not { Exists: true, ActiveInTree: true } || (PressOutside.Began && !PressOutside.IsWithin(Node))) Close();
    }

    void Press(Node button)
    {
        if (button.Name == "btnSure") Confirm();
        else if (button.Name == "BtnCancle") keys?.Back();
        else if (int.TryParse(button.Children[0].Name, CultureInfo.InvariantCulture, out int digit)) keys?.Digit(digit);
    }

    void Confirm()
    {
        Close();
        keys?.Confirm?.Invoke();
    }

    /// <summary>Places the pad to the right of the field, or to the left if there is no room. The price for the number usually stands below the
    /// field.</summary>
    void StandBeside(Node field)
    {
        pad.Node.WorldPosition = field.WorldPosition;
        var at = pad.Node.LocalPosition;
        var room = (Node.Root.Get<UiRoot>().Size - pad.Size) / 2;
        float distance = (pad.Size.X + (field.GetOrNull<Widget>()?.Size.X ?? 0)) / 2 + Gap;
        float x = at.X + distance <= room.X ? at.X + distance : Math.Max(at.X - distance, -room.X);
        pad.Node.LocalPosition = new(x, Math.Clamp(at.Y, -room.Y, room.Y), 0);
    }
}
