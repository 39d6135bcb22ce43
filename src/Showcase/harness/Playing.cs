using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;

namespace Showcase;

/// <summary>
/// The real game against the real realm, on one stepped clock and in a world that is thrown away. Tests, samples and chapters
/// all play through it. It is strict: see <see cref="Showcase.Complaints"/>. Here are its life and its time; the other files hold
/// what the player does on the screen and in the world.
/// </summary>
sealed partial class Playing(Setup setup) : IDisposable
{
    const float Patience = 30, RealPatience = 60;
    /// <summary>The role enters in this frame however long the start was, so that a further table changes nobody's luck.</summary>
    const int StartFrames = 240;
    const float BetweenPings = 5;
    /// <summary>Messages that wait at once, as after a log-in. A real frame has no time for so many; a longer one stands for several.</summary>
    int Crowd => (int)(900 * Frame);

    readonly DirectoryInfo folder = NewFolder();
    Host? host;
    readonly List<UncertainLink> links = [];
    string? account;
    uint roleId;
    bool awaitsRole;
    /// <summary>The game's own realm ends with it; that of another game goes on.</summary>
    bool OwnsRealm => setup.Realm is null;

    float Frame => setup.Frame;

    public Host Host => host ?? throw new Trouble("The game has not started: begin with Enter or Start.");
    public Realm.Server Server { get; private set; } = null!;
    public Complaints Complaints { get; } = new();
    Promises Promises => field ??= new(Complaints);
    /// <summary>All that the client has logged, which includes its passing messages to the player.</summary>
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

    /// <summary>What the player does now, in words. A line of a chapter holds many steps, so failures name the last one.</summary>
    void Note(string step) => Complaints.Step = step;

    /// <summary>Plays a frame of the other client in this world, if there is one.</summary>
    public Action<float>? StepOther { get; set; }

    /// <summary>Without it client and realm hear nothing of each other, and nobody answers a dial.</summary>
    public bool HasNetwork
    {
        get;
        set
        {
            field = value;
            foreach (var link in links) link.HasNetwork = value;
        }
    }

    /// <summary>The player as the realm has him.</summary>
    public Realm.Player OnRealm => Server.Players.GetValueOrDefault(roleId) ?? Server.Players.Values.First();

    /// <summary>A game without a window, in which this role has just entered the world.</summary>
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

    /// <summary>Starts the game as on a new machine, for what comes before the world.</summary>
    public Playing Start()
    {
        Open(setup.Date, agreed: false);
        return this;
    }

    /// <summary>Starts the game and logs in with this role. If one plays already, he stays: so samples can be used as ways in.</summary>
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

    /// <summary>Another player comes into the world; he needs a name of his own. If he has been there before, he is as he was.</summary>
    public Guest Join(PreparedRole role) =>
        Server.Accounts.All.FirstOrDefault(account => account.Roles.Exists(one => one.Name == role.Name)) is { } known
            ? new(Server, known) : new(Server, role);

    /// <summary>Logs out and in again, while client and realm go on running.</summary>
    public Playing Relogin() => LogOut().LogIn();

    /// <param name="meanwhile">What others do while he is away.</param>
    public Playing Relogin(Action meanwhile)
    {
        LogOut();
        meanwhile();
        return LogIn();
    }

    /// <summary>Logs out. The client goes on running, and the next <see cref="Enter"/> brings another role, in a new world.</summary>
    public Playing MakeWayForNextRole(bool? rich)
    {
        (setup, awaitsRole) = (setup with { Rich = rich }, true);
        return LogOut();
    }

    /// <summary>Ends client and realm, starts both from what they have saved, and logs in again.</summary>
    /// <param name="date">When the realm opens again; else at once.</param>
    public Playing Restart(string? date = null)
    {
        var now = date is null ? Server.Clock : DateOf(date);
        Stop();
        Open(now, agreed: true);
        return LogIn();
    }

    /// <summary>The game and its world go on by so many seconds.</summary>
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

    /// <summary>Sets the realm's clock, such as to "2026-01-06 00:01", and waits until the client has heard of it.</summary>
    public Playing SkipTo(string date) => Skip(DateOf(date) - Server.Clock);

    public Playing Skip(TimeSpan time)
    {
        Note($"a skip of {time}");
        Server.Clock += time;
        return Wait(BetweenPings + 0.5f);
    }

    /// <summary>Waits until it is so, at most so many seconds of the game.</summary>
    public Playing Await(Func<bool> done, float patience = Patience, [CallerArgumentExpression(nameof(done))] string what = "")
    {
        for (var clock = Stopwatch.StartNew(); !done(); patience -= Frame)
        {
            // Before the world, the game waits for the web services, which answer in real time.
            bool waitsForWeb = !Global.m_bInGame && clock.Elapsed.TotalSeconds < RealPatience;
            if (patience < 0 && !waitsForWeb) throw Complaints.Failure($"The player waits in vain for {what}");
            Wait(Frame);
            if (patience < 0) Thread.Sleep(1);
        }
        return this;
    }

    /// <summary>Does something again and again until it has worked: others live in the world too, and get in the way.</summary>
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

    /// <summary>It must be so now.</summary>
    public Playing Check(bool holds, [CallerArgumentExpression(nameof(holds))] string what = "") =>
        holds ? this : throw Complaints.Failure($"It is not so: {what}");

    /// <summary>A complaint with these words must come, and is no fault.</summary>
    public Playing Expect(string words)
    {
        Complaints.Expect(words);
        return this;
    }

    /// <summary>Lets things settle, reads all texts on the screen for faults and, in a window, keeps a picture.</summary>
    /// <param name="words">What the player has done; they name the file.</param>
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

    /// <summary>From here on a person plays, in real time, until he closes the window.</summary>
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

    /// <summary>An empty world. Its role gets another id, since the client keeps files by it. Its port is another one too: any
    /// program may have taken the old one meanwhile.</summary>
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

    /// <summary>The realm stands still meanwhile, so that its time does not depend on the machine's speed.</summary>
    void ReachLoginScene()
    {
        for (var clock = Stopwatch.StartNew(); Scenes.Current != Constant.CREATE_ROLE_SCENE || Time.Frame < StartFrames; Host.Step())
        {
            if (clock.Elapsed.TotalSeconds > 4 * Patience) throw Complaints.Failure("The game does not reach its login scene.");
            if (CheckVersion.isCheckingVersion) Thread.Sleep(1);
        }
        Dice.Load(1);
    }

    /// <summary>Takes the place of the forms and the web services, which the newcomer's chapter plays.</summary>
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

    /// <summary>The client has taken the many messages of a log-in or of a new map.</summary>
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
