/*
 * Checks the short texts that float over the screen. Most tests queue texts through ViewHelper and
 * step the stage until FloatMessage has created its columns and DisMesManager has emptied its
 * queue, then read the nodes shown in a column. Banners and messages with an interval use another
 * node, FloatMessage's obj. The nodes appear only while the stage steps, so the tests wait for
 * them before they look.
 */
namespace Client.Tests;

public class MessageTests
{
    [Fact]
    public void Messages_rise_one_after_the_other_and_go()
    {
        using var stage = new ClientStage();
        stage.OpenRoot();
        // Five texts go in and three come out: the repeated "two" and the empty text are dropped.
        foreach (string text in new[] { "one", "two", "two", "three", "" }) ViewHelper.DisplayMessage(text);
        Assert.True(stage.Host.StepUntil(() => FloatMessage.GetInstance().dismesObj.Exists));
        var column = FloatMessage.GetInstance().dismesObj!.Find("DisplayMessage");

        Assert.True(stage.Host.StepUntil(() => Shown(column).Length == 3, 2));
        Assert.Equal(["one", "two", "three"], Shown(column).Select(n => n.Get<Label>().Text));
        // The oldest text must stand highest, with nearly 28 units or more between neighbours.
        float[] heights = [.. Shown(column).Select(n => n.LocalPosition.Y)];
        // A text must disappear before the next one would cover it.
        Assert.True(heights[0] - heights[1] > 27.9f && heights[1] - heights[2] > 27.9f, string.Join(" ", heights));
        Assert.True(stage.Host.StepUntil(() => Shown(column).Length == 0, 3));
        Assert.True(DisMesManager.Instance.isTiaoZi);
    }

    [Fact]
    public void Routine_is_told_at_the_side_and_notices_in_the_middle()
    {
        using var stage = new ClientStage();
        stage.OpenRoot();
        ViewHelper.DisplayRoutine("gain");
        ViewHelper.DisplayMessage("refusal");
        Assert.True(stage.Host.StepUntil(() => FloatMessage.GetInstance().dismesObj.Exists));
        var columns = FloatMessage.GetInstance().dismesObj!;
        // An empty queue means that both texts have been handed to their columns. Each column must
        // then hold just its own.
        Assert.True(stage.Host.StepUntil(() => DisMesManager.Instance.Message.Count == 0, 2));
        Assert.Equal("gain", Assert.Single(Shown(columns.Find("Routine"))).Get<Label>().Text);
        Assert.Equal("refusal", Assert.Single(Shown(columns.Find("DisplayMessage"))).Get<Label>().Text);
    }

    [Fact]
    public void A_band_is_as_wide_as_its_text()
    {
        using var stage = new ClientStage();
        stage.OpenRoot();
        ViewHelper.DisplayMessage("短");
        ViewHelper.DisplayMessage(new string('长', 20));
        Assert.True(stage.Host.StepUntil(() => DisMesManager.Instance.Message.Count == 0, 3));
        float[] widths = [.. Shown(FloatMessage.GetInstance().dismesObj!.Find("DisplayMessage")).Select(n => n.Get<Label>().Size.X)];
        // The pattern also demands exactly two labels, so the short text must still be there when
        // the long one appears.
        Assert.True(widths is [< 60, > 360], string.Join(" ", widths));
    }

    [Fact]
    public void Banners_move_by_themselves_and_go()
    {
        using var stage = new ClientStage();
        stage.OpenRoot();
        ViewHelper.DisplayLanguage("Too weak");
        Assert.True(stage.Host.StepUntil(() => FloatMessage.GetInstance().obj.Exists));
        var banner = FloatMessage.GetInstance().obj!;
        Assert.Equal("Too weak", banner.Get<Label>("float_message").Text);
        Assert.Equal("error_msg_bg", banner.Get<Image>("bg").Sprite);
        // Nobody closes the banner, so it has to remove itself within the time given.
        Assert.True(stage.Host.StepUntil(() => !banner.Exists, 3));
    }

    [Fact]
    public void Messages_that_may_come_every_few_seconds_are_dropped_in_between()
    {
        using var stage = new ClientStage();
        stage.OpenRoot();
        var messages = FloatMessage.GetInstance();
        var shown = new List<Node?>();
        // The waits add up to calls at 0, 1 and 3 seconds with an interval of 3. The third shows
        // only if the dropped call at 1 second did not start the interval anew.
        foreach (float wait in new[] { 0f, 1, 2 })
        {
            if (wait > 0) stage.Host.Step(wait);
            // Clearing the field makes it tell whether the next call has created a banner.
            messages.obj = null;
            messages.PlayFloatMessageInSecond("Stop it", null, 3);
            shown.Add(messages.obj);
        }
        Assert.Equal([true, false, true], shown.Select(n => n is not null));
    }

    /// <summary>
    /// Counts only the children named "Ex", as other nodes in the column are not texts on show.
    /// </summary>
    static Node[] Shown(Node column) => [.. column.Children.Where(n => n.Name == "Ex")];
}
