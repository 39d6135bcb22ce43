using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Http;
using System.Text.Json;
using Realm;
using Task = System.Threading.Tasks.Task;

namespace Bench;

/// <summary>How long a player waits for an answer at worst, in milliseconds, while others do all they can to keep the realm busy.</summary>
static class RealmUnderAttack
{
    const int Registrations = 300, LoggingIn = 4, VoiceLinks = 2, Strangers = 2, Seconds = 10;
    /// <summary>The realm sends a link away that has more requests waiting.</summary>
    const int Flood = 900;
    const string Password = "secret";

    /// <summary>The races of the opening week, and a shop's list of goods.</summary>
    static readonly FrameWriter[] dearest =
        [new FrameWriter(eC2GType.C2G_GCAction).U32(38000010).U32(0).U32(0).U32(0).U32(0), new FrameWriter(eC2GType.C2G_AskShopTemp).U32(1).U32(0)];

    /// <summary>Of no known kind, and one that unpacks to the largest size.</summary>
    static readonly byte[] smallest = VoiceFrames.Of(0, new byte[60]), largest = Guest.Pack(new FrameWriter(eC2GType.C2G_Ping).Bytes(new byte[60_000]), 0);

    public static double Measure()
    {
        string data = Directory.CreateTempSubdirectory("qinglan-bench-").FullName;
        try
        {
            using var server = new Server(new(LoginPort: 0, GamePort: 0, Data: data, WebPort: 0) { Content = Stage.ContentFolder() });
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
        for (int i = 0; i < LoggingIn; i++) server.Ask(() => server.Accounts.Add($"player{i}", hash));
        // The world fills with its residents.
        await player.Ask();
        await Task.Delay(TimeSpan.FromSeconds(2));

        using var end = new CancellationTokenSource(TimeSpan.FromSeconds(Seconds));
        using var web = new HttpClient { BaseAddress = new($"http://{server.Host}:{server.WebPort}") };
        int registered = 0, loggedIn = 0;
        List<Task> others =
        [
            .. attackers.Zip(dearest, (attacker, request) => Run(() => attacker.Flood(request, end.Token))),
            .. Enumerable.Range(0, VoiceLinks).Select(_ => Run(() => Press(server, server.VoicePort, smallest, end.Token))),
            .. Enumerable.Range(0, Strangers).Select(_ => Run(() => Press(server, server.GamePort, largest, end.Token))),
            .. Enumerable.Range(0, Registrations).Select(_ => Register()),
            Repeat(Register),
            .. Enumerable.Range(0, LoggingIn).Select(i => Repeat(() => LogIn($"player{i}"))),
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
        if (loggedIn == 0) throw new InvalidOperationException("Nobody could log in");
        return longest;

        static Task Run(Action call) => Task.Factory.StartNew(call, TaskCreationOptions.LongRunning);

        async Task Repeat(Func<Task> call)
        {
            while (!end.IsCancellationRequested) await call();
        }

        async Task Register() =>
            await Post("/pass/game/personality", new FormUrlEncodedContent(
                [new("account", $"member{Interlocked.Increment(ref registered)}"), new("password", Password)]));

        async Task LogIn(string name)
        {
            string answer = await Post("/gmws/sdkLogin.php", new StringContent(JsonSerializer.Serialize(new { id = name, sid = Password })));
            if (JsonDocument.Parse(answer).RootElement.GetProperty("password").GetString() != "") loggedIn++;
        }

        async Task<string> Post(string path, HttpContent form) => await (await web.PostAsync(path, form, end.Token)).Content.ReadAsStringAsync(end.Token);
    }

    /// <summary>Somebody without an account: as many frames as the link takes, and a new link whenever the realm ends it.</summary>
    static void Press(Server server, int port, byte[] frame, CancellationToken end)
    {
        var junk = Enumerable.Repeat(frame, 16).SelectMany(one => one).ToArray();
        while (!end.IsCancellationRequested)
        {
            using var socket = new System.Net.Sockets.Socket(System.Net.Sockets.SocketType.Stream, System.Net.Sockets.ProtocolType.Tcp)
            {
                SendTimeout = (int)TimeSpan.FromSeconds(Seconds).TotalMilliseconds,
            };
            try
            {
                socket.Connect(server.Host, port);
                while (!end.IsCancellationRequested) socket.Send(junk);
            }
            catch (System.Net.Sockets.SocketException) { }
        }
    }

    /// <summary>Somebody who plays, over a connection like those of other machines.</summary>
    sealed class Guest
    {
        readonly TcpLink link;
        readonly uint seed;
        readonly SemaphoreSlim answers = new(0);

        public Guest(Server server, uint id)
        {
            var account = new Account { Id = (int)id, Name = $"{id}", Ticket = Secrets.New() };
            var role = new Realm.Role { Id = id, Name = $"{id}", Career = 1, Sex = 1, Created = server.UnixTime };
            account.Roles.Add(role);
            server.Post(() => server.Accounts.All.Add(account));
            link = TcpLink.Connect(new(server.Host, server.GamePort), TimeSpan.FromSeconds(Seconds))!;
            var cutter = new FrameCutter(packed: false);
            link.Listen(bytes =>
            {
                int count = cutter.Cut(bytes).Count(frame => (eG2CType)Rules.Frame.Id(frame) == eG2CType.G2C_ErrorMssage);
                if (count > 0) answers.Release(count);
            }, _ => { });
            link.Send(Pack(new FrameWriter(eC2GType.C2G_Login).Text("", 32).U32(0).U32(0).U32(id).Text("", 64).Text(account.Ticket, 64).Bool(true).U32(id), 0));
            SpinWait.SpinUntil(() => server.Ask(() => account.Session?.Player) is not null);
            // A frame may always start afresh with this number.
            seed = account.Session!.Seed;
        }

        /// <returns>Milliseconds until the answer, or until nobody would wait for it any longer.</returns>
        public async Task<double> Ask()
        {
            long start = Stopwatch.GetTimestamp();
            link.Send(Question);
            await answers.WaitAsync(TimeSpan.FromSeconds(Seconds));
            return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        /// <summary>Always has as many requests waiting as the realm bears.</summary>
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

        /// <summary>It costs next to nothing, and always has one answer.</summary>
        byte[] Question => field ??= Pack(new FrameWriter(eC2GType.C2G_AskCreateRoleCheckName).Text("青岚", 20), seed);

        public static byte[] Pack(FrameWriter request, uint number)
        {
            byte[] frame = request.ToFrame(number);
            NetHead.CompressObject(ref frame);
            return frame;
        }
    }
}
