/*
 * Has a running Server offer archives over HTTP from a temporary folder and checks how the client
 * fetches, keeps, rejects and uses them. The constructor puts the first archive in place, opens
 * the web server and points BundleMemManager to it. Offer replaces the archive on the server,
 * Finish runs a loading routine to its end, and Cached shows what is left on the client's disk.
 */
using System.Text;
using Realm;

namespace Client.Tests;

/// <summary>Tests archives that the asset server offers with their versions.</summary>
public sealed class WebCacheTests : IDisposable
{
    readonly World world = new();
    readonly string offered = Directory.CreateTempSubdirectory("bundles-test-").FullName;
    readonly Server web;
    readonly BundleItem item = new() { bundleName = "beasts", bundleType = EBundleType.eBundleMonster, subTemplates = ["wolf"] };

    public WebCacheTests()
    {
        Offer(Archive("grey"));
        // Port 0 lets the system choose a free port, so the address can be put together only after
        // OpenWeb.
        web = new(new(WebPort: 0) { Resources = offered });
        web.OpenWeb();
        BundleMemManager.ASSET_URL_SERVER = $"http://127.0.0.1:{web.WebPort}/resources/";
    }

    /// <summary>
    /// The second star also catches names that go on behind the ending, so leftovers of a download
    /// would be noticed.
    /// </summary>
    string[] Cached => [.. Directory.GetFiles(world.Stage.Data, "*.trove*", SearchOption.AllDirectories).Select(Path.GetFileName)!];

    public void Dispose()
    {
        // The client stops first and the server second; the folder is deleted when neither needs
        // it any more.
        world.Dispose();
        web.Dispose();
        Directory.Delete(offered, recursive: true);
    }

    [Fact]
    public void An_archive_is_fetched_once_for_each_version()
    {
        // An item of the same type that does not list the wolf and has no file on the server. The
        // search must pass over it and find the archive by its subTemplates.
        BundleMemManager.Instance.addBundleItem(new() { bundleName = "birds", bundleType = item.bundleType }, true, false);
        BundleMemManager.Instance.addBundleItem(item, true, false);
        Assert.Equal("grey", Wolf());
        Offer(Archive("white"));
        // The file on the server has changed but its version has not, so the kept archive answers.
        // Only a new version leads to a new download, and the old file is then removed.
        Assert.Equal("grey", Wolf());
        item.bundleVersion = 2;
        Assert.Equal("white", Wolf());
        Assert.Equal(["2.trove"], Cached);

        string? Wolf()
        {
            Template? wolf = null;
            Finish(BundleMemManager.Instance.loadTemplateFromCache(item.bundleType, "Models/wolf", template => wolf = template));
            return wolf?.Name;
        }
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("changed")]
    [InlineData("no archive")]
    public void A_damaged_archive_is_not_kept(string fault)
    {
        byte[] archive = Archive("grey");
        // Raises one byte, which turns "grey" into "hrey". Length and structure stay intact, so
        // just a comparison of checksums can notice it. The text must lie uncompressed in the
        // archive, or IndexOf would give -1 and the access would throw.
        if (fault == "changed") archive[archive.AsSpan().IndexOf("grey"u8)]++;
        // The three faults are an archive without its last nine bytes, one with a wrong byte, and
        // a web page in place of an archive.
        Offer(fault == "cut" ? archive[..^9] : fault == "changed" ? archive : "<html>"u8.ToArray());
        var loader = new AssetBundleLoader();
        Finish(loader.LoadBundle<Template>(BundleMemManager.getBundleUrl() + "beasts.trove", 1, null));
        Assert.Null(loader.Obj);
        Assert.Empty(Cached);
        Assert.Contains(world.Texts, text => text.StartsWith("beasts.trove has not come", StringComparison.Ordinal));
    }

    /// <summary>The cave is a dungeon, and one archive is listed for dungeons. Another listed archive can't be downloaded, but the player must enter
    /// the map all the same.</summary>
    [Fact]
    public void Each_map_gets_its_archive_on_the_loading_screen()
    {
        var assets = BundleMemManager.Instance;
        BundleMemManager.debugVersion = false;
        assets.initLoadUseResource();
        item.bundleType = EBundleType.eBundleRaid;
        assets.addBundleItem(item, true, false);
        assets.addBundleItem(new() { bundleName = "absent", bundleType = EBundleType.eBundleCommon }, true, false);
        world.Enter();
        Assert.Empty(assets.sceneTemplates);
        // The cave brings in one template, and the map after it none, so leaving the cave must
        // also free what was loaded for it.
        foreach (var (map, number, wolves) in ((uint, uint, int)[])[(200100011, 201, 1), (100000020, 102, 0)])
        {
            world.Server.Players.Values.Single().Travel(new(map, number, 30, 20));
            // The flag alone could still be set from the map before, so the number of the map is
            // checked with it.
            Assert.True(world.Until(() => SceneManager.Instance.currentMapID == map && Global.m_bInGame));
            Assert.Equal(wolves, assets.sceneTemplates.Count);
        }
    }

    void Finish(System.Collections.IEnumerator steps)
    {
        var routine = world.Main.Run(steps);
        Assert.True(world.Until(() => routine.Done));
    }

    void Offer(byte[] archive) => File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(offered + "/android").FullName, "beasts.trove"), archive);

    /// <summary>
    /// The fur becomes the name of the template's node, by which the tests tell one version from
    /// another.
    /// </summary>
    static byte[] Archive(string fur) => Land.Zip([("wolf.layout", Encoding.UTF8.GetBytes(fur + " node"))]);
}
