namespace Engine;

/// <summary>Opens windows with sample data, without the game behind them: to look at, or for a picture.</summary>
public static class Gallery
{
    const string Folder = "UI/Prefab/";

    /// <summary>Shows layouts by their names, several joined by "+", until the window is closed; or saves a picture and
    /// returns at once.</summary>
    /// <returns>The exit code of the program: 2 if there is no such layout.</returns>
    public static int Show(HostOptions options, string names, string? picture)
    {
        using var host = new Host(options);
        Log.Written += static (kind, text, _) => Console.Error.WriteLine($"{kind}: {text}");
        foreach (string name in names.Split('+'))
            if (!Pack.BuiltIn.Names.Contains((Folder + name).ToLowerInvariant()))
            {
                Console.Error.WriteLine($"There is no window \"{name}\"; ui_bag is one.");
                return 2;
            }
        Open(names);
        if (picture is null)
        {
            host.Run();
            return 0;
        }
        // Movements that begin with a window have ended by then.
        for (int i = 0; i < 90; i++) host.Step();
        host.SavePicture(picture);
        return 0;
    }

    /// <summary>Builds the stage and opens the windows on it; for tests too.</summary>
    public static Node[] Open(string names)
    {
        new Node("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(c => c.Touches = true);
        var root = new Node("ui");
        root.Add<UiRoot>();
        Hang(root);
        return [.. names.Split('+').Select(name => Open(name, root)).OfType<Node>()];
    }

    static Node? Open(string name, Node root)
    {
        if (Pack.BuiltIn.Load<Template>(Folder + name)?.Create(root) is not { } window) return null;
        foreach (var copies in window.All<SampleCopies>(inactive: true)) Copy(copies);
        return window;
    }

    /// <summary>The copies go into the grid beside the template, or beside the template itself.</summary>
    static void Copy(SampleCopies copies)
    {
        var (template, parent) = (copies.Node, copies.Node.Parent!);
        var grid = parent.Children.FirstOrDefault(static n => n.GetOrNull<Grid>() is not null);
        for (int i = 0; i < copies.Count; i++)
        {
            var copy = template.Clone(grid ?? parent, (i + 1).ToString(System.Globalization.CultureInfo.InvariantCulture));
            SampleItems.Fill(copy, i);
            copy.Active = true;
        }
        grid?.Get<Grid>().Arrange();
    }

    static void Hang(Node root)
    {
        if (Pack.BuiltIn.Load<Texture>("UI/Gallery/backdrop") is not { } painted) return;
        new Node("backdrop", root).Add<Image>(i =>
        {
            i.Texture = painted;
            i.Depth = -1000;
            // It covers the window, whatever its shape.
            var size = root.Get<UiRoot>().Size;
            i.Size = new Vector2(painted.Width, painted.Height) * MathF.Max(size.X / painted.Width, size.Y / painted.Height);
        });
    }
}
