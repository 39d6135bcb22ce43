namespace Qinglan;

/// <summary>What the windows of team dungeons show.</summary>
sealed class DungeonVo
{
    /// <summary>How often the dungeon that is shown was passed today.</summary>
    public ushort PassNum { get; set; }
    public List<DungeonTeamInfo> DungeonTeamList { get; set; } = [];

    /// <summary>The player's own team; empty without one.</summary>
    public List<PeopleInfo> PeopleList { get; set; } = [];

    public void PeopleUpdate(PeopleInfo people)
    {
        if (PeopleList.FindIndex(one => one.id == people.id) is >= 0 and var index) PeopleList[index] = people;
        else PeopleList.Add(people);
    }
}

// The team with which the player goes into dungeons.
partial class DungeonManager
{
    public DungeonVo DungeonVo { get; } = new();

    public void AskCreateTeam()
    {
        if (TeamManager.Instance.CheckCanBuildOrJoinTeam(true)) new GCAskCreateTeam().Send();
    }

    public void AskAddTeam(uint teamId)
    {
        if (TeamManager.Instance.CheckCanBuildOrJoinTeam(true)) LuaAction.sendAction(DungeonActions.JoinTeam, teamId, 0);
    }

    public static void AskLeaveTeam() => TeamManager.Instance.quitTeam();

    /// <summary>An action of the leader that concerns the dungeon that is shown.</summary>
    public void AskFor(uint action) => LuaAction.sendAction(action, (uint)(CurrentDungeonItem?.id ?? 0), 0);

    public void removeMem(uint id)
    {
        DungeonVo.PeopleList.RemoveAll(one => one.id == id);
        UpdateDungeonPeopleList();
    }

    public void setLeader(uint id, bool isLeader) => DungeonVo.PeopleList.Find(one => one.id == id)?.leader = isLeader;
    public void setOnlineState(uint id, byte state) => DungeonVo.PeopleList.Find(one => one.id == id)?.onlineStates = state;

    public void UpdateDungeonPeopleList()
    {
        DungeonVo.PeopleList = [.. DungeonVo.PeopleList.OrderBy(one => !one.leader)];
        Gate.Send(MsgConstant.MSG_UPDATE_DUNGEON_PEOPLE_LIST);
    }

    /// <summary>The logout.</summary>
    public void ClearTeam()
    {
        DungeonVo.PeopleList.Clear();
        DungeonVo.DungeonTeamList.Clear();
    }
}
