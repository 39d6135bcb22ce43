namespace Qinglan;

/// <summary>Knows the animation events of every model.</summary>
sealed partial class AnimationEventDataManager
{
    public static AnimationEventDataManager Instance => One<AnimationEventDataManager>.Instance;

    public Dictionary<string, AnimationEventData> data { get; } = [];

    /// <summary>Forgets what the models of the old map have begun.</summary>
    public void OnClear() { }

    /// <summary>The events of a kind and its model, or of players and their career. Null if there are none.</summary>
    public AnimationEventData? getAnimationEventData(CharacterType type, int model) => data.GetValueOrDefault($"{type}{model}");

    /// <summary>Keeps the events of one animation of a model.</summary>
    /// <param name="path">The animation.</param>
    public void setAnimationEventData(AnimationEventData aed, string path)
    {
        if (data.TryAdd($"{aed.type}{aed.modelId}", aed)) return;
        var known = data[$"{aed.type}{aed.modelId}"].config;
        if (!aed.config.TryGetValue(path, out var events)) return;
        if (known.TryGetValue(path, out var earlier)) earlier.AddRange(events);
        else known.Add(path, events);
    }
}
