using System.Runtime.InteropServices;

namespace Pack.Maps;

/// <summary>Finds the walkable cells from the scenery itself: floors are the ground and all decks, and what stands on
/// them in the way of a person's legs blocks. So a new prop needs no footprint of its own.
/// The game moves people over a flat plane, so a raised floor counts where it is painted, not where it
/// stands.</summary>
sealed class WalkGrid
{
    /// <summary>Points per unit along both axes of the ground plane; the painted map has as many per tile.</summary>
    const int fine = 16;
    const int perCell = fine / Cells.PerTile;

    /// <summary>People step over things that are lower than the first height, and walk under things that are higher than the second.</summary>
    const float stepOver = 0.09f, headroom = 0.5f;

    /// <summary>The highest step that people can take without stairs.</summary>
    const float highestStep = 0.27f;

    /// <summary>A person hidden behind more than this much of depth counts as covered.</summary>
    const float thickness = 0.15f;

    /// <summary>The same for his feet. It is more, since nobody seems to stand on low things, such as tall grass or a fence.</summary>
    const float thicknessAtFeet = 0.5f;

    readonly Scene scene;
    readonly int columns, rows;
    readonly float[] floor;
    readonly Cell[] state;

    WalkGrid(Scene scene)
    {
        this.scene = scene;
        (columns, rows) = (scene.Land.Across * fine, scene.Land.Away * fine);
        floor = new float[columns * rows];
        state = new Cell[columns * rows];
    }

    public static Cells Build(Scene scene)
    {
        var grid = new WalkGrid(scene);
        grid.LayGround();
        grid.LayDecks();
        grid.SetObstacles();
        var (cells, heights) = grid.Paint();
        grid.BlockFeet(cells);
        BlockHighSteps(cells, heights);
        BlockBorder(cells);
        grid.Shade(cells, heights);
        return cells;
    }

    void LayGround() => Parallel.For(0, rows, j =>
    {
        for (int i = 0; i < columns; i++)
        {
            float x = (i + 0.5f) / fine, z = (j + 0.5f) / fine;
            int at = j * columns + i;
            floor[at] = scene.Land.Height(x, z);
            state[at] = scene.Land.AnyWater(x, z) < 0.04f ? Cell.Blocked
                : scene.Land.Cliff.At(x, z) < 0.12f ? Cell.Wall : Cell.Free;
        }
    });

    void LayDecks()
    {
        foreach (var thing in scene.Things)
        {
            if (!thing.Shape.Finishes.Contains(Finish.Deck)) continue;
            var deck = new Deck(this);
            foreach (var (a, b, c) in Triangles(thing, finish => finish == Finish.Deck))
                Raster.Draw(OnPlane(a), OnPlane(b), OnPlane(c), columns, rows, ref deck);
        }

        static Vector3 OnPlane(Vector3 point) => new(point.X * fine, point.Z * fine, point.Y);
    }

    void SetObstacles()
    {
        foreach (var thing in scene.Things)
        {
            if (thing.High < stepOver) continue;
            foreach (var (a, b, c) in Triangles(thing, IsSolid)) Obstruct(a, b, c);
        }
    }

    static bool IsSolid(Finish finish) => finish is Finish.Matte or Finish.Stone or Finish.Glaze or Finish.Glow;

    /// <summary>Blocks the places that a triangle covers. An upright triangle has no area from above, so many points of it are looked at one by
    /// one.</summary>
    void Obstruct(Vector3 a, Vector3 b, Vector3 c)
    {
        const float spacing = 0.7f / fine;
        if (Math.Min(a.Y, Math.Min(b.Y, c.Y)) > 1.6f) return;
        int steps = 1 + (int)(MathF.Max((b - a).Length(), MathF.Max((c - a).Length(), (c - b).Length())) / spacing);
        for (int i = 0; i <= steps; i++)
            for (int j = 0; i + j <= steps; j++)
            {
                var point = a + (b - a) * (i / (float)steps) + (c - a) * (j / (float)steps);
                int x = (int)(point.X * fine), z = (int)(point.Z * fine);
                if ((uint)x >= (uint)columns || (uint)z >= (uint)rows || point.X < 0 || point.Z < 0) continue;
                int at = z * columns + x;
                float above = point.Y - floor[at];
                if (above is > stepOver and < headroom && state[at] == Cell.Free) state[at] = Cell.Wall;
            }
    }

    /// <summary>Brings every piece of floor to the cell where it is painted; nearer ones cover those behind
    /// them.</summary>
    (Cells Cells, float[,] Heights) Paint()
    {
        int side = scene.Land.Across * fine;
        var painted = new Cell[side * side];
        var heights = new float[side * side];
        Array.Fill(painted, Cell.Wall);
        for (int j = rows - 1; j >= 0; j--)
            for (int i = 0; i < columns; i++)
            {
                int at = j * columns + i, up = (int)((j + 0.5f) * View.Away + floor[at] * View.Up * fine);
                if ((uint)up >= (uint)side) continue;
                painted[up * side + i] = state[at];
                heights[up * side + i] = floor[at];
            }
        var cells = new Cells(side / perCell);
        var height = new float[cells.Side, cells.Side];
        for (int row = 0; row < cells.Side; row++)
            for (int column = 0; column < cells.Side; column++)
                cells[column, row] = Vote(painted, heights, side, column, row, out height[column, row]);
        return (cells, height);
    }

    /// <summary>Decides whether a cell is free: most of its points must be.</summary>
    static Cell Vote(Cell[] painted, float[] heights, int side, int column, int row, out float height)
    {
        int free = 0, water = 0;
        height = 0;
        for (int y = row * perCell; y < (row + 1) * perCell; y++)
            for (int x = column * perCell; x < (column + 1) * perCell; x++)
            {
                int at = y * side + x;
                if (painted[at] == Cell.Blocked) water++;
                if (painted[at] != Cell.Free) continue;
                free++;
                height += heights[at];
            }
        if (free > 0) height /= free;
        const int all = perCell * perCell;
        return free > all * 0.62f ? Cell.Free : water > all / 2 ? Cell.Blocked : Cell.Wall;
    }

    /// <summary>Slim things, such as trunks, fill no cell, yet nobody should walk through them.</summary>
    void BlockFeet(Cells cells)
    {
        foreach (var thing in scene.Things)
        {
            var foot = thing.Place.At;
            int x = (int)(foot.X * fine), z = (int)(foot.Z * fine);
            if (thing.High < stepOver || (uint)x >= (uint)columns || (uint)z >= (uint)rows
                || state[z * columns + x] != Cell.Wall) continue;
            float up = foot.Z * View.Away + floor[z * columns + x] * View.Up;
            var (column, row) = ((int)(foot.X * Cells.PerTile), (int)(up * Cells.PerTile));
            if (cells.Holds(column, row)) cells[column, row] = Cell.Wall;
        }
    }

    static void BlockHighSteps(Cells cells, float[,] heights)
    {
        var tooHigh = new List<(int, int)>();
        for (int row = 0; row < cells.Side; row++)
            for (int column = 0; column < cells.Side; column++)
                if (cells.Free(column, row) && Cells.Beside.Any(step => TooHigh(column, row, step))) tooHigh.Add((column, row));
        foreach (var (column, row) in tooHigh) cells[column, row] = Cell.Wall;

        bool TooHigh(int column, int row, (int Column, int Row) step)
        {
            var (x, y) = (column + step.Column, row + step.Row);
            return cells.Free(x, y) && heights[x, y] - heights[column, row] > highestStep;
        }
    }

    /// <summary>Blocks column 0 and row 0, because some of the game's conversions use them for "nowhere".</summary>
    static void BlockBorder(Cells cells)
    {
        for (int i = 0; i < cells.Side; i++) cells[i, 0] = cells[0, i] = Cell.Wall;
    }

    void Shade(Cells cells, float[,] heights)
    {
        const int side = 2048;
        var eye = new DepthMap(scene.Land, View.Eye, side, default);
        eye.Draw(scene, new float[eye.Size]);
        Parallel.For(0, cells.Side, row =>
        {
            for (int column = 0; column < cells.Side; column++)
                if (cells[column, row] == Cell.Free && Covered(eye, column, row, heights[column, row]))
                    cells[column, row] = Cell.Shaded;
        });
    }

    /// <summary>A person is covered if something hides most of his body, or his feet. With hidden feet alone, he would seem to stand on a roof or a
    /// treetop.</summary>
    static bool Covered(DepthMap eye, int column, int row, float height)
    {
        return Hidden([0.12f, 0.32f, 0.52f], thickness) >= 5 || Hidden([0], thicknessAtFeet) >= 2;

        int Hidden(float[] heights, float slack)
        {
            int hidden = 0;
            foreach (float aside in (float[])[-0.08f, 0, 0.08f])
                foreach (float up in heights)
                {
                    float x = (column + 0.5f) / Cells.PerTile + aside, painted = (row + 0.5f) / Cells.PerTile;
                    if (!eye.Sees(new(x, height + up, (painted - height * View.Up) / View.Away), slack)) hidden++;
                }
            return hidden;
        }
    }

    static IEnumerable<(Vector3 A, Vector3 B, Vector3 C)> Triangles(Thing thing, Func<Finish, bool> wanted)
    {
        var shape = thing.Shape;
        for (int i = 0; i < shape.Finishes.Count; i++)
            if (wanted(shape.Finishes[i]))
                yield return (At(i * 3), At(i * 3 + 1), At(i * 3 + 2));

        Vector3 At(int corner) => thing.Place.Apply(shape.Vertices[shape.Corners[corner]].At);
    }

    readonly struct Deck(WalkGrid grid) : IPlot
    {
        public void Plot(int x, int y, float height)
        {
            int at = y * grid.columns + x;
            if (height < grid.floor[at]) return;
            grid.floor[at] = height;
            grid.state[at] = Cell.Free;
        }
    }
}
