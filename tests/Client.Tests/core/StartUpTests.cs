namespace Client.Tests;

public sealed class StartUpTests : IDisposable
{
    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_game_starts_and_reaches_the_login()
    {
        stage.AddGame();
        Prefs.Set("XIEYIISNEEDSHOW", 1);
        Game.Start(new());
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == "CreateRole"), string.Join("\n", stage.Complaints));
        stage.Host.Step();
        Assert.Empty(stage.Complaints);
    }
}
