namespace Qinglan;

/// <summary>The player's team, to be written.</summary>
sealed partial class TeamManager
{
    public static TeamManager Instance => One<TeamManager>.Instance;

    public bool IsLeader => false;

    /// <summary>Whether the player follows his leader.</summary>
    public bool BFollowState(bool bBlind) => false;

    public List<TeamMemVo> TeamMemList { get; } = [];
    public int GetTeamMemIndex(uint role) => TeamMemList.FindIndex(m => m.roleID == role);

    public uint leaderID;
    /// <summary>Whoever follows his leader takes the leader's step too.</summary>
    public void updateWUWUWU(GSObjectMove step) { }
    /// <summary>Somebody of the team has left sight.</summary>
    public void memDisappear(Character member) { }
    public void changeFightState(int role, FightState state) { }
}
