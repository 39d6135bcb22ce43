using System.Net;
using System.Net.Sockets;

namespace Realm;

/// <summary>
/// A small world of its own. All of it happens in <see cref="Step"/>, one request after the other, so the features
/// need no locks; the web services take part through <see cref="Ask"/>. <see cref="Open"/> lets it run by itself; tests
/// step it and connect through <see cref="Dial"/>.
/// </summary>
public sealed class Server(ServerOptions options) : IDisposable
{
    const double LongestSleep = 0.05;
    /// <summary>After a longer pause fights go on from where they were, and only the clock is put forward.</summary>
    const double LongestStep = 0.5;
    /// <summary>Seconds between saves, and between checks of the calendar.</summary>
    const double BetweenSaves = 1;
    /// <summary>What a log-out leaves behind is settled after two minutes: places, entries and the answers of residents.</summary>
    const double SecondsToSettle = 125;
    /// <summary>New links of a port that the world has not looked at yet; the rest waits outside. Each of them costs a file handle.</summary>
    const int MostUnseen = 200;

    readonly Lock world = new();
    readonly Arrivals arrivals = new();
    readonly AutoResetEvent wake = new(false);
    readonly List<Socket> listeners = [];
    readonly CancellationTokenSource closing = new();
    DateTime start = options.Start.ToUniversalTime();
    DateTime? closedAt;
    double nextSave = BetweenSaves;
    Thread? thread;
    WebServices? web;
    OnePerType? services;

    internal ServerOptions Options => options;
    internal Timers Timers { get; } = new();
    internal HashSet<Session> Sessions { get; } = [];
    internal Store Store { get; } = new(options.Data, options.Log);
    internal Accounts Accounts => Store.Accounts;
    internal Queue Queue => field ??= new(this);
    internal Tables Tables { get; } = new(options.Content, options.Log);
    internal Maps Maps => field ??= new(options.Content, Tables);
    internal MapInstances Instances => field ??= new(this);
    internal Calendar Calendar => field ??= new(this);
    internal Skills Skills => field ??= new(Tables);
    internal Hits Hits => field ??= new(this);
    internal Roles Roles => field ??= new(this);
    internal Residents Residents => field ??= new(this);
    internal Asks Asks => field ??= new(this);
    /// <summary>The real players who are in the world, by role.</summary>
    internal Dictionary<uint, Player> Players { get; } = [];
    internal Action<string> Log => options.Log;

    public int LoginPort { get; private set; } = options.LoginPort;
    public int GamePort { get; private set; } = options.GamePort;
    public int VoicePort { get; private set; } = options.VoicePort;
    public int WebPort { get; private set; } = options.WebPort;
    public IPAddress Host => options.Host;
    public uint UnixTime => (uint)new DateTimeOffset(Clock).ToUnixTimeSeconds();

    /// <summary>The local time of the world, by which its day is scheduled. Players learn of a change with the next ping.</summary>
    public DateTime Clock
    {
        get => (closedAt ?? start.AddSeconds(Timers.Now)).ToLocalTime();
        set => start = value.ToUniversalTime().AddSeconds(-Timers.Now);
    }

    /// <summary>All players have been sent away, and only what they have left behind is still being settled.</summary>
    internal bool IsClosed => closedAt is not null;

    /// <summary>Opens all ports and runs on a thread of its own until it is disposed of.</summary>
    public void Open()
    {
        OpenWeb();
        LoginPort = Listen(LoginPort, link => AddSession(link, packed: false));
        GamePort = Listen(GamePort, link => AddSession(link, packed: true));
        VoicePort = Listen(VoicePort, AddVoiceLink);
        thread = new(Run) { Name = "realm", IsBackground = true };
        thread.Start();
    }

    /// <summary>Opens only the web services, which answer by themselves also in a world that is stepped.</summary>
    public void OpenWeb()
    {
        web = WebServices.Open(this);
        WebPort = web.Port;
    }

    /// <summary>A connection within the process, to the port that a client would dial.</summary>
    public Link? Dial(IPEndPoint to)
    {
        if (to.Port != LoginPort && to.Port != GamePort && to.Port != VoicePort) return null;
        var (client, server) = MemoryLink.Pair();
        Post(() =>
        {
            if (to.Port == VoicePort) AddVoiceLink(server);
            else AddSession(server, packed: to.Port == GamePort);
        });
        return client;
    }

    /// <summary>Answers what has arrived and lets the world go on by so many seconds.</summary>
    public void Step(double seconds = 1.0 / 60) => Step(seconds, shared: false);

    void Step(double seconds, bool shared)
    {
        lock (world)
        {
            arrivals.Work(Guarded, shared);
            Timers.Advance(seconds, Guarded);
            if (Timers.Now < nextSave)
            {
                if (Store.IsSaving) Guarded(() => Store.Continue());
                return;
            }
            nextSave = Timers.Now + BetweenSaves;
            Guarded(() => Days.Update(this));
            Guarded(Calendar.Update);
            Guarded(Store.Save);
            Guarded(ShowWarnings);
        }
    }

    public void Dispose()
    {
        web?.Dispose();
        closing.Cancel();
        foreach (var listener in listeners) listener.Dispose();
        wake.Set();
        thread?.Join();
        // Somebody may be registering at this moment.
        lock (world)
        {
            foreach (var session in Sessions.ToList()) Guarded(session.Close);
            Service<VoiceServer>().CloseAll();
            Settle();
            Store.Dispose();
        }
    }

    /// <summary>Timers are not saved. So what others were about to do for those who have gone is done now, as after a log-out. The clock
    /// stands meanwhile, as the world may open again at once.</summary>
    void Settle()
    {
        if (IsClosed) return;
        closedAt = start.AddSeconds(Timers.Now);
        Timers.Advance(SecondsToSettle, Guarded);
    }

    /// <summary>What a feature saves for the whole world.</summary>
    internal T State<T>() where T : class, new() => Store.WorldState<T>();

    /// <summary>What a feature holds for the whole world without saving it. Its constructor may take the server.</summary>
    internal T Service<T>() where T : class => (services ??= new(this)).Get<T>();

    /// <summary>Counts from 1 for each kind, and never gives a number twice.</summary>
    internal uint NewId(string kind) => State<Ids>().Next(kind);

    internal T? Row<T>(long id) where T : class => Tables.Row<T>(id);
    internal IEnumerable<T> Rows<T>() where T : class => Tables.Rows<T>().Values;

    /// <summary>Runs the call from another thread, between two steps of the world.</summary>
    internal T Ask<T>(Func<T> question)
    {
        lock (world) return question();
    }

    /// <summary>Runs the call on the world's own thread.</summary>
    /// <param name="line">That of the link which asks for it; null if nobody does.</param>
    internal void Post(Action call, Arrivals.Line? line = null)
    {
        arrivals.Add(line, call);
        wake.Set();
    }

    void Run()
    {
        double sleep = LongestSleep;
        for (var last = DateTime.UtcNow; !closing.IsCancellationRequested;)
        {
            // Wake exactly when a timer is due: a late hit is visible to the players.
            wake.WaitOne(TimeSpan.FromSeconds(sleep));
            // No other clock goes on while the machine sleeps.
            var now = DateTime.UtcNow;
            Pass((now - last).TotalSeconds);
            last = now;
            lock (world) sleep = Timers.Until(arrivals.Rest(LongestSleep));
        }
    }

    /// <summary>Lets the world go on after a wait of so many seconds by the machine's clock, which may have been put back.</summary>
    internal void Pass(double seconds)
    {
        double step = Math.Clamp(seconds, 0, LongestStep);
        if (seconds > step) lock (world) start = start.AddSeconds(seconds - step);
        Step(step, shared: true);
    }

    int Listen(int port, Action<Link> serve)
    {
        var listener = new Socket(SocketType.Stream, ProtocolType.Tcp);
        listener.Bind(new IPEndPoint(options.Host, port));
        // If more could wait outside, a newcomer would stand behind thousands.
        listener.Listen(MostUnseen);
        listeners.Add(listener);
        _ = AcceptAll(listener, serve);
        return ((IPEndPoint)listener.LocalEndPoint!).Port;
    }

    async Task AcceptAll(Socket listener, Action<Link> serve)
    {
        // They have one share of the world's time together: anybody can open links without end.
        var line = new Arrivals.Line();
        int unseen = 0;
        while (!closing.IsCancellationRequested)
            try
            {
                while (Volatile.Read(ref unseen) >= MostUnseen) await Task.Delay(1, closing.Token);
                var link = new TcpLink(await listener.AcceptAsync(closing.Token));
                Interlocked.Increment(ref unseen);
                Post(() =>
                {
                    Interlocked.Decrement(ref unseen);
                    serve(link);
                }, line);
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException or OperationCanceledException) { }
    }

    void AddSession(Link link, bool packed)
    {
        var session = new Session(this, link);
        Sessions.Add(session);
        Service<Strangers>().Add(session);
        session.Listen(packed);
    }

    void AddVoiceLink(Link link) => Service<VoiceServer>().Serve(link);

    /// <summary>Trouble with the saved game must reach a player, who reads no log.</summary>
    void ShowWarnings()
    {
        while (Players.Count > 0 && Store.Warnings.TryDequeue(out string? warning)) this.Announce(warning);
    }

    /// <summary>An exception is logged, and the world goes on.</summary>
    internal void Guarded(Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log($"realm: {e}");
        }
    }
}
