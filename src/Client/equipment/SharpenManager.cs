namespace Qinglan;

/// <summary>Sharpens equipment, to be written.</summary>
[Unbuilt]
sealed class SharpenManager
{
    public static SharpenManager Instance => One<SharpenManager>.Instance;

    /// <summary>The effect of each element.</summary>
    public readonly Dictionary<int, string> uniqueAttMap = [];
}
