namespace Engine;

/// <summary>A floor of square textures, one unit wide, in the plane of x and z. The node stands at its lower left
/// corner; row 0 is the top edge.</summary>
public sealed class TileLayer : Visual
{
    Texture?[] tiles = [];
    int columns, rows;

    /// <summary>Sets the size of the floor and drops all tiles.</summary>
    public void Resize(int columns, int rows)
    {
        (this.columns, this.rows) = (Math.Max(columns, 0), Math.Max(rows, 0));
        tiles = new Texture?[this.columns * this.rows];
    }

    /// <summary>The texture of a tile; null beyond the edges of the floor.</summary>
    public Texture? this[int column, int row]
    {
        get => Has(column, row) ? tiles[row * columns + column] : null;
        set
        {
            if (Has(column, row)) tiles[row * columns + column] = value;
        }
    }

    internal override Stage Stage => Stage.Ground;
    internal override Sphere Bounds =>
        new Sphere(new(columns / 2f, 0, rows / 2f), new Vector2(columns, rows).Length() / 2).Placed(Node);

    internal override void Draw(View view)
    {
        var (low, high) = Seen(view);
        var place = Node.WorldMatrix;
        for (int z = Math.Max((int)low.Y, 0); z <= Math.Min((int)high.Y, rows - 1); z++)
            for (int x = Math.Max((int)low.X, 0); x <= Math.Min((int)high.X, columns - 1); x++)
                if (tiles[(rows - 1 - z) * columns + x] is { } tile && tile.Exists)
                    Sheet.Add(At(x, z + 1), At(x + 1, z + 1), At(x + 1, z), At(x, z), tile, Color.White);

        Vector3 At(int x, int z) => Vector3.Transform(new Vector3(x, 0, z), place);
    }

    internal override void CopyFrom(Component source, CloneMap map)
    {
        base.CopyFrom(source, map);
        var from = (TileLayer)source;
        (columns, rows, tiles) = (from.columns, from.rows, [.. from.tiles]);
    }

    bool Has(int column, int row) => column >= 0 && column < columns && row >= 0 && row < rows;

    /// <summary>The part of the floor that the view can show: where the lines of sight through its corners end.</summary>
    (Vector2 Low, Vector2 High) Seen(View view)
    {
        if (!Matrix4x4.Invert(Node.WorldMatrix * view.WorldToClip, out var toFloor)) return default;
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        for (int i = 0; i < 4; i++)
        {
            Vector3 near = Unproject(-1), far = Unproject(1);
            float drop = near.Y - far.Y;
            // This line of sight never meets the floor, so any tile may be visible.
            if (MathF.Abs(drop) < 1e-5f || near.Y / drop < 0) return (Vector2.Zero, new(columns, rows));
            var hit = near + (far - near) * (near.Y / drop);
            (low, high) = (Vector2.Min(low, new(hit.X, hit.Z)), Vector2.Max(high, new(hit.X, hit.Z)));

            Vector3 Unproject(float depth)
            {
                var p = Vector4.Transform(new Vector4((i & 1) * 2 - 1, (i & 2) - 1, depth, 1), toFloor);
                return new Vector3(p.X, p.Y, p.Z) / p.W;
            }
        }
        return (low, high);
    }
}
