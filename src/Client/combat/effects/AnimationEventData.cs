namespace Qinglan;

/// <summary>The events of all animations of one model.</summary>
sealed partial class AnimationEventData
{
    public int id, modelId;
    public CharacterType type;
    public string templateName = "", templatePath = "", RealPath = "";
    public Dictionary<string, List<AnimationEventConfig>> config = [];

    public bool IsContainsName(string name) => config.ContainsKey(name);
    public List<AnimationEventConfig>? getAnimationEventConfig(string name) => config.GetValueOrDefault(name);

    /// <summary>Event number <paramref name="index"/> of an animation, counted from 1. The next one after the last is made.</summary>
    public AnimationEventConfig getAnimationEventConfig(string name, int index)
    {
        if (!config.TryGetValue(name, out var events)) config.Add(name, events = []);
        if (events.Count < index) events.Add(new() { name = name });
        return events[index - 1];
    }

    public void FormatKey()
    {
        foreach (var events in config.Values)
            foreach (var e in events) e.StringFormat();
    }
}
