namespace Qinglan;

/// <summary>The connection to the voice server. Nothing retries: a link that has failed or ended drops what is sent.</summary>
/// <param name="received">Gets each whole frame, on another thread.</param>
sealed class VoiceNetBase(Action<byte[]> received)
{
    readonly Lock changing = new();
    volatile Link? _socket;
    /// <summary>Tells an attempt that a later one has taken its place.</summary>
    int attempts;

    public bool isConnecting { get; private set; }
    public bool IsConnected => _socket is { Open: true };

    /// <summary>Returns at once.</summary>
    /// <param name="greeting">The first frame.</param>
    public void Connect(string host, int port, byte[] greeting)
    {
        Close();
        isConnecting = true;
        var (attempt, dial) = (attempts, NetBase.Dial);
        MainLogic.sMainLogic!.Run(Dialling());

        // As a task in a routine, so that a stepped game waits for it and plays alike on every machine.
        IEnumerator Dialling()
        {
            // Whoever asks right after this call finds no connection yet, however fast the other thread is.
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
