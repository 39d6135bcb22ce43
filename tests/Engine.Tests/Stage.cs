using System.Reflection;

namespace EngineTests;

/// <summary>A headless host in a folder of its own. Errors and missing parts that a test does not expect fail it.</summary>
public sealed class Stage : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("engine-test-").FullName;

    public Stage()
    {
        Host = new Host(new("test", folder, Path.Combine(folder, "data"), Assembly.GetExecutingAssembly(), Headless: true));
        Log.Written += (kind, text, _) =>
        {
            if (kind != LogKind.Info) Complaints.Add(text);
        };
    }

    public Host Host { get; }
    public string Folder => folder;
    public List<string> Complaints { get; } = [];

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
