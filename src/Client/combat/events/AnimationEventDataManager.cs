namespace Qinglan;

/// <summary>Knows the animation events of every model.</summary>
sealed class AnimationEventDataManager
{
    public static AnimationEventDataManager Instance => One<AnimationEventDataManager>.Instance;

    public Dictionary<string, AnimationEventData> data { get; } = [];

    /// <summary>The old map's clips have gone, and with them the events that were added to them.</summary>
    public void OnClear() => clearData();

    public void clearData()
    {
        foreach (var model in data.Values) model.clear();
    }

    /// <summary>The events of a model, by the kind of character and the model's number, which is the career for players. Null if there are
    /// none.</summary>
    public AnimationEventData? getAnimationEventData(CharacterType type, int model) => data.GetValueOrDefault($"{type}{model}");

    /// <summary>Keeps the events of one animation of a model.</summary>
    /// <param name="path">The animation's name.</param>
    public void setAnimationEventData(AnimationEventData aed, string path)
    {
        string model = $"{aed.type}{aed.modelId}";
        if (!data.TryAdd(model, aed) && aed.getAnimationEventConfig(path) is { } events) data[model].add(path, events);
    }
}
