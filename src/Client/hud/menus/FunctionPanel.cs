namespace Qinglan;

/// <summary>Slides the upper panel of function buttons in and out. Its buttons take taps only while it stands open.</summary>
sealed class FunctionPanel(Node panel)
{
    const float SlideSeconds = 0.1f, FadeSeconds = 0.2f;

    readonly Vector3 shown = new(-190, panel.LocalPosition.Y, 0);

    public Vector3 Hidden { get; } = new(-110, panel.LocalPosition.Y, 0);

    public void SlideIn(Action arrived)
    {
        panel.Active = true;
        Tween.Move(panel, SlideSeconds, Hidden, shown).Finished = arrived;
        foreach (var button in panel.Children) Tween.Fade(button, FadeSeconds, 0, 1);
    }

    public void SlideOut(Action gone)
    {
        Touchable(false);
        foreach (var button in panel.Children) Tween.Fade(button, FadeSeconds, 1, 0);
        Tween.Move(panel, SlideSeconds, shown, Hidden).Finished = gone;
    }

    public void Touchable(bool on)
    {
        foreach (var button in panel.Children) button.GetOrNull<HitBox>()?.Enabled = on;
    }
}
