using static Qinglan.Cells;

namespace Qinglan;

/// <summary>Reads the columns that describe animation events: a field and the event's number, such as "eventTime1".</summary>
static class AnimationEventCells
{
    const int framesPerSecond = 30;
    const string root = "Resources/", extension = ".template";

    /// <summary>Sets the field of an event that belongs to a column. Columns about other things change nothing.</summary>
    public static void Set(AnimationEventConfig config, string field, string text)
    {
        switch (field)
        {
            case "functionName": config.functionName = text; break;
            case "functionParam": config.functionParam = Param(text); break;
            case "eventTime":
                config.frame = Int(text);
                config.time = (float)config.frame / framesPerSecond;
                break;
            case "EffectDisppearTime": config.EffectDisappearTime = Float(text); break;
        }
    }

    /// <summary>The name by which the game asks for an asset: "Effect/hit" for the file "Resources/Effect/hit.template".</summary>
    public static string Param(string text)
    {
        if (text.StartsWith(root, StringComparison.Ordinal)) text = text[root.Length..];
        return text.EndsWith(extension, StringComparison.Ordinal) ? text[..^extension.Length] : text;
    }
}
