namespace Qinglan;

/// <summary>The events of all animations of one model.</summary>
sealed class AnimationEventData
{
    /// <summary>The frames per second with which clips are made.</summary>
    const float FrameRate = 30;

    readonly HashSet<string> eventAdded = [];

    public int id, modelId;
    public CharacterType type;
    public string templateName = "", templatePath = "", RealPath = "";
    public Dictionary<string, List<AnimationEventConfig>> config = [];

    public bool IsContainsName(string name) => config.ContainsKey(name);
    public List<AnimationEventConfig>? getAnimationEventConfig(string name) => config.GetValueOrDefault(name);

    /// <summary>Event number <paramref name="index"/> of an animation, counted from 1. An index right after the last event makes a new one.</summary>
    public AnimationEventConfig getAnimationEventConfig(string name, int index)
    {
        if (!config.TryGetValue(name, out var events)) config.Add(name, events = []);
        if (events.Count < index) events.Add(new() { name = name });
        return events[index - 1];
    }

    public void add(string name, string functionName, string functionParam, float time)
    {
        var e = new AnimationEventConfig { name = name, functionName = functionName, functionParam = functionParam, time = time };
        e.StringFormat();
        add(name, [e]);
    }

    public void add(string name, List<AnimationEventConfig> events)
    {
        if (!config.TryAdd(name, events)) config[name].AddRange(events);
    }

    /// <summary>For scripts: adds the events to the clip, which then sends them to the figure itself. Here a frame number means seconds × 100 +
    /// frames.</summary>
    public void add(ClipState clip)
    {
        if (!eventAdded.Add(clip.Name)) return;
        foreach (var e in getAnimationEventConfig(clip.Name) ?? [])
            clip.At(e.frame / 100 + e.frame % 100 / FrameRate, () => clip.Figure.Send(e.functionName, e.functionParam));
    }

    public bool BIsAdd(string animation) => eventAdded.Contains(animation);
    public void clear() => eventAdded.Clear();

    /// <summary>For scripts: replaces the effects of an animation's first events by these paths. Null if the animation has no events.</summary>
    public List<AnimationEventConfig>? UpdateAnimationEventConfig(string name, string[] effectPaths)
    {
        var events = getAnimationEventConfig(name);
        foreach (var (e, path) in (events ?? []).Zip(effectPaths)) e.functionParam = path;
        return events;
    }

    public void FormatKey()
    {
        foreach (var events in config.Values)
            foreach (var e in events) e.StringFormat();
    }
}
