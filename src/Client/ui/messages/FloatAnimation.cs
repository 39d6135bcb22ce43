namespace Qinglan;

static class FloatAnimation
{
    /// <summary>Makes a node rise and fade. At the end, <paramref name="sendObj"/> gets the message "OnFinished".</summary>
    public static void Play(Node playObj, Node sendObj)
    {
        Tween.Fade(playObj, 1.5f, 1, 0);
        Tween.Move(playObj, 1.8f, default, new(0, 460, 0)).Finished = () => sendObj.Send("OnFinished");
    }
}
