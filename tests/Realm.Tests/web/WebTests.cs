using System.Net;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace RealmTests;

public sealed partial class WebTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("realm-web-test-").FullName;
    readonly HttpClient client = new();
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
        Assert.DoesNotContain("secret", File.ReadAllText(Path.Combine(folder, Database.FileName)));
        server = Open();

        Assert.Equal(1080, (await LogIn("mei_01", "Secret")).Number("errortype"));
        string token = (await LogIn("mei_01", "secret")).Text("password");
        Assert.Equal(2, (await Check("mei_01", "guessed")).Number("err_no"));
        Assert.Equal(1, (await Check("nobody", token)).Number("err_no"));
        Assert.Equal(5, (await Check("mei_01", token, key: "wrong")).Number("err_no"));
        string sign = (await Check("mei_01", token)).Text("sign");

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
        Assert.Equal(3000, await Form("RegisterPhone", ("phone", phone), ("phone_code", code + "1"), ("password", "secret")));
        Assert.Equal(1000, await Form("RegisterPhone", ("phone", phone), ("phone_code", code), ("password", "secret")));

        code = CodeIn(await Answer("SendCode", ("phone", phone)));
        for (int i = 0; i < 5; i++) Assert.Equal(3000, await Form("CheckCode", ("phone", phone), ("phone_code", "guess")));
        Assert.Equal(3000, await Form("CheckCode", ("phone", phone), ("phone_code", code)));
        code = CodeIn(await Answer("SendCode", ("phone", phone)));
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
        Assert.Equal(3000, await Form("updatePhone", form));
        Assert.Equal(3012, await Form("updatePhone", [.. form, ("token", (await LogIn("mei_01", "secret")).Text("password"))]));
    }

    [Theory]
    [InlineData("assets/resources/a.trove", HttpStatusCode.OK)]
    [InlineData("realm.db", HttpStatusCode.NotFound)]
    [InlineData("..%2Frealm.db", HttpStatusCode.NotFound)]
    [InlineData("assets%2Fresources%2F..%2F..%2Frealm.db", HttpStatusCode.NotFound)]
    public async Task Only_archives_can_be_fetched(string path, HttpStatusCode expected) =>
        Assert.Equal(expected, (await client.GetAsync(Url("/resources/" + path))).StatusCode);

    Server Open()
    {
        Directory.CreateDirectory(Path.Combine(folder, "assets/resources"));
        File.WriteAllText(Path.Combine(folder, "assets/resources/a.trove"), "a");
        var opened = new Server(new(Data: folder, WebPort: 0) { Resources = folder, SigningKey = "key" });
        opened.OpenWeb();
        return opened;
    }

    string Url(string path) => $"http://127.0.0.1:{server.WebPort}{path}";

    async Task<Reply> Answer(string service, params (string Name, string Value)[] form)
    {
        var body = new FormUrlEncodedContent(form.Select(f => KeyValuePair.Create(f.Name, f.Value)));
        return new(await (await client.PostAsync(Url("/pass/game/" + service), body)).Content.ReadAsStringAsync());
    }

    async Task<int> Form(string service, params (string Name, string Value)[] form) => (await Answer(service, form)).Number("errortype");

    async Task<Reply> LogIn(string name, string password)
    {
        var body = new StringContent(JsonSerializer.Serialize(new { id = name, sdk = 9999, sid = password, gameId = 1 }));
        return new(await (await client.PostAsync(Url("/gmws/sdkLogin.php"), body)).Content.ReadAsStringAsync());
    }

    async Task<Reply> Check(string name, string token, string key = "key")
    {
        string digest = Convert.ToHexStringLower(System.Security.Cryptography.MD5.HashData(System.Text.Encoding.UTF8.GetBytes($"{name}{token}217u9999d{key}")));
        return new(await client.GetStringAsync(Url($"/gmws/account_banhao_mgr.php?n={name}&p={token}&act=2&k={digest}&t=17&uid=u&sdk=9999&devid=d")));
    }

    /// <summary>The account's number, or why the login link refuses it.</summary>
    int Knock(string name, string sign)
    {
        var door = new Visitor(server, server.LoginPort);
        door.Send(new FrameWriter(eC2GType.C2LS_LoginReq).Text(name, 32).I32(9999).U32(1).U32(1).Text(sign, 32));
        return BitConverter.ToInt32(Assert.Single(door.Read()).Body);
    }

    static string CodeIn(Reply reply) => SixDigits().Match(reply.Text("message")).Value;

    [GeneratedRegex("[0-9]{6}")] private static partial Regex SixDigits();

    sealed class Reply(string json)
    {
        readonly JsonElement fields = JsonDocument.Parse(json).RootElement;
        public int Number(string name) => fields.GetProperty(name).GetInt32();
        public string Text(string name) => fields.GetProperty(name).GetString()!;
    }
}
