namespace Qinglan;

/// <summary>For models that scripts bring: if the node "model" inside an NPC has the clip "wait", this component plays it now and then.</summary>
sealed class NPCAnimCallback : Component
{
    const string IDLE_FUN = "wait", IDLE_DEFAULT = "idle";
    const float ShortestPause = 20, LongestPause = 40;

    ClipPlayer? player;
    Routine? auto;

    /// <summary>Seconds that are added to the first pause after a visit. Only scripts set them.</summary>
    public float secondAnimTime;

    public bool isHasClip => player?[IDLE_FUN] is not null;

    public override void Wake()
    {
        player = Node.GetOrNull<ClipPlayer>();
        if (player?[IDLE_FUN] is { } wait) wait.At(wait.Length, back);
    }

    /// <summary>Starts the movement again, as it ends when the NPC is hidden.</summary>
    public override void OnEnable()
    {
        if (isHasClip) auto = Run(autoPlay());
    }

    public void playAnimation(string clip) => player?.Play(clip);
    public void back() => playAnimation(IDLE_DEFAULT);

    public void startPlayAnimation()
    {
        if (!isHasClip) return;
        auto?.Stop();
        playAnimation(IDLE_FUN);
        auto = Run(startAutoPlay(secondAnimTime));
    }

    IEnumerator startAutoPlay(float t)
    {
        yield return Wait.Seconds(t);
        yield return autoPlay();
    }

    IEnumerator autoPlay()
    {
        while (true)
        {
            yield return Wait.Seconds(float.Lerp(ShortestPause, LongestPause, Dice.Shared.NextSingle()));
            playAnimation(IDLE_FUN);
        }
    }
}
