namespace Qinglan;

/// <summary>How a player gets on who steers against a wall: along the wall, or around it if it soon ends.</summary>
static class Glide
{
    /// <summary>How many cells to either side are searched for a way around a wall straight ahead.</summary>
    const int LooksAside = 3;

    /// <summary>The free step that fits the direction of the stick best; null if the player can only stand still.</summary>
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

    /// <summary>The step towards the nearer end of the wall ahead; null if both ends are too far away.</summary>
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
