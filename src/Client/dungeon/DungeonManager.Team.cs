/*
 * Keeps the members of the player's team by id for the dungeon windows. PeopleUpdate, setLeader
 * and setOnlineState change only the data; UpdateDungeonPeopleList must follow for the order and
 * the windows to catch up.
 */
namespace Qinglan;

/// <summary>What the windows of team dungeons show.</summary>
sealed class DungeonVo
{
    /// <summary>The player's own team; empty without one.</summary>
    public List<PeopleInfo> PeopleList { get; set; } = [];

    public void PeopleUpdate(PeopleInfo people)
    {
        // FindIndex gives -1 for an unknown id, which fails the pattern, so the member is
        // appended.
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

    public void removeMem(uint id)
    {
        DungeonVo.PeopleList.RemoveAll(one => one.id == id);
        UpdateDungeonPeopleList();
    }

    /// <summary>
    /// An unknown id is ignored, and the flag of a previous leader stays until it is cleared by its
    /// own call.
    /// </summary>
    public void setLeader(uint id, bool isLeader) => DungeonVo.PeopleList.Find(one => one.id == id)?.leader = isLeader;
    public void setOnlineState(uint id, byte state) => DungeonVo.PeopleList.Find(one => one.id == id)?.onlineStates = state;

    public void UpdateDungeonPeopleList()
    {
        // False sorts before true, so the leader comes first; the sort is stable, so the others
        // keep their order.
        DungeonVo.PeopleList = [.. DungeonVo.PeopleList.OrderBy(one => !one.leader)];
        Gate.Send(MsgConstant.MSG_UPDATE_DUNGEON_PEOPLE_LIST);
    }

    /// <summary>The logout.</summary>
    public void ClearTeam() => DungeonVo.PeopleList.Clear();
}
