namespace Qinglan;

static class FloatAnimation
{
    /// <summary>Rises and fades; in the end <paramref name="sendObj"/> hears "OnFinished".</summary>
    public static void Play(Node playObj, Node sendObj)
    {
        Tween.Fade(playObj, 1.5f, 1, 0);
        Tween.Move(playObj, 1.8f, default, new(0, 460, 0)).Finished = () => sendObj.Send("OnFinished");
    }
}
