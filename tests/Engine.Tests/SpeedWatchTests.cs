/*
 * Plays ten simulated minutes of drawing against a SpeedWatch and checks in which state it ends
 * and how often it changed. Each test hands Play a function that tells, from the clock and the
 * current fineness, how many seconds a frame takes. The clock is a plain number, so the outcome
 * does not depend on the speed of the machine.
 */
namespace EngineTests;

public sealed class SpeedWatchTests
{
    /// <summary>Milliseconds that a graphics card needs for a frame, drawn finely or not, on a screen that it waits for so many times a second (0: it
    /// does not wait). Most: how often the drawing may change in ten minutes.</summary>
    [Theory]
    [InlineData("a fast card", 4, 2, 0, true, 0)]
    [InlineData("a fast card that waits for the screen", 4, 2, 60, true, 0)]
    [InlineData("a fast card and a quick screen", 4, 2, 144, true, 0)]
    [InlineData("a laptop with a large screen", 40, 10, 0, false, 11)]
    [InlineData("a laptop that waits for its screen", 18, 6, 60, false, 11)]
    [InlineData("a weak card", 90, 33, 0, false, 1)]
    [InlineData("a driver that draws in software", 150, 60, 0, false, 1)]
    [InlineData("a slow screen", 4, 2, 30, false, 1)]
    public void A_slow_card_draws_less_finely_and_seldom_tries_again(string card, int fine, int coarse, int screen, bool ends, int most)
    {
        var (isFine, changes) = Play((_, finely) =>
        {
            // A card that waits is ready only at a beat of the screen: 18 ms at 60 beats are 1.08
            // beats, rounded up to 2, so 33 ms.
            double work = (finely ? fine : coarse) / 1000.0;
            return screen == 0 ? work : Math.Ceiling(work * screen) / screen;
        });
        Assert.True(isFine == ends && changes <= most, $"{card}: {changes} changes, and {(isFine ? "fine" : "coarse")} in the end");
    }

    /// <summary>
    /// For two seconds in every twenty a frame takes 200 ms. Such bursts must not pass for a slow
    /// card.
    /// </summary>
    [Fact]
    public void Loading_a_scene_changes_nothing() =>
        Assert.Equal((true, 0), Play((now, _) => now % 20 < 2 ? 0.2 : 0.008));

    [Fact]
    public void A_laptop_that_gets_hot_is_fine_again_soon_after_it_has_cooled_down()
    {
        static double Work(double now, bool fine) => now is > 120 and < 150 && fine ? 0.035 : 0.008;
        // The watch starts fine, so four changes are two falls and two returns.
        Assert.Equal((true, 4), Play(Work));
    }

    static (bool Fine, int Changes) Play(Func<double, bool, double> work)
    {
        var watch = new SpeedWatch();
        int changes = 0;
        for (double now = 0; now < 600;)
        {
            bool before = watch.Fine;
            double seconds = work(now, before);
            now += seconds;
            watch.Note(seconds, now);
            // Waits out the rest of a sixtieth after Note, which is told the work alone.
            now += Math.Max(1 / 60.0 - seconds, 0);
            if (watch.Fine != before) changes++;
        }
        return (watch.Fine, changes);
    }
}
