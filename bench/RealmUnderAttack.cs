using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Text.Json;
using Realm;
using Task = System.Threading.Tasks.Task;

namespace Bench;

/// <summary>How long a player waits for an answer at worst, in milliseconds, while others do all they can to keep the realm busy.</summary>
static class RealmUnderAttack
{
    const int Registrations = 300, LoggingIn = 100, VoiceLinks = 2, Strangers = 2, LinksOfStranger = 150, Knocks = 50, Seconds = 10, SecondsToLogIn = 3;
    /// <summary>An attacker keeps about so many requests waiting. The realm closes links on which too many wait.</summary>
    const int Flood = 900;
    const string Password = "secret";
    /// <summary>The account number of the guest who enters again and again. Players who register get other numbers.</summary>
    const uint Returning = 1000;

    /// <summary>The requests that cost the realm most: the races of the opening week, and a shop's list of goods.</summary>
    static readonly FrameWriter[] dearest =
    [
        new FrameWriter(eC2GType.C2G_GCAction).U32(EventActions.ShowOpening).U32(0).U32(0).U32(0).U32(0),
        new FrameWriter(eC2GType.C2G_AskShopTemp).U32(1).U32(0),
    ];

    /// <summary>What strangers send: frames of no known kind, and frames that unpack to the largest size.</summary>
    static readonly byte[] smallest = VoiceFrames.Of(0, new byte[60]), largest = Guest.Pack(new FrameWriter(eC2GType.C2G_Ping).Bytes(new byte[60_000]), 0);

    public static double Measure()
    {
        string data = Directory.CreateTempSubdirectory("qinglan-bench-").FullName;
        try
        {
            using var server = new Server(new(LoginPort: 0, GamePort: 0, Data: data, WebPort: 0) { Content = Showcase.BuiltContent.Folder });
            server.Open();
            return Measure(server).GetAwaiter().GetResult();
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    static async Task<double> Measure(Server server)
    {
        var player = new Guest(server, 1);
        var attackers = dearest.Select((_, i) => new Guest(server, (uint)i + 2)).ToList();
        var hash = PasswordHash.Of(Password);
        for (int i = 0; i <= LoggingIn; i++) server.Ask(() => server.Accounts.Add($"player{i}", hash));
        // Gives the world time to fill with its residents.
        await player.Ask();
        await Task.Delay(TimeSpan.FromSeconds(2));

        using var end = new CancellationTokenSource();
        using var web = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { BaseAddress = new($"http://{server.Host}:{server.WebPort}") };
        int registered = 0;
        bool lastHasLoggedIn = false;
        // Only the first login of an account needs a slow hash, so all accounts log in once before the measurement.
        await Task.WhenAll(Enumerable.Range(0, LoggingIn).Select(LogIn));
        end.CancelAfter(TimeSpan.FromSeconds(Seconds));
        List<Task> others =
        [
            .. attackers.Zip(dearest, (attacker, request) => Run(() => attacker.Flood(request, end.Token))),
            .. Enumerable.Range(0, VoiceLinks).Select(_ => Run(() => Press(server, server.VoicePort, smallest, 1, end.Token))),
            .. Enumerable.Range(0, Strangers).Select(_ => Run(() => Press(server, server.GamePort, largest, LinksOfStranger, end.Token))),
            Run(() => Knock(server, end.Token)),
            Guest.Reenter(server, Returning, end.Token),
            .. Enumerable.Range(0, Registrations).Select(_ => Register()),
            Repeat(Register),
            .. Enumerable.Range(0, LoggingIn).Select(i => Repeat(() => LogIn(i))),
            LogInLast(),
        ];
        double longest = 0;
        while (!end.IsCancellationRequested)
        {
            longest = Math.Max(longest, await player.Ask());
            await Task.Delay(10);
        }
        try
        {
            await Task.WhenAll(others);
        }
        catch (OperationCanceledException) { }
        if (!lastHasLoggedIn) throw new InvalidOperationException("Nobody else could log in");
        return longest;

        static Task Run(Action call) => Task.Factory.StartNew(call, TaskCreationOptions.LongRunning);

        async Task Repeat(Func<Task> call)
        {
            while (!end.IsCancellationRequested) await call();
        }

        async Task Register() =>
            await Post("/pass/game/personality", new FormUrlEncodedContent(
                [new("account", $"member{Interlocked.Increment(ref registered)}"), new("password", Password)]));

        async Task<bool> LogIn(int account)
        {
            string answer = await Post("/gmws/sdkLogin.php", new StringContent(JsonSerializer.Serialize(new { id = $"player{account}", sid = Password })));
            await Task.Delay(100, end.Token);
            return JsonDocument.Parse(answer).RootElement.GetProperty("password").GetString() != "";
        }

        async Task LogInLast()
        {
            await Task.Delay(TimeSpan.FromSeconds(Seconds - SecondsToLogIn), end.Token);
            lastHasLoggedIn = await LogIn(LoggingIn);
        }

        async Task<string> Post(string path, HttpContent form) => await (await web.PostAsync(path, form, end.Token)).Content.ReadAsStringAsync(end.Token);
    }

    /// <summary>Plays somebody without an account, who sends as many frames as his links take, and opens a new link whenever the realm ends
    /// one.</summary>
    static void Press(Server server, int port, byte[] frame, int links, CancellationToken end)
    {
        var junk = Enumerable.Repeat(frame, 16).SelectMany(one => one).ToArray();
        var sockets = new Socket?[links];
        for (int i = 0; !end.IsCancellationRequested; i = (i + 1) % links)
            try
            {
                (sockets[i] ??= Dial(server, port)).Send(junk);
            }
            catch (SocketException)
            {
                sockets[i]?.Dispose();
                sockets[i] = null;
            }
        foreach (var socket in sockets) socket?.Dispose();
    }

    /// <summary>Plays somebody who opens links only to close them at once.</summary>
    static void Knock(Server server, CancellationToken end)
    {
        while (!end.IsCancellationRequested)
            try
            {
                foreach (var socket in Enumerable.Range(0, Knocks).Select(_ => Dial(server, server.GamePort)).ToList()) socket.Dispose();
            }
            catch (SocketException) { }
    }

    /// <summary>Opens a link whose local port is free again as soon as the link is closed. Otherwise the machine would run out of ports.</summary>
    static Socket Dial(Server server, int port)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp)
        {
            LingerState = new(enable: true, seconds: 0), SendTimeout = (int)TimeSpan.FromSeconds(Seconds).TotalMilliseconds,
        };
        socket.Connect(server.Host, port);
        return socket;
    }

    /// <summary>A player whose client is connected as from another machine.</summary>
    sealed class Guest
    {
        readonly TcpLink link;
        readonly uint seed;
        readonly SemaphoreSlim answers = new(0);

        public Guest(Server server, uint id)
        {
            var account = Register(server, id);
            link = Enter(server, account)!;
            var cutter = new FrameCutter(packed: false);
            link.Listen(bytes =>
            {
                int count = cutter.Cut(bytes).Count(frame => (eG2CType)Rules.Frame.Id(frame) == eG2CType.G2C_ErrorMssage);
                if (count > 0) answers.Release(count);
            }, _ => { });
            SpinWait.SpinUntil(() => server.Ask(() => account.Session?.Player) is not null);
            // The realm accepts the session's seed in place of any request's sequence number, so the requests need not be counted.
            seed = account.Session!.Seed;
        }

        static Account Register(Server server, uint id)
        {
            var account = new Account { Id = (int)id, Name = $"{id}", Ticket = Secrets.New() };
            account.Roles.Add(new() { Id = id, Name = $"{id}", Career = 1, Sex = 1, Created = server.UnixTime });
            server.Post(() => server.Accounts.All.Add(account));
            return account;
        }

        static TcpLink? Enter(Server server, Account account)
        {
            var link = TcpLink.Connect(new(server.Host, server.GamePort), TimeSpan.FromSeconds(Seconds));
            link?.Send(Pack(new FrameWriter(eC2GType.C2G_Login).Text("", 32).U32(0).U32(0).I32(account.Id).Text("", 64).Text(account.Ticket, 64)
                .Bool(true).U32(account.Roles[0].Id), 0));
            return link;
        }

        /// <summary>Enters again and again, and each time says something to all who are near.</summary>
        public static async Task Reenter(Server server, uint id, CancellationToken end)
        {
            var account = Register(server, id);
            byte[] text = System.Text.Encoding.UTF8.GetBytes("青岚");
            byte[] line = Pack(new FrameWriter(eC2GType.C2G_AskChat).U8((byte)ChatChannel.Nearby).Text("", 20).U16((ushort)text.Length).Bytes(text), 1);
            while (!end.IsCancellationRequested)
            {
                var link = Enter(server, account);
                link?.Send(line);
                link?.Close();
                await Task.Delay(1, end);
            }
        }

        /// <returns>Milliseconds until the answer, or until no player would wait for it any longer.</returns>
        public async Task<double> Ask()
        {
            long start = Stopwatch.GetTimestamp();
            link.Send(Question);
            await answers.WaitAsync(TimeSpan.FromSeconds(Seconds));
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        /// <summary>Sends a costly request again and again, so that as many are always waiting as the realm allows.</summary>
        public void Flood(FrameWriter request, CancellationToken end)
        {
            byte[] portion = [.. Enumerable.Repeat(Pack(request, seed), RealmUnderAttack.Flood / 2 - 1).SelectMany(frame => frame), .. Question];
            link.Send(portion);
            while (!end.IsCancellationRequested && link.Open)
            {
                link.Send(portion);
                answers.Wait(end);
            }
            if (!link.Open) throw new InvalidOperationException("The attacker was sent away");
        }

        /// <summary>A request that costs the realm next to nothing, and always has exactly one answer.</summary>
        byte[] Question => field ??= Pack(new FrameWriter(eC2GType.C2G_AskCreateRoleCheckName).Text("青岚", 20), seed);

        public static byte[] Pack(FrameWriter request, uint number)
        {
            byte[] frame = request.ToFrame(number);
            NetHead.CompressObject(ref frame);
            return frame;
        }
    }
}
