namespace Qinglan;

// Converts between points of the map, cells, and cells as the server names them: it gives the row first, where the client gives the column.
partial class AStarAlgorithm
{
    /// <summary>Finds the cell of a point. Outside the map: false, with column and row 0.</summary>
    public bool GamePointToIndex(Vector3 kGamePt, out int x, out int z)
    {
        (x, z) = ((int)MathF.Floor(kGamePt.X / m_fUnitSize), (int)MathF.Floor(kGamePt.Z / m_fUnitSize));
        if (x >= 0 && z >= 0 && x < m_nColumnNum && z < m_nRowNum) return true;
        (x, z) = (0, 0);
        return false;
    }

    /// <summary>The index of a cell; -1 for column 0 and below.</summary>
    public int ConvertXZCoord2OneCoord(int nIndexX, int nIndexZ) => nIndexX < 1 ? -1 : nIndexX + nIndexZ * m_nColumnNum;

    public void ConvertOneCoord2XZCoord(int nIndex, out int nIndexX, out int nIndexZ) => Split(nIndex, m_nColumnNum, out nIndexZ, out nIndexX);

    /// <summary>The middle of a cell.</summary>
    public Vector3 GetPositionByIndexCoord(int nIndexX, int nIndexZ) => PathGrid.Center(nIndexX, nIndexZ);

    public int ConvertWorld2Indext(Vector3 pos)
    {
        GamePointToIndex(pos, out int x, out int z);
        return ConvertXZCoord2OneCoord(x, z);
    }

    public void GamePointToOnCoord(Vector3 kGamePt, out int oneIndex) => oneIndex = ConvertWorld2Indext(kGamePt);

    public Vector3 ConvertIndexId2World(int nIndex)
    {
        ConvertOneCoord2XZCoord(nIndex, out int x, out int z);
        return PathGrid.Center(x, z);
    }

    /// <summary>The middle of the cell in which a point lies.</summary>
    public Vector3 ConvertAnyVec3ToCenterVec3(Vector3 anyPos)
    {
        GamePointToIndex(anyPos, out int x, out int z);
        return PathGrid.Center(x, z);
    }

    public Vector3 getCenterPointByGamePoint(Vector3 gpoint) => ConvertAnyVec3ToCenterVec3(gpoint);

    public void ConvertOneCoord2ServerIndexXY(int nIndex, out int nIndexX, out int nIndexY) => Split(nIndex, m_nRowNum, out nIndexX, out nIndexY);
    public int ConvertServerIndexXY2OneCoord(int nIndexX, int nIndexY) => nIndexY + nIndexX * m_nRowNum;

    public void ClientCoordXZ2ServerCoordXZ(int cindexx, int cindexz, out int sindexx, out int sindexz) =>
        ConvertOneCoord2ServerIndexXY(ConvertXZCoord2OneCoord(cindexx, cindexz), out sindexx, out sindexz);

    public void ServerPoint2GamePoint(int indexx, int indexz, out Vector3 kGamePt) =>
        kGamePt = ConvertIndexId2World(ConvertServerIndexXY2OneCoord(indexx, indexz));

    public void GamePointToServerPoint(Vector3 _mGpos, ref Global.MoveGrid _mgrid)
    {
        ConvertOneCoord2ServerIndexXY(ConvertWorld2Indext(_mGpos), out int row, out int column);
        _mgrid = new() { nIndexX = column, nIndexZ = row };
    }

    public Vector3 TransLate(Vector3 v)
    {
        ConvertOneCoord2ServerIndexXY(ConvertWorld2Indext(v), out int x, out int y);
        return new(x, 0, y);
    }

    /// <summary>Splits an index into the number of a line of cells and the position in that line. Both are 0 while there is no map.</summary>
    static void Split(int index, int length, out int line, out int rest) => (line, rest) = length == 0 ? (0, 0) : Math.DivRem(index, length);
}
