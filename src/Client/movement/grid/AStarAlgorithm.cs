namespace Qinglan;

/// <summary>
/// The grid of cells on which everybody walks, and the search for ways over it. A cell is named by its column and row, counted from the lower left,
/// or by a single index. Column 0 and row 0 mean nowhere, and nobody walks there. The other files of this class hold the places of cells, the walls
/// that monsters keep up, distances and shapes, and the search.
/// </summary>
sealed partial class AStarAlgorithm
{
    int[,] cells = new int[0, 0];
    WalkGrid grid = new(0, 0, static (_, _) => false);

    public int m_nColumnNum, m_nRowNum;
    public float m_fUnitSize = PathGrid.CellSize;

    public static AStarAlgorithm GetInstance() => One<AStarAlgorithm>.Instance;

    /// <summary>Takes over the grid of a map that has been read.</summary>
    public void ParseMapPathFile(Map map) => Use(map.gridArray);

    public void Use(int[,] kinds)
    {
        cells = kinds;
        m_nRowNum = kinds.GetLength(0);
        m_nColumnNum = kinds.GetLength(1);
        grid = new(m_nColumnNum, m_nRowNum, (x, z) => x > 0 && z > 0 && kinds[z, x] is MapGrid.Free or MapGrid.Shaded);
        search = new(grid);
        monsterWallGrids.Clear();
    }

    public bool OutOfRange(int index) => !grid.Has(index);
    public bool IsGridWalkable(int nID) => grid.IsFree(nID);
    public bool IsGridWalkable(int x, int y) => IsGridWalkable(ConvertXZCoord2OneCoord(x, y));
    public bool IsPositionWalkable(Vector3 kPosition) => IsGridWalkable(ConvertWorld2Indext(kPosition));

    /// <summary>Whether a way leads from one point to the other, found out without a search.</summary>
    public bool CanReach(Vector3 from, Vector3 to)
    {
        int start = ConvertWorld2Indext(from), goal = ConvertWorld2Indext(to);
        return grid.IsFree(start) && grid.IsFree(goal) && grid.Connected(start, goal);
    }

    /// <summary>The number of steps from one point to another near by; null if the way is long, or if there is none.</summary>
    public int? StepsBetween(Vector3 from, Vector3 to) => grid.Steps(ConvertWorld2Indext(from), ConvertWorld2Indext(to));

    /// <summary>Whether characters on this cell are drawn half transparent, as something hides them.</summary>
    public bool IsGridMaskble(int nID) => !OutOfRange(nID) && KindOf(nID) == MapGrid.Shaded;
    public bool IsGridMaskble(int x, int y) => y >= 0 && IsGridMaskble(ConvertXZCoord2OneCoord(x, y));
    public bool IsPositionMaskAble(Vector3 kPosition) => IsGridMaskble(ConvertWorld2Indext(kPosition));

    public bool IsWall(Vector3 kPosition) => ConvertWorld2Indext(kPosition) is var cell && !OutOfRange(cell) && KindOf(cell) == MapGrid.Wall;

    int KindOf(int index) => cells[index / m_nColumnNum, index % m_nColumnNum];
}
