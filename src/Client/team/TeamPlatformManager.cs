namespace Qinglan;

/// <summary>Finds teams for the player, to be written.</summary>
[Unbuilt]
sealed class TeamPlatformManager
{
    /// <summary>The highest level of a role.</summary>
    public const int MAXLEV = 100;

    public static TeamPlatformManager Instance => One<TeamPlatformManager>.Instance;

    /// <summary>Looks for one by itself.</summary>
    public bool IsAutoTeam;

    [Unbuilt] public void OpenRapidTeam() => FastOpenManager.Open("ui_rapidTeam");

    [Unbuilt] public void openTeamPlatform(int target) => FastOpenManager.Open("ui_changeTarget");

    // Called at the logout.
    [Unbuilt] public void clearAllPlatformMatch() { }
    [Unbuilt] public int GetMatchStatue() => 0;
    [Unbuilt] public void autoSearchGo(bool cancel) { }
}
