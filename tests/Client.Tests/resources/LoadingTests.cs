namespace Client.Tests;

public sealed class LoadingTests : IDisposable
{
    readonly ClientStage stage = new();

    public LoadingTests()
    {
        stage.AddGame();
        Prefs.Set("XIEYIISNEEDSHOW", 1);
        Game.Start(new());
        Assert.True(stage.Host.StepUntil(() => Scenes.Current == "CreateRole"), string.Join("\n", stage.Complaints));
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheScreenCarriesThePlayerIntoTheMap()
    {
        Travel();
        float bar = 0;
        Assert.True(stage.Host.StepUntil(() =>
        {
            float now = LoadingProgress._instance?._bar.Value ?? bar;
            Assert.InRange(now, bar, 1);
            bar = now;
            return Global.m_bInGame;
        }), $"stands at {bar}");
        Assert.Equal("Game", Scenes.Current);
        Assert.False(LoadingProgress._instance.Exists);
        Assert.True(MainLogic.sMainLogic!._bUpdateNetworkMessage);
        Assert.Equal(0, LoadingProgress.getProgressPercent());
    }

    /// <summary>As a change of map does.</summary>
    static void Travel()
    {
        MainLogic.sMainLogic!._bUpdateNetworkMessage = false;
        SceneManager.Instance.LoadScene("Loading");
        SceneManager.Instance.lvlName = "Loading";
    }
}
