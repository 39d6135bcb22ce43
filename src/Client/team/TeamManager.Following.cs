namespace Qinglan;

enum TeamFollowState { TFS_NONE, TFS_FOLLOW, TFS_LEADER }

partial class TeamMemVo
{
    public TeamFollowState followState;
}

// Who of the team walks behind its leader.
partial class TeamManager
{
    public TeamFollowState GetFollowState(uint id)
    {
        foreach (var member in TeamMemList)
            if (member.roleID == id) return member.followState;
        return TeamFollowState.TFS_NONE;
    }
}
