namespace Qinglan;

/// <summary>Holds the awards of the first seven days for now.</summary>
[Unbuilt]
sealed class SevenAwardManager
{
    public static SevenAwardManager Instance => One<SevenAwardManager>.Instance;

    public Dictionary<int, SevenAwardVo> SevenDayHash { get; } = [];

    /// <summary>The days that have come, and for each whether its gift was taken.</summary>
    public int dayNum;
    public readonly bool[] dayAwardState = new bool[7];

    [Unbuilt] public void openWindow() => FastOpenManager.Open("ui_sevenAward");
}
