namespace Qinglan;

// Distances in cells, and shapes on the grid.
partial class AStarAlgorithm
{
    const int Unreachable = 99999999;
    const float SamePlace = 0.4f;

    /// <summary>Cells between two characters.</summary>
    public int characterDisGrid(Character? c1, Character? c2) =>
        c1.Exists && c2.Exists ? vecDisGrid(c1.mirroPos, c2.mirroPos) : Unreachable;

    public int vecDisGrid(Vector3 c1, Vector3 c2)
    {
        GamePointToIndex(c1, out int x1, out int z1);
        GamePointToIndex(c2, out int x2, out int z2);
        return Math.Max(Math.Abs(x1 - x2), Math.Abs(z1 - z2));
    }

    public bool IsPositionInGrid(Vector3 kTestPos, Vector3 kCenterPos) =>
        MathF.Abs(kTestPos.X - kCenterPos.X) <= SamePlace * m_fUnitSize && MathF.Abs(kTestPos.Z - kCenterPos.Z) <= SamePlace * m_fUnitSize;

    /// <summary>The point that lies a number of cells away from the middle of the starting cell, in a direction. The starting cell counts as the
    /// first.</summary>
    public Vector3 crossPointByGridWH(Vector3 PointReal, Vector3 dir, int radius)
    {
        var level = dir with { Y = 0 };
        return ConvertAnyVec3ToCenterVec3(PointReal) + (level == default ? default : Vector3.Normalize(level) * ((radius - 1) * m_fUnitSize));
    }

    /// <summary>The direction from one point to another in degrees: 0 is up the map, 90 to the right.</summary>
    public float targetPoint2Angle(Vector3 originPoint, Vector3 targetPoint) =>
        float.RadiansToDegrees(MathF.Atan2(targetPoint.X - originPoint.X, targetPoint.Z - originPoint.Z));

    /// <summary>Whether a point lies in a rectangle that begins at the middle of a cell and points at a target. Its sizes count
    /// half tiles.</summary>
    public bool isPointInLineArea(int width, int length, Vector3 dir, Vector3 curPos, Vector3 tarPos, Vector3 pos)
    {
        var from = ConvertAnyVec3ToCenterVec3(curPos);
        var (sin, cos) = MathF.SinCos(MathF.Atan2(tarPos.Z - from.Z, tarPos.X - from.X));
        var (x, z) = (pos.X - from.X, pos.Z - from.Z);
        float along = x * cos + z * sin, across = z * cos - x * sin;
        return along >= 0 && along <= length * 0.5f && MathF.Abs(across) <= width * 0.25f;
    }

    /// <summary>The first free cell around a point, clockwise from above.</summary>
    public bool GamePointRandCanPassServerPointNeibor(Vector3 _mGpos, ref Global.MoveGrid _mgrid)
    {
        _mgrid = default;
        GamePointToIndex(_mGpos, out int x, out int z);
        for (int way = 1; way < Global._DELTA_X.Length; way++)
        {
            var (nearX, nearZ) = (x + Global._DELTA_X[way], z + Global._DELTA_Z[way]);
            if (!IsGridWalkable(nearX, nearZ)) continue;
            _mgrid = new() { nIndexX = nearX, nIndexZ = nearZ };
            return true;
        }
        return false;
    }
}
