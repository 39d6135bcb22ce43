using static Qinglan.Cells;

namespace Qinglan;

/// <summary>What happens during the animations of models. A row holds the events of one animation.</summary>
sealed class DataReadAnimationEvent() : TableReader<AnimationEventData>(columns)
{
    static readonly Columns<AnimationEventData> columns = new()
    {
        { "ID", (row, text) => row.id = Int(text) },
        { "modelID", (row, text) => row.modelId = Int(text) },
        { "template", (row, text) => row.templateName = text },
        { "prefab", (row, text) => row.templateName = text },
        { "path", (row, text) => row.templatePath = text },
    };

    readonly AnimationEventDataManager manager = AnimationEventDataManager.Instance;
    AnimationEventData? aed;
    int aedKey;
    string aniName = "";

    /// <summary>Each row gets a record of its own, which the manager takes over in the end. The record of a row with an error is dropped.</summary>
    protected override AnimationEventData Row(int key)
    {
        if (aed is null || key != aedKey) (aed, aedKey, aniName) = (new(), key, "");
        return aed;
    }

    protected override void Other(AnimationEventData row, string name, string value)
    {
        if (name == "animations") aniName = value;
        else if (Numbered(name) is var (field, number))
            AnimationEventCells.Set(row.getAnimationEventConfig(aniName, number), field, value);
        else base.Other(row, name, value);
    }

    public override void appendOver(int key)
    {
        if (aed is not { } row) return;
        aed = null;
        row.RealPath = $"{row.templatePath}/{row.templateName}";
        row.FormatKey();
        manager.setAnimationEventData(row, aniName);
    }
}
