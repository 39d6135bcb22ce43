namespace Qinglan;

/// <summary>The data that the windows of team dungeons show.</summary>
sealed class DungeonVo
{
    /// <summary>How often the player has passed the shown dungeon today.</summary>
    public ushort PassNum { get; set; }
    public List<DungeonTeamInfo> DungeonTeamList { get; set; } = [];

    /// <summary>The members of the player's own team; empty if he has none.</summary>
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

    /// <summary>Sends an action of the team's leader for the shown dungeon.</summary>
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

    /// <summary>Called when the player leaves the world, and when his role enters it again after a lost connection: forgets all teams.</summary>
    public void ClearTeam()
    {
        DungeonVo.PeopleList.Clear();
        DungeonVo.DungeonTeamList.Clear();
    }
}
