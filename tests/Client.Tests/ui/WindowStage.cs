extern alias Packing;

using Packing::Pack;
using Packing::Pack.Tables;

namespace Client.Tests;

/// <summary>Opens the game's windows, built from their sources, under the root of the interface.</summary>
static class WindowStage
{
    static readonly Built windows = new(static () =>
        [.. Built.Jobs(new UiFamily()), Built.Jobs(new ArtFamily()).First(job => job.Name == "skin")]);

    /// <summary>Opens the root of the interface without the game around it.</summary>
    public static UIManager OpenRoot(this ClientStage stage)
    {
        stage.AddWindows();
        // An empty layout replaces the HUD, as the real one needs a player and a server.
        stage.Add("UI/Prefab/ui_main_new.layout", "ui_main_new node");
        stage.Add("config", "Ui_Path.xml", Registry.Replace($"\"{nameof(MainView)}\"", "\"\""));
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
        windows.CopyTo(stage);
        stage.Add("config", "Ui_Path.xml", Registry);
    }

    static string Registry => WindowRegistry.Of(Path.Combine(Repository.Find().Content, "ui"));
}
