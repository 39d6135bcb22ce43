namespace Qinglan;

/// <summary>Finds teams for the player, to be written.</summary>
sealed class TeamPlatformManager
{
    public static TeamPlatformManager Instance => One<TeamPlatformManager>.Instance;

    /// <summary>Looks for one by itself.</summary>
    public bool IsAutoTeam;

    public void OpenRapidTeam() => FastOpenManager.Open("ui_rapidTeam");

    public void openTeamPlatform(int target) => FastOpenManager.Open("ui_changeTarget");
}
