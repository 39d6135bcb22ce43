using System.Numerics;

namespace Rules;

/// <summary>The grid of cells in which ways are searched for. Its cells have the same size in every map.</summary>
public static class PathGrid
{
    public const float CellSize = 0.25f;

    /// <summary>The middle of a cell on the ground; the origin for row or column 0, which means nowhere.</summary>
    public static Vector3 Center(int x, int z)
    {
        if (x == 0 || z == 0) return default;
        return new((x + Half(x, z)) * CellSize, 0, (z + Half(z, x)) * CellSize);
    }

    static float Half(int index, int other) => index > 0 && other < 0 ? -0.5f : 0.5f;
}
