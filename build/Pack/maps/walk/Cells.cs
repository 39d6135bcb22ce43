namespace Pack.Maps;

/// <summary>Where people can go on a map, four cells to a tile, counted from the lower left.</summary>
sealed class Cells(int side)
{
    public const int PerTile = 4;

    /// <summary>The steps from a cell to the four cells beside it.</summary>
    public static readonly (int Column, int Row)[] Beside = [(-1, 0), (1, 0), (0, -1), (0, 1)];

    readonly Cell[] cells = new Cell[side * side];

    public int Side => side;

    public Cell this[int column, int row]
    {
        get => Holds(column, row) ? cells[row * side + column] : Cell.Wall;
        set => cells[row * side + column] = value;
    }

    public bool Holds(int column, int row) => (uint)column < (uint)side && (uint)row < (uint)side;

    public bool Free(int column, int row) => this[column, row] is Cell.Free or Cell.Shaded;

    /// <summary>All cells to which people can walk from the given cell.</summary>
    public bool[,] ReachableFrom(int column, int row)
    {
        var reached = new bool[side, side];
        var open = new Queue<(int Column, int Row)>();
        void Visit(int x, int y)
        {
            if (!Free(x, y) || reached[x, y]) return;
            reached[x, y] = true;
            open.Enqueue((x, y));
        }
        Visit(column, row);
        while (open.TryDequeue(out var at))
            foreach (var step in Beside) Visit(at.Column + step.Column, at.Row + step.Row);
        return reached;
    }
}

/// <summary>Values of the grid file.</summary>
enum Cell
{
    Free = 0,

    /// <summary>Blocked, but low: water.</summary>
    Blocked = 1,

    /// <summary>Free, but behind scenery: a person who stands there is drawn half transparent.</summary>
    Shaded = 2,
    Wall = 3,
}
