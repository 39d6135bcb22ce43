/*
 * Runs build jobs into a temporary folder when CopyTo first needs their output, then copies the
 * files into the folder of a test's stage.
 */
extern alias Packing;

using Packing::Pack;

namespace Client.Tests;

/// <summary>Content of the game, built from its sources once for all tests.</summary>
sealed class Built(Func<IEnumerable<Job>> jobs)
{
    /// <summary>
    /// If the build throws, Lazy keeps the exception and throws it again at each later use.
    /// </summary>
    readonly Lazy<string> folder = new(() => Build(jobs()));

    public static IEnumerable<Job> Jobs(Family family) => family.Jobs(Repository.Find(), new(Draft: true, Only: null));

    public void CopyTo(ClientStage stage)
    {
        // OwnFile replaces links on the way by real folders and files, so overwriting can't reach
        // the built content behind them.
        foreach (string file in Directory.GetFiles(folder.Value, "*", SearchOption.AllDirectories))
            File.Copy(file, stage.OwnFile(Path.GetRelativePath(folder.Value, file)), overwrite: true);
    }

    static string Build(IEnumerable<Job> jobs)
    {
        string folder = Directory.CreateTempSubdirectory("client-content-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        var output = new Output();
        foreach (var job in jobs) job.Build(output);
        output.Write(folder);
        return folder;
    }
}
