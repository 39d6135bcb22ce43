namespace Realm;

/// <summary>Leads a being to a cell step by step: around walls, and around trees and other beings where the detour is short.</summary>
/// <param name="clearance">How many cells the way keeps from real players where it can.</param>
sealed class Route(MapInstance instance, int clearance = 0)
{
    /// <summary>The extra cost of a cell that is not open, is taken, or lies close to a player. A plain step costs its length.</summary>
    const double Detour = 3;

    readonly Stack<int> steps = [];
    (int X, int Z) expected, goal;

    public int MostCellsSearched { get; init; } = 2500;

    /// <summary>The number of the next step; 0 at the goal, or if no way leads there.</summary>
    public int Next(int x, int z, int toX, int toZ)
    {
        if ((x, z) != expected || (toX, toZ) != goal || steps.Count == 0) Search((x, z), goal = (toX, toZ));
        if (!steps.TryPop(out int code)) return 0;
        expected = (x + Steps.Of(code).X, z + Steps.Of(code).Z);
        return code;
    }

    void Search((int X, int Z) from, (int X, int Z) to)
    {
        steps.Clear();
        var ground = instance.Terrain;
        var taken = instance.Beings.Select(being => (being.X, being.Z)).ToHashSet();
        Player[] players = clearance > 0 ? [.. instance.Players] : [];
        var reached = new Dictionary<(int X, int Z), (double Cost, int By)> { [from] = (0, 0) };
        var next = new PriorityQueue<(int X, int Z), double>([(from, 0)]);
        while (reached.Count < MostCellsSearched && next.TryDequeue(out var cell, out _))
        {
            if (cell == to)
            {
                for (; cell != from; cell = (cell.X - Steps.Of(steps.Peek()).X, cell.Z - Steps.Of(steps.Peek()).Z)) steps.Push(reached[cell].By);
                return;
            }
            for (int code = 1; code < Steps.Count; code++)
            {
                var (x, z) = (cell.X + Steps.Of(code).X, cell.Z + Steps.Of(code).Z);
                if (!instance.IsWalkable(x, z)) continue;
                bool awkward = (x, z) != to && (!ground.IsOpen(x, z) || taken.Contains((x, z)));
                bool nearPlayer = players.Any(player => Terrain.Distance(player, x, z) <= clearance);
                double cost = reached[cell].Cost + Steps.Length(code) + (awkward ? Detour : 0) + (nearPlayer ? Detour : 0);
                if (reached.TryGetValue((x, z), out var known) && known.Cost <= cost) continue;
                reached[(x, z)] = (cost, code);
                next.Enqueue((x, z), cost + double.Hypot(to.X - x, to.Z - z));
            }
        }
    }
}
