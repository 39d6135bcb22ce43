using Engine;

namespace Pack.Figures;

/// <summary>Pack --parade TEMPLATES --picture FILE [--clip run] [--time 0.3] [--turn 160]: shows built templates in the
/// engine's own window. Heads, hair, weapons and wings are joined to a body by "+", riders to their
/// mount; --clip is looked for in the folder --from.</summary>
static class Parade
{
    /// <summary>The node of a figure to which a part is joined, by the folder that the part comes from.</summary>
    static readonly (string Folder, string Node)[] points =
        [("/body/", "v_mount_main"), ("/head/", "v_head"), ("/hair/", "v_hair"), ("/Wing/", "v_wing"), ("", "v_r_weapon")];

    public static bool Show(Repository repository, string templates, Func<string, string?> option)
    {
        string[] paths = templates.Split(',');
        using var host = new Host(new("Parade", repository.Result, Path.Combine(repository.Root, ".build", "parade"),
            typeof(Parade).Assembly));
        var stage = new Node("stage");
        stage.Add<Camera>(c =>
        {
            (c.Size, c.Background) = (float.Parse(option("--size") ?? "1.46"), Engine.Color.Hex("CBC4B8FF"));
            c.Node.LocalPosition = new(0, 10, -17.3f);
            c.Node.LocalAngles = new(30, 0, 0);
        });
        const int perRow = 8;
        for (int i = 0; i < paths.Length; i++)
        {
            int rows = (paths.Length + perRow - 1) / perRow;
            var at = new Vector3((i % perRow - (Math.Min(paths.Length, perRow) - 1) / 2f) * 0.6f, 0,
                (rows / 2f - i / perRow - 1) * 1.8f + 0.4f);
            Place(paths[i].Split('+'), at, float.Parse(option("--turn") ?? "160"), option);
        }
        for (float time = float.Parse(option("--time") ?? "0.3"); time > 0; time -= 1f / 60) host.Step();
        host.SavePicture(option("--picture") ?? "parade.png");
        return true;
    }

    static void Place(string[] parts, Vector3 at, float turn, Func<string, string?> option)
    {
        if (Load<Template>(parts[0])?.Create(at: at) is not { } figure) return;
        figure.LocalAngles = new(0, turn, 0);
        foreach (string part in parts[1..])
        {
            string point = points.First(p => part.Contains(p.Folder)).Node;
            var added = Load<Template>(part)?.Create(figure.Search(point, inactive: true));
            if (point == "v_mount_main" && added is not null) figure = added;   // the next parts are joined to the rider, not to the mount
        }
        if (option("--clip") is not { } name || figure.GetOrNull<ClipPlayer>() is not { } player) return;
        if (option("--from") is { } folder && Load<Clip>($"{folder}/{name}") is { } clip) player.Add(name, clip);
        player.Play(name);
    }

    static T? Load<T>(string path) where T : Asset => Engine.Pack.BuiltIn.Load<T>(path);
}
