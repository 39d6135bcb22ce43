namespace Pack.Maps;

/// <summary>Sets the props of a layout into the scene: named ones first, scattered ones where there is room
/// left.</summary>
sealed class Planter
{
    /// <summary>The prop that lines a cliff where it is cut low.</summary>
    public const string Rubble = "gravel";

    readonly Layout layout;
    readonly Scene scene;
    readonly Terrain land;
    readonly Dice dice;
    readonly List<(Vector2 At, float Radius)> taken = [];

    Planter(Layout layout)
    {
        this.layout = layout;
        land = new Terrain(layout);
        scene = new Scene(land);
        dice = new Dice(layout.Seed);
        taken.AddRange(layout.Kept.Select(disc => (disc.At, disc.Radius)));
    }

    public static Scene Plant(Layout layout)
    {
        var planter = new Planter(layout);
        GroundMesh.AddTo(planter.scene);
        foreach (var single in layout.Singles) planter.Set(single);
        foreach (var row in layout.Rows) planter.Set(row);
        foreach (var area in layout.Areas.Where(area => area.Cover is Cover.Cliff or Cover.Hollow)) planter.Line(area);
        foreach (var fill in layout.Fills) planter.Scatter(fill);
        return planter.scene;
    }

    void Set(PropAt single)
    {
        scene.Add(Variation(single.Prop, single.Kind), Foot(single.Prop, single.At, single.Up), single.Turn,
            single.Size);
        taken.Add((single.At, single.Prop.Room * single.Size));
    }

    void Set(Row row)
    {
        for (int i = 0; i + 1 < row.Line.Length; i++)
        {
            var (from, to) = (row.Line[i], row.Line[i + 1]);
            // Pieces that join end to end are stretched a little, so that they meet the corners.
            float length = (to - from).Length(), count = row.Fit ? MathF.Max(1,
                MathF.Round(length / row.Step / row.Size)) : 1;
            float step = row.Fit ? length / count - 1e-4f : row.Step,
                size = row.Fit ? step / row.Prop.Length : row.Size;
            foreach (var (at, along) in Curves.Walk([from, to], step))
            {
                float turn = row.Turn + (row.Fit ? MathF.Atan2(-along.Y, along.X) : 0);
                scene.Add(Variation(row.Prop, row.Kind), Foot(row.Prop, at, row.Up), turn, size);
                taken.Add((at, row.Prop.Room));
            }
        }
    }

    /// <summary>Upright rocks along the edge of a cliff, where no way or water leads through it.</summary>
    void Line(Area cliff)
    {
        Prop rock = Props.All[land.Mood.CliffProp], rubble = Props.All[Rubble];
        foreach (var (on, along) in Curves.Walk(cliff.Line, 0.2f, cliff.Closed))
            foreach (float side in cliff.Closed ? [0] : (float[])[-cliff.HalfWidth, cliff.HalfWidth])
            {
                var at = OntoEdge(on + new Vector2(-along.Y, along.X) * side);
                if (at.X < -0.3f || at.Y < -0.3f || at.X > land.Across + 0.3f || at.Y > land.Away + 0.3f) continue;
                if (MathF.Abs(land.Cliff.At(at.X, at.Y) + 0.1f) > 0.1f || land.Path.At(at.X, at.Y) < 0.15f
                    || land.AnyWater(at.X, at.Y) < 0.1f) continue;
                float height = land.CliffTop(at.X, at.Y);
                bool low = height < land.Mood.CliffHeight / 2;
                float size = (low ? 1.5f : height / 0.95f) * dice.Between(0.86f, 1.08f);
                scene.Add((low ? rubble : rock).Shape(dice.Below(99)), new(at.X + 0.05f * dice.Sway(), 0, at.Y),
                    dice.Sway() * 0.5f, size, Vector3.One * (1 + 0.05f * dice.Sway()));
                taken.Add((at, 0.3f));
            }
    }

    /// <summary>Moves a point onto the real edge of a cliff, which wobbles around the line that the layout gives.</summary>
    Vector2 OntoEdge(Vector2 at)
    {
        for (int i = 0; i < 6; i++) at -= land.Cliff.Slope(at.X, at.Y) * (land.Cliff.At(at.X, at.Y) + 0.1f) * 0.8f;
        return at;
    }

    void Scatter(Fill fill)
    {
        for (int tries = fill.Count * 14, left = fill.Count; tries > 0 && left > 0; tries--)
        {
            var at = new Vector2(dice.Between(fill.Low.X, fill.High.X), dice.Between(fill.Low.Y, fill.High.Y));
            if (!fill.Suits(land, at, fill.Prop.Shape(0)) || !Free(at, fill.Gap)) continue;
            if (fill.Gap > 0) taken.Add((at, fill.Gap));
            var tint = new Vector3(1 + 0.06f * dice.Sway(), 1 + 0.05f * dice.Sway(), 1 + 0.06f * dice.Sway());
            float onCliff = fill.Prop.Grows ? 0 : MathF.Max(0, land.Height(at.X, at.Y));
            scene.Add(Variation(fill.Prop, fill.Kind), Foot(fill.Prop, at, onCliff),
                dice.Turn() * (fill.Prop.Upright ? 0.05f : 1),
                dice.Between(0.82f, 1.15f), tint);
            left--;
        }
    }

    Shape Variation(Prop prop, int? kind) => prop.Shape(kind ?? dice.Below(99));

    Vector3 Foot(Prop prop, Vector2 at, float up) =>
        new(at.X, up + (prop.Floats ? Terrain.WaterLevel : prop.Grows ? land.Height(at.X, at.Y) - 0.01f : 0), at.Y);

    /// <summary>True if a scattered prop may stand here. Grass and flowers need no gap between them; they only keep off the props that stand there
    /// already.</summary>
    bool Free(Vector2 at, float gap)
    {
        foreach (var (other, radius) in taken)
        {
            float apart = gap > 0 ? radius + gap : radius / 2;
            if (Vector2.DistanceSquared(other, at) < apart * apart) return false;
        }
        return true;
    }
}
