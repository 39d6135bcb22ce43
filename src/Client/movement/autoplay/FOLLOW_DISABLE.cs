namespace Qinglan;

/// <summary>What a map can forbid a team, as bits of <see cref="MapDataItem.followDisable"/>.</summary>
static class FOLLOW_DISABLE
{
    /// <summary>Following the leader; being followed, which the game does not check; calling the members together.</summary>
    public const int FSD_FOLLOW = 1, FSD_MEMFOLLOW = 2, FSD_LEADERCALL = 4;
}
