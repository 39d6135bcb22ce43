using Pack.Figures;
using SkiaSharp;

namespace Pack.Portraits;

/// <summary>Poses a figure, frames it and draws it without a background.</summary>
static class Camera
{
    const int HeadPixels = 144, CardWidth = 300, CardHeight = 400;
    /// <summary>The part of a card's height at which the feet stand, from the top.</summary>
    public const float Floor = 0.9f;
    /// <summary>Degrees by which figures lean back: the studio's camera looks down by 30 degrees, but a portrait is seen nearly at eye
    /// level.</summary>
    const float Lean = 21;
    const float OutlinePixels = 1.1f;

    /// <summary>Draws a figure's head and shoulders, or all of a figure whose head is not a part of its own.</summary>
    public static SKBitmap Head(Figure figure, Source source)
    {
        string body = source.Text("body", "person");
        var solids = Pose(figure, HeadTurn(body));
        var (low, high) = body switch
        {
            "person" => AroundSkull(figure, solids),
            "beast" or "bird" => Grown(Bounds(OnHead(figure, solids)), 1.22f),
            "rock" or "tree" => UpperPart(Bounds(solids.SelectMany(s => s.Points)), 0.72f),
            _ => Grown(Bounds(solids.SelectMany(s => s.Points)), 1.1f),
        };
        var size = high - low;
        return Draw(solids, HeadPixels, HeadPixels, HeadPixels / MathF.Max(size.X, size.Y), (low + high) / 2);
    }

    public static SKBitmap Whole(Figure figure, Source source)
    {
        string body = source.Text("body", "person");
        var solids = Pose(figure, Turn(body));
        var (low, high) = Bounds(solids.SelectMany(s => s.Points));
        var size = high - low;
        float zoom = MathF.Min(CardWidth * 0.92f / size.X, CardHeight * 0.82f / size.Y);
        float middle = body is "wings" or "flyer" ? (low.Y + high.Y) / 2 : low.Y + (Floor - 0.5f) * CardHeight / zoom;
        return Draw(solids, CardWidth, CardHeight, zoom, new((low.X + high.X) / 2, middle));
    }

    /// <summary>The degrees by which a figure is turned: long bodies are seen more from the side.</summary>
    static float Turn(string body) => body switch
    {
        "wings" => 180,
        "beast" or "bird" or "cart" => 142,
        _ => 164,
    };

    /// <summary>The degrees by which a figure is turned for the picture of its head. Birds are turned further: from the front, a crane would look
    /// like a chick.</summary>
    static float HeadTurn(string body) => body switch
    {
        "beast" => 152,
        "bird" => 130,
        _ => Turn(body),
    };

    static List<Solid> Pose(Figure figure, float turn)
    {
        string clip = figure.Clips.Clips.Any(c => c.Name == "idle") ? "idle" : figure.Clips.Clips.First().Name;
        return Preview.Place(new(figure, clip, 0, turn, Lean), default);
    }

    static SKBitmap Draw(List<Solid> solids, int width, int height, float zoom, Vector2 middle)
    {
        var studio = new Studio(width, height, zoom, SKColors.Transparent, fine: width > HeadPixels ? 2 : 3) { Middle = middle };
        studio.DrawFigure(solids, OutlinePixels / zoom);
        return studio.Develop();
    }

    /// <summary>The square around a person's face. All faces are equally large in their pictures, whatever is worn on the head.</summary>
    static (Vector2, Vector2) AroundSkull(Figure figure, List<Solid> solids)
    {
        var (low, high) = Bounds(Where(figure, solids, (part, corner) => part.Face is not null && Figures.Palette.IsFace(corner.Uv)));
        float skull = high.Y - low.Y;
        var middle = (low + high) / 2 - new Vector2(0, 0.03f * skull);
        return (middle - new Vector2(0.8f * skull), middle + new Vector2(0.8f * skull));
    }

    static IEnumerable<Vector3> OnHead(Figure figure, List<Solid> solids) =>
        Where(figure, solids, (_, corner) => corner.Pull.Parts.Any(p => p is { Bone: Bone.Head or Bone.Jaw, Share: > 0.9f }));

    static IEnumerable<Vector3> Where(Figure figure, List<Solid> solids, Func<Part, Corner, bool> wanted) =>
        figure.Parts.SelectMany((part, p) => solids[p].Points.Where((_, i) => wanted(part, part.Form.Corners[i])));

    static (Vector2 Low, Vector2 High) Bounds(IEnumerable<Vector3> points)
    {
        var seen = points.Select(Studio.Seen).ToList();
        return (seen.Aggregate(Vector2.Min), seen.Aggregate(Vector2.Max));
    }

    static (Vector2, Vector2) Grown((Vector2 Low, Vector2 High) box, float by) =>
        (Vector2.Lerp(box.High, box.Low, (1 + by) / 2), Vector2.Lerp(box.Low, box.High, (1 + by) / 2));

    /// <summary>A square at the top of a box. Its side is this share of the box's height.</summary>
    static (Vector2, Vector2) UpperPart((Vector2 Low, Vector2 High) box, float share)
    {
        float half = (box.High.Y - box.Low.Y) * share / 2;
        var middle = new Vector2((box.Low.X + box.High.X) / 2, box.High.Y - half * 0.9f);
        return (middle - new Vector2(half), middle + new Vector2(half));
    }
}
