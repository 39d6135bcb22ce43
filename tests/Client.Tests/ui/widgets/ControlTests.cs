/*
 * Checks boxes that exclude each other, the countdown clock, the cutting of rich text and the
 * mirroring of a picture. Nodes are built by hand instead of from window layouts. The clock is
 * reached through static calls: Timer builds its nodes and hands it to SetTimer, and StartTimer
 * then runs that one while the host steps time forward.
 */
namespace Client.Tests;

/// <summary>Tests small controls that windows put on their widgets.</summary>
public class ControlTests
{
    [Fact]
    public void Of_several_boxes_one_stays_checked()
    {
        using var stage = new ClientStage();
        var root = new Node("group");
        var told = new List<string>();
        var boxes = Enumerable.Range(0, 3).Select(i =>
        {
            var box = new Node($"{i}", root).Add<UICheckBoxObject>();
            (box.startsChecked, box.radioButtonRoot) = (i == 0, root);
            return box;
        }).ToArray();
        stage.Host.Step();
        // The callbacks are set after the first step, so the list holds only what the clicks
        // change and not the starting state.
        foreach (var box in boxes) box.onStateChange = on => told.Add($"{box.Node.Name} {on}");

        boxes[0].OnClick();
        // A click on the checked box changes nothing and tells nothing, as long as optionCanBeNone
        // is off.
        Assert.Empty(told);
        boxes[2].OnClick();
        // The old box reports that it is off before the new one reports that it is on.
        Assert.Equal(["0 False", "2 True"], told);
        boxes[2].optionCanBeNone = true;
        boxes[2].OnClick();
        Assert.DoesNotContain(boxes, box => box.isChecked);
    }

    /// <summary>
    /// The last number is the whole seconds left when the warning is first seen. With 70 seconds it
    /// is 69, so the warning is already on after the first second.
    /// </summary>
    [Theory]
    [InlineData(90, nameof(TimerTick.TimerWarnEffect.SoftEffect), 30)]
    [InlineData(600, nameof(TimerTick.TimerWarnEffect.TwinkEffect), 59)]
    [InlineData(1200, nameof(TimerTick.TimerWarnEffect.SoftEffect), 60)]
    [InlineData(70, nameof(TimerTick.TimerWarnEffect.NoEffect), 69)]
    public void The_countdown_warns_near_its_end(uint seconds, string effect, int left)
    {
        using var stage = new ClientStage();
        var timer = Timer();
        bool done = false;
        TimerTick.StartTimer(seconds, () => done = true, TimerTick.TimerDirect.Backward, Enum.Parse<TimerTick.TimerWarnEffect>(effect));
        // Minutes and seconds have two digits each: 90 seconds read 01:30.
        Assert.Equal($"{seconds / 60:d2}:{seconds % 60:d2}", timer.timeDisplayLabel.Text);
        int? warned = null;
        // The limit of 1300 lies above the longest countdown of 1200, so a clock that never ends
        // fails the test instead of hanging it.
        for (int passed = 0; !done && passed < 1300; passed++)
        {
            // The assignment happens only while warned is null, which keeps the first moment.
            if (timer.startWaring) warned ??= (int)(timer.timeTotal - timer.timePassBy);
            // A little more than a second, so that rounding cannot leave a step just short of the
            // next full one.
            stage.Host.Step(1.001f);
        }
        Assert.Equal(left, warned);
        Assert.True(done);
        Assert.False(timer.Active);
    }

    /// <summary>
    /// A tag that is never closed becomes a link of its bare opening, and the rest stays text. An
    /// empty text still gives one empty piece.
    /// </summary>
    [Theory]
    [InlineData("a[url=x]b[/url]c", "Text a|Link [url=x]b[/url]|Text c")]
    [InlineData("[img=1][/img][url=x][/url]", "Img [img=1][/img]|Link [url=x][/url]")]
    [InlineData("[url=open", "Link [url=|Text open")]
    [InlineData("", "Text ")]
    public void Rich_text_is_cut_at_its_tags(string text, string pieces) =>
        Assert.Equal(pieces, string.Join('|', UISuperText.Split(text).Select(p => $"{p.Type} {p.Text}")));

    [Fact]
    public void A_quarter_of_a_picture_is_completed()
    {
        using var stage = new ClientStage();
        var quarter = new Node("quarter", new Node("window"));
        quarter.Add<Image>(image => image.Size = new(40, 30));
        quarter.Add<MirrorSprite>(m => (m.mirrorMethod, m.useImageSize) = (1, false));
        // The three copies become siblings of the picture and are flipped by negative scales. They
        // stand at 39.5 and 29.5 for a size of 40 by 30, overlapping by half a unit at the seams.
        Assert.Equal([(0, 0, 1, 1), (39.5f, 0, -1, 1), (0, -29.5f, 1, -1), (39.5f, -29.5f, -1, -1)],
            quarter.Parent!.Children.Select(n => (n.LocalPosition.X, n.LocalPosition.Y, n.LocalScale.X, n.LocalScale.Y)));
    }

    static TimerTick Timer()
    {
        var node = new Node("timer") { Active = false };
        new Node("timeGuage", node).Add<Image>();
        // The slider goes on the gauge, which is Children[0] only because it was created first.
        node.Children[0].Add<Slider>();
        new Node("digit", new Node("timeDigit", node)).Add<Label>();
        node.Add<TimerTick>();
        // StartTimer takes no clock as an argument, so the one it is to run must be set here.
        TimerTick.SetTimer(node.Get<TimerTick>());
        return node.Get<TimerTick>();
    }
}
