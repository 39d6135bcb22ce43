using System.Net;
using Realm;

namespace Client.Tests;

/// <summary>The game in its login scene together with the realm, on one clock and without a network between them. It treats logged errors as strictly
/// as <see cref="Playing"/>. That class is the better choice unless a test needs open ground, or assets and connections of its own.</summary>
sealed class World : IDisposable
{
    /// <summary>Sends all residents out of the world for at least an hour.</summary>
    public static void SendResidentsAway(Server server)
    {
        foreach (var role in server.Residents.All) role.State<ResidentLife>().LoginHour = server.Clock.Hour + 2;
        foreach (var resident in server.Residents.Online.ToList()) resident.Leave();
    }

    const int StartFrames = 240;

    /// <param name="more">Adds content before the game starts.</param>
    public World(Action<ClientStage>? more = null)
    {
        Stage.AddGame();
        Land.AddTo(Stage);
        more?.Invoke(Stage);
        Server = new(new() { Content = Stage.Folder, Log = LogOfRealm });
        Complaints.ListenToClient();
        Prefs.Set("XIEYIISNEEDSHOW", 1);
        Game.Start(new());
        if (!Stage.Host.StepUntil(() => Scenes.Current == "CreateRole"))
        {
            string complaints = string.Join("\n", Stage.Complaints);
            Dispose();
            Assert.Fail(complaints);
        }
        // The random numbers begin at the same frame in all tests, however long the start took. So a further table does not change the results of
        // other tests.
        while (Time.Frame < StartFrames) Stage.Host.Step();
        Dice.Load(1);
        Log.Written += (_, text, _) => Texts.Add(text);
        CacheManager.GetInstance().GetCacheInfo().UserName = "mei";
        Server.Accounts.Add("mei", "secret");
        ProveAccount();
        NetBase.Dial = to => Dial(to);
    }

    public ClientStage Stage { get; } = new();
    public Complaints Complaints { get; } = new();
    public Server Server { get; }
    public MainLogic Main => MainLogic.sMainLogic!;
    /// <summary>Everything that was logged or shown.</summary>
    public List<string> Texts { get; } = [];
    public List<string> RealmLog { get; } = [];
    public Func<IPEndPoint, Link?> Dial { get => field ??= Server.Dial; set; }

    public bool Until(Func<bool> done, float limit = 30)
    {
        for (float passed = 0; passed < limit && !done(); passed += 0.05f)
        {
            Stage.Host.Step(0.05f);
            Server.Step(0.05);
        }
        return done();
    }

    /// <summary>Marks the account as confirmed, as the web services do before each login.</summary>
    public void ProveAccount() => Server.Accounts.Find("mei")!.Sign = SDKManager.Instance.LoginSign = "proof";

    public void Login()
    {
        ProveAccount();
        Main.ConnectLoginServer();
        Assert.True(Until(() => Main.bGSLoginned), string.Join("\n", Texts));
    }

    public void CreateRole(string name, int career = 1)
    {
        Main.AwaitsWorld = true;
        new GCSendCreateRole { Career = career, Name = name }.Send();
    }

    public void Dispose()
    {
        _ = Stage.Complaints;   // marks the warnings as read; errors are checked below
        // The realm must end first: it still reads tables while it logs its players out, and the stage removes them.
        Server.Dispose();
        Stage.Dispose();
        Complaints.Judge();
    }

    void LogOfRealm(string line)
    {
        RealmLog.Add(line);
        Complaints.Add(line);
    }
}
