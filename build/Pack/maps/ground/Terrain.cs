using static Pack.Maps.Colours;

namespace Pack.Maps;

/// <summary>The lie of the land: how far each point is from water, paths, paving and cliffs (negative inside), and how
/// high it lies.</summary>
sealed class Terrain
{
    public const float WaterLevel = -0.11f;

    /// <summary>Larger distances are not measured, as nothing depends on them.</summary>
    const float far = 3;

    readonly Layout layout;

    public Terrain(Layout layout)
    {
        this.layout = layout;
        Water = Distances(Cover.Water, 0.42f, 1.1f);
        Canal = Distances(Cover.Canal, 0, 1);
        Path = Distances(Cover.Path, 0.3f, 2.4f);
        Paving = Distances(Cover.Paving, 0.06f, 2.4f);
        Glade = Distances(Cover.Glade, 0.5f, 1.1f);
        Cliff = Distances(Cover.Cliff, 0.42f, 1.1f);
        if (layout.Areas.Any(area => area.Cover == Cover.Hollow)) Cliff.Cut(Distances(Cover.Hollow, 0.5f, 1.1f));
    }

    public int Across => layout.Size;
    public int Away => layout.Size * 2;
    public int Seed => layout.Seed;
    public Mood Mood => layout.Mood;
    public IReadOnlyList<Disc> Discs => layout.Discs;

    /// <summary>Rivers and lakes with natural shores.</summary>
    public Field Water { get; }

    /// <summary>Water between straight stone banks.</summary>
    public Field Canal { get; }
    public Field Path { get; }
    public Field Paving { get; }
    public Field Cliff { get; }
    public Field Glade { get; }

    public float AnyWater(float x, float z) => Math.Min(Water.At(x, z), Canal.At(x, z));

    public float AnyWay(float x, float z) => Math.Min(Path.At(x, z), Paving.At(x, z));

    public float Height(float x, float z)
    {
        float height = CliffHeight(x, z);
        float shore = Water.At(x, z), bank = Canal.At(x, z);
        if (shore < 0.1f) height = Math.Min(height, height - 0.42f * Step(0.08f, -0.22f, shore));
        if (bank < 0.03f) height = Math.Min(height, -0.5f * Step(0.01f, -0.05f, bank));
        return height;
    }

    public Vector3 Normal(float x, float z)
    {
        const float e = 0.03f;
        return Vector3.Normalize(new(Height(x - e, z) - Height(x + e, z), 2 * e, Height(x, z - e) - Height(x, z + e)));
    }

    /// <summary>The height of a cliff, which rises in chunky ledges, one step behind the other.</summary>
    float CliffHeight(float x, float z)
    {
        float edge = Cliff.At(x, z);
        if (edge > 0.35f) return 0;
        float inside = -edge - 0.16f * Noise.Pebbles(x * 2.3f, z * 2.3f, Seed + 3).Tone;
        return CliffTop(x, z) * (0.42f * Step(-0.18f, -0.11f, inside) + 0.33f * Step(-0.04f, 0.03f, inside)
            + 0.25f * Step(0.08f, 0.15f, inside));
    }

    /// <summary>How high a cliff rises here. In caves the rock between the viewer and a hall is cut low.</summary>
    public float CliffTop(float x, float z)
    {
        if (!Mood.Cutaway) return Mood.CliffHeight;
        float open = -far;
        for (float behind = 0.3f; behind < 2.4f; behind += 0.3f) open = Math.Max(open, Cliff.At(x, z + behind));
        return Mood.CliffHeight * (1 - 0.8f * Step(-0.1f, 0.2f, open));
    }

    /// <summary>Distances to all areas of one cover; their edges wobble by up to half of `wobble`, every 1/`often`
    /// units.</summary>
    Field Distances(Cover cover, float wobble, float often)
    {
        var areas = layout.Areas.Where(area => area.Cover == cover).Select(area => new Reach(area)).ToArray();
        var field = new Field(Across, Away);
        int seed = Seed + 9 * (int)cover;
        field.Fill(point =>
        {
            float distance = far;
            foreach (var area in areas) distance = Math.Min(distance, area.Distance(point, distance));
            if (distance >= far || wobble == 0) return distance;
            return distance + (Noise.Cloud(point.X * often, point.Y * often, 3, seed) - 0.5f) * wobble;
        });
        return field;
    }

    /// <summary>An area with its bounds, by which areas that are too far away are skipped.</summary>
    sealed class Reach(Area area)
    {
        readonly Vector2 low = area.Line.Aggregate(Vector2.Min), high = area.Line.Aggregate(Vector2.Max);

        public float Distance(Vector2 point, float limit)
        {
            float apart = Vector2.Max(Vector2.Max(low - point, point - high), Vector2.Zero).Length() - area.HalfWidth;
            if (apart > 0 && apart > limit) return limit;
            float distance = far * 2;
            for (int i = 0; i < area.Line.Length - (area.Closed ? 0 : 1); i++)
                distance = Math.Min(distance, Curves.Distance(point, area.Line[i],
                    area.Line[(i + 1) % area.Line.Length]));
            return area.Closed && Curves.Within(point, area.Line) ? -distance : distance - area.HalfWidth;
        }
    }
}
