namespace Qinglan;

/// <summary>What the player does where the walk ends.</summary>
enum PathFindType
{
    PathFindType_None,
    PathFindType_Treasure,
    PathFindType_Guild_Demon,
    PathFindType_JuQing,
    PathFindType_Collect,
    PathFindType_GuildWar,
}

// A walk that ends in a deed. Tasks and gathering use it too.
partial class TreasureMapManager
{
    public PathFindType pathFindType;
    public int pathFindParam;

    /// <summary>The points that are left, the next one last.</summary>
    public List<Vector3> FolllowPath { get; } = [];

    /// <summary>The walk is under way.</summary>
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

    /// <summary>The player sets out for a point: if it does not lie on the way, the walk ends.</summary>
    public void InGetTreasure(Vector3 point)
    {
        if (AIPathFind && !FolllowPath.Contains(point)) AIPathFind = false;
    }

    /// <summary>The walk goes on in the new map.</summary>
    public void GoOnTreasureChangeScene()
    {
        if (AIPathFind) TaskManager.WalkOn(FolllowPath);
    }

    /// <summary>The way has ended.</summary>
    /// <returns>Whether the player has begun something there.</returns>
    public bool Arrive()
    {
        var kind = pathFindType;
        AIPathFind = false;
        if (kind == PathFindType.PathFindType_Collect) CollectionManager.Instance.ChosenThing?.action.startCollect();
        else if (kind == PathFindType.PathFindType_JuQing)
        {
            MessageManager.Instance.sendMessageChangeScene(pathFindParam, true, true);
            CharacterPlayer.sPlayerMe?.PathFinding?.StopPathFinding(false);
        }
        return kind == PathFindType.PathFindType_Collect;
    }
}
