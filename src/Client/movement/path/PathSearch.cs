namespace Qinglan;

/// <summary>Finds ways over a grid, always going on from the cell with the shortest estimated way. Cells beside walls cost more, so that ways keep
/// away from them.</summary>
/// <remarks>PERF: the records of cells are never cleared: a record counts only if it bears the number of the present search. The open cells form a
/// heap whose keys hold the estimated length and, below it, the order in which the cells were found, so that of cells with the same estimate the one
/// found first comes first.</remarks>
sealed class PathSearch(WalkGrid grid)
{
    const float Diagonal = 1.414f, BesideWall = 1.4f;
    /// <summary>Stands in place of the position in the heap once a cell is done.</summary>
    const int Closed = -1;

    struct Known
    {
        public int Mark, Parent, Place;
        public float Cost;
        public uint Order;
    }

    readonly Known[] known = new Known[grid.Count];
    readonly int columns = grid.Columns, rows = grid.Rows;
    (ulong Key, int Cell)[] heap = new (ulong, int)[256];
    int open, search, goalX, goalZ;
    uint found;

    /// <summary>How many cells the last search has looked at.</summary>
    public uint Visited => found;

    /// <summary>Fills the list with the cells of the way, the goal first and the start left out. The start and the goal must be free.</summary>
    /// <returns>False if no way leads there.</returns>
    public bool Find(int start, int goal, List<int> way)
    {
        way.Clear();
        (open, found) = (0, 0);
        if (!grid.Connected(start, goal)) return false;
        search++;
        (goalZ, goalX) = Math.DivRem(goal, columns);
        Reach(start, start, 0, 0);
        while (open > 0)
        {
            int cell = TakeBest();
            if (cell == goal)
            {
                for (; cell != start; cell = known[cell].Parent) way.Add(cell);
                return true;
            }
            Expand(cell);
        }
        return false;
    }

    void Expand(int cell)
    {
        var (z, x) = Math.DivRem(cell, columns);
        float cost = known[cell].Cost;
        foreach (var (dx, dz) in WalkGrid.Neighbours)
        {
            if ((uint)(x + dx) >= (uint)columns || (uint)(z + dz) >= (uint)rows) continue;
            int near = cell + dx + dz * columns;
            if (!grid.IsFree(near)) continue;
            ref var other = ref known[near];
            if (other.Mark == search && other.Place == Closed) continue;
            float step = dx != 0 && dz != 0 ? Diagonal : 1;
            if (grid.IsTight(near)) step *= BesideWall;
            // The rest of the way is estimated along columns and rows, without diagonals.
            if (other.Mark != search || cost + step < other.Cost)
                Reach(near, cell, cost + step, Math.Abs(x + dx - goalX) + Math.Abs(z + dz - goalZ));
        }
    }

    void Reach(int cell, int from, float cost, int left)
    {
        ref var it = ref known[cell];
        if (it.Mark != search)
        {
            (it.Mark, it.Order, it.Place) = (search, found++, open++);
            if (open > heap.Length) Array.Resize(ref heap, 2 * open);
        }
        (it.Parent, it.Cost) = (from, cost);
        // Floats that are not negative sort in the same order as their bits, so these can serve as the upper half of the key.
        Rise((ulong)BitConverter.SingleToUInt32Bits(cost + left) << 32 | it.Order, cell, it.Place);
    }

    int TakeBest()
    {
        int best = heap[0].Cell;
        known[best].Place = Closed;
        var last = heap[--open];
        if (open > 0) Sink(last.Key, last.Cell);
        return best;
    }

    void Rise(ulong key, int cell, int at)
    {
        while (at > 0 && key < heap[(at - 1) / 2].Key)
        {
            Put(heap[(at - 1) / 2], at);
            at = (at - 1) / 2;
        }
        Put((key, cell), at);
    }

    void Sink(ulong key, int cell)
    {
        int at = 0;
        for (int child = 1; child < open; child = 2 * at + 1)
        {
            if (child + 1 < open && heap[child + 1].Key < heap[child].Key) child++;
            if (heap[child].Key >= key) break;
            Put(heap[child], at);
            at = child;
        }
        Put((key, cell), at);
    }

    void Put((ulong Key, int Cell) entry, int at)
    {
        heap[at] = entry;
        known[entry.Cell].Place = at;
    }
}
