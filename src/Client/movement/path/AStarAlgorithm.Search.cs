namespace Qinglan;

// Ways over the grid. There is one search at a time, and its way stays until the next one.
partial class AStarAlgorithm
{
    public enum EFindPathStatus { FPS_NONE, FPS_FOUND_INIT, FPS_FOUND, FPS_START_NOT_WALKABLE, FPS_END_NOT_WALKABLE, FPS_NOT_FOUND }

    readonly List<int> m_kFoundPath = [];
    PathSearch? search;

    /// <summary>Set when a way has been found. The map window clears this flag before it waits for a new way.</summary>
    public bool readPathEnd;

    /// <summary>Looks for a way to a cell, or to the free cell next to it.</summary>
    public EFindPathStatus FindPath(int nStartX, int nStartZ, int nTargetX, int nTargetZ)
    {
        int start = ConvertXZCoord2OneCoord(nStartX, nStartZ), target = ConvertXZCoord2OneCoord(nTargetX, nTargetZ);
        if (start == -1 || OutOfRange(target)) return Fail(EFindPathStatus.FPS_NONE);
        target = grid.NearestFree(target);
        return target == -1 ? Fail(EFindPathStatus.FPS_NONE) : FindPath(start, target);
    }

    /// <summary>A goal in another region of the map is refused without a search.</summary>
    public EFindPathStatus FindPath(int nStart, int nTarget)
    {
        if (!IsGridWalkable(nStart)) return EFindPathStatus.FPS_START_NOT_WALKABLE;
        if (!IsGridWalkable(nTarget)) return EFindPathStatus.FPS_END_NOT_WALKABLE;
        if (nStart == nTarget)
        {
            m_kFoundPath.Clear();
            m_kFoundPath.Add(nTarget);
            return EFindPathStatus.FPS_FOUND_INIT;
        }
        if (!search!.Find(nStart, nTarget, m_kFoundPath)) return Fail(EFindPathStatus.FPS_NOT_FOUND);
        readPathEnd = true;
        return EFindPathStatus.FPS_FOUND;
    }

    /// <summary>The middle of the free cell next to a point; the point itself if there is none.</summary>
    public Vector3 FreePlaceNear(Vector3 point) =>
        ConvertWorld2Indext(point) is var cell && !OutOfRange(cell) && grid.NearestFree(cell) is var free and >= 0 ? ConvertIndexId2World(free) : point;

    /// <summary>Replaces a cell by its neighbour that lies nearest to the start.</summary>
    public void AutoRandPath(int startX, int startZ, ref int xX, ref int zZ)
    {
        int target = ConvertXZCoord2OneCoord(xX, zZ);
        if (OutOfRange(target)) return;
        int best = int.MaxValue;
        for (int slot = 0; slot < WalkGrid.Neighbours.Length; slot++)
        {
            if (grid.Neighbour(target, slot) is not (>= 0 and var near)) continue;
            ConvertOneCoord2XZCoord(near, out int x, out int z);
            int way = (x - startX) * (x - startX) + (z - startZ) * (z - startZ);
            if (way < best) (best, xX, zZ) = (way, x, z);
        }
    }

    /// <summary>Copies the middles of the cells of the last way, its end first.</summary>
    public void Get_FoundContainer(ref List<Vector3> points)
    {
        (points ??= []).Clear();
        foreach (int cell in m_kFoundPath) points.Add(ConvertIndexId2World(cell));
    }

    public void Get_FoundPath(ref List<int> path)
    {
        (path ??= []).Clear();
        path.AddRange(m_kFoundPath);
    }

    /// <summary>Stops the player, even if the way was searched for another character.</summary>
    static EFindPathStatus Fail(EFindPathStatus why)
    {
        if (CharacterPlayer.sPlayerMe.Exists) CharacterPlayer.sPlayerMe.GetAI().SendStateMessage(CharacterAI.CHARACTER_STATE.CS_IDLE);
        return why;
    }
}
