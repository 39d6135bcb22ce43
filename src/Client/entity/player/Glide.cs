namespace Qinglan;

/// <summary>How a player who is steered against a wall gets on: along it, or round it if it soon ends.</summary>
static class Glide
{
    /// <summary>Cells to either side in which he looks for a way round what he meets head-on.</summary>
    const int LooksAside = 3;

    /// <summary>The free step that agrees best with the stick; null if he can only stand.</summary>
    public static (int X, int Z)? Step(AStarAlgorithm grid, int x, int z, Vector2 stick)
    {
        (int, int)? best = null;
        float most = 0;
        for (int code = 1; code < Global._DELTA_X.Length; code++)
        {
            var (stepX, stepZ) = (Global._DELTA_X[code], Global._DELTA_Z[code]);
            float gain = (stepX * stick.X + stepZ * stick.Y) / MathF.Sqrt(stepX * stepX + stepZ * stepZ);
            if (gain > most && grid.IsGridWalkable(x + stepX, z + stepZ)) (best, most) = ((stepX, stepZ), gain);
        }
        return best ?? (stick.X == 0 || stick.Y == 0 ? Aside(grid, x, z, Math.Sign(stick.X), Math.Sign(stick.Y)) : null);
    }

    /// <summary>Towards the nearer end of the wall ahead.</summary>
    static (int X, int Z)? Aside(AStarAlgorithm grid, int x, int z, int aheadX, int aheadZ)
    {
        int one = ToOpening(aheadZ, aheadX), other = ToOpening(-aheadZ, -aheadX);
        return Math.Min(one, other) > LooksAside ? null : one <= other ? (aheadZ, aheadX) : (-aheadZ, -aheadX);

        int ToOpening(int sideX, int sideZ)
        {
            for (int far = 1; far <= LooksAside && grid.IsGridWalkable(x + far * sideX, z + far * sideZ); far++)
                if (grid.IsGridWalkable(x + far * sideX + aheadX, z + far * sideZ + aheadZ)) return far;
            return int.MaxValue;
        }
    }
}
