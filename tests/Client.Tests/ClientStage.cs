using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Text;

namespace Client.Tests;

/// <summary>The game without a window, on a clock that the test advances, and in a folder of its own. All state is as at the start of the program. A
/// test fails if warnings or errors were logged and it never looks at <see cref="Complaints"/>.</summary>
sealed class ClientStage : IDisposable
{
    const string Resources = "assets/resources";

    /// <summary>A picture of a single pixel in place of the painted pictures, which only the build creates.</summary>
    public static readonly byte[] Dot = Convert.FromBase64String(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==");

    readonly List<string> complaints = [];
    readonly bool keepsAssets;
    bool looked;

    /// <param name="keepsAssets">True if loaded assets stay loaded, as in <see cref="Playing"/>.</param>
    public ClientStage(bool keepsAssets = true)
    {
        this.keepsAssets = keepsAssets;
        Statics.Restore();
        Dice.Load(1);
        Open();
    }

    /// <summary>Remembers the state at the start of the program, before any test has changed it. If the static fields of a class can't be
    /// initialised, no test can run. xunit would hide the reason, so the process prints it and ends.</summary>
    [ModuleInitializer]
    internal static void RememberStart()
    {
        try
        {
            Statics.Restore();
        }
        catch (TypeInitializationException e)
        {
            Console.Error.WriteLine($"No test can run. If a number was given out twice, ./test content names both owners.\n{e.GetBaseException()}");
            Environment.Exit(1);
        }
    }

    /// <summary>All nodes without a parent. The engine keeps this list private.</summary>
    public static List<Node> Roots => (List<Node>)typeof(Node).Assembly.GetType("Engine.World")!.GetField("Roots")!.GetValue(null)!;

    public Host Host { get; private set; } = null!;
    public string Folder { get; } = Directory.CreateTempSubdirectory("client-test-").FullName;
    public string Data => Path.Combine(Folder, "data");

    /// <summary>The warnings, errors and messages about missing things that were logged.</summary>
    public List<string> Complaints
    {
        get
        {
            looked = true;
            return complaints;
        }
    }

    /// <summary>Ends the game and opens it again on the same files.</summary>
    public void Restart()
    {
        Close();
        Open();
    }

    /// <summary>Adds an asset: a layout, a table or a text.</summary>
    public void Add(string path, string content) => Add(Path.ChangeExtension(path, null), Path.GetFileName(path), content);

    /// <summary>Adds one of the assets that share an archive, such as the tables in "config".</summary>
    public void Add(string bundle, string entry, string content) => Add(bundle, entry, Encoding.UTF8.GetBytes(content));

    public void Add(string bundle, string entry, byte[] content)
    {
        string file = OwnFile($"{Resources}/{bundle.ToLowerInvariant()}.trove");
        using var zip = ZipFile.Open(file, ZipArchiveMode.Update);
        zip.GetEntry(entry)?.Delete();
        using var stream = zip.CreateEntry(entry).Open();
        stream.Write(content);
    }

    /// <summary>Adds the built content by links, except the grounds and walls of the world's maps, for which see <see cref="Land"/>.</summary>
    public void AddGame()
    {
        string own = Directory.CreateDirectory(Path.Combine(Folder, Resources)).FullName;
        foreach (var entry in new DirectoryInfo(Path.Combine(BuiltContent.Folder, Resources)).GetFileSystemInfos())
            if (entry.Name is not ("maps" or "conf")) File.CreateSymbolicLink(Path.Combine(own, entry.Name), entry.FullName);
        Add("Maps/90", "TILE_01.png", Dot);
    }

    /// <summary>The full path of a file that the test may change or delete. No part of the path is a link into the built content.</summary>
    public string OwnFile(string path)
    {
        string at = Folder;
        foreach (string name in path.Split('/'))
        {
            Directory.CreateDirectory(at);
            at = Path.Combine(at, name);
            if (new FileInfo(at).LinkTarget is not { } target) continue;
            BuiltContent.FinishLoads();
            File.Delete(at);
            if (File.Exists(target)) File.WriteAllBytes(at, File.ReadAllBytes(target));
            else
                foreach (string entry in Directory.GetFileSystemEntries(target))
                    File.CreateSymbolicLink(Path.Combine(Directory.CreateDirectory(at).FullName, Path.GetFileName(entry)), entry);
        }
        return at;
    }

    public void Dispose()
    {
        Close();
        Directory.Delete(Folder, recursive: true);
        if (!looked) Assert.Empty(complaints);
    }

    void Open()
    {
        PasswordLock.KeyFile = Path.Combine(Folder, "key");
        Host = new(new("test", Folder, Data, typeof(MainLogic).Assembly, Headless: true, KeepsAssets: keepsAssets,
            Start: new(2026, 1, 5, 9, 0, 0, DateTimeKind.Local)));
        Log.Written += (kind, text, _) =>
        {
            if (kind != LogKind.Info) complaints.Add($"{kind}: {text}");
        };
    }

    void Close()
    {
        Host.Dispose();
        Statics.Restore();
    }
}
