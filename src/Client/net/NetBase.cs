using System.Net;
using System.Net.Sockets;

namespace Qinglan;

/// <summary>The one connection to a server of the game: first the login server, then the game server.</summary>
sealed partial class NetBase
{
    static readonly TimeSpan ConnectLimit = TimeSpan.FromSeconds(5);

    /// <summary>Opens the way to a server; tests put one within the process in its place.</summary>
    public static Func<IPEndPoint, Link?> Dial { get; set; } = server => TcpLink.Connect(server, ConnectLimit);

    string _ip = "";
    int _port;
    uint _mack;

    // ---- the state of the link: README.md beside this file tells who sets what, and what follows

    /// <summary>The link has ended, and its last messages are still to be taken.</summary>
    volatile bool closing;
    /// <summary>Tells an attempt to connect that a later one, or a log-out, has taken its place.</summary>
    int attempts;
    /// <summary>The server cut the connection: the pump still hands on what came before.</summary>
    public volatile bool kickOutByServer;
    /// <summary>The client dropped the link in order to connect again, and goes on trying.</summary>
    public bool clientDisconnect;
    /// <summary>The server said that the connection is over.</summary>
    public bool serverDisconnect;
    public bool isConnecting;
    public int tryReconnectCount;
    /// <summary>Pings missed in a row.</summary>
    public int pingCount;

    public NetBase() => One.AtEnd(() => Close(true));

    public static NetBase GetInstance() => One<NetBase>.Instance;

    public Link? Socket { get; private set; }
    public bool ManualClose { get; private set; }
    /// <summary>A link that has ended still counts until its last messages are taken, if need be after a loading screen.</summary>
    public bool IsConnected => !serverDisconnect && (Socket is { Open: true } || closing);
    public bool MayTake => IsConnected || kickOutByServer;

    /// <summary>The number that the next frame carries; the server names the first.</summary>
    public uint sgMack
    {
        get => _mack;
        set => _mack = value;
    }

    /// <summary>Returns at once. After a few seconds at most the connection stands or has failed, and <see cref="isConnecting"/> ends.</summary>
    /// <param name="ip">Or the name of the host.</param>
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

        // As a task in a routine, so that a stepped game waits for it and plays alike on every machine.
        IEnumerator Dialling()
        {
            var dialling = System.Threading.Tasks.Task.Run(() => Open(dial, ip, port));
            yield return dialling;
            if (attempt == attempts) Adopt(dialling.Result);
            else dialling.Result?.Close();
        }
    }

    /// <summary>Null if there is no such host, or if it does not answer.</summary>
    public static Link? Open(Func<IPEndPoint, Link?> dial, string host, int port)
    {
        try
        {
            if (IPAddress.TryParse(host, out var address)) return dial(new(address, port));
            var known = host == "" ? [] : Dns.GetHostAddressesAsync(host).WaitAsync(ConnectLimit).GetAwaiter().GetResult();
            return (Array.Find(known, one => one.AddressFamily == AddressFamily.InterNetwork) ?? known.FirstOrDefault()) is { } found
                ? dial(new(found, port)) : null;
        }
        // A server's list can hold any port and any name, and the network may not tell whose it is.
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

    /// <summary>Does nothing to a healthy connection unless the client wants it closed.</summary>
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

    /// <summary>An attempt that is under way comes to nothing.</summary>
    public void StopConnecting()
    {
        isConnecting = false;
        attempts++;
    }

    /// <summary>The pump has left nothing that it could take now.</summary>
    public void AllTaken() => closing = false;

    /// <summary>Each connection has a buffer of its own, so that nothing of an older one gets into it.</summary>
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
