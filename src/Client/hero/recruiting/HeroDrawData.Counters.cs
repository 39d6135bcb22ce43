namespace Qinglan;

partial class HeroDrawData
{
    /// <summary>All draws, the free ones that are used, and the server's time from which the next one is free.</summary>
    public uint uTotalCount, uFreeTimesed, uFreeCDed;
    /// <summary>Which boxes are claimed.</summary>
    public List<bool> Getted = [];

    public bool HaveFree() => uFreeTimesed < xmlFreeTimes && uFreeCDed <= Global.getServetTime();

    public int BoxState(int boxId) => uTotalCount < int.Parse(RewardTimes[boxId]) ? HeroAward.NotEarned
        : Getted.ElementAtOrDefault(boxId) ? HeroAward.Claimed : HeroAward.Earned;
}
