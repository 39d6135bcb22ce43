using System.Runtime.CompilerServices;

namespace Client.Tests;

/// <summary>The game without a window, with scripts that the test provides.</summary>
sealed class Scripts : IDisposable
{
    readonly ClientStage stage = new();

    public Scripts(params (string Name, string Text)[] scripts)
    {
        foreach (var (name, text) in scripts) stage.Add("luascripts", name + ".lua", text);
        LuaMachine.Patience = TimeSpan.FromSeconds(30);
        Log.Written += (_, text, _) => Lines.Add(text);
    }

    public List<string> Lines { get; } = [];

    /// <summary>Runs a text as a script. Gives its first result, or the last line of the log if it has none.</summary>
    public object? Run(string chunk) => LuaHelper.GetInstance().DoString(chunk) is [var result, ..] ? result : Lines.LastOrDefault();

    /// <summary>All scripts of the real game.</summary>
    public static (string, string)[] OfTheGame() =>
        [.. Directory.GetFiles(Folder(), "*.lua", SearchOption.AllDirectories).Select(f => (Path.GetFileNameWithoutExtension(f), File.ReadAllText(f)))];

    public static string Folder([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../../content/scripts");

    public void Step() => stage.Host.Step();

    public void Dispose()
    {
        _ = stage.Complaints;   // each test checks the log itself
        stage.Dispose();
    }
}
