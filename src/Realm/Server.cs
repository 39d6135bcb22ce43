using System.Net;
using System.Net.Sockets;

namespace Realm;

/// <summary>
/// The game's server with the world that it runs. Everything in this world happens in <see cref="Step"/>, one request after the other, so the
/// features need no locks; the web services take part through <see cref="Ask"/>. <see cref="Open"/> lets the world run by itself; tests step it and
/// connect through <see cref="Dial"/>.
/// </summary>
public sealed class Server(ServerOptions options) : IDisposable
{
    const double LongestSleep = 0.05;
    /// <summary>The longest step in seconds. After a longer pause, fights continue from where they were, and only the clock is put forward.</summary>
    const double LongestStep = 0.5;
    /// <summary>A pause of at least this many seconds was no hitch of the machine: it has slept.</summary>
    const double ShortestSleep = 5;
    /// <summary>Seconds between saves, and between checks of the calendar.</summary>
    const double BetweenSaves = 1;
    /// <summary>Seconds after which everything is settled that a log-out leaves open: kept places in instances, paid entries and the answers of
    /// residents. The time must be longer than the one for which places are kept.</summary>
    const double SecondsToSettle = PrivateInstance.AbsenceSeconds + 5;
    /// <summary>How many new connections of a port may wait for the world to look at them. Each of them costs a file handle, so further ones are not
    /// accepted yet.</summary>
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
    /// <summary>The real players who are in the world, by the ID of their role.</summary>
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

    /// <summary>True at the end of the world: all players have been sent away, and only what their log-outs leave open is still being
    /// settled.</summary>
    internal bool IsClosed => closedAt is not null;

    /// <summary>Opens all ports and runs the world on a thread of its own until the server is disposed of.</summary>
    public void Open()
    {
        OpenWeb();
        LoginPort = Listen(LoginPort, link => AddSession(link, packed: false));
        GamePort = Listen(GamePort, link => AddSession(link, packed: true));
        VoicePort = Listen(VoicePort, AddVoiceLink);
        thread = new(Run) { Name = "realm", IsBackground = true };
        thread.Start();
    }

    /// <summary>Opens only the web services. They answer by themselves, also in a world that is only stepped.</summary>
    public void OpenWeb()
    {
        web = WebServices.Open(this);
        WebPort = web.Port;
    }

    /// <summary>Opens a connection within the process, to the port that a client would dial.</summary>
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

    /// <summary>Answers the requests that have arrived and lets the world go on by the given number of seconds.</summary>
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
        // The lock is needed even though the world has stopped, as a web request may still be registering an account.
        lock (world)
        {
            foreach (var session in Sessions.ToList()) Guarded(session.Close);
            Service<VoiceServer>().CloseAll();
            Settle();
            Store.Dispose();
        }
    }

    /// <summary>Timers are not saved. So the calls that would follow the players' log-outs, such as the answers of residents, are made at once when
    /// the world ends. The clock stands still meanwhile, as the world may open again right away.</summary>
    void Settle()
    {
        if (IsClosed) return;
        closedAt = start.AddSeconds(Timers.Now);
        Timers.Advance(SecondsToSettle, Guarded);
    }

    /// <summary>Returns the data that a feature saves for the whole world.</summary>
    internal T State<T>() where T : class, new() => Store.WorldState<T>();

    /// <summary>Returns the object that a feature keeps for the whole world without saving it. Its constructor may take the server.</summary>
    internal T Service<T>() where T : class => (services ??= new(this)).Get<T>();

    /// <summary>Returns a new ID. IDs count from 1 for each kind, and none is ever given twice.</summary>
    internal uint NewId(string kind) => State<Ids>().Next(kind);

    internal T? Row<T>(long id) where T : class => Tables.Row<T>(id);
    internal IEnumerable<T> Rows<T>() where T : class => Tables.Rows<T>().Values;

    /// <summary>Lets another thread make a call into the world, between two steps of it.</summary>
    internal T Ask<T>(Func<T> question)
    {
        lock (world) return question();
    }

    /// <summary>Runs the call on the world's own thread.</summary>
    /// <param name="line">The queue of the connection that has caused the call; null if no connection has.</param>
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
            // The thread wakes exactly when a timer is due, as players would see a hit that comes late.
            wake.WaitOne(TimeSpan.FromSeconds(sleep));
            // The system's clock is used because all others stop while the machine sleeps.
            var now = DateTime.UtcNow;
            Pass((now - last).TotalSeconds);
            last = now;
            lock (world) sleep = Timers.Until(arrivals.Rest(LongestSleep));
        }
    }

    /// <summary>Lets the world go on after a wait. Its seconds are measured by the machine's clock, so they are negative if that was put
    /// back.</summary>
    internal void Pass(double seconds)
    {
        double step = Math.Clamp(seconds, 0, LongestStep);
        if (seconds > step)
            lock (world)
            {
                start = start.AddSeconds(seconds - step);
                if (seconds >= ShortestSleep) Timers.After(0, TellSleep);
            }
        Step(step, shared: true);
    }

    void TellSleep()
    {
        foreach (var player in Players.Values.ToList())
        {
            player.Send(LoginMessages.Ping(UnixTime));
            Events.Woken(player);
        }
    }

    int Listen(int port, Action<Link> serve)
    {
        var listener = new Socket(SocketType.Stream, ProtocolType.Tcp);
        listener.Bind(new IPEndPoint(options.Host, port));
        // The system's queue is short too: otherwise a new player would have to wait behind thousands of connections.
        listener.Listen(MostUnseen);
        listeners.Add(listener);
        _ = AcceptAll(listener, serve);
        return ((IPEndPoint)listener.LocalEndPoint!).Port;
    }

    async Task AcceptAll(Socket listener, Action<Link> serve)
    {
        // All new connections of this port share one queue, and so one share of the world's time, as anybody can open connections without end.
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

    /// <summary>Announces trouble with the saved game to the players, as they do not read the log.</summary>
    void ShowWarnings()
    {
        while (Players.Count > 0 && Store.Warnings.TryDequeue(out string? warning)) this.Announce(warning);
    }

    /// <summary>Makes the call. An exception in it is logged, and the world goes on.</summary>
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
