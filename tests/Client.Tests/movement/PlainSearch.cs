/*
 * Finds a way by always taking the open cell with the lowest promise, which is the cost so far
 * plus the distance to the goal. PathTests demands the very same cells from the fast search, so
 * costs and the handling of ties here are part of the comparison.
 */
namespace Client.Tests;

/// <summary>Searches for a way as simply as possible, to check the game's fast search. It looks through whole lists for every cell.</summary>
static class PlainSearch
{
    /// <summary>
    /// Returns the cells from the goal back to the start, without the start itself. The list is
    /// empty if no way exists.
    /// </summary>
    public static List<int> Find(WalkGrid grid, int start, int goal)
    {
        var (open, closed, parents) = (new List<int> { start }, new HashSet<int>(), new Dictionary<int, int>());
        var (cost, promise) = (new float[grid.Count], new float[grid.Count]);
        while (open.Count > 0)
        {
            int cell = open[0];
            // Of equal promises, the cell that was opened first wins.
            foreach (int other in open)
                if (promise[other] < promise[cell]) cell = other;
            if (cell == goal)
            {
                var way = new List<int>();
                for (; parents.TryGetValue(cell, out int parent); cell = parent) way.Add(cell);
                return way;
            }
            open.Remove(cell);
            closed.Add(cell);
            for (int slot = 0; slot < 8; slot++)
            {
                int near = grid.Neighbour(cell, slot);
                if (!grid.IsFree(near) || closed.Contains(near)) continue;
                float step = Apart(near, cell) == 1 ? 1 : 1.414f;
                // A diagonal step to a cell beside a wall costs 1.414 * 1.4, about 1.98.
                if (BesideWall(near)) step *= 1.4f;
                float total = cost[cell] + step;
                if (open.Contains(near) && total >= cost[near]) continue;
                (parents[near], cost[near], promise[near]) = (cell, total, total + Apart(near, goal));
                if (!open.Contains(near)) open.Add(near);
            }
        }
        return [];

        bool BesideWall(int cell)
        {
            for (int slot = 0; slot < 8; slot++)
                if (grid.Neighbour(cell, slot) is >= 0 and var near && !grid.IsFree(near)) return true;
            return false;
        }

        int Apart(int one, int other) => Math.Abs(one % grid.Columns - other % grid.Columns) + Math.Abs(one / grid.Columns - other / grid.Columns);
    }
}
