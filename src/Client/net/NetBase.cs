using System.Net;
using System.Net.Sockets;

namespace Qinglan;

/// <summary>The one connection to a server of the game: first the login server, then the game server.</summary>
sealed partial class NetBase
{
    static readonly TimeSpan ConnectLimit = TimeSpan.FromSeconds(5);

    /// <summary>Connects to a server. Tests replace it by a connection within the process.</summary>
    public static Func<IPEndPoint, Link?> Dial { get; set; } = server => TcpLink.Connect(server, ConnectLimit);

    string _ip = "";
    int _port;
    uint _mack;

    // ---- the state of the link: README.md beside this file tells who sets what, and what follows

    /// <summary>True if the connection has ended, but its last messages have not been handled yet.</summary>
    volatile bool closing;
    /// <summary>Counts the attempts to connect. An attempt that finds a higher number than its own has been replaced or cancelled, and closes its
    /// connection.</summary>
    int attempts;
    /// <summary>True if the server has cut the connection. The messages that arrived before are still handled.</summary>
    public volatile bool kickOutByServer;
    /// <summary>True if the client has closed the connection in order to connect again, until a new connection stands.</summary>
    public bool clientDisconnect;
    /// <summary>True if the server has said that the connection is over.</summary>
    public bool serverDisconnect;
    public bool isConnecting;
    public int tryReconnectCount;
    /// <summary>How many checks in a row have found the server silent.</summary>
    public int pingCount;

    public NetBase() => One.AtEnd(() => Close(true));

    public static NetBase GetInstance() => One<NetBase>.Instance;

    public Link? Socket { get; private set; }
    public bool ManualClose { get; private set; }
    /// <summary>Also true after the end of a connection until its last messages have been handled, which a loading screen can delay.</summary>
    public bool IsConnected => !serverDisconnect && (Socket is { Open: true } || closing);
    public bool MayTake => IsConnected || kickOutByServer;

    /// <summary>The running number of the next frame to the server. The server sets the first one.</summary>
    public uint sgMack
    {
        get => _mack;
        set => _mack = value;
    }

    /// <summary>Returns at once. After a few seconds at most the connection stands or has failed, and <see cref="isConnecting"/> ends.</summary>
    /// <param name="ip">The address or the name of the host.</param>
    public void Connect(string ip, int port, bool bCloseThread, bool bReConnect)
    {
        (_ip, _port) = (ip, port);
        var main = MainLogic.sMainLogic!;
        if (bReConnect) main.bGSLoginned = false;
        main.ExpectNoAnswer();
        Close(bCloseThread);
        ManualClose = false;
        Socket?.Close();
        Socket = null;
        closing = false;
        isConnecting = true;
        var (attempt, dial) = (++attempts, Dial);
        main.Run(Dialling());

        // The client connects in a task for which a routine waits: so tests, which advance the game frame by frame, run alike on every machine.
        IEnumerator Dialling()
        {
            var dialling = System.Threading.Tasks.Task.Run(() => Open(dial, ip, port));
            yield return dialling;
            if (attempt == attempts) Adopt(dialling.Result);
            else dialling.Result?.Close();
        }
    }

    /// <summary>Connects to a host; null if there is no such host, or if it does not answer.</summary>
    public static Link? Open(Func<IPEndPoint, Link?> dial, string host, int port)
    {
        try
        {
            if (IPAddress.TryParse(host, out var address)) return dial(new(address, port));
            var known = host == "" ? [] : Dns.GetHostAddressesAsync(host).WaitAsync(ConnectLimit).GetAwaiter().GetResult();
            return (Array.Find(known, one => one.AddressFamily == AddressFamily.InterNetwork) ?? known.FirstOrDefault()) is { } found
                ? dial(new(found, port)) : null;
        }
        // The list of servers can hold an invalid port or host name, and looking up the host's address can fail or take too long.
        catch (Exception e) when (e is SocketException or ArgumentException or TimeoutException)
        {
            return null;
        }
    }

    void Adopt(Link? link)
    {
        isConnecting = false;
        Socket = link;
        if (link is null)
        {
            Loger.LogWarning($"No connection to {_ip}:{_port}");
            return;
        }
        serverDisconnect = clientDisconnect = false;
        tryReconnectCount = 0;
        Input.EndRequests();
        Receive(link);
        EDispatcher.GetInstance().OnConnectedServer();
        if (MainLogic.sMainLogic!.bLSLoginned) SyncManager.GetInstance().Forget();
    }

    public void Send(byte[] frame, bool compress)
    {
        if (!IsConnected)
        {
            Log.Warn($"Message {Frame.Id(frame)} is not sent: there is no connection");
            return;
        }
        var request = (eC2GType)Frame.Id(frame);
        if (!RoutineRequests.Include(request)) Input.Asks(request);
        Frame.Stamp(frame, _mack);
        if (compress && !NetHead.CompressObject(ref frame)) return;
        _mack++;
        Socket!.Send(frame);
    }

    /// <summary>Closes the connection if the caller asks for it, or if the server or the client has already given it up.</summary>
    public void Close(bool manualClose)
    {
        pingCount = 0;
        if (!serverDisconnect && !manualClose && !clientDisconnect) return;
        ManualClose = manualClose;
        Socket?.Close();
        Socket = null;
        closing = false;
        StopConnecting();
    }

    /// <summary>Cancels the current attempt to connect.</summary>
    public void StopConnecting()
    {
        isConnecting = false;
        attempts++;
    }

    /// <summary>Called when no message is left that could be handled: a connection that has ended then no longer counts as connected.</summary>
    public void AllTaken() => closing = false;

    /// <summary>Starts to receive messages. Each connection has a buffer of its own, so that no bytes of an older connection get into it.</summary>
    void Receive(Link link)
    {
        var buffer = new NetBuff();
        var queue = MessageManager.Instance;
        link.Listen(bytes =>
        {
            buffer.AddBuff(bytes);
            if (Package.Parse(buffer, queue)) return;
            Log.Error("The server sent what is no message: the connection is given up");
            link.Close();
        }, end =>
        {
            Log.Info($"The server ended the connection ({end})");
            closing = true;
            if (end == LinkEnd.Closed) return;
            kickOutByServer = true;
            queue.pushMeassage(NetErrorMessage.ConnectionReset());
        });
    }
}
