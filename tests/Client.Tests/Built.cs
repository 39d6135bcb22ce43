extern alias Packing;

using Packing::Pack;

namespace Client.Tests;

/// <summary>Content of the game as its sources stand, built once for all tests.</summary>
sealed class Built(Func<IEnumerable<Job>> jobs)
{
    readonly Lazy<string> folder = new(() => Build(jobs()));

    public static IEnumerable<Job> Jobs(Family family) => family.Jobs(Repository.Find(), new(Draft: true, Only: null));

    public void CopyTo(string target)
    {
        foreach (string file in Directory.GetFiles(folder.Value, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(target, Path.GetRelativePath(folder.Value, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
        }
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
