namespace Qinglan;

partial class HeroDrawData
{
    /// <summary>The number of all draws, the number of free draws that are used, and the server time from which the next draw is free.</summary>
    public uint uTotalCount, uFreeTimesed, uFreeCDed;
    /// <summary>For each award box, whether the player has claimed it.</summary>
    public List<bool> Getted = [];

    public bool HaveFree() => uFreeTimesed < xmlFreeTimes && uFreeCDed <= Global.getServetTime();

    public int BoxState(int boxId) => uTotalCount < int.Parse(RewardTimes[boxId]) ? HeroAward.NotEarned
        : Getted.ElementAtOrDefault(boxId) ? HeroAward.Claimed : HeroAward.Earned;
}
