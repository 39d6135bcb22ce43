using Realm;

namespace Client.Tests;

public sealed class UpdateTests : IDisposable
{
    const string Archive = "assets/resources/gift.trove";

    readonly ClientStage stage = new();
    readonly string offered = Directory.CreateTempSubdirectory("resources-test-").FullName;
    readonly byte[] content = [.. Enumerable.Range(0, 300_000).Select(i => (byte)(i * 7 + i / 251))];
    readonly Server realm;

    public UpdateTests()
    {
        for (int i = 0; i < 20; i++) Offer($"assets/resources/more/{i}.trove", content[..(i * 1000)]);
        Offer(Archive, content);
        realm = new(new(WebPort: 0) { Resources = offered, ResourceVersion = 7 });
        realm.OpenWeb();
        stage.AddGame();
        Prefs.Set("XIEYIISNEEDSHOW", 1);
    }

    string Waiting => Path.Combine(stage.Data, "update", Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(content)));

    public void Dispose()
    {
        stage.Dispose();
        realm.Dispose();
        Directory.Delete(offered, recursive: true);
    }

    /// <summary>Whatever an earlier attempt has left, in the end everything is there, and the game goes on.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(100_000, false)]
    [InlineData(300_000, false)]
    [InlineData(100_000, true)]
    public void New_archives_come_before_the_login(int alreadyThere, bool damaged)
    {
        if (alreadyThere > 0)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Waiting)!);
            byte[] part = content[..alreadyThere];
            if (damaged) part[5]++;
            File.WriteAllBytes(Waiting, part);
        }
        Start();
        Confirm();
        if (damaged)
        {
            Assert.True(Until(() => CheckVersion.instance!.ask!.Active));
            Assert.Contains(stage.Complaints, c => c.Contains("damaged"));
            Assert.False(File.Exists(Path.Combine(stage.Data, Archive)));
            Confirm();
            Assert.True(Until(() => CheckVersion.instance!.ask!.Active));
            Confirm();
        }
        Assert.True(Until(() => Scenes.Current == "CreateRole"), string.Join("\n", stage.Complaints));
        Assert.Equal(content, File.ReadAllBytes(Path.Combine(stage.Data, Archive)));
        Assert.Equal(19_000, new FileInfo(Path.Combine(stage.Data, "assets/resources/more/19.trove")).Length);
        Assert.Equal(7, CacheManager.GetInstance().sourceVersion);
        Assert.True(Pack.Updated);
    }

    [Theory]
    [InlineData("../../evil.trove")]
    [InlineData("assets/resources/../../evil.trove")]
    [InlineData("/etc/evil.trove")]
    [InlineData("assets/resources/evil.sh")]
    [InlineData("assets/resources/luascripts.trove")]
    public void A_list_puts_nothing_elsewhere_and_brings_no_scripts(string path)
    {
        string digest = new('a', 64);
        Assert.Null(AssetBundleCompare.Read($$"""{"files":[{"path":"{{path}}","size":1,"sha256":"{{digest}}"}]}"""));
    }

    void Start()
    {
        string web = $"127.0.0.1:{realm.WebPort}";
        Game.Start(new() { WebHost = web, AccountHost = web });
        Assert.True(Until(() => CheckVersion.instance?.ask?.Active == true), string.Join("\n", stage.Complaints));
    }

    void Confirm()
    {
        Assert.True(stage.Host.Tap(CheckVersion.instance!.ask!.Find("btnSure")), string.Join("\n", stage.Complaints));
    }

    bool Until(Func<bool> done)
    {
        for (int i = 0; i < 3000 && !done(); i++)
        {
            stage.Host.Step();
            Thread.Sleep(1);
        }
        return done();
    }

    void Offer(string path, byte[] bytes)
    {
        string file = Path.Combine(offered, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }
}
