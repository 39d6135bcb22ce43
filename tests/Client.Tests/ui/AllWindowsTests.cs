namespace Client.Tests;

public class AllWindowsTests
{
    /// <summary>Opens each registered window that has no sample. The parts that its view does not find are reported as lines for its
    /// layout.</summary>
    [Fact]
    public void Every_window_opens_and_finds_its_parts()
    {
        using var stage = new ClientStage();
        stage.AddGame();
        Prefs.Set("XIEYIISNEEDSHOW", 1);
        Game.Start(new());
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == Constant.CREATE_ROLE_SCENE), string.Join("\n", stage.Complaints));
        var windows = WindowStage.OpenRoot();

        string current = "";
        var faults = new List<string>();
        var missing = new MissingParts();
        Log.Written += (kind, text, _) =>
        {
            // Missing classes of components are left out, as build/Check reports them. Sounds and pictures of maps are not built here, as that takes
            // long and windows open without them.
            if (kind == LogKind.Info || text.StartsWith("no component class", StringComparison.Ordinal)
                || text.StartsWith("no SoundClip", StringComparison.Ordinal) || text.Contains("UI/Texture/smallmap/")) return;
            if (!missing.Take(text)) faults.Add($"{current}: {text}");
        };
        foreach (string name in windows.RegisteredWindows.Except(["ui_root", .. Sample.All.Select(sample => sample.Window)]).ToArray())
        {
            current = name;
            windows.openWindowUI(name, null);
            for (int i = 0; i < 3; i++) stage.Host.Step();
            windows.closeWindow(name);
        }
        string told = missing + string.Join("\n", faults);
        Assert.True(told.Length == 0, told);
    }
}
