namespace Client.Tests;

/// <summary>A game without a window whose server is the other end of a link in memory.</summary>
sealed class Wire : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("wire-").FullName;
    readonly Func<System.Net.IPEndPoint, Link?> dial = NetBase.Dial;

    public Wire()
    {
        Host = new(new("test", folder, Path.Combine(folder, "data"), typeof(NetBase).Assembly, Headless: true));
        Main = MainLogic.sMainLogic = new Node("Logic") { Persistent = true }.Add<MainLogic>();
        NetBase.Dial = _ =>
        {
            if (Refuses) return null;
            Dialled++;
            var (client, server) = MemoryLink.Pair();
            Server = server;
            server.Listen(bytes => Sent.Add(bytes.ToArray()), end => Ended = end);
            return client;
        };
    }

    public Host Host { get; }
    public MainLogic Main { get; }
    public MemoryLink Server { get; private set; } = null!;
    public List<byte[]> Sent { get; } = [];
    public LinkEnd? Ended { get; private set; }
    public int Dialled { get; private set; }
    public bool Refuses { get; set; }

    public void Connect() => NetBase.GetInstance().Connect("127.0.0.1", 1, false, false);

    public void Dispose()
    {
        Host.Dispose();
        NetBase.Dial = dial;
        MessageManager.canProcessMessage = false;
        Directory.Delete(folder, recursive: true);
    }
}
