using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Showcase;

/// <summary>
/// Plays the real client against the real realm, on one clock that advances step by step, and in a temporary world. Tests, samples and chapters all
/// play through this class. Any complaint fails them: see <see cref="Showcase.Complaints"/>. This file starts, stops and advances the game; the other
/// files hold what the player does on the screen and in the world.
/// </summary>
sealed partial class Playing(Setup setup) : IDisposable
{
    const float Patience = 30, RealPatience = 60;
    /// <summary>The role enters the world in this frame, however long the start has taken. So random results stay the same when a table is
    /// added.</summary>
    const int StartFrames = 240;
    const float BetweenPings = 5;
    /// <summary>How many waiting messages count as a crowd, as after a login. A real frame can't handle so many; a longer frame stands for several
    /// real ones.</summary>
    int Crowd => (int)(900 * Frame);

    readonly DirectoryInfo folder = NewFolder();
    Host? host;
    readonly List<UncertainLink> links = [];
    string? account;
    uint roleId;
    bool awaitsRole;
    /// <summary>Whether the realm belongs to this game and stops with it. The realm of another game goes on.</summary>
    bool OwnsRealm => setup.Realm is null;

    float Frame => setup.Frame;

    public Host Host => host ?? throw new Trouble("The game has not started: begin with Enter or Start.");
    public Realm.Server Server { get; private set; } = null!;
    public Complaints Complaints { get; } = new();
    Promises Promises => field ??= new(Complaints);
    /// <summary>All texts that the client has logged, including its short messages to the player.</summary>
    public List<string> Texts { get; } = [];

    static DirectoryInfo NewFolder()
    {
        try
        {
            return Directory.CreateTempSubdirectory("qinglan-playing-");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new Trouble($"A world that is thrown away needs a folder for passing files: {e.Message}");
        }
    }

    /// <summary>Notes the player's present step in words. Failures name it, as one line of a chapter holds many steps.</summary>
    void Note(string step) => Complaints.Step = step;

    /// <summary>Advances the other client in this world by a frame, if there is one.</summary>
    public Action<float>? StepOther { get; set; }

    /// <summary>Whether client and realm can reach each other. If not, messages don't arrive, and new connections fail.</summary>
    public bool HasNetwork
    {
        get;
        set
        {
            field = value;
            foreach (var link in links) link.HasNetwork = value;
        }
    }

    /// <summary>The player's object in the realm.</summary>
    public Realm.Player OnRealm => Server.Players.GetValueOrDefault(roleId) ?? Server.Players.Values.First();

    /// <summary>Starts a game without a visible window, and enters the world with this role.</summary>
    public static Playing As(PreparedRole role)
    {
        var game = new Playing(new());
        try
        {
            return game.Enter(role);
        }
        catch
        {
            game.Close();
            throw;
        }
    }

    /// <summary>Starts the game as on a new machine, up to the first window. For steps that come before the world.</summary>
    public Playing Start()
    {
        Open(setup.Date, agreed: false);
        return this;
    }

    /// <summary>Starts the game and logs in with this role. If a role is already in the world, it stays, so that a sample can begin with another
    /// sample.</summary>
    public Playing Enter(PreparedRole role)
    {
        if (host is not null && !awaitsRole) return this;
        var date = setup.Date ?? (role.Date is null ? null : DateOf(role.Date));
        if (awaitsRole) ReplaceRealm(date);
        else Open(date, agreed: true);
        var guest = new Guest(Server, setup.Rich switch
        {
            true => role with { Rich = true },
            false => role with { Rich = false, Gold = 0, Diamonds = 0 },
            null => role,
        });
        (account, roleId) = (guest.Account.Name, guest.Id);
        guest.Leave();
        LogIn();
        setup.AfterEntry?.Invoke(this);
        return this;
    }

    /// <summary>Another player, with a name of his own, enters the world. If this name was there before, the role comes back as it was.</summary>
    public Guest Join(PreparedRole role) =>
        Server.Accounts.All.FirstOrDefault(account => account.Roles.Exists(one => one.Name == role.Name)) is { } known
            ? new(Server, known) : new(Server, role);

    /// <summary>Logs out and in again, while the client and the realm go on running.</summary>
    public Playing Relogin() => LogOut().LogIn();

    /// <param name="meanwhile">What others do while the player is logged out.</param>
    public Playing Relogin(Action meanwhile)
    {
        LogOut();
        meanwhile();
        return LogIn();
    }

    /// <summary>Logs out. The client goes on running, and the next <see cref="Enter"/> starts a new world with another role.</summary>
    public Playing MakeWayForNextRole(bool? rich)
    {
        (setup, awaitsRole) = (setup with { Rich = rich }, true);
        return LogOut();
    }

    /// <summary>Stops the client and the realm, starts both again from what they have saved, and logs in.</summary>
    /// <param name="date">The realm's time at the new start; by default no time has passed.</param>
    public Playing Restart(string? date = null)
    {
        var now = date is null ? Server.Clock : DateOf(date);
        Stop();
        Open(now, agreed: true);
        return LogIn();
    }

    /// <summary>Lets this number of seconds pass in the game and its world.</summary>
    public Playing Wait(float seconds)
    {
        for (int left = Math.Max((int)MathF.Round(seconds / Frame), 1); left > 0; left--)
        {
            setup.PlayFrame(Host, Frame);
            StepOther?.Invoke(Frame);
            Server.Step(Frame);
            if (IsInWorld && Server.Players.TryGetValue(roleId, out var player)) Promises.Watch(player);
        }
        return this;
    }

    /// <summary>Sets the realm's clock, such as to "2026-01-06 00:01", and waits until the client shows the new time.</summary>
    public Playing SkipTo(string date) => Skip(DateOf(date) - Server.Clock);

    public Playing Skip(TimeSpan time)
    {
        Note($"a skip of {time}");
        Server.Clock += time;
        return Wait(BetweenPings + 0.5f);
    }

    /// <summary>Lets the computer sleep until this date. Meanwhile only the realm's clock goes on.</summary>
    public Playing SleepUntil(string date)
    {
        Note($"a sleep until {date}");
        Server.Pass((DateOf(date) - Server.Clock).TotalSeconds);
        return Wait(BetweenPings + 0.5f);
    }

    /// <summary>Waits until the condition holds. Fails after this number of seconds of game time.</summary>
    public Playing Await(Func<bool> done, float patience = Patience, [CallerArgumentExpression(nameof(done))] string what = "")
    {
        for (var clock = Stopwatch.StartNew(); !done(); patience -= Frame)
        {
            // Before it enters the world, the game waits for the web services, which answer in real time.
            bool waitsForWeb = !Global.m_bInGame && clock.Elapsed.TotalSeconds < RealPatience;
            if (patience < 0 && !waitsForWeb) throw Complaints.Failure($"The player waits in vain for {what}");
            Wait(Frame);
            if (patience < 0) Thread.Sleep(1);
        }
        return this;
    }

    /// <summary>Repeats an action until it has worked, since other players and monsters can get in the way.</summary>
    public Playing Insist(Action deed, Func<bool> done, int tries = 15, float every = 1, [CallerArgumentExpression(nameof(done))] string what = "")
    {
        while (!done())
        {
            if (tries-- == 0) throw Complaints.Failure($"The player tries in vain for {what}");
            deed();
            for (float waited = 0; waited < every && !done(); waited += Frame) Wait(Frame);
        }
        return this;
    }

    /// <summary>Fails unless the condition holds at this moment.</summary>
    public Playing Check(bool holds, [CallerArgumentExpression(nameof(holds))] string what = "") =>
        holds ? this : throw Complaints.Failure($"It is not so: {what}");

    /// <summary>A complaint with these words must come, and does not fail the test.</summary>
    public Playing Expect(string words)
    {
        Complaints.Expect(words);
        return this;
    }

    /// <summary>Waits until the screen is at rest, searches all texts on it for faults and, if the game has a visible window, saves a
    /// picture.</summary>
    /// <param name="words">What the player has done, as the name of the picture's file.</param>
    public Playing Picture(string words, float settle = 1)
    {
        Wait(settle);
        foreach (string fault in LookCheck.OfTexts().Concat(LookCheck.OfWorld()).Concat(LookCheck.OfClicks())) Complaints.Add(fault);
        SavePicture(words);
        return this;
    }

    public void SavePicture(string words)
    {
        if (setup.PictureFile is { } file) host?.SavePicture(file(words.Replace(' ', '-').Replace('/', '-')));
    }

    /// <summary>Lets a person play in real time, until he closes the window.</summary>
    public void HandOver()
    {
        new Node("realm") { Persistent = true }.Add<RealmClock>(clock => clock.Server = Server);
        Host.Run();
    }

    /// <exception cref="Trouble">There are complaints.</exception>
    public void Dispose()
    {
        if (host is not null && IsInWorld) Promises.End();
        Close();
        if (!setup.Lenient) Complaints.Judge();
    }

    void Open(DateTime? date, bool agreed)
    {
        Statics.Restore();
        Dice.Load(1);
        Server = setup.Realm ?? OpenRealm(date);
        if (OwnsRealm) Rules.Frame.TellOfMismatch = Complaints.Add;
        PasswordLock.KeyFile = Path.Combine(folder.FullName, "key");
        host = OpenHost(new("青岚", BuiltContent.Folder, folder.FullName, typeof(Game).Assembly, setup.Width, setup.Height, Headless: !setup.Window,
            KeepsAssets: setup is { Window: false, Lenient: false }, Start: Server.Clock, LatinTitle: "Qinglan"));
        Complaints.ListenToClient();
        Log.Written += (_, text, _) => App.Post(() => Texts.Add(text));
        HasNetwork = true;
        NetBase.Dial = Dial;
        var chance = new Random(1);
        MainLogic.SteppedBatch = waiting => waiting < Crowd ? waiting : chance.Next(1, waiting / 4 + 1);
        if (agreed) Prefs.Set("XIEYIISNEEDSHOW", 1);
        Game.Start(AddressOfRealm());
        if (agreed) ReachLoginScene();
    }

    static Host OpenHost(HostOptions options)
    {
        try
        {
            return new(options);
        }
        catch (InvalidOperationException e)
        {
            throw new Trouble(e.Message);
        }
    }

    Link? Dial(System.Net.IPEndPoint to)
    {
        if (!HasNetwork || Server.Dial(to) is not { } link) return null;
        var uncertain = new UncertainLink(link);
        links.Add(uncertain);
        return to.Port == Server.GamePort && setup.GameLink is { } wrap ? wrap(uncertain) : uncertain;
    }

    ClientSettings AddressOfRealm()
    {
        string web = $"127.0.0.1:{Server.WebPort}";
        return new() { IsOwnWorld = true, WebHost = web, AccountHost = web };
    }

    Realm.Server OpenRealm(DateTime? date)
    {
        var options = new Realm.ServerOptions(Data: RealmFolder, WebPort: 0) { Content = BuiltContent.Folder, Log = Complaints.Add };
        var server = new Realm.Server(options with { Start = date ?? options.Start, TellOperator = Game.ShowSecret });
        server.OpenWeb();
        return server;
    }

    /// <summary>Starts an empty world. Its role gets another id, as the client names its files after it, and its port is a new one, as another
    /// program may have taken the old port.</summary>
    void ReplaceRealm(DateTime? date)
    {
        Server.Dispose();
        Directory.Delete(RealmFolder, recursive: true);
        (Server, awaitsRole) = (OpenRealm(date), false);
        ClientSettings.Current = AddressOfRealm();
        MainLogic.sMainLogic!.webIP = ClientSettings.Current.WebHost;
        Server.Accounts.NewRoleId();
        Dice.Load(1);
    }

    Playing LogOut()
    {
        Note("the logout");
        if (Scenes.Current != Constant.CREATE_ROLE_SCENE) MainLogic.sMainLogic!.BackToLogin(null);
        return Await(() => IsAtTitle).Wait(0.5f);
    }

    /// <summary>Starts the client up to its login scene. The realm's clock stands still until then, so that its time does not depend on the machine's
    /// speed.</summary>
    void ReachLoginScene()
    {
        for (var clock = Stopwatch.StartNew(); Scenes.Current != Constant.CREATE_ROLE_SCENE || Time.Frame < StartFrames; Host.Step())
        {
            if (clock.Elapsed.TotalSeconds > 4 * Patience) throw Complaints.Failure("The game does not reach its login scene.");
            if (CheckVersion.isCheckingVersion) Thread.Sleep(1);
        }
        Dice.Load(1);
    }

    /// <summary>Logs in directly, without the forms and the web services. The newcomer's chapter plays those.</summary>
    Playing LogIn()
    {
        Note("the login");
        var (main, roles) = (MainLogic.sMainLogic!, RoleListManager.Instance);
        CacheManager.GetInstance().GetCacheInfo().UserName = account!;
        Server.Accounts.Find(account!)!.Sign = SDKManager.Instance.LoginSign = Realm.Secrets.New();
        ServerManager.Instance.CurrentVo ??= new() { Name = Server.Options.Name, VoiceIP = $"{Server.Host}", VoicePort = $"{Server.VoicePort}" };
        main.ConnectLoginServer();
        Await(() => roles.Roles.Exists(role => role.Id == roleId), what: "the list of roles");
        roles.Enter(roles.Roles.First(role => role.Id == roleId));
        return Await(() => IsInWorld, what: "the world").HearAll();
    }

    /// <summary>Waits until the client has handled the many messages that follow a login or a change of map.</summary>
    Playing HearAll() => Await(() => MessageManager.Instance.Waiting().Length < Crowd).Wait(0.5f);

    void Stop()
    {
        host?.Dispose();
        if (OwnsRealm)
        {
            Server?.Dispose();
            Rules.Frame.TellOfMismatch = null;
        }
        (host, Server) = (null, null!);
        Statics.Restore();
    }

    void Close()
    {
        Stop();
        folder.Delete(recursive: true);
    }

    string RealmFolder => Path.Combine(folder.FullName, "realm");

    static DateTime DateOf(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeLocal);

    sealed class RealmClock : Component
    {
        public Realm.Server Server = null!;

        public override void Update() => Server.Step(Time.RealDelta);
    }
}
