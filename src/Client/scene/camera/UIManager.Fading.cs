namespace Qinglan;

partial class UIManager
{
    /// <summary>Fades the screen to white. Only scripts use this method and the next one.</summary>
    public void FadeToWhite(Vector3 position, float lastTime) => Fade(lastTime, toWhite: true);
    public void FadeFromWhite(Vector3 position, float lastTime) => Fade(lastTime, toWhite: false);

    void Fade(float seconds, bool toWhite)
    {
        if (getRootTrans()?.GetOrNull<CameraLighting>("Camera/blackBg") is not { } sheet) return;
        sheet.SetLastTime(seconds);
        sheet.StartFade(toWhite);
    }
}
