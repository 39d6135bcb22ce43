namespace Qinglan;

/// <summary>Holds the awards of the first seven days for now.</summary>
sealed partial class SevenAwardManager
{
    public static SevenAwardManager Instance => One<SevenAwardManager>.Instance;

    public Dictionary<int, SevenAwardVo> SevenDayHash { get; } = [];
}
