namespace Qinglan;

/// <summary>Which cells of a map can be walked on, laid out for the search. A cell's index is column + row * columns.</summary>
sealed class WalkGrid
{
    /// <summary>Steps to the neighbours counter-clockwise from the lower left. Every search takes them in this order.</summary>
    public static readonly (int X, int Z)[] Neighbours = [(-1, -1), (0, -1), (1, -1), (1, 0), (1, 1), (0, 1), (-1, 1), (-1, 0)];

    /// <summary>Up to how many steps are counted.</summary>
    const int MostSteps = 16;

    readonly bool[] free;
    readonly bool[] tight;
    readonly int[] region;
    readonly Queue<int> flood = [];
    readonly Dictionary<int, int> stepsTo = [];
    int stepsFrom = -1;
    bool stale = true;

    public WalkGrid(int columns, int rows, Func<int, int, bool> walkable)
    {
        (Columns, Rows) = (columns, rows);
        (free, tight, region) = (new bool[columns * rows], new bool[columns * rows], new int[columns * rows]);
        for (int cell = 0; cell < free.Length; cell++) free[cell] = walkable(cell % columns, cell / columns);
        for (int cell = 0; cell < free.Length; cell++) tight[cell] = TouchesWall(cell);
    }

    public int Columns { get; }
    public int Rows { get; }
    public int Count => free.Length;

    public bool Has(int cell) => (uint)cell < (uint)free.Length;
    public bool IsFree(int cell) => Has(cell) && free[cell];

    /// <summary>Whether a wall stands beside the cell. The edge of the map is no wall.</summary>
    public bool IsTight(int cell) => tight[cell];

    public void Set(int cell, bool walkable)
    {
        if (free[cell] == walkable) return;
        free[cell] = walkable;
        stale = true;
        stepsFrom = -1;
        for (int slot = 0; slot < Neighbours.Length; slot++)
            if (Neighbour(cell, slot) is >= 0 and var near) tight[near] = TouchesWall(near);
    }

    /// <summary>The index of a cell's neighbour; -1 beyond the map.</summary>
    public int Neighbour(int cell, int slot)
    {
        var (dx, dz) = Neighbours[slot];
        int x = cell % Columns + dx, z = cell / Columns + dz;
        return (uint)x < (uint)Columns && (uint)z < (uint)Rows ? x + z * Columns : -1;
    }

    /// <summary>Whether a way leads from one free cell to the other, found out without a search.</summary>
    public bool Connected(int from, int to)
    {
        if (stale) NameRegions();
        return region[from] == region[to];
    }

    /// <summary>The number of steps from one free cell to another; null if there are more than <see cref="MostSteps"/>. PERF: the cells around the start
    /// are remembered until another start is asked for, as the player asks for the way to each drop in each frame.</summary>
    public int? Steps(int from, int to)
    {
        if (from != stepsFrom) CountSteps(stepsFrom = from);
        return stepsTo.TryGetValue(to, out int steps) ? steps : null;
    }

    /// <summary>The first free cell around this one, ring by ring, or -1.</summary>
    public int NearestFree(int start)
    {
        if (!Has(start) || free[start]) return Has(start) ? start : -1;
        var seen = new HashSet<int> { start };
        flood.Clear();
        flood.Enqueue(start);
        while (flood.TryDequeue(out int cell))
            for (int slot = 0; slot < Neighbours.Length; slot++)
            {
                int near = Neighbour(cell, slot);
                if (near < 0) continue;
                if (free[near]) return near;
                if (seen.Add(near)) flood.Enqueue(near);
            }
        return -1;
    }

    void CountSteps(int start)
    {
        stepsTo.Clear();
        if (!IsFree(start)) return;
        stepsTo[start] = 0;
        flood.Clear();
        flood.Enqueue(start);
        while (flood.TryDequeue(out int cell) && stepsTo[cell] is < MostSteps and var steps)
            for (int slot = 0; slot < Neighbours.Length; slot++)
                if (Neighbour(cell, slot) is >= 0 and var near && free[near] && stepsTo.TryAdd(near, steps + 1)) flood.Enqueue(near);
    }

    bool TouchesWall(int cell)
    {
        for (int slot = 0; slot < Neighbours.Length; slot++)
            if (Neighbour(cell, slot) is >= 0 and var near && !free[near]) return true;
        return false;
    }

    void NameRegions()
    {
        Array.Clear(region);
        int name = 0;
        for (int start = 0; start < free.Length; start++)
            if (free[start] && region[start] == 0) Spread(start, ++name);
        stale = false;
    }

    void Spread(int start, int name)
    {
        region[start] = name;
        flood.Clear();
        flood.Enqueue(start);
        while (flood.TryDequeue(out int cell))
            for (int slot = 0; slot < Neighbours.Length; slot++)
            {
                int near = Neighbour(cell, slot);
                if (near < 0 || !free[near] || region[near] != 0) continue;
                region[near] = name;
                flood.Enqueue(near);
            }
    }
}
