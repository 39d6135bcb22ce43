namespace Qinglan;

/// <summary>Holds the prizes of the lucky wheel for now.</summary>
[Unbuilt]
sealed partial class SevenDayDialManager
{
    public static SevenDayDialManager Instance => One<SevenDayDialManager>.Instance;

    public Dictionary<int, ItemLucky> LuckyWheel { get; } = [];
}
