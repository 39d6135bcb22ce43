extern alias Packing;

using Packing::Pack;
using Packing::Pack.Tables;

namespace Client.Tests;

/// <summary>The game's windows, as their sources stand, and the root that they hang on.</summary>
static class WindowStage
{
    /// <summary>Built once for all tests.</summary>
    static readonly Lazy<string> windows = new(Build);

    /// <summary>Windows alone, without the game around them.</summary>
    public static UIManager OpenRoot(this ClientStage stage)
    {
        stage.AddWindows();
        Layers.Names = ["Default", "UI", "TopUI", "TopTopUI"];
        Assert.True(BundleMemManager.Instance.loadConfig());
        return OpenRoot();
    }

    public static UIManager OpenRoot()
    {
        var manager = UIManager.Instance;
        manager.openWindow("ui_root");
        manager.UITOPCarmera = manager.getRootTrans()!.Get<Camera>("TopCamera");
        return manager;
    }

    public static void AddWindows(this ClientStage stage)
    {
        foreach (string file in Directory.GetFiles(windows.Value, "*", SearchOption.AllDirectories))
        {
            string target = Path.Combine(stage.Folder, Path.GetRelativePath(windows.Value, file));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.Copy(file, target);
        }
        stage.Add("config", "Ui_Path.xml", WindowRegistry.Of(Path.Combine(Repository.Find().Content, "ui")));
    }

    static string Build()
    {
        string folder = Directory.CreateTempSubdirectory("client-windows-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        var output = new Output();
        var (repository, options) = (Repository.Find(), new Options(Draft: true, Only: null));
        foreach (var job in new UiFamily().Jobs(repository, options)) job.Build(output);
        new ArtFamily().Jobs(repository, options).First(job => job.Name == "skin").Build(output);
        output.Write(folder);
        return folder;
    }
}
