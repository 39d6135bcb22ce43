/*
 * Opens the settings window, and from it the feedback window, by a player's ordinary taps.
 */
namespace Showcase;

static class SettingSamples
{
    [Sample("ui_setting")]
    static void Settings(Playing game) => game.Enter(new(Level: 30)).Tap("top_right/system");

    [Sample("ui_feedback")]
    static void Feedback(Playing game) => game.Open("ui_setting").Tap("Button_FeedBack");
}
