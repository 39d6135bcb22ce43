/*
 * The tests act as the game's client against a server with its web port open. Logging in takes
 * three stages: LogIn trades a password for a token, Check trades the token for a sign, and Knock
 * shows the sign at the login server. Codes for registering or binding come back in the web reply,
 * while codes for a new password reach only the operator, whose messages gather in a list. Tests
 * that look at saved data dispose the server first and open it again on the same folder.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace RealmTests;

public sealed partial class WebTests : IDisposable
{
    /// <summary>
    /// This folder holds the saved game and is also the one served under /resources/, so the tests
    /// can prove that the database is not handed out.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("realm-web-test-").FullName;
    /// <summary>
    /// Requests go to this machine and must not take a detour through a proxy set in the
    /// environment.
    /// </summary>
    readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false });
    readonly List<string> told = [];
    Server server;

    public WebTests() => server = Open();

    public void Dispose()
    {
        server.Dispose();
        client.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public async Task An_account_outlives_the_server_and_opens_the_login_link_once()
    {
        Assert.Equal(1001, await Form("personality", ("account", "mei_01"), ("password", "secret")));
        Assert.Equal(3000, await Form("personality", ("account", "mei_01"), ("password", "other1")));
        server.Dispose();
        // The server is closed before this, so everything has been written when the file is
        // searched for the password.
        Assert.DoesNotContain("secret", File.ReadAllText(Path.Combine(folder, Database.FileName)));
        server = Open();

        Assert.Equal(1080, (await LogIn("mei_01", "Secret")).Number("errortype"));
        string token = (await LogIn("mei_01", "secret")).Text("password");
        // The pattern "is var" matches any reply and only gives it a name, so that two fields of
        // one answer can be compared. The default is not reached.
        Assert.Equal((5, "登录凭证已失效，请重新登录"), (await Check("mei_01", "guessed")) is var old ? (old.Number("err_no"), old.Text("message")) : default);
        Assert.Equal(1, (await Check("nobody", token)).Number("err_no"));
        Assert.Equal(5, (await Check("mei_01", token, key: "wrong")).Number("err_no"));
        string sign = (await Check("mei_01", token)).Text("sign");

        // A wrong sign does not use up the right one, which then opens the door once and is
        // refused the second time.
        Assert.Equal(-3, Knock("mei_01", "guessed"));
        Assert.Equal(1, Knock("mei_01", sign));
        Assert.Equal(-3, Knock("mei_01", sign));
    }

    [Fact]
    public async Task A_code_proves_a_telephone()
    {
        const string phone = "13800000000";
        Assert.Equal(3000, await Form("SendPhoneCode", ("phone", "123")));
        string code = CodeIn(await Answer("SendPhoneCode", ("phone", phone)));
        // A single wrong try leaves the code valid, as the next line shows.
        Assert.Equal(3000, await Form("RegisterPhone", ("phone", phone), ("phone_code", code + "1"), ("password", "secret")));
        Assert.Equal(1000, await Form("RegisterPhone", ("phone", phone), ("phone_code", code), ("password", "secret")));

        code = await ResetCode(phone);
        for (int i = 0; i < 5; i++) Assert.Equal(3000, await Form("CheckCode", ("phone", phone), ("phone_code", "guess")));
        // After five wrong guesses even the right code is refused, so a new one is needed.
        Assert.Equal(3000, await Form("CheckCode", ("phone", phone), ("phone_code", code)));
        code = await ResetCode(phone);
        // Checking a code does not spend it: the same code sets the password in the next line.
        Assert.Equal(1050, await Form("CheckCode", ("phone", phone), ("phone_code", code)));
        Assert.Equal(1100, await Form("RetPassword", ("phone", phone), ("phone_code", code), ("password", "better")));
        Assert.Equal(1080, (await LogIn(phone, "secret")).Number("errortype"));
        Assert.Equal(1000, (await LogIn(phone, "better")).Number("errortype"));
    }

    [Fact]
    public async Task A_guest_keeps_its_roles_when_it_becomes_a_member()
    {
        const string device = "0123456789abcdef", mail = "mei@example.org";
        string guest = (await Answer("generate", ("imei", device))).Text("message");
        Assert.Equal(guest, (await Answer("generate", ("imei", device))).Text("message"));
        server.Accounts.Find(guest)!.Roles.Add(new() { Id = 1, Name = "青岚", Career = 1, Sex = 1 });

        string code = CodeIn(await Answer("SendEmailCode", ("email", mail)));
        Assert.Equal(1012, await Form("updateUser", ("imei", device), ("phone", mail), ("phone_code", code), ("password", "secret"), ("account", guest)));
        // The guest's old name and device no longer log in, while the role is found under the
        // address.
        Assert.Equal(1080, (await LogIn(guest, device)).Number("errortype"));
        string token = (await LogIn(mail, "secret")).Text("password");
        Assert.Contains("青岚", await client.GetStringAsync(Url($"/gmop/api/GetUserRoleList.php?account={mail}&token={token}")));
        Assert.DoesNotContain("name", await client.GetStringAsync(Url($"/gmop/api/GetUserRoleList.php?account={mail}&token=guessed")));
    }

    [Fact]
    public async Task Nobody_binds_a_telephone_to_the_account_of_another()
    {
        await Form("personality", ("account", "mei_01"), ("password", "secret"));
        string code = CodeIn(await Answer("SendPhoneCode", ("phone", "13800000000")));
        (string, string)[] form = [("phone", "13800000000"), ("phone_code", code), ("account", "mei_01")];
        // The code proves the telephone but not the right to the account. The refusal leaves the
        // code valid, so adding the token is enough below.
        Assert.Equal(3000, await Form("updatePhone", form));
        Assert.Equal(3012, await Form("updatePhone", [.. form, ("token", (await LogIn("mei_01", "secret")).Text("password"))]));
        // The account can now be reached by the number but keeps its name.
        Assert.Equal("mei_01", (await LogIn("13800000000", "secret")).Text("account_name"));
    }

    [Fact]
    public async Task Only_the_operators_code_sets_a_new_password_which_ends_all_that_the_old_one_opened()
    {
        const string mail = "mei@example.org";
        string early = CodeIn(await Answer("SendEmailCode", ("email", mail)));
        await Form("RegisterEmail", ("email", mail), ("email_code", early), ("password", "secret"));
        // SendEmailCode shows its code to whoever asks, so a code of that kind must not set a new
        // password.
        Assert.Equal(3000, await Form("RetPassword", ("phone", mail), ("phone_code", early), ("password", "stolen")));

        string token = (await LogIn(mail, "secret")).Text("password");
        // One sign is spent at the login server and a second is left unused. The new password must
        // end the token, the unused sign and the account's ticket.
        Knock(mail, (await Check(mail, token)).Text("sign"));
        string sign = (await Check(mail, token)).Text("sign");
        Assert.Equal(1100, await Form("RetPassword", ("phone", mail), ("phone_code", await ResetCode(mail)), ("password", "better")));
        Assert.Equal((5, -3, null), ((await Check(mail, token)).Number("err_no"), Knock(mail, sign), server.Accounts.Find(mail)!.Ticket));
        Assert.Equal(1080, (await LogIn(mail, "secret")).Number("errortype"));

        for (int i = 0; i < 10; i++) await Form("SendCode", ("phone", mail));
        // One message came from the reset above, so only two of these ten requests reached the
        // operator.
        Assert.Equal(3, told.Count);

        // The two accounts differ only in the case of one letter. A code for one must not open the
        // other, and the attempt must not spend it.
        foreach (string older in new[] { "Bob@example.org", "bob@example.org" }) server.Accounts.Add(older, "secret").Contact = older;
        string code = await ResetCode("bob@example.org");
        Assert.Equal(3000, await Form("RetPassword", ("phone", "Bob@example.org"), ("phone_code", code), ("password", "stolen")));
        Assert.Equal(1100, await Form("RetPassword", ("phone", "bob@example.org"), ("phone_code", code), ("password", "better")));
    }

    [Theory]
    [InlineData("mei_01")]
    [InlineData("13800000000")]
    public async Task A_member_without_an_address_gets_a_new_password_by_name(string name)
    {
        // Whoever has asked for a code before the account existed could otherwise bind its name as his own number.
        string early = CodeIn(await Answer("SendPhoneCode", ("phone", "13800000000")));
        foreach (string one in new[] { name, "stranger" }) await Form("personality", ("account", one), ("password", "secret"));
        string token = (await LogIn("stranger", "secret")).Text("password");
        (string, string)[] binding = [("phone", name), ("phone_code", early), ("account", "stranger"), ("token", token)];
        // In the first case the code belongs to another contact than the name. In the second it
        // matches the number, but that number is by now the name of an account.
        Assert.Equal(3000, await Form("updatePhone", binding));

        Assert.Equal(1100, await Form("RetPassword", ("phone", name), ("phone_code", await ResetCode(name)), ("password", "better")));
        Assert.Equal(name, (await LogIn(name, "better")).Text("account_name"));
        string guest = (await Answer("generate", ("imei", "0123456789abcdef"))).Text("message");
        // A guest, an unknown name and an empty one get the same answer, and none of them causes a
        // message to the operator.
        foreach (string none in new[] { guest, "nobody", "" })
            Assert.Equal("没有这个正式账号，请检查账号名、手机号或邮箱", (await Answer("SendCode", ("phone", none))).Text("message"));
        Assert.Single(told);
    }

    [Fact]
    public async Task Wrong_passwords_slow_down_their_own_account_only()
    {
        server.Accounts.Add("mei", "secret");
        server.Accounts.Add("lan", "secret");
        for (int i = 0; i < 5; i++) await LogIn("mei", "guess");
        // After five wrong guesses the right password is refused as well.
        Assert.Equal(1080, (await LogIn("mei", "secret")).Number("errortype"));
        // Logins that succeed do not count as tries, and the guesses at the other account do not
        // matter here.
        for (int i = 0; i < 6; i++) Assert.Equal(1082, (await LogIn("lan", "secret")).Number("errortype"));
        // Fifteen seconds of the server's time are enough to allow another try.
        server.Step(15);
        Assert.Equal(1082, (await LogIn("mei", "secret")).Number("errortype"));
    }

    [Fact]
    public async Task A_guest_gets_a_free_name_and_its_password_is_not_kept()
    {
        const string device = "0123456789abcdef";
        // A member takes a name of the kind guests get. That the device logs in below shows that
        // the guest has an account of its own.
        await Form("personality", ("account", "guest00002"), ("password", "secret"));
        string guest = (await Answer("generate", ("imei", device))).Text("message");
        // Somebody who knows a guest's name and tries wrong passwords must not be able to lock the guest out.
        for (int i = 0; i < 10; i++) Assert.Equal(1080, (await LogIn(guest, "guess")).Number("errortype"));
        Assert.Equal(1000, (await LogIn(guest, device)).Number("errortype"));
        server.Dispose();
        Assert.DoesNotContain(device, File.ReadAllText(Path.Combine(folder, Database.FileName)));
        // The right is granted to others on purpose, so that its absence after opening proves that
        // the server takes it away.
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(folder, File.GetUnixFileMode(folder) | UnixFileMode.OtherExecute);
        server = Open();
        if (!OperatingSystem.IsWindows()) Assert.Equal(default, File.GetUnixFileMode(folder) & UnixFileMode.OtherExecute);
        Assert.Equal(guest, (await Answer("generate", ("imei", device))).Text("message"));
    }

    [Fact]
    public void A_guest_of_an_older_saved_game_is_still_found_by_its_device()
    {
        // The device stands in the JSON as plain text. The guest must be found by it, and saving
        // the account again must not write it out.
        var guest = JsonSerializer.Deserialize<Account>("""{"Id":1,"Name":"guest00001","Device":"0123456789"}""", SavedJson.Options)!;
        server.Accounts.All.Add(guest);
        Assert.Same(guest, server.Accounts.FindGuest("0123456789"));
        Assert.DoesNotContain("0123456789", JsonSerializer.Serialize(guest, SavedJson.Options));
    }

    /// <summary>
    /// The first address has 19 + 1 + 11 = 31 characters and is accepted; one more is refused.
    /// Knock sends the name in a field of 32. The last case is short enough but ends in a line
    /// break.
    /// </summary>
    [Theory]
    [InlineData("a234567890123456789@example.org", 1015)]
    [InlineData("a2345678901234567890@example.org", 3000)]
    [InlineData("mei@example.org\n", 3000)]
    public async Task An_address_must_fit_the_login_link(string mail, int answer) =>
        Assert.Equal(answer, await Form("SendEmailCode", ("email", mail)));

    [Theory]
    [InlineData("/pass/game/generate", "application/x-www-form-urlencoded", "imei=", 200)]
    [InlineData("/pass/game/SendEmailCode", "application/x-www-form-urlencoded", "email=a@", 20_000)]
    [InlineData("/pass/game/generate", "text/plain", "imei=", 8)]
    [InlineData("/pass/game/generate", "multipart/form-data", "imei=", 8)]
    [InlineData("/gmws/sdkLogin.php", "text/plain", """{"id":"\ud800"}""", 0)]
    [InlineData("/gmws/sdkLogin.php", "text/plain", "[", 0)]
    public async Task Malformed_and_oversized_bodies_get_400(string path, string type, string start, int dots)
    {
        // The dots make a value too long or fill up a body of the wrong type. The JSON cases need
        // none: one holds half of a surrogate pair and the other never closes its bracket.
        var answer = await client.PostAsync(Url(path), new StringContent(start + new string('.', dots), null, type));
        Assert.Equal(HttpStatusCode.BadRequest, answer.StatusCode);
    }

    [Fact]
    public async Task Whoever_registers_without_end_is_told_that_the_server_is_busy_and_players_still_log_in()
    {
        server.Accounts.Add("mei", "secret");
        // ToList starts all 150 requests at once without awaiting them, so the login below has to
        // get through while they are pending.
        var crowd = Enumerable.Range(0, 150).Select(i => Answer("personality", ("account", $"member{i}"), ("password", "secret"))).ToList();
        Assert.NotEqual("", (await LogIn("mei", "secret")).Text("password"));
        var answers = await Task.WhenAll(crowd);
        Assert.Contains(answers, answer => answer.Number("errortype") == 1001);
        Assert.Contains(answers, answer => answer.Text("message").Contains("繁忙"));
    }

    [Fact]
    public async Task Accounts_that_nobody_plays_make_room_for_new_ones()
    {
        server.Dispose();
        // With room for two players, two registrations fit and the next is refused.
        server = Open(mostPlayers: 2);
        await Register(2);
        // The role is what protects member0 from being replaced later.
        server.Accounts.Find("member0")!.Roles.Add(new() { Id = 1, Name = "mei", Career = 1, Sex = 1 });
        server.Step(60);
        // Two more accounts can be created by now, and a third one replaces the account that has no role.
        await Register(3);
        server.Dispose();
        server = Open();
        // Member1 had no role and was the oldest such account, so it made room for the last one.
        Assert.Equal(["member0", "member2", "member3", "member4"], server.Accounts.All.Select(account => account.Name));

        async Task Register(int fitting)
        {
            // Names go on from the number of accounts: the first call makes member0 and member1,
            // the second member2 to member4.
            int first = server.Accounts.All.Count;
            for (int i = first; i < first + fitting; i++) Assert.Equal(1001, await Form("personality", ("account", $"member{i}"), ("password", "secret")));
            Assert.Equal(3000, await Form("personality", ("account", "member9"), ("password", "secret")));
        }
    }

    [Fact]
    public async Task Idle_connections_keep_nobody_out()
    {
        server.Accounts.Add("mei", "secret");
        var idle = new List<Socket>();
        // These connections send nothing, and a login must still get through beside them.
        for (int i = 0; i < 1100; i++)
        {
            idle.Add(new(SocketType.Stream, ProtocolType.Tcp));
            idle[^1].Connect(IPAddress.Loopback, server.WebPort);
        }
        Assert.NotEqual("", (await LogIn("mei", "secret")).Text("password"));
        // The server has sent nothing on them, so a socket that becomes readable is one that it
        // has closed.
        Assert.True(SpinWait.SpinUntil(() => idle.Exists(static one => one.Poll(0, SelectMode.SelectRead)), TimeSpan.FromSeconds(60)));
        idle.ForEach(socket => socket.Dispose());
    }

    [Fact]
    public async Task The_world_goes_on_while_passwords_are_hashed()
    {
        // One watch measures the whole time, the other only the time spent waiting in Ask. Their
        // ratio is the share in which the world could not answer, and a quarter is the most
        // allowed.
        Stopwatch all = Stopwatch.StartNew(), lockedOut = new();
        var registering = Task.Run(async () =>
        {
            for (int i = 0; i < 30; i++) await Form("personality", ("account", $"member{i}"), ("password", "secret"));
        });
        while (!registering.IsCompleted)
        {
            // The pause spreads the questions over the time of the registrations.
            Thread.Sleep(1);
            lockedOut.Start();
            server.Ask(() => 0);
            lockedOut.Stop();
        }
        await registering;
        Assert.InRange(lockedOut.Elapsed / all.Elapsed, 0, 0.25);
    }

    /// <summary>
    /// The slashes are written as %2F because the client would otherwise resolve the ".." itself,
    /// and the server would not see such a path.
    /// </summary>
    [Theory]
    [InlineData("assets/resources/a.trove", HttpStatusCode.OK)]
    [InlineData("realm.db", HttpStatusCode.NotFound)]
    [InlineData("..%2Frealm.db", HttpStatusCode.NotFound)]
    [InlineData("assets%2Fresources%2F..%2F..%2Frealm.db", HttpStatusCode.NotFound)]
    public async Task Only_archives_can_be_fetched(string path, HttpStatusCode expected) =>
        Assert.Equal(expected, (await client.GetAsync(Url("/resources/" + path))).StatusCode);

    /// <summary>
    /// Port 0 lets the system choose a free one, which Url then reads from the server. The signing
    /// key must be the default key of Check. A test that calls this again must have disposed the
    /// earlier server on the folder.
    /// </summary>
    Server Open(int mostPlayers = 500)
    {
        Directory.CreateDirectory(Path.Combine(folder, "assets/resources"));
        File.WriteAllText(Path.Combine(folder, "assets/resources/a.trove"), "a");
        var opened = new Server(new(Data: folder, WebPort: 0) { Resources = folder, SigningKey = "key", TellOperator = told.Add, MostPlayers = mostPlayers });
        opened.OpenWeb();
        return opened;
    }

    string Url(string path) => $"http://127.0.0.1:{server.WebPort}{path}";

    /// <summary>
    /// Does not look at the HTTP status; a reply that is no JSON object with the wanted field fails
    /// the test when it is read.
    /// </summary>
    async Task<Reply> Answer(string service, params (string Name, string Value)[] form)
    {
        var body = new FormUrlEncodedContent(form.Select(f => KeyValuePair.Create(f.Name, f.Value)));
        return new(await (await client.PostAsync(Url("/pass/game/" + service), body)).Content.ReadAsStringAsync());
    }

    async Task<int> Form(string service, params (string Name, string Value)[] form) => (await Answer(service, form)).Number("errortype");

    /// <summary>
    /// The password travels as "sid", and the token comes back in the field "password".
    /// </summary>
    async Task<Reply> LogIn(string name, string password)
    {
        var body = new StringContent(JsonSerializer.Serialize(new { id = name, sdk = 9999, sid = password, gameId = 1 }));
        return new(await (await client.PostAsync(Url("/gmws/sdkLogin.php"), body)).Content.ReadAsStringAsync());
    }

    async Task<Reply> Check(string name, string token, string key = "key")
    {
        // The digest covers name, token, act 2, t 17, uid u, sdk 9999, devid d and then the key,
        // joined without separators, which gives "217u9999d" in the middle. Whoever changes a
        // value in the query must change it here too.
        string digest = Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(System.Text.Encoding.UTF8.GetBytes($"{name}{token}217u9999d{key}")));
        return new(await client.GetStringAsync(Url($"/gmws/account_banhao_mgr.php?n={name}&p={token}&act=2&k={digest}&t=17&uid=u&sdk=9999&devid=d")));
    }

    /// <summary>Tries to log in at the login server. Gives the number of the account, or the reason why it is refused.</summary>
    int Knock(string name, string sign)
    {
        // Each knock is a new connection and expects exactly one message, whose first four bytes
        // hold the result.
        var door = new Visitor(server, server.LoginPort);
        door.Send(new FrameWriter(eC2GType.C2LS_LoginReq).Text(name, 32).I32(9999).U32(1).U32(1).Text(sign, 32));
        return BitConverter.ToInt32(Assert.Single(door.Read()).Body);
    }

    /// <summary>
    /// Also proves that the web reply does not give the code away. It takes the latest message to
    /// the operator, so no other request may come between.
    /// </summary>
    async Task<string> ResetCode(string contact)
    {
        Assert.Equal("", CodeIn(await Answer("SendCode", ("phone", contact))));
        // The contact is removed first because a telephone number contains six digits in a row,
        // which would be taken for the code.
        return SixDigits().Match(told[^1].Replace(contact, "")).Value;
    }

    /// <summary>
    /// Gives an empty string when the message holds no six digits in a row, which ResetCode relies
    /// on.
    /// </summary>
    static string CodeIn(Reply reply) => SixDigits().Match(reply.Text("message")).Value;

    [GeneratedRegex("[0-9]{6}")] private static partial Regex SixDigits();

    sealed class Reply(string json)
    {
        readonly JsonElement fields = JsonDocument.Parse(json).RootElement;
        public int Number(string name) => fields.GetProperty(name).GetInt32();
        public string Text(string name) => fields.GetProperty(name).GetString()!;
    }
}
