namespace Qinglan;

/// <summary>What the player does at the end of a walk.</summary>
enum PathFindType
{
    PathFindType_None,
    PathFindType_Treasure,
    PathFindType_Guild_Demon,
    PathFindType_JuQing,
    PathFindType_Collect,
    PathFindType_GuildWar,
}

// A walk at whose end the player does something. Treasure maps, tasks, gathering and the guild's battles use it.
partial class TreasureMapManager
{
    public PathFindType pathFindType;
    public int pathFindParam;

    /// <summary>The points of the way that are left, the next one last.</summary>
    public List<Vector3> FolllowPath { get; } = [];

    /// <summary>Whether the player is on this walk.</summary>
    public bool AIPathFind
    {
        get;
        set
        {
            field = value;
            if (value) return;
            pathFindType = PathFindType.PathFindType_None;
            FolllowPath.Clear();
        }
    }

    /// <summary>Called when the player sets out for a point. If the point does not lie on the way, the walk ends.</summary>
    public void InGetTreasure(Vector3 point)
    {
        if (AIPathFind && !FolllowPath.Contains(point)) AIPathFind = false;
    }

    /// <summary>Called after a change of map, where the walk goes on.</summary>
    public void GoOnTreasureChangeScene()
    {
        if (FolllowPath.Count == 0) AIPathFind = false;
        else if (AIPathFind) TaskManager.WalkOn(FolllowPath);
    }

    /// <summary>Leads the player to the place of a treasure, on this or another map.</summary>
    /// <param name="param">The item id of the treasure map. Its place in the bag would not do, as the bag may be sorted on the way.</param>
    public void moveTo(int mapid, Vector3 des, int param)
    {
        var tasks = TaskManager.Instance;
        bool here = CharacterPlayer.character_property.getServerMapID() == mapid;
        if (!(here ? TaskManager.MayBeLedTo(mapid) : tasks.SetOutFor(mapid))) return;
        AIPathFind = false;
        FolllowPath.Add(des);
        AIPathFind = true;
        pathFindType = PathFindType.PathFindType_Treasure;
        pathFindParam = param;
        tasks.isKillEnimyTask = tasks.isCollectionTask = false;
        if (!here) return;
        CharacterPlayer.sPlayerMe?.LeaveFight();
        TaskManager.WalkOn(FolllowPath);
    }

    /// <summary>Finds the points of the way with the fewest passages between maps. There are none if no way exists. Meant for Lua scripts.</summary>
    public void findPath(int mapid, Vector3 des)
    {
        FolllowPath.Clear();
        int start = CharacterPlayer.character_property.getServerMapID();
        HashSet<int> seen = [0, start];
        var ways = new Queue<(int Map, Vector3[] Passages)>([(start, [])]);
        while (ways.TryDequeue(out var way))
        {
            if (way.Map == mapid)
            {
                FolllowPath.AddRange([des, .. way.Passages]);
                return;
            }
            var map = ConfigDataManager.GetInstance().getMapConfig().getMapData(way.Map);
            foreach (var (next, passage) in map.transferMapIDs.Zip(map.transferPos))
                if (passage != default && seen.Add(next)) ways.Enqueue((next, [passage, .. way.Passages]));
        }
    }

    /// <summary>Called at the end of the way: does what the player has come for.</summary>
    /// <returns>Whether the player has begun something there.</returns>
    public bool moveEnd()
    {
        const float digSeconds = 5;
        var kind = pathFindType;
        AIPathFind = false;
        switch (kind)
        {
            case PathFindType.PathFindType_Treasure:
                CharacterPlayer.sPlayerMe?.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_COLLECT, [digSeconds, pathFindParam, EMotion.eDig]);
                return true;
            case PathFindType.PathFindType_JuQing:
                MessageManager.Instance.sendMessageChangeScene(pathFindParam, true, true);
                CharacterPlayer.sPlayerMe?.PathFinding?.StopPathFinding(false);
                return false;
            case PathFindType.PathFindType_Collect:
                CollectionManager.Instance.ChosenThing?.action.startCollect();
                return true;
            case PathFindType.PathFindType_GuildWar:
                var war = GuildWarManager.Instance;
                if ((war.x, war.y) != (war._lastFindPathPosX, war._lastFindPathPosY)) FollowWarTarget();
                return true;
            default:
                return false;
        }
    }

    /// <summary>Walks to the target of the guild war, and on from there if it has moved meanwhile.</summary>
    public void FollowWarTarget()
    {
        if (CharacterPlayer.sPlayerMe?.GetAI() is not { } mind) return;
        var war = GuildWarManager.Instance;
        mind.m_kPursueState?.ResetData();
        war._lastFindPathPosX = war.x;
        war._lastFindPathPosY = war.y;
        AutoPlay.Lead(AStarAlgorithm.GetInstance().GetPositionByIndexCoord(war.x, war.y));
        pathFindType = PathFindType.PathFindType_GuildWar;
        AIPathFind = true;
    }
}
