namespace Qinglan;

/// <summary>Looks for ways over a grid, always from the cell that promises the shortest one. Cells beside walls cost more, so
/// that ways keep away from them.</summary>
/// <remarks>PERF: everything lies in flat arrays that are never cleared: a cell counts only if it bears the mark of the
/// present search. The open cells form a heap. Of those that promise the same, the one found first comes first.</remarks>
sealed class PathSearch(WalkGrid grid)
{
    const float Diagonal = 1.414f, BesideWall = 1.4f;
    /// <summary>Place in the heap of a cell that is done.</summary>
    const int Closed = -1;

    readonly float[] cost = new float[grid.Count], promise = new float[grid.Count];
    readonly int[] parent = new int[grid.Count], mark = new int[grid.Count], found = new int[grid.Count], place = new int[grid.Count];
    int[] heap = new int[256];
    int open, search, reached, goalX, goalZ;

    /// <summary>Fills the list with the cells of the way, the goal first and the start left out. Both must be free.</summary>
    /// <returns>False if no way leads there.</returns>
    public bool Find(int start, int goal, List<int> way)
    {
        way.Clear();
        if (!grid.Connected(start, goal)) return false;
        Begin(start, goal);
        while (open > 0)
        {
            int cell = TakeBest();
            if (cell == goal)
            {
                for (; cell != start; cell = parent[cell]) way.Add(cell);
                return true;
            }
            Expand(cell);
        }
        return false;
    }

    void Begin(int start, int goal)
    {
        search++;
        open = reached = 0;
        (goalZ, goalX) = Math.DivRem(goal, grid.Columns);
        Reach(start, start, 0, 0);
    }

    void Expand(int cell)
    {
        int columns = grid.Columns, x = cell % columns, z = cell / columns;
        foreach (var (dx, dz) in WalkGrid.Neighbours)
        {
            if ((uint)(x + dx) >= (uint)columns || (uint)(z + dz) >= (uint)grid.Rows) continue;
            int near = cell + dx + dz * columns;
            if (!grid.IsFree(near)) continue;
            bool seen = mark[near] == search;
            if (seen && place[near] == Closed) continue;
            float step = dx != 0 && dz != 0 ? Diagonal : 1;
            if (grid.IsTight(near)) step *= BesideWall;
            float total = cost[cell] + step;
            // Counted along the grid's lines.
            if (!seen || total < cost[near]) Reach(near, cell, total, Math.Abs(x + dx - goalX) + Math.Abs(z + dz - goalZ));
        }
    }

    void Reach(int cell, int from, float total, int left)
    {
        (parent[cell], cost[cell], promise[cell]) = (from, total, total + left);
        if (mark[cell] != search)
        {
            (mark[cell], found[cell], place[cell]) = (search, reached++, open);
            if (open == heap.Length) Array.Resize(ref heap, 2 * open);
            open++;
        }
        Rise(cell);
    }

    int TakeBest()
    {
        int best = heap[0], last = heap[--open];
        place[best] = Closed;
        if (open == 0) return best;
        Put(last, 0);
        Sink(last);
        return best;
    }

    void Rise(int cell)
    {
        int at = place[cell];
        while (at > 0 && Before(cell, heap[(at - 1) / 2]))
        {
            Put(heap[(at - 1) / 2], at);
            at = (at - 1) / 2;
        }
        Put(cell, at);
    }

    void Sink(int cell)
    {
        int at = place[cell];
        while (true)
        {
            int child = 2 * at + 1;
            if (child >= open) break;
            if (child + 1 < open && Before(heap[child + 1], heap[child])) child++;
            if (!Before(heap[child], cell)) break;
            Put(heap[child], at);
            at = child;
        }
        Put(cell, at);
    }

    void Put(int cell, int at) => (heap[at], place[cell]) = (cell, at);

    bool Before(int one, int other) =>
        promise[one] < promise[other] || promise[one] == promise[other] && found[one] < found[other];
}
