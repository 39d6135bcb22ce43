using System.Net;
using System.Net.Sockets;
using System.Security.Cryptography;
using Realm;

namespace Play;

/// <summary>Where the game is played: on a server, or in a small world of the player's own that this program runs itself. The world opens while the
/// window opens, as both take equally long.</summary>
sealed class World : IDisposable
{
    readonly Task opening;
    DataFolder? kept;
    Server? realm;
    Qinglan.ClientSettings? settings;

    public World(Options options, string data) => opening = Task.Run(() => Open(options, data));

    /// <exception cref="Refusal">The world could not open.</exception>
    public void Enter()
    {
        opening.GetAwaiter().GetResult();
        Qinglan.Game.Start(settings);
    }

    public void Dispose()
    {
        Task.WaitAny(opening);
        realm?.Dispose();
        kept?.Dispose();
    }

    /// <summary>Opens the small world, if no server is named. A server on the command line goes before one in the player's settings file.</summary>
    void Open(Options options, string data)
    {
        if (options.Server is { } host)
        {
            string address = Resolve(host);
            settings = new() { WebHost = host + ":8080", AccountHost = host + ":8080", LoginHost = address, GameHost = address };
        }
        else if (!File.Exists(Path.Combine(data, "settings.json")))
        {
            string key = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
            kept = DataFolder.OfRealm(options);
            realm = Open(new(LoginPort: 0, GamePort: 0, Data: kept.Path, WebPort: 0)
            {
                Log = Log.Warn,
                TellOperator = Qinglan.Game.ShowSecret,
                Content = Folders.Content(),
                SigningKey = key,
                Start = options.Start,
            });
            string web = $"127.0.0.1:{realm.WebPort}";
            settings = new()
            {
                IsOwnWorld = true, LoginPort = realm.LoginPort, GamePort = realm.GamePort, WebHost = web, AccountHost = web, SigningKey = key,
            };
        }
    }

    /// <summary>Runs the small world alone until the program is told to end.</summary>
    public static int RunAlone(Options options)
    {
        using var kept = DataFolder.OfRealm(options);
        using var realm = Open(new(Data: kept.Path)
        {
            Log = Console.WriteLine,
            TellOperator = Console.WriteLine,
            Content = Folders.Content(),
            Start = options.Start,
        });
        Console.WriteLine($"The world is open on {realm.Host}, ports {realm.LoginPort}, {realm.GamePort}, {realm.VoicePort} "
            + $"and {realm.WebPort}. Ctrl+C closes it.");
        using var end = new ManualResetEventSlim();
        using var signals = new EndSignals(end.Set);
        end.Wait();
        return 0;
    }

    /// <summary>Looks up a server's address, so that a mistyped name is reported at the start.</summary>
    static string Resolve(string host)
    {
        try
        {
            return Dns.GetHostAddresses(host, AddressFamily.InterNetwork)[0].ToString();
        }
        catch (SocketException e)
        {
            throw new Refusal($"There is no server {host}: {e.Message}", Refusal.Failure);
        }
    }

    static Server Open(ServerOptions options)
    {
        Server server;
        try
        {
            server = new(options);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new Refusal($"The world cannot open its saved game: {e.Message}", Refusal.Failure);
        }
        try
        {
            server.Open();
            return server;
        }
        catch (Exception e) when (e is SocketException or IOException)
        {
            server.Dispose();
            throw new Refusal($"The world cannot open its ports: {e.Message}", Refusal.Failure);
        }
    }
}
