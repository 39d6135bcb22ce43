using System.Diagnostics;
using System.IO.Compression;
using Realm;

namespace Client.Tests;

public sealed class UpdateTests : IDisposable
{
    const string Archive = "assets/resources/gift.trove";

    readonly ClientStage stage = new();
    readonly string offered = Directory.CreateTempSubdirectory("resources-test-").FullName;
    readonly byte[] content = ArchiveOf(300_000);
    readonly Server realm;

    public UpdateTests()
    {
        for (int i = 0; i < 20; i++) Offer($"assets/resources/more/{i}.trove", ArchiveOf(i * 1000));
        Offer(Archive, content);
        realm = new(new(WebPort: 0) { Resources = offered, ResourceVersion = 7 });
        realm.OpenWeb();
        stage.AddGame();
        Prefs.Set("XIEYIISNEEDSHOW", 1);
    }

    ClientSettings Settings => new() { WebHost = $"127.0.0.1:{realm.WebPort}", AccountHost = $"127.0.0.1:{realm.WebPort}" };
    string Kept => Path.Combine(stage.Data, Settings.ServerFolder.TrimEnd('/'));
    string Waiting => Path.Combine(Kept, "update", Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(content)));

    public void Dispose()
    {
        stage.Dispose();
        realm.Dispose();
        Directory.Delete(offered, recursive: true);
    }

    /// <summary>Whatever an earlier attempt has left behind, all files must be complete in the end, and the game must go on.</summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(100_000, false)]
    [InlineData(int.MaxValue, false)]
    [InlineData(100_000, true)]
    public void New_archives_come_before_the_login(int alreadyThere, bool damaged)
    {
        if (alreadyThere > 0)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Waiting)!);
            byte[] part = content[..Math.Min(alreadyThere, content.Length)];
            if (damaged) part[5]++;
            File.WriteAllBytes(Waiting, part);
        }
        Start();
        Confirm();
        if (damaged)
        {
            Assert.True(Until(() => CheckVersion.instance!.ask!.Active));
            Assert.Contains(stage.Complaints, c => c.Contains("damaged"));
            Assert.False(File.Exists(Path.Combine(Kept, Archive)));
            Confirm();
            Assert.True(Until(() => CheckVersion.instance!.ask!.Active));
            Confirm();
        }
        Assert.True(Until(() => Scenes.Current == "CreateRole"), string.Join("\n", stage.Complaints));
        Assert.Equal(content, File.ReadAllBytes(Path.Combine(Kept, Archive)));
        Assert.Equal(ArchiveOf(19_000).Length, new FileInfo(Path.Combine(Kept, "assets/resources/more/19.trove")).Length);
        Assert.Equal(7, CacheManager.GetInstance().sourceVersion);
        Assert.Equal(Kept, Pack.UpdateFolder);
    }

    [Theory]
    [InlineData("../../evil.trove")]
    [InlineData("assets/resources/../../evil.trove")]
    [InlineData("/etc/evil.trove")]
    [InlineData("assets/resources/evil.sh")]
    [InlineData("assets/resources/luascripts.trove")]
    [InlineData("assets/resources/./luascripts.trove")]
    [InlineData("assets/resources//luascripts.trove")]
    [InlineData(@"assets/resources/\\luascripts.trove")]
    public void A_list_puts_nothing_elsewhere_and_brings_no_scripts(string path)
    {
        string digest = new('a', 64);
        Assert.Null(AssetBundleCompare.Read($$"""{"files":[{"path":"{{path}}","size":1,"sha256":"{{digest}}"}]}"""));
    }

    [Theory]
    [InlineData("""{"files":[{}]}""")]
    [InlineData("""{"files":[null]}""")]
    [InlineData("""{"files":[{"path":"assets/resources/a.trove"}]}""")]
    public void A_list_with_gaps_is_no_list(string list) => Assert.Null(AssetBundleCompare.Read(list));

    [Fact]
    public void A_junk_archive_gives_way_to_the_programs_own_and_no_update_reaches_another_world()
    {
        Offer("assets/resources/config.trove", "junk"u8.ToArray());
        Start();
        Confirm();
        Assert.True(Until(() => Scenes.Current == "CreateRole"), string.Join("\n", stage.Complaints));
        Assert.Contains(stage.Complaints, c => c.Contains("config.trove is damaged"));
        Assert.True(Pack.BuiltIn.Has<Text>("gift"));

        stage.Restart();
        Game.Start(Settings with { IsOwnWorld = true, WebHost = "127.0.0.1:1" });
        Assert.True(Until(() => Scenes.Current == "CreateRole"), string.Join("\n", stage.Complaints));
        Assert.False(Pack.BuiltIn.Has<Text>("gift"));
    }

    static byte[] ArchiveOf(int size)
    {
        var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create))
        using (var entry = zip.CreateEntry("gift.txt", CompressionLevel.NoCompression).Open())
            entry.Write([.. Enumerable.Range(0, size).Select(i => (byte)(i * 7 + i / 251))]);
        return bytes.ToArray();
    }

    void Start()
    {
        Game.Start(Settings);
        Assert.True(Until(() => CheckVersion.instance?.ask?.Active == true), string.Join("\n", stage.Complaints));
    }

    /// <summary>Waits before it clicks, as a click too soon after the last one is ignored.</summary>
    void Confirm()
    {
        double next = Time.RealNow + 0.6;
        Until(() => Time.RealNow > next);
        Assert.True(stage.Host.Tap(CheckVersion.instance!.ask!.Find("btnSure")), string.Join("\n", stage.Complaints));
    }

    bool Until(Func<bool> done)
    {
        // The files are downloaded in real time, which can take long on a busy machine.
        for (var clock = Stopwatch.StartNew(); !done() && clock.Elapsed.TotalSeconds < 60; Thread.Sleep(1)) stage.Host.Step();
        return done();
    }

    void Offer(string path, byte[] bytes)
    {
        string file = Path.Combine(offered, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, bytes);
    }
}
