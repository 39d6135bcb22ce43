namespace Play;

/// <summary>Opens the window and plays in it what the options ask for.</summary>
static class Stage
{
    /// <summary>Does what the options ask for, and returns the program's exit code.</summary>
    public static int Run(Options options)
    {
        string content = Folders.Content();
        Folders.CheckArchives(content);
        if (ShowcasePlayer.IsAskedFor(options)) return ShowcasePlayer.Run(options);
        ConsoleLog.Open(options.Verbose);
        if (options.OnlyRealm) return World.RunAlone(options);
        using var data = DataFolder.OfGame(options);
        using var world = options.Show is null ? new World(options, data.Path) : null;
        using var host = Open(new("青岚", content, data.Path, typeof(Qinglan.Game).Assembly, options.Width, options.Height,
            RemembersWindow: options.RemembersWindow, LatinTitle: "Qinglan"));
        using var signals = new EndSignals(App.Quit);
        if (world is not null) world.Enter();
        else options.Show!();
        if (options.Picture is { } picture) return Draw(host, options.After, picture);
        host.Run();
        return 0;
    }

    /// <summary>Plays up to a moment and saves a picture of it. The exit code is 1 if something was missing or went wrong on the way.</summary>
    static int Draw(Host host, float after, string picture)
    {
        while (Time.RealNow < after) host.Step();
        host.SavePicture(picture);
        return ConsoleLog.Faults == 0 ? 0 : 1;
    }

    static Host Open(HostOptions options)
    {
        try
        {
            return new Host(options);
        }
        catch (InvalidOperationException e)
        {
            throw new Refusal(e.Message, Refusal.Failure);
        }
    }
}
