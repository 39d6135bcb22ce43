namespace Qinglan;

/// <summary>The grid on which ways are found; the search is to be written. A cell is told by its column and row, or by
/// one index. Column 0 and row 0 mean nowhere.</summary>
sealed partial class AStarAlgorithm
{
    int[,] cells = new int[0, 0];

    public int m_nColumnNum, m_nRowNum;
    public float m_fUnitSize = PathGrid.CellSize;

    /// <summary>The last search has ended.</summary>
    public bool readPathEnd;

    /// <summary>Copies the way that was found last, its end first; to be written.</summary>
    public void Get_FoundContainer(ref List<Vector3> points) => points.Clear();

    public static AStarAlgorithm GetInstance() => One<AStarAlgorithm>.Instance;

    /// <summary>Takes over the grid of a map that has been read.</summary>
    public void ParseMapPathFile(Map map) => (cells, m_nRowNum, m_nColumnNum) = (map.gridArray, map.CellH, map.CellW);

    /// <summary>The walls that stand only while their monster lives, to be written.</summary>
    public void ParseMonsterWallMapPathFile(int mapId) { }

    public bool OutOfRange(int index) => index < 0 || index >= cells.Length;
    public bool IsGridWalkable(int nID) => !OutOfRange(nID) && At(nID) is MapGrid.Free or MapGrid.Shaded;
    public bool IsGridWalkable(int x, int y) => IsGridWalkable(ConvertXZCoord2OneCoord(x, y));
    /// <summary>Whoever stands there is half hidden.</summary>
    public bool IsGridMaskble(int nID) => !OutOfRange(nID) && At(nID) == MapGrid.Shaded;
    public bool IsPositionWalkable(Vector3 kPosition) => IsGridWalkable(ConvertWorld2Indext(kPosition));
    public bool IsPositionMaskAble(Vector3 kPosition) => IsGridMaskble(ConvertWorld2Indext(kPosition));

    /// <summary>Column and row 0, and false, for a point outside the map.</summary>
    public bool GamePointToIndex(Vector3 kGamePt, out int x, out int z)
    {
        (x, z) = ((int)MathF.Floor(kGamePt.X / m_fUnitSize), (int)MathF.Floor(kGamePt.Z / m_fUnitSize));
        if (x >= 0 && z >= 0 && x < m_nColumnNum && z < m_nRowNum) return true;
        (x, z) = (0, 0);
        return false;
    }

    public int ConvertXZCoord2OneCoord(int nIndexX, int nIndexZ) => nIndexX < 1 ? -1 : nIndexX + nIndexZ * m_nColumnNum;
    public Vector3 GetPositionByIndexCoord(int nIndexX, int nIndexZ) => PathGrid.Center(nIndexX, nIndexZ);

    public int ConvertWorld2Indext(Vector3 pos)
    {
        GamePointToIndex(pos, out int x, out int z);
        return ConvertXZCoord2OneCoord(x, z);
    }

    public Vector3 ConvertIndexId2World(int nIndex) =>
        m_nColumnNum == 0 ? default : PathGrid.Center(nIndex % m_nColumnNum, nIndex / m_nColumnNum);

    /// <summary>The middle of the cell in which a point lies.</summary>
    public Vector3 ConvertAnyVec3ToCenterVec3(Vector3 anyPos)
    {
        GamePointToIndex(anyPos, out int x, out int z);
        return PathGrid.Center(x, z);
    }

    int At(int index) => cells[index / m_nColumnNum, index % m_nColumnNum];
}
