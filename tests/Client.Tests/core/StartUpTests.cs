/*
 * Starts the whole game on a test stage and checks that it reaches the login, waits for the
 * player's consent, or tells him what is missing. Prefs keeps the consent under Agreed, and tests
 * that are not about it set it before Game.Start. Reaches then runs frames until the scene appears
 * or its limit is over.
 */
namespace Client.Tests;

public sealed class StartUpTests : IDisposable
{
    const string Agreed = "XIEYIISNEEDSHOW";

    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    bool Reaches(string scene) => stage.Host.StepUntil(() => Scenes.Current == scene, 10);

    [Fact]
    public void The_game_starts_and_reaches_the_login_and_quiet_frames_allocate_nothing()
    {
        stage.AddGame();
        Prefs.Set(Agreed, 1);
        Game.Start(new());
        Assert.True(Reaches("CreateRole"), string.Join("\n", stage.Complaints));
        // These frames let the scene settle, so that what is allocated only once does not count in
        // the measurement below.
        for (int i = 0; i < 200; i++) stage.Host.Step();
        Assert.True(stage.Complaints.Count == 0, string.Join("\n", stage.Complaints.Take(3)));

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++) stage.Host.Step();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Theory]
    [InlineData("SureBtn", true)]
    [InlineData("CancelBtn", false)]
    public void Nothing_happens_until_the_player_has_agreed(string button, bool agrees)
    {
        stage.AddGame();
        Game.Start(new());
        Assert.False(Reaches("CreateRole"));
        var panel = Scenes.Search("xieYiPanel")!;
        // CheckVersion must not even exist before the consent, so none of its work can have begun.
        Assert.False(CheckVersion.instance.Exists);
        Assert.True(stage.Host.Tap(panel.Find($"xieYiQueRenPanel/{button}/Sprite")), string.Join("\n", stage.Complaints));
        Assert.Equal(agrees, Reaches("CreateRole"));
        // The default of -1 tells a refusal that was stored as 0 from an answer that was never
        // stored.
        Assert.Equal(agrees ? 1 : 0, Prefs.Get(Agreed, -1));
    }

    /// <summary>Every stage of the start-up must lead into the game, or show the player a message.</summary>
    [Fact]
    public void Missing_tables_are_told()
    {
        stage.AddGame();
        // The file must go before Game.Start, while the rest of the game stays in place, so that
        // only the tables are missing.
        File.Delete(stage.OwnFile("assets/resources/config.trove"));
        Prefs.Set(Agreed, 1);
        Game.Start(new());
        Assert.False(Reaches("CreateRole"));
        Assert.Contains("请重新安装游戏", CheckVersion.instance!.dsp!.text!.Text);
        Assert.NotEmpty(stage.Complaints);
    }

    [Fact]
    public void Missing_content_ends_the_program()
    {
        // The stage holds just this scene and none of the game's content.
        stage.Add("Scenes/InitLevel.layout", "InitLevel node\n  Start node +MainLogicInit\n");
        Game.Start(new());
        for (int i = 0; i < 10; i++) stage.Host.Step();
        Assert.Contains(stage.Complaints, c => c.Contains("install the game again"));
    }
}
