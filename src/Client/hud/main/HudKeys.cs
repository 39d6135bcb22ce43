namespace Qinglan;

/// <summary>The number keys use the skills of the bar.</summary>
sealed class HudKeys : Component
{
    const int Slots = 8;

    /// <summary>One was pressed in this frame.</summary>
    public static bool Used { get; private set; }

    public override void Update()
    {
        Used = false;
        if (Input.Selected?.GetOrNull<TextInput>() is not null || ShortcutView._shortCutView is not { Active: true } bar) return;
        for (int n = 1; n <= Slots; n++)
        {
            if (!Input.Down(Key.D0 + n)) continue;
            Used = true;
            bar.Press(n);
        }
    }
}
