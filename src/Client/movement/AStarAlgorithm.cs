namespace Qinglan;

/// <summary>The grid on which ways are found, to be written: only its arithmetic stands.</summary>
sealed partial class AStarAlgorithm
{
    public int m_nColumnNum = 1000, m_nRowNum = 1000;

    public static AStarAlgorithm GetInstance() => One<AStarAlgorithm>.Instance;

    public int ConvertWorld2Indext(Vector3 world) =>
        (int)MathF.Floor(world.X / PathGrid.CellSize) + (int)MathF.Floor(world.Z / PathGrid.CellSize) * m_nColumnNum;
    public Vector3 ConvertIndexId2World(int id) => PathGrid.Center(id % m_nColumnNum, id / m_nColumnNum);
    public bool IsGridWalkable(int id) => id >= 0 && id < m_nColumnNum * m_nRowNum;
}
