namespace Bench;

/// <summary>The game's content in a real window, for as long as something is measured.</summary>
static class Stage
{
    public static double Measure(Func<Host, double> measure)
    {
        string data = Directory.CreateTempSubdirectory("bench-").FullName;
        try
        {
            using var host = new Host(new("bench", ContentFolder(), data, typeof(NetBase).Assembly));
            Log.Written += (kind, text, _) =>
            {
                if (kind != LogKind.Info) Console.Error.WriteLine(text);
            };
            return measure(host);
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    /// <summary>One frame as a player gets it, drawing included.</summary>
    public static void Play(Host host) => host.Frame(1f / 60, 1f / 60, stepped: false);

    /// <summary>The checkout from which this runs has been built by bench/run.</summary>
    public static string ContentFolder()
    {
        for (string? folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Directory.Exists(Path.Combine(folder, ".build", "content"))) return Path.Combine(folder, ".build", "content");
        throw new DirectoryNotFoundException("The content is not built: start bench/run");
    }
}
