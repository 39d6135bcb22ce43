namespace Qinglan;

/// <summary>The player's team, to be written.</summary>
[Unbuilt]
sealed partial class TeamManager
{
    public static TeamManager Instance => One<TeamManager>.Instance;

    [Unbuilt] public void applyTeam(uint role, uint teamId, uint target, uint level) => FastOpenManager.TellNotOpen();
    [Unbuilt] public bool CheckCanBuildOrJoinTeam(bool showMessage) => true;
    [Unbuilt] public bool IsLeader => false;
    public bool BSelfLeader => IsLeader;

    /// <summary>Whether the player follows his leader.</summary>
    [Unbuilt] public bool BFollowState(bool bBlind) => false;

    public List<TeamMemVo> TeamMemList { get; } = [];
    public int GetTeamMemIndex(uint role) => TeamMemList.FindIndex(m => m.roleID == role);

    public uint leaderID;
    /// <summary>Whoever follows his leader takes the leader's step too.</summary>
    [Unbuilt] public void updateWUWUWU(GSObjectMove step) { }
    /// <summary>Somebody of the team has left sight.</summary>
    [Unbuilt] public void memDisappear(Character member) { }
    [Unbuilt] public void changeFightState(int role, FightState state) { }
    [Unbuilt] public void followFlyMapReq() { }

    // Called at the logout.
    [Unbuilt] public void ClearData() { }
}
