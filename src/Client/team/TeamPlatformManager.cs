namespace Qinglan;

/// <summary>Finds teams for the player, to be written.</summary>
sealed partial class TeamPlatformManager
{
    public static TeamPlatformManager Instance => One<TeamPlatformManager>.Instance;

    /// <summary>Looks for one by itself.</summary>
    public bool IsAutoTeam;
}
