using System.Reflection;

namespace EngineTests;

/// <summary>A host in a folder of its own, headless unless a test looks at pictures. A test that never looks at the complaints
/// fails if there are any.</summary>
public sealed class Stage : IDisposable
{
    readonly List<string> complaints = [];
    readonly bool window;
    bool looked;

    public Stage(bool window = false)
    {
        this.window = window;
        Open();
    }

    public Host Host { get; private set; } = null!;
    public string Folder { get; } = Directory.CreateTempSubdirectory("engine-test-").FullName;

    /// <summary>Warnings, errors and what was missing.</summary>
    public List<string> Complaints
    {
        get
        {
            looked = true;
            return complaints;
        }
    }

    /// <summary>Ends the host and starts another on the same files.</summary>
    public void Restart()
    {
        Host.Dispose();
        Open();
    }

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(Folder, recursive: true);
        if (!looked) Assert.Empty(complaints);
    }

    void Open()
    {
        Host = new Host(new("test", Folder, Path.Combine(Folder, "data"), Assembly.GetExecutingAssembly(), Headless: !window));
        Log.Written += (kind, text, _) =>
        {
            if (kind != LogKind.Info) complaints.Add(text);
        };
    }
}
