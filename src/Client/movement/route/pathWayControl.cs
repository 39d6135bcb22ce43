namespace Qinglan;

/// <summary>For scripts, like the next class: one of several ways through other maps.</summary>
sealed class pathWay
{
    /// <summary>The points of the way, the goal first.</summary>
    public List<Vector3> path = [];
    public HashSet<int> moveMapid = [];
}

/// <summary>Collects ways from a map and gives back the one with the fewest points.</summary>
sealed class pathWayControl(int mapid)
{
    readonly List<pathWay> path = [];
    pathWay? cur;

    public int Begin => mapid;

    public void createPayWay() => path.Add(cur = new());
    public bool BInTheWay(int way) => cur is not null && (way == mapid || cur.moveMapid.Contains(way));

    public bool AddFindedWay(int way)
    {
        cur?.moveMapid.Add(way);
        return true;
    }

    public bool AddFindPos(Vector3 v)
    {
        if (cur is null) createPayWay();
        cur!.path.Add(v);
        return true;
    }

    /// <summary>Gives the way with the fewest points; an empty one only if there is no other.</summary>
    public bool GetWay(ref List<Vector3> bv)
    {
        bv = path.Where(way => way.path.Count > 0).MinBy(way => way.path.Count)?.path ?? [];
        return true;
    }
}
