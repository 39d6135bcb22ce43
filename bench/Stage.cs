namespace Bench;

/// <summary>The game's content in a real window, for as long as something is measured.</summary>
static class Stage
{
    public static double Measure(Func<Host, double> measure)
    {
        string data = Directory.CreateTempSubdirectory("bench-").FullName;
        try
        {
            using var host = new Host(new("bench", Showcase.BuiltContent.Folder, data, typeof(NetBase).Assembly));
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
}
