using System.Reflection;

namespace EngineTests;

/// <summary>The engine in a folder of its own, without a window unless a test looks at pictures. A test fails if warnings or errors were logged and
/// it never looks at <see cref="Complaints"/>.</summary>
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

    /// <summary>The warnings, errors and messages about missing things that were logged.</summary>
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
