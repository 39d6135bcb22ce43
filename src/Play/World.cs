using System.Net.Sockets;
using Realm;

namespace Play;

/// <summary>Where the game is played: on a server, or in a small world of the player's own that this program runs itself.</summary>
sealed class World : IDisposable
{
    readonly Server? realm;
    readonly Qinglan.ClientSettings? settings;

    /// <summary>Servers named on the command line go before those of the player's settings file.</summary>
    public World(Options options, string data)
    {
        if (options.Server is { } host)
        {
            settings = new() { WebHost = host + ":8080", LoginHost = host, GameHost = host };
        }
        else if (!File.Exists(Path.Combine(data, "settings.json")))
        {
            realm = Open(new(LoginPort: 0, GamePort: 0, Data: Path.Combine(data, "realm")) { Log = Log.Info, Content = Folders.Content() });
            settings = new() { LoginPort = realm.LoginPort, GamePort = realm.GamePort };
        }
    }

    public void Enter() => Qinglan.Game.Start(settings);
    public void Dispose() => realm?.Dispose();

    /// <summary>Runs the small world alone until the program is told to end.</summary>
    public static int RunAlone(string data)
    {
        using var realm = Open(new(Data: Path.Combine(data, "realm")) { Log = Console.WriteLine, Content = Folders.Content() });
        Console.WriteLine($"The world is open on {realm.Host}, ports {realm.LoginPort} and {realm.GamePort}. Ctrl+C closes it.");
        using var end = new ManualResetEventSlim();
        using var signals = new EndSignals(end.Set);
        end.Wait();
        return 0;
    }

    static Server Open(ServerOptions options)
    {
        var server = new Server(options);
        try
        {
            server.Open();
            return server;
        }
        catch (SocketException e)
        {
            server.Dispose();
            throw new Refusal($"The world cannot open its ports: {e.Message}", Refusal.Failure);
        }
    }
}
