using System.Globalization;
using SkiaSharp;

namespace Pack.Figures;

/// <summary>Draws figures straight from their sources, without building anything or opening a window:
/// <code>
/// Pack --figure NAMES --picture FILE [--clip idle@0.3,run@0.1] [--turn 160,200]    a row per moment, a column per figure and turn
/// Pack --figure NAME --picture FILE --film attack_01,run [--every 0.1]             a row per clip, a column per moment
/// </code>
/// Both know --zoom (pixels per unit; the game shows 256), --space and --high (size of a field), --ground (a picture).</summary>
static class Preview
{
    /// <param name="Lean">Degrees by which the figure is tipped away from the camera.</param>
    public sealed record Shot(Figure Figure, string Clip, float Time, float Turn, float Lean = 0);

    public static bool Draw(Repository repository, string names, Func<string, string?> option)
    {
        var catalogue = new Catalogue(repository);
        var figures = names.Split(',').Select(name => catalogue.Figure(name)).ToArray();
        float[] turns = [.. (option("--turn") ?? "160").Split(',').Select(Number)];
        var rows = option("--film") is { } clips
            ? clips.Split(',').Select(c => Film(figures[0], c, Number(option("--every") ?? "0.1"), turns[0])).ToArray()
            : (option("--clip") ?? "idle@0.3").Split(',').Select(m => Sheet(figures, m, turns)).ToArray();
        var studio = Draw(rows, option);
        studio.Save(option("--picture") ?? "figure.png");
        foreach (var figure in figures)
            Console.WriteLine($"{figure.Name}: {figure.Triangles} triangles, "
                + string.Join(", ", figure.Parts.Select(p => $"{p.Name} {p.Form.Count}")));
        return true;
    }

    static Shot[] Film(Figure figure, string clip, float every, float turn)
    {
        float length = ClipOf(figure, clip).Length;
        return [.. Enumerable.Range(0, (int)(length / every) + 1).Select(i => new Shot(figure, clip, i * every, turn))];
    }

    static Shot[] Sheet(Figure[] figures, string moment, float[] turns)
    {
        string[] words = moment.Split('@');
        float time = words.Length > 1 ? Number(words[1]) : 0;
        return [.. from figure in figures from turn in turns select new Shot(figure, words[0], time, turn)];
    }

    static Studio Draw(Shot[][] rows, Func<string, string?> option)
    {
        float zoom = Number(option("--zoom") ?? "256"), wide = Number(option("--space") ?? "0.6");
        float high = Number(option("--high") ?? "0.95");
        int columns = rows.Max(r => r.Length);
        var studio = new Studio((int)(columns * wide * zoom), (int)(rows.Length * high * zoom), zoom, new(203, 196, 184));
        if (option("--ground") is { } ground) studio.LayGround(ground);
        var solids = new List<List<Solid>>();
        for (int i = 0; i < rows.Length; i++)
            for (int j = 0; j < rows[i].Length; j++)
                // seen from above at 30 degrees, a step back is half a step up
                solids.Add(Place(rows[i][j], new((j + 0.5f - columns / 2f) * wide, 0,
                    (rows.Length / 2f - i - 0.82f) * high * 2)));
        foreach (var one in solids) studio.DrawShadow(one);
        studio.FillShadows();
        foreach (var one in solids) studio.DrawFigure(one);
        return studio;
    }

    public static List<Solid> Place(Shot shot, Vector3 at)
    {
        var figure = shot.Figure;
        var stances = Baker.Stances(ClipOf(figure, shot.Clip), figure.Rig);
        var stance = stances[Math.Clamp((int)MathF.Round(shot.Time * 30), 0, stances.Length - 1)];
        var place = Matrix4x4.CreateScale(figure.Scale) * Matrix4x4.CreateRotationY(shot.Turn * MathF.PI / 180)
            * Matrix4x4.CreateRotationX(shot.Lean * MathF.PI / 180) * Matrix4x4.CreateTranslation(at);
        return [.. figure.Parts.Select(p => new Solid(InHand(p, figure.Rig), p.Colours.Draw(p.Face), stance, place))];
    }

    static ClipSource ClipOf(Figure figure, string name) => figure.Clips.Clips.FirstOrDefault(c => c.Name == name)
        ?? throw new ArgumentException($"{figure.Name} has no clip {name}");

    /// <summary>Held things are made around their grip: bring them to the hand at rest.</summary>
    static Form InHand(Part part, Rig rig)
    {
        if (part.Held is not { } hand) return part.Form;
        var form = new Form();
        form.Add(part.Form, Matrix4x4.CreateTranslation(rig[hand] + PersonPoser.Palm(hand)));
        return form;
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
