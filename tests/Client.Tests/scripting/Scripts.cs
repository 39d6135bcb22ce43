using System.IO.Compression;
using System.Runtime.CompilerServices;

namespace Client.Tests;

/// <summary>A game without a window whose scripts are those of the test.</summary>
sealed class Scripts : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("scripts-").FullName;
    readonly Host host;

    public Scripts(params (string Name, string Text)[] scripts)
    {
        string file = Path.Combine(folder, "assets", "resources", "luascripts.trove");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using (var zip = ZipFile.Open(file, ZipArchiveMode.Create))
            foreach (var (name, text) in scripts)
                using (var entry = new StreamWriter(zip.CreateEntry(name + ".lua").Open())) entry.Write(text);
        host = new(new("test", folder, Path.Combine(folder, "data"), typeof(LuaHelper).Assembly, Headless: true));
        LuaMachine.Patience = TimeSpan.FromSeconds(30);
        Log.Written += (kind, text, _) => Lines.Add(text);
    }

    public List<string> Lines { get; } = [];

    /// <summary>The one result of the chunk, or what was logged in its place.</summary>
    public object? Run(string chunk) => LuaHelper.GetInstance().DoString(chunk) is [var result, ..] ? result : Lines.LastOrDefault();

    /// <summary>The scripts that the game is played with.</summary>
    public static (string, string)[] OfTheGame([CallerFilePath] string here = "") =>
        [.. Directory.GetFiles(Path.Combine(Path.GetDirectoryName(here)!, "../../../content/scripts"), "*.lua", SearchOption.AllDirectories)
            .Select(f => (Path.GetFileNameWithoutExtension(f), File.ReadAllText(f)))];

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
