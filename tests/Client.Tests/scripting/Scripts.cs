using System.Runtime.CompilerServices;

namespace Client.Tests;

/// <summary>A game without a window whose scripts are those of the test.</summary>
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

    /// <summary>The one result of the chunk, or what was logged in its place.</summary>
    public object? Run(string chunk) => LuaHelper.GetInstance().DoString(chunk) is [var result, ..] ? result : Lines.LastOrDefault();

    /// <summary>The scripts that the game is played with.</summary>
    public static (string, string)[] OfTheGame() =>
        [.. Directory.GetFiles(Folder(), "*.lua", SearchOption.AllDirectories).Select(f => (Path.GetFileNameWithoutExtension(f), File.ReadAllText(f)))];

    public static string Folder([CallerFilePath] string here = "") => Path.Combine(Path.GetDirectoryName(here)!, "../../../content/scripts");

    public void Step() => stage.Host.Step();

    public void Dispose()
    {
        _ = stage.Complaints;   // each test looks for its own
        stage.Dispose();
    }
}
