namespace Realm;

/// <summary>One connected client, from its first byte to its last.</summary>
sealed class Session(Server server, Link link)
{
    const double PingSeconds = 5;
    /// <summary>No game sends so much: whoever does would only slow the others down.</summary>
    const int MostWaiting = 1000;

    uint? expected;
    int waiting;

    public Server Server => server;
    public Account? Account { get; set; }
    /// <summary>Set while the client plays one of its roles.</summary>
    public Player? Player { get; set; }
    /// <summary>The number that the client's next frame may start with afresh.</summary>
    public uint Seed { get; set; }

    public bool Open => link.Open;

    public void Listen(bool packed)
    {
        var cutter = new FrameCutter(packed);
        link.Listen(bytes =>
        {
            try
            {
                foreach (var frame in cutter.Cut(bytes))
                {
                    if (Interlocked.Increment(ref waiting) > MostWaiting) throw new InvalidDataException("a flood");
                    server.Post(() => Take(frame));
                }
            }
            catch (Exception e) when (e is InvalidDataException or EndOfStreamException)
            {
                link.Close();
                server.Post(() => Refuse(e.Message));
            }
        }, _ => server.Post(Leave));
    }

    public void Send(FrameWriter message) => link.Send(message.ToFrame());

    /// <summary>Clients set their clocks by the pings.</summary>
    public void KeepAlive() => server.Timers.Every(PingSeconds, () =>
    {
        // A link that was closed because its client stopped reading raises no event.
        if (Open) Send(LoginMessages.Ping(server.UnixTime));
        else Leave();
        return Open;
    });

    /// <summary>What was sent before still arrives.</summary>
    public void Close()
    {
        link.Close();
        Leave();
    }

    void Take(byte[] frame)
    {
        Interlocked.Decrement(ref waiting);
        if (!link.Open) return;
        uint number = Frame.Sequence(frame);
        if (expected is not null && number != expected && number != Seed)
        {
            Refuse($"frame {number} in place of {expected}");
            return;
        }
        expected = number + 1;
        // A request that throws is answered too, or the client would wait for ever.
        var result = Result.Invalid;
        server.Guarded(() => result = Requests.Answer(this, frame));
        if (result != Result.Answered) Send(ResultMessage.Of((eC2GType)Frame.Id(frame), result));
    }

    /// <summary>Disconnects a client that loses, repeats or garbles frames.</summary>
    void Refuse(string reason)
    {
        server.Log($"realm: a client is sent away: {reason}");
        Close();
    }

    void Leave()
    {
        server.Sessions.Remove(this);
        Player?.Leave();
        Player = null;
    }
}
