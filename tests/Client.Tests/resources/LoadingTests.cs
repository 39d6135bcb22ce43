/*
 * Follows the journey from the login scene through the loading screen into a map, and what becomes
 * of it when something is missing or changes on the way. The constructor starts the game and waits
 * for the CreateRole scene. Travel then sets off, and a test steps the host until Scenes.Current,
 * Global.m_bInGame or LoadingProgress._instance shows the state it wants to examine or disturb.
 * These are static, so the tests read them directly instead of holding on to a screen.
 */
namespace Client.Tests;

public sealed class LoadingTests : IDisposable
{
    readonly ClientStage stage = new();

    public LoadingTests()
    {
        stage.AddGame();
        Prefs.Set("XIEYIISNEEDSHOW", 1);
        Game.Start(new());
        // If the login scene is not reached, the complaints gathered so far become the message of
        // the failure.
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == "CreateRole"), string.Join("\n", stage.Complaints));
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_screen_carries_the_player_into_the_map()
    {
        Travel();
        float bar = 0;
        Assert.True(stage.Host.StepUntil(() =>
        {
            // While there is no screen the last value is kept, so the check below holds then too.
            // The bar may stand still, but must neither fall nor pass 1.
            float now = LoadingProgress._instance?._bar.Value ?? bar;
            Assert.InRange(now, bar, 1);
            bar = now;
            return Global.m_bInGame;
        }), $"stands at {bar}");
        Assert.Equal("Game", Scenes.Current);
        Assert.False(LoadingProgress._instance.Exists);
        // Travel switched the handling of network messages off; the arrival must switch it on
        // again, or the game would stay deaf to the server.
        Assert.True(MainLogic.sMainLogic!._bUpdateNetworkMessage);
        Assert.Equal(0, LoadingProgress.getProgressPercent());
    }

    /// <summary>The ground of the map never arrives. The player must be told, and must return to the login scene.</summary>
    [Fact]
    public void A_map_that_does_not_come_ends_at_the_login()
    {
        var texts = new List<string>();
        Log.Written += (_, text, _) => texts.Add(text);
        Travel();
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == "Game"));
        // Taken away only when the scene already stands, so that the screen is left waiting for a
        // ground that cannot appear.
        testtest.gMap = null;
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == "CreateRole", limit: 100), string.Join("\n", texts));
        // The message to the player must be the last text written, not merely one among others.
        Assert.Equal(LanguageManager.GetText("loading_failed"), texts[^1]);
        Assert.False(LoadingProgress._instance.Exists);
        Assert.Contains(stage.Complaints, c => c.Contains("does not come"));
    }

    /// <summary>The number that tells the progress stands still while the painting program makes something else first.</summary>
    [Fact]
    public void Whoever_awaits_a_ground_waits_as_long_as_its_painter_is_at_work()
    {
        // The test plays the painter: the note says that a ground is on its way, and the mark
        // beside it appears when somebody waits for it.
        string note = stage.OwnFile("assets/resources/maps/0.coming"), mark = Path.ChangeExtension(note, ".awaited");
        File.WriteAllText(note, "ground 0");
        Travel();
        Assert.True(stage.Host.StepUntil(() => File.Exists(mark)));
        string shown = "";
        for (int word = 0; word < 100; word++)
        {
            // Each round removes the mark and gives the note a new time of writing while its text
            // stays the same. The new time is the painter's sign of life; the client must answer
            // with a new mark and keep its screen, for 100 seconds in all.
            File.Delete(mark);
            File.SetLastWriteTimeUtc(note, DateTime.UnixEpoch.AddSeconds(word));
            stage.Host.Step(1);
            Assert.True(File.Exists(mark) && LoadingProgress._instance.Exists, $"after {word} words");
            // Arguments are evaluated from left to right, so the old tip is compared with the new
            // one, which is stored for the next round. The player must see a change in every
            // round.
            Assert.NotEqual(shown, shown = LoadingProgress._instance._loadTips.Text);
        }
        // The note no longer changes. This call is meant to run out and so uses up 50; the next
        // must see the end within 20 more, which puts the patience between 50 and 70.
        Assert.False(stage.Host.StepUntil(() => Scenes.Current == "CreateRole" && !LoadingProgress._instance.Exists, limit: 50));
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == "CreateRole" && !LoadingProgress._instance.Exists, limit: 20));
        Assert.Contains(stage.Complaints, c => c.Contains("its ground is missing"));
    }

    [Fact]
    public void A_missing_picture_keeps_nobody_out()
    {
        File.Delete(stage.OwnFile("assets/resources/ui/prefab/loading/loadingpanel.trove"));
        Travel();
        Assert.True(stage.Host.StepUntil(() => Global.m_bInGame));
        Assert.Contains(stage.Complaints, c => c.Contains("LoadingPanel"));
    }

    [Fact]
    public void Whoever_is_sent_elsewhere_on_the_way_finds_no_screen_there()
    {
        Travel();
        // Waits until the first journey is well under way before a second one begins.
        Assert.True(stage.Host.StepUntil(() => LoadingProgress._instance is { _bar.Value: > 0.3f }));
        var first = LoadingProgress._instance;
        Travel();
        // A screen must exist and be another than the first, since the old one may still stand for
        // some steps.
        Assert.True(stage.Host.StepUntil(() => LoadingProgress._instance.Exists && LoadingProgress._instance != first));
        Assert.False(first.Exists);
        MainLogic.sMainLogic!.BackToLogin(null);
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == "CreateRole"));
        Assert.False(LoadingProgress._instance.Exists);
    }

    [Fact]
    public void An_account_that_changes_on_the_way_logs_in_again_after_it()
    {
        Travel();
        Assert.True(stage.Host.StepUntil(() => LoadingProgress._instance.Exists));
        CommonSDKManager.instance.OnAccountSwitched();
        // The switch does not break the journey off: the map is reached first, and only then the
        // login scene. The flag must be cleared by then, or another return could follow.
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == "Game"));
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == "CreateRole"));
        Assert.False(CommonSDKManager.instance.SwitchNeedReload);
    }

    [Fact]
    public void Progress_ends_at_a_hundred_and_is_lost_between_steps()
    {
        // With no step in progress there is nothing to add to, so the 50 are dropped.
        LoadingProgress.addProgressPercent(50);
        Assert.Equal(0, LoadingProgress.getProgressPercent());
        // An empty enumerator serves as the running step, which makes additions count: 33 + 33 +
        // 100 would be 166, but stops at 100.
        LoadingProgress._currentProgress = new(Array.Empty<int>().GetEnumerator(), 0, default);
        foreach (int more in (int[])[33, 33, 100]) LoadingProgress.addProgressPercent(more);
        Assert.Equal(100, LoadingProgress.getProgressPercent());
    }

    /// <summary>Loads a map in the same way as a change of map.</summary>
    static void Travel()
    {
        // Messages are held back until the map stands; the arrival lifts this.
        MainLogic.sMainLogic!._bUpdateNetworkMessage = false;
        SceneManager.Instance.LoadScene("Loading");
        SceneManager.Instance.lvlName = "Loading";
    }
}
