/*
 * Checks the filled part and the text of a health bar, its countdown, and the rule for taps on the
 * tabs of the left panel. The tests of the bar build it on a node with a picture and a label, and
 * step the stage by hand so that they decide how much time passes.
 */
namespace Client.Tests;

public sealed class HealthBarTests : IDisposable
{
    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// A maximum of zero must give an empty bar and not a division by zero, even with a value of 7
    /// above it.
    /// </summary>
    [Theory]
    [InlineData(50, 100, 0.5f, "50/100")]
    [InlineData(0, 100, 0, "0/100")]
    [InlineData(0, 0, 0, "0/0")]
    [InlineData(7, 0, 0, "7/0")]
    public void A_bar_shows_its_part_and_its_numbers(int value, int max, float fill, string text)
    {
        var (bar, picture, label) = Make();
        bar.Set(value, max);
        stage.Host.Step();
        Assert.Equal((fill, text), (picture.Fill, label.Text));
    }

    /// <summary>The bar must run from full to empty in twenty seconds of the server's clock.</summary>
    [Fact]
    public void A_transformation_counts_down()
    {
        var (bar, _, _) = Make();
        bar.Set(100, 100);
        bar.startAutoSlider();
        Run(5.5f);
        // After 5.5 of 20 seconds about 72 of 100 are left.
        Assert.InRange(bar.Value, 70, 80);
        bar.stopAutoSlider();
        int left = bar.Value;
        Run(3);
        Assert.Equal(left, bar.Value);
        bar.startAutoSlider();
        // 22 seconds are enough whether the count goes on from where it stopped or starts again
        // from full.
        Run(22);
        Assert.Equal(0, bar.Value);
    }

    /// <summary>
    /// The first tap chooses and the next ones open. A tap with the tab not chosen starts the count
    /// again, so in the last case the third tap is a first one and the fourth opens.
    /// </summary>
    [Theory]
    [InlineData(new[] { true }, new[] { false })]
    [InlineData(new[] { true, true, true }, new[] { false, true, true })]
    [InlineData(new[] { true, false, true, true }, new[] { false, false, false, true })]
    public void Only_a_tap_on_the_chosen_tab_opens_its_window(bool[] chosen, bool[] opens)
    {
        int times = 0;
        Assert.Equal(opens, chosen.Select(on => LeftView.CalculateClickTimesFunction(on, ref times)));
    }

    void Run(float seconds)
    {
        for (float passed = 0; passed < seconds; passed += 0.1f) stage.Host.Step(0.1f);
    }

    static (HealthBar Bar, Image Picture, Label Label) Make()
    {
        var node = new Node("bar");
        var picture = node.Add<Image>();
        var label = new Node("Label", node).Add<Label>();
        return (node.Add<HealthBar>(bar => bar.Type = BarType.Filled), picture, label);
    }
}
