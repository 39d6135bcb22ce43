namespace Qinglan;

/// <summary>Something that happens at a moment of an animation, such as an effect or a hit.</summary>
sealed class AnimationEventConfig
{
    /// <summary>The animation or action that the event belongs to.</summary>
    public string name = "";
    public string functionName = "", functionParam = "";
    /// <summary>Seconds from the start of the clip.</summary>
    public float time;
    public float EffectDisappearTime;
    public int frame;
    /// <summary>Tells the event from others when it fires.</summary>
    public string key = "";

    public void StringFormat() => key = $"{functionName}_{functionParam}_{frame}";
}
