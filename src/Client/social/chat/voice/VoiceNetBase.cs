namespace Qinglan;

/// <summary>The connection to the voice server. If it fails or ends, messages are lost until the role enters the world again.</summary>
/// <param name="received">Receives each complete message, on another thread.</param>
sealed class VoiceNetBase(Action<byte[]> received)
{
    readonly Lock changing = new();
    volatile Link? _socket;
    /// <summary>The number of connections that were closed or replaced. It shows an attempt whether it is still the latest one.</summary>
    int attempts;

    public bool isConnecting { get; private set; }
    public bool IsConnected => _socket is { Open: true };

    /// <summary>Starts to connect, and returns without waiting for the connection.</summary>
    /// <param name="greeting">The first message to send.</param>
    public void Connect(string host, int port, byte[] greeting)
    {
        Close();
        isConnecting = true;
        var (attempt, dial) = (attempts, NetBase.Dial);
        MainLogic.sMainLogic!.Run(Dialling());

        // The task runs inside a routine, so that a game that is played step by step waits for it and runs in the same way on every computer.
        IEnumerator Dialling()
        {
            // The connection is never ready in the frame of the call, however fast the other thread is.
            yield return null;
            yield return System.Threading.Tasks.Task.Run(() => Adopt(NetBase.Open(dial, host, port), attempt, greeting));
        }
    }

    public void Send(byte[] frame) => _socket?.Send(frame);

    public void Close()
    {
        lock (changing)
        {
            _socket?.Close();
            (_socket, isConnecting) = (null, false);
            attempts++;
        }
    }

    void Adopt(Link? link, int attempt, byte[] greeting)
    {
        lock (changing)
        {
            if (attempt != attempts)
            {
                link?.Close();
                return;
            }
            var frames = new VoiceFrames();
            link?.Listen(bytes =>
            {
                if (!frames.Cut(bytes, received)) link.Close();
            }, _ => link.Close());
            link?.Send(greeting);
            (_socket, isConnecting) = (link, false);
        }
        if (link is null) Log.Info("No connection to the voice server");
    }
}
