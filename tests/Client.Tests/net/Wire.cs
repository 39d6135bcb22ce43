/*
 * Replaces the network by pairs of links in memory, so that tests can see and send raw bytes. The
 * constructor sets up MainLogic and directs NetBase.Dial to Answer, which gives one end of a new
 * pair to the client and keeps the other as Server.
 */
using System.Net;

namespace Client.Tests;

/// <summary>The client's end of a connection. The test plays the server.</summary>
sealed class Wire : IDisposable
{
    readonly ClientStage stage = new();

    public Wire()
    {
        Main = new Node("Logic") { Persistent = true }.Add<MainLogic>();
        NetBase.Dial = Answer;
    }

    public Host Host => stage.Host;
    public MainLogic Main { get; }
    /// <summary>
    /// Null until the first dial, and replaced by each further one. Sent keeps growing across
    /// connections.
    /// </summary>
    public MemoryLink Server { get; private set; } = null!;
    public List<byte[]> Sent { get; } = [];
    public LinkEnd? Ended { get; private set; }
    public int Dialled { get; private set; }
    public bool Refuses { get; set; }

    public void Connect()
    {
        NetBase.GetInstance().Connect("127.0.0.1", 1, false, false);
        AwaitConnection();
    }

    /// <summary>
    /// A connection is completed only while the host steps, so waiting means stepping.
    /// </summary>
    public void AwaitConnection()
    {
        while (NetBase.GetInstance().isConnecting) Host.Step();
    }

    public void Dispose()
    {
        _ = stage.Complaints;   // each test checks the log itself
        stage.Dispose();
    }

    Link? Answer(IPEndPoint _)
    {
        if (Refuses) return null;
        Dialled++;
        (var client, Server) = MemoryLink.Pair();
        // The bytes are copied, as the list keeps them beyond the call.
        Server.Listen(bytes => Sent.Add(bytes.ToArray()), end => Ended = end);
        return client;
    }
}
