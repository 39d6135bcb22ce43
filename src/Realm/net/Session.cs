namespace Realm;

/// <summary>One connected client, from its first byte to its last.</summary>
sealed class Session(Server server, Link link)
{
    const double PingSeconds = 5;
    /// <summary>How many frames and bytes of a client may wait to be handled. No game sends so much, and more would only slow the other players
    /// down.</summary>
    const int MostWaiting = 1000, MostBytesWaiting = 1 << 20;
    /// <summary>The limits before the log-in: how many frames may wait, and how long a frame may be. They are low, as anybody can open many
    /// connections.</summary>
    const int MostWaitingOfStranger = 20, LongestOfStranger = 512;

    readonly Arrivals.Line line = new();
    uint? expected;
    int waiting, bytesWaiting;

    public Server Server => server;
    public Account? Account { get; set; }
    /// <summary>The player; null while the client plays none of its roles.</summary>
    public Player? Player { get; set; }
    /// <summary>When the client was shown its roles to choose from.</summary>
    public double ChoosesSince { get; set; }
    /// <summary>A number with which the client may begin the count of its frames anew.</summary>
    public uint Seed { get; set; }

    /// <summary>True once the client has logged in, which it can do only once on each connection. While it waits in the queue it has no account
    /// yet.</summary>
    public bool HasLoggedIn { get => field || Account is not null; private set; }

    public bool Open => link.Open;
    public System.Net.IPAddress? Peer => link.Peer;

    public void Listen(bool packed)
    {
        var cutter = new FrameCutter(packed);
        link.Listen(bytes =>
        {
            try
            {
                var (longest, most) = HasLoggedIn ? (Frame.MaxSize, MostWaiting) : (LongestOfStranger, MostWaitingOfStranger);
                foreach (var frame in cutter.Cut(bytes, longest))
                {
                    if (Interlocked.Increment(ref waiting) > most || Interlocked.Add(ref bytesWaiting, frame.Length) > MostBytesWaiting)
                        throw new InvalidDataException("a flood");
                    server.Post(() => Take(frame), line);
                }
            }
            catch (Exception e)
            {
                link.Close();
                server.Post(() => Refuse(e.Message), line);
            }
        }, _ => server.Post(Leave, line));
    }

    public void Send(FrameWriter message) => link.Send(message.ToFrame());

    public void NoteLogin()
    {
        HasLoggedIn = true;
        server.Timers.Every(PingSeconds, Ping);
    }

    /// <summary>Tells the client that its account is no longer its own, and disconnects it.</summary>
    public void Kick()
    {
        if (Open) Send(LoginMessages.Kickout(0));
        Close();
    }

    /// <summary>Disconnects the client. Messages that were sent before still arrive.</summary>
    public void Close()
    {
        link.Close();
        Leave();
    }

    /// <summary>Sends the time, by which clients set their clocks. Returns false once the connection has closed.</summary>
    bool Ping()
    {
        // A connection that was closed because its client stopped reading raises no event, so its end is noticed here.
        if (Open) Send(LoginMessages.Ping(server.UnixTime));
        else Leave();
        return Open;
    }

    void Take(byte[] frame)
    {
        Interlocked.Decrement(ref waiting);
        Interlocked.Add(ref bytesWaiting, -frame.Length);
        if (!link.Open) return;
        uint number = Frame.Sequence(frame);
        if (expected is not null && number != expected && number != Seed)
        {
            Refuse($"frame {number} in place of {expected}");
            return;
        }
        expected = number + 1;
        // A request whose method throws is answered too, as the client would otherwise wait for ever.
        var result = Result.Invalid;
        server.Guarded(() => result = Requests.Answer(this, frame));
        var request = (eC2GType)Frame.Id(frame);
        if (result != Result.Answered || !RoutineRequests.Include(request)) Send(ResultMessage.Of(request, result));
    }

    /// <summary>Disconnects a client that loses, repeats or garbles frames.</summary>
    void Refuse(string reason)
    {
        server.Service<ClientFaultLog>().Write($"a client is sent away: {reason}");
        Close();
    }

    void Leave()
    {
        server.Sessions.Remove(this);
        if (Player is null) return;
        Player.Leave();
        Account!.LeftWorldAt = server.Timers.Now;
        Player = null;
    }
}
