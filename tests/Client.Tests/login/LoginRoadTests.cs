using System.Diagnostics;
using Realm;

namespace Client.Tests;

/// <summary>Leads a player through the real windows of the login, up to a real server in the same process.</summary>
public sealed class LoginRoadTests : IDisposable
{
    readonly ClientStage stage = new();
    readonly List<string> told = [];
    readonly Complaints complaints = new();
    Server realm = null!;

    public void Dispose()
    {
        _ = stage.Complaints;
        stage.Dispose();
        realm.Dispose();
        complaints.Judge();
    }

    [Fact]
    public void A_guest_becomes_a_hero()
    {
        Begin(new());
        LogInAsGuest();
        Tap("btnEnter");
        Assert.True(Until(() => UIManager.Instance.isWindowOpen(CreateRoleView.Window)), Told);
        Tap("careers/3");
        Tap("sexes/0");
        Assert.Equal(new RoleLook(CHARACTER_CAREER.CC_MOMEI, Constant.SEX_FEMALE).Complete(), CreateRoleManager.Instance.Look);
        stage.Host.Type(Find("bottom/name"), "岚");
        Tap("btnCreate");
        SkipStory();
        Assert.True(Until(() => MainLogic.sMainLogic!.getMessageCount >= 3), Told);
        var role = Assert.Single(realm.Accounts.Roles);
        Assert.Equal((3, 0), (role.Career, role.Sex));
        Assert.NotEqual(0, role.Hair);
    }

    void SkipStory()
    {
        Assert.True(Until(() => CutSceneManager.Instance.IsPlaying), Told);
        Gate.Send(MsgConstant.MSG_SKIP_CUTSCENE);
    }

    /// <summary>The server accepts the name and later refuses the role. The player must stay in the window, however long he takes.</summary>
    [Fact]
    public void A_refused_role_can_be_tried_again()
    {
        Begin(new());
        LogInAsGuest();
        Tap("btnEnter");
        Assert.True(Until(() => UIManager.Instance.isWindowOpen(CreateRoleView.Window)), Told);
        var account = realm.Accounts.Find(SDKManager.Instance.GetUserName())!;
        for (uint i = 1; i <= 4; i++) account.Roles.Add(new() { Id = i, Name = $"{i}", Career = 1, Sex = 1 });
        stage.Host.Type(Find("bottom/name"), "岚");
        Tap("btnCreate");
        SkipStory();
        Assert.True(Until(() => told.Contains(LanguageManager.GetText("1"))), Told);
        for (int i = 0; i < 30; i++) stage.Host.Step(1);
        Assert.True(UIManager.Instance.isWindowOpen(CreateRoleView.Window), Told);
    }

    [Theory]
    [InlineData("", "nick_default")]
    [InlineData("岚", "nick_shortof")]
    [InlineData("青 岚", "nick_Space_UnlawFul")]
    [InlineData("青岚!", "nick_Symbol_Unlawful")]
    [InlineData("七个汉字太长了", "nick_outof")]
    [InlineData("系统管理员", "nick_filter_name")]
    [InlineData("六个汉字可以", null)]
    public void Names_are_judged_before_the_server_sees_them(string name, string? fault)
    {
        Begin(new());
        Assert.True(Until(() => LeachDirtyManager.Instance.CheckFilter("系统管理员")));
        Assert.Equal(fault, RoleNames.Fault(name));
    }

    /// <summary>Each kind of trouble must have its own message. Afterwards the player must be able to press the button again.</summary>
    [Theory]
    [InlineData("closed", "ls_login_-5")]
    [InlineData("old client", "ls_login_-4")]
    [InlineData("gone", "无法检测最新版本")]
    [InlineData("login link gone", "server_unreachable")]
    [InlineData("no such host", "server_unreachable")]
    [InlineData("full", "服务器人数已满")]
    public void Trouble_is_told_and_the_player_can_try_again(string trouble, string words)
    {
        if (trouble == "gone") complaints.Expect("no versions");
        Begin(trouble switch
        {
            "closed" => new() { Closed = true },
            "old client" => new() { LeastVersion = 99 },
            "full" => new() { MostPlayers = 0 },
            _ => new(),
        });
        LogInAsGuest();
        if (trouble == "closed") ServerManager.Instance.CurrentVo!.State = ServerLoad.Quiet;
        if (trouble == "gone") realm.Dispose();
        if (trouble == "login link gone") NetBase.Dial = _ => null;
        if (trouble == "no such host") MainLogic.sMainLogic!.gateIP = trouble;
        Tap("btnEnter");
        words = LanguageManager.GetText(words);
        Assert.True(Until(() => told.Exists(t => t.Contains(words))
            || (SelectServer.instance!.queue.ActiveInTree && SelectServer.instance.queueText.Text.Contains(words))), Told);
        if (trouble == "full") Tap("btnLeave");
        Assert.True(Until(() => SelectServer.instance is { } panel && panel.Exists && panel.enter.ActiveInTree), Told);
    }

    string Told => string.Join("\n", told);

    void Begin(ServerOptions options)
    {
        stage.AddGame();
        Land.AddTo(stage);
        realm = new(options with { WebPort = 0, Content = stage.Folder, Log = complaints.Add });
        complaints.ListenToClient();
        realm.OpenWeb();
        Prefs.Set("XIEYIISNEEDSHOW", 1);
        NetBase.Dial = realm.Dial;
        Log.Written += (_, text, _) => told.Add(text);
        string web = $"127.0.0.1:{realm.WebPort}";
        Game.Start(new() { IsOwnWorld = true, WebHost = web, AccountHost = web });
        Assert.True(Until(() => Scenes.Current == "CreateRole" && SelectServer.instance.Exists), Told);
    }

    void LogInAsGuest()
    {
        Tap("btnEnter");
        Tap("btnGuest");
        Assert.True(Until(() => ServerManager.Instance.CurrentVo is not null && !UIManager.Instance.isWindowOpen("ui_account")), Told);
        stage.Host.Step();
    }

    Node Find(string path) => Scenes.Search(path) ?? throw new InvalidOperationException($"no {path}: {Told}");

    void Tap(string path)
    {
        stage.Host.Step();
        Assert.True(stage.Host.Tap(Find(path)), Told);
    }

    bool Until(Func<bool> done)
    {
        // The web services answer in real time, which can take long on a busy machine.
        for (var clock = Stopwatch.StartNew(); !done() && clock.Elapsed.TotalSeconds < 60; Thread.Sleep(1))
        {
            stage.Host.Step(0.02f);
            realm.Step(0.02);
        }
        return done();
    }
}
