/*
 * Checks two helpers added to open windows: MaskHelper hides its panel when a press lands
 * elsewhere, and DragPanel follows a pull and reports when it has gone far enough. The first test
 * taps through the stage, the second calls the panel's events directly.
 */
using System.Numerics;

namespace Client.Tests;

public class PanelTests
{
    [Theory]
    [InlineData("ui_common_tips/btn/open", true)]
    [InlineData("ui_mail/btn_close", false)]
    public void A_press_elsewhere_hides_the_panel(string target, bool stays)
    {
        using var stage = new ClientStage();
        var windows = stage.OpenRoot();
        windows.openWindowUI("ui_mail", null);
        windows.openWindowUI("ui_common_tips", null);
        var panel = windows.getUIFromMemory("ui_common_tips")!;
        panel.Add<MaskHelper>();
        stage.Host.Step();

        Assert.True(stage.Host.Tap(windows.Camera2D!.Find(target)));
        stage.Host.Step();
        Assert.Equal(stays, panel.Active);
    }

    [Fact]
    public void A_panel_pulled_far_enough_tells_it_once()
    {
        using var stage = new ClientStage();
        stage.OpenRoot().openWindowUI("ui_mail", null);
        var panel = UIManager.Instance.getUIFromMemory("ui_mail")!;
        var (start, scale) = (panel.LocalPosition, UIManager.Instance.PixelsPerUnit);
        int told = 0;
        var drag = panel.Add<DragPanel>();
        drag.initDrag(panel, () => told++, -100);

        // A pull of 60 stays short of the 100 that initDrag asks for, so letting go puts the panel
        // back.
        Pull(-60);
        Assert.Equal(start.Y - 60, panel.LocalPosition.Y, 0.1f);
        panel.Events.Press!(panel, false);
        Assert.Equal(start, panel.LocalPosition);

        // Together the pulls reach 180 and pass the limit at the second. The third must not report
        // again.
        Pull(-60);
        Pull(-60);
        Pull(-60);
        panel.Events.Press!(panel, false);
        Assert.Equal(1, told);

        // Drags come in pixels, so the units are multiplied by the scale.
        void Pull(float units) => panel.Events.Drag!(panel, new(0, units * scale));
    }
}
