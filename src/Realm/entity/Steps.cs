namespace Realm;

/// <summary>Steps from cell to cell by their number on the wire: 0 is none, 1 leads up, the others follow clockwise.</summary>
static class Steps
{
    public const int Count = 9;
    public const double CellSize = PathGrid.CellSize;

    static readonly (int X, int Z)[] all = [(0, 0), (0, 1), (1, 1), (1, 0), (1, -1), (0, -1), (-1, -1), (-1, 0), (-1, 1)];

    public static (int X, int Z) Of(int code) => all[code];
    public static int Towards(int x, int z) => Array.IndexOf(all, (Math.Sign(x), Math.Sign(z)));
    /// <summary>Cells; slanting steps are longer.</summary>
    public static double Length(int code) => code % 2 == 0 ? Math.Sqrt(2) : 1;
    /// <summary>Seconds.</summary>
    public static double Time(int code, double speed) => CellSize * Length(code) / speed;

    /// <summary>The step that leads nearest to a cell, around whatever stands in the way; 0 if there is none.</summary>
    public static int Find(MapGrid grid, int x, int z, int toX, int toZ)
    {
        int straight = Towards(toX - x, toZ - z);
        if (straight == 0) return 0;
        foreach (int turn in (ReadOnlySpan<int>)[0, 1, -1, 2, -2])
        {
            int code = (straight - 1 + turn + 8) % 8 + 1;
            if (grid.Walkable(x + all[code].X, z + all[code].Z)) return code;
        }
        return 0;
    }
}
