namespace Qinglan;

/// <summary>A white sheet over the whole screen that fades in or out.</summary>
sealed class CameraLighting : Component
{
    float seconds = 1;

    Image Sheet => Node.Get<Image>();

    public void SetLastTime(float time) => seconds = time;
    public void SetFadeColor(Color color) => Sheet.Color = color;
    public void ResetToNoneWhite() => SetFadeColor(Color.White with { A = 0 });
    public void ResetToAllWhite() => SetFadeColor(Color.White);

    /// <param name="forward">True to fade to white, which then stays; false to fade from white, after which the sheet is hidden.</param>
    public void StartFade(bool forward)
    {
        Node.Active = true;
        ResetToAllWhite();
        Tween.Fade(Node, seconds, forward ? 0 : 1, forward ? 1 : 0).Finished = forward ? null : OnTAEnd;
    }

    public void OnTAEnd() => Node.Active = false;
}
