using System.Globalization;
using SkiaSharp;

namespace Pack.Figures;

/// <summary>Pack --figure NAMES --picture FILE [--clip idle@0.3,run@0.1] [--turn 160,200] [--zoom 256]: a sheet with a row
/// per moment of a clip and a column per figure and turn.</summary>
static class Preview
{
    public static bool Draw(Repository repository, string names, Func<string, string?> option)
    {
        var catalogue = new Catalogue(repository);
        float zoom = Number(option("--zoom") ?? "256");
        float[] turns = [.. (option("--turn") ?? "160").Split(',').Select(Number)];
        string[] moments = (option("--clip") ?? "idle@0.3").Split(',');
        var figures = names.Split(',').Select(catalogue.Figure).ToArray();
        float column = Number(option("--space") ?? "0.6"), row = Number(option("--high") ?? "0.95");
        int columns = figures.Length * turns.Length;
        var studio = new Studio((int)(columns * column * zoom), (int)(moments.Length * row * zoom), zoom, new(203, 196, 184));
        var actors = new List<List<Solid>>();
        for (int i = 0; i < moments.Length; i++)
            for (int j = 0; j < columns; j++)
            {
                var figure = figures[j / turns.Length];
                // half way down the sheet the ground runs through the middle of the picture
                var at = new Vector3((j + 0.5f - columns / 2f) * column, 0, (moments.Length / 2f - i - 0.82f) * row * 2);
                actors.Add(Pose(figure, moments[i], at, turns[j % turns.Length]));
            }
        foreach (var solids in actors) studio.DrawShadow(solids);
        studio.FillShadows();
        foreach (var solids in actors) studio.DrawFigure(solids);
        studio.Save(option("--picture") ?? "figure.png");
        foreach (var figure in figures) Console.WriteLine($"{figure.Name}: {figure.Triangles} triangles ({string.Join(", ", figure.Parts.Select(p => $"{p.Name} {p.Form.Count}"))})");
        return true;
    }

    static List<Solid> Pose(Figure figure, string moment, Vector3 at, float turn)
    {
        string[] words = moment.Split('@');
        var clip = figure.Clips.Clips.FirstOrDefault(c => c.Name == words[0])
            ?? throw new ArgumentException($"{figure.Name} has no clip {words[0]}");
        var stances = Baker.Stances(clip, figure.Rig, figure.Poser);
        float time = words.Length > 1 ? Number(words[1]) : 0;
        var stance = stances[Math.Clamp((int)MathF.Round(time * 30), 0, stances.Length - 1)];
        var place = Matrix4x4.CreateScale(figure.Scale) * Matrix4x4.CreateRotationY(turn * MathF.PI / 180) * Matrix4x4.CreateTranslation(at);
        return [.. figure.Parts.Select(p => new Solid(Placed(p, figure.Rig), p.Colours.Draw(p.Face), stance, place))];
    }

    /// <summary>Held things are made around their grip: bring them to the hand at rest.</summary>
    static Form Placed(Part part, Rig rig)
    {
        if (part.Held is not { } hand) return part.Form;
        var form = new Form();
        form.Add(part.Form, Matrix4x4.CreateTranslation(rig[hand] + PersonPoser.Palm(hand)));
        return form;
    }

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
