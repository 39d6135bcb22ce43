/*
 * Checks the life of windows in UIManager: queueing behind another window, closing with or without
 * keeping the view, reopening, hiding and moving out of sight. Each test builds its own stage and
 * root, opens windows by name and asks the manager which are open. A window can be open and active
 * yet not visible, so IsDrawn looks at the cameras and their layers instead. Recorder is a view
 * that notes when it is loaded and opened.
 */
namespace Client.Tests;

/// <summary>Tests when windows open, and what happens to them later.</summary>
public class OpeningTests
{
    const string Mail = "ui_mail", Settings = "ui_setting", Hud = "ui_main_new";

    [Fact]
    public void A_window_that_opens_by_itself_waits_until_the_other_one_is_closed()
    {
        using var stage = new ClientStage();
        var windows = stage.OpenRoot();

        windows.openWindow(Mail);
        windows.openWindow(Settings);
        windows.openWindowAsy(Settings, null, false, false);
        // The HUD does not wait, although the mail is open, while both requests for the settings
        // do.
        windows.openWindow(Hud);
        Assert.Equal([true, false, true], new[] { Mail, Settings, Hud }.Select(windows.isWindowOpen));

        UIManager.canOpenWindow = false;
        windows.closeWindow(Mail);
        windows.openWindow(Settings);
        Assert.Equal([false, true], new[] { Mail, Settings }.Select(windows.isWindowOpen));
        // A call that passes more than the window's name opens the window at once.
        windows.openWindow(Mail, isCloseAll: false);
        Assert.True(windows.isWindowOpen(Mail));
    }

    [Fact]
    public void Closing_all_leaves_the_screen_of_the_world()
    {
        using var stage = new ClientStage();
        var windows = stage.OpenRoot();
        foreach (string name in new[] { Mail, Hud, "ui_miniMap" }) windows.openWindowUI(name, null);
        // The mail is closed but kept in memory. closeAllUI must free such a window too, which the
        // search below Camera2D proves at the end.
        windows.closeWindow(Mail, needFree: false);

        windows.closeAllUI(false, false);

        Assert.Equal([false, true, true, true], new[] { Mail, Hud, "ui_miniMap", "ui_root" }.Select(windows.isWindowOpen));
        Assert.Null(windows.Camera2D!.FindOrNull(Mail));
    }

    [Fact]
    public void A_kept_window_is_shown_again_and_opened_with_its_new_argument()
    {
        using var stage = new ClientStage();
        var windows = stage.OpenRoot();
        var calls = new List<string>();
        // The callback copies the calls made so far. The copy holds both "load" and "open first",
        // so the view is complete before the callback runs.
        windows.openWindowAsy<Recorder>(Mail, args: "first", complete: view => view.Calls.ForEach(calls.Add));
        Assert.True(stage.Host.StepUntil(() => windows.isWindowOpen(Mail)));
        var view = windows.ViewOf<Recorder>(Mail)!;

        // The window is already open, so this argument must not reach the view.
        windows.openWindowUI(Mail, "while it is open");
        windows.closeWindow(Mail, needFree: false);
        Assert.False(view.Active);
        windows.openWindowUI(Mail, "second");

        Assert.Equal(["load", "open first"], calls);
        // One "load" for two openings shows that the kept view was used again, not built anew.
        Assert.Equal(["load", "open first", "open second"], view.Calls);
    }

    [Fact]
    public void A_window_closed_before_it_has_come_does_not_come()
    {
        using var stage = new ClientStage();
        var windows = stage.OpenRoot();
        windows.openWindowAsy(Mail, () => Assert.Fail("it came"), false, false);
        // The window may open within the call itself. Then there is no pending opening to cancel,
        // and the test ends.
        if (windows.isWindowOpen(Mail)) return;
        windows.closeAllUI(false, false);
        // The steps give a pending load time to finish. If closing had not cancelled it, the
        // callback would fail the test.
        for (int i = 0; i < 30; i++) stage.Host.Step();
        Assert.False(windows.isWindowOpen(Mail));
    }

    [Fact]
    public void Hidden_windows_come_back_as_they_were()
    {
        using var stage = new ClientStage();
        var windows = stage.OpenRoot();
        windows.openWindowUI(Mail, null);
        windows.openWindowUI(Settings, null);
        // The settings are closed but kept, so that showing everything again could wrongly bring
        // them back.
        windows.closeWindow(Settings, needFree: false);
        Assert.Equal([true, false], Drawn());

        windows.OpenOrHideAllUI(false);
        Assert.Equal([false, false], Drawn());
        // The open window goes on following the game meanwhile.
        Assert.True(windows.getUIFromMemory(Mail)!.ActiveInTree);
        windows.OpenOrHideAllUI(true);
        Assert.Equal([true, false], Drawn());

        bool[] Drawn() => [.. new[] { Mail, Settings }.Select(name => IsDrawn(windows.getUIFromMemory(name)!))];
    }

    [Fact]
    public void A_window_moved_beyond_the_camera_cannot_be_touched()
    {
        using var stage = new ClientStage();
        var windows = stage.OpenRoot();
        windows.openWindowUI(Mail, null);
        var (mail, button) = (windows.getUIFromMemory(Mail)!, windows.getUIFromMemory(Mail)!.Find("btn_close"));
        stage.Host.Step();

        Global.MoveOutView2(mail, true);
        Assert.False(stage.Host.Tap(button));
        // The failed tap itself leaves one complaint, and nothing else may have been reported.
        Assert.Single(stage.Complaints);
        Global.MoveOutView2(mail, false);
        Assert.True(stage.Host.Tap(button));
    }

    /// <summary>Whether a camera shows the node. Its layer is that of the nearest node above it which has one.</summary>
    static bool IsDrawn(Node node)
    {
        // Layer 0 counts as none, so the search climbs until it meets a layer or the root.
        var layered = node;
        while (layered is { Layer: 0, Parent: { } parent }) layered = parent;
        // Layers is a bit mask, and the shift is done before the AND: a node on layer 5 needs bit
        // 32 in an enabled camera.
        return node.ActiveInTree && ClientStage.Roots.SelectMany(static root => root.All<Camera>())
            .Any(camera => camera.Enabled && (camera.Layers & 1 << layered.Layer) != 0);
    }

    /// <summary>
    /// The list belongs to the view, so a view built anew would start with an empty one.
    /// </summary>
    sealed class Recorder : UIBase
    {
        public readonly List<string> Calls = [];

        public override void OnLoadUI(bool closeTouchStick, object? args)
        {
            base.OnLoadUI(closeTouchStick, args);
            Calls.Add("load");
        }

        public override void OnOpneUI(object? args)
        {
            base.OnOpneUI(args);
            Calls.Add($"open {args}");
        }
    }
}
