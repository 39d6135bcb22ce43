namespace Realm;

/// <summary>Steps from cell to cell by their number on the wire: 0 is none, 1 leads up, the others follow clockwise.</summary>
static class Steps
{
    public const int Count = 9;
    public const double CellSize = PathGrid.CellSize;

    static readonly (int X, int Z)[] all = [(0, 0), (0, 1), (1, 1), (1, 0), (1, -1), (0, -1), (-1, -1), (-1, 0), (-1, 1)];

    public static (int X, int Z) Of(int code) => all[code];
    public static int Towards(int x, int z) => Array.IndexOf(all, (Math.Sign(x), Math.Sign(z)));
    /// <summary>The length of a step in cells. Slanting steps are longer.</summary>
    public static double Length(int code) => code % 2 == 0 ? Math.Sqrt(2) : 1;
    /// <summary>How many seconds a step takes.</summary>
    public static double Time(int code, double speed) => CellSize * Length(code) / speed;
}
