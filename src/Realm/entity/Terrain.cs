namespace Realm;

/// <summary>The cells of a map on which residents and monsters should stand. Figures are drawn over the painted ground, so a figure behind a tree or
/// a roof seems to stand on it, and figures that are close together hide each other.</summary>
sealed class Terrain
{
    const int Tries = 24;
    /// <summary>How many cells around a place of arrival are safe from monsters.</summary>
    const int Refuge = 4;
    /// <summary>How many cells around its middle a passage takes a player along.</summary>
    const int PassageReach = 2;

    readonly MapInstance instance;
    readonly bool[,] open;

    public Terrain(MapInstance instance, IEnumerable<(int X, int Z)> people)
    {
        (this.instance, People) = (instance, [.. people]);
        int[,] cells = Grid.Cells;
        open = new bool[cells.GetLength(0), cells.GetLength(1)];
        for (int z = 0; z < cells.GetLength(0); z++)
            for (int x = 0; x < cells.GetLength(1); x++)
                open[z, x] = Grid.Walkable(x, z)
                    && !Enumerable.Range(0, Steps.Count).Any(code => IsShaded(x + Steps.Of(code).X, z + Steps.Of(code).Z));
        foreach (var (x, z) in People)
            for (int code = 0; code < Steps.Count; code++)
                if (Steps.Of(code) is var step && Grid.Has(x + step.X, z + step.Z)) open[z + step.Z, x + step.X] = false;
    }

    public MapGrid Grid => instance.Map.Grid;
    /// <summary>The cells of the NPCs and of the passages.</summary>
    public IReadOnlyList<(int X, int Z)> People { get; }
    public (int X, int Z)[] Arrivals { get; init; } = [];
    public (int X, int Z)[] Passages { get; init; } = [];

    /// <summary>Whether a cell is close to where players come into the map. Monsters neither linger nor begin a fight there.</summary>
    public bool IsRefuge(int x, int z) => IsNear(Arrivals, x, z, Refuge);

    /// <summary>Whether a player who is put on this cell would at once be taken to another map.</summary>
    public bool IsInPassage(int x, int z) => IsNear(Passages, x, z, PassageReach);

    /// <summary>Whether a cell is in plain sight, and not in the way of an NPC.</summary>
    public bool IsOpen(int x, int z) => Grid.Has(x, z) && open[z, x];

    /// <summary>An open cell within a distance of a place that can be walked on and also fits the caller's own condition; null if none is found
    /// soon.</summary>
    public (int X, int Z)? Find(int x, int z, int within, Func<int, int, bool> fits)
    {
        for (int i = 0; i < Tries; i++)
        {
            var (nearX, nearZ) = (x + Dice.Shared.Next(-within, within + 1), z + Dice.Shared.Next(-within, within + 1));
            if (IsOpen(nearX, nearZ) && instance.IsWalkable(nearX, nearZ) && fits(nearX, nearZ)) return (nearX, nearZ);
        }
        return null;
    }

    /// <summary>Whether nobody else stands on the cell or beside it. Pets and clones do not count, as they make room by themselves.</summary>
    public bool IsVacant(int x, int z, IBeing? but = null) =>
        !instance.Beings.Any(being => being != but && being is not Companion && Distance(being, x, z) <= 1);

    public bool HasPlayerWithin(int x, int z, int cells) => instance.Players.Any(player => Distance(player, x, z) <= cells);

    public static int Distance(IBeing being, int x, int z) => Math.Max(Math.Abs(being.X - x), Math.Abs(being.Z - z));

    static bool IsNear((int X, int Z)[] places, int x, int z, int cells) =>
        places.Any(at => Math.Max(Math.Abs(at.X - x), Math.Abs(at.Z - z)) <= cells);

    bool IsShaded(int x, int z) => Grid.Has(x, z) && Grid.Cells[z, x] == MapGrid.Shaded;
}
