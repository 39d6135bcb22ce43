extern alias Packing;

using Packing::Pack;
using Packing::Pack.Tables;

namespace Client.Tests;

/// <summary>The game with all its windows, as their sources stand, and the root that they hang on.</summary>
static class WindowStage
{
    /// <summary>Built once for all tests.</summary>
    static readonly Lazy<string> windows = new(Build);

    public static UIManager OpenRoot(this ClientStage stage)
    {
        stage.AddWindows();
        Layers.Names = ["Default", "UI", "TopUI", "TopTopUI"];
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
        Assert.True(BundleMemManager.Instance.loadConfig());
    }

    static string Build()
    {
        string folder = Directory.CreateTempSubdirectory("client-windows-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        var output = new Output();
        foreach (var job in new UiFamily().Jobs(Repository.Find(), new(Draft: true, Only: null))) job.Build(output);
        output.Write(folder);
        return folder;
    }
}
