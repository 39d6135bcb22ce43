/*
 * Checks the archives beneath the assets: how their paths are written, who keeps them loaded,
 * which variant is chosen and when they are given back. Tests that need a list of dependencies
 * call Start, which packs the archives, writes the list and steps the host until
 * AssetBundleManager has read it. At turns a short name into the path that AssetBundleManager
 * expects. The later tests turn to BundleMemManager, AssetsManager and the preload component,
 * which handle archives in their own ways.
 */
namespace Client.Tests;

public sealed class BundleTests : IDisposable
{
    const string Folder = "assets/resources/";

    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("Resources/UI/x")]
    [InlineData("UI/x")]
    [InlineData("Assets/Resources/UI/x")]
    public void Every_way_to_write_a_path_names_the_same_archive(string path)
    {
        // Rewrites the variable in place, adding whatever part of the prefix is missing.
        AssetBundleLoadManager.getResourcePath(ref path);
        Assert.Equal("Assets/Resources/UI/x", path);
        // ToLowerWithOne lowers a complete path and appends the ending, while ToLowerWithTwo also
        // puts the folder in front. Both must meet at assets/resources/ui/x.trove, or one archive
        // would be known under two keys.
        Assert.Equal(Folder + "ui/x.trove", AssetBundleLoadManager.ToLowerWithOne(path, ".trove"));
        Assert.Equal(Folder + "ui/x.trove", AssetBundleLoadManager.ToLowerWithTwo("UI/x", Folder, ".trove"));
    }

    [Fact]
    public void Files_have_the_digests_that_other_programs_find()
    {
        string file = Path.Combine(stage.Folder, "digits");
        File.WriteAllText(file, "123456789");
        // CBF43926 is the well-known check value of CRC-32 for these nine digits. The CRC comes in
        // capitals and the MD5 in small letters, so comparisons with stored digests depend on the
        // case.
        Assert.Equal(("CBF43926", "25f9e794323b453885f5181f1b624d0b"), (AssetBundleUtility.GetCRC32(file), AssetBundleUtility.GetMd5(file)));
        File.WriteAllText(file, "");
        // The CRC of no bytes is zero, written without padding to eight digits.
        Assert.Equal("0", AssetBundleUtility.GetCRC32(file));
    }

    /// <summary>The archives of the window and of the figure need that of the frame, which needs that of the paint. The first two also need each
    /// other.</summary>
    [Fact]
    public void An_archive_stays_as_long_as_anything_that_needs_it()
    {
        Start("window\tframe\tfigure", "figure\tframe\twindow", "frame\tpaint");
        Assert.NotNull(AssetBundleManager.GetAssetBundle(At("window")));
        Assert.NotNull(AssetBundleManager.GetAssetBundle(At("figure")));
        // The figure still needs the window, the frame and, through the frame, the paint, so all
        // four archives stay although the window was given back.
        Assert.Equal(4, AssetBundleManager.UnLoadAssetBundle(At("window")));
        Assert.NotNull(AssetBundleManager.GetLoadedAssetBundle(At("paint"), out _));
        // With the last request gone, the window and the figure must not keep each other alive;
        // the whole set goes, down to the paint.
        Assert.Equal(0, AssetBundleManager.UnLoadAssetBundle(At("figure")));
        Assert.Null(AssetBundleManager.GetLoadedAssetBundle(At("paint"), out _));
        // Giving back what has already gone yields 0 again and must not throw.
        Assert.Equal(0, AssetBundleManager.UnLoadAssetBundle(At("figure")));
    }

    [Fact]
    public void An_archive_that_was_missing_is_there_after_an_update()
    {
        Start();
        var failed = AssetBundleManager.LoadAssetAsync<Text>(At("late"), "late");
        // A missing archive ends the request at once, without a step. The asset is null, and the
        // reason can be read from GetLoadedAssetBundle.
        Assert.True(failed.IsDone());
        Assert.Null(failed.GetAsset<Text>());
        Assert.Null(AssetBundleManager.GetLoadedAssetBundle(At("late"), out string? error));
        Assert.Contains("not a valid", error);
        Assert.Single(stage.Complaints);

        stage.Add("late.txt", "here");
        // The failure was remembered for this path. After rInitialize the same request must load
        // the new file and leave no error behind.
        AssetBundleManager.rInitialize();
        var loading = AssetBundleManager.LoadAssetAsync<Text>(At("late"), "late");
        stage.Host.StepUntil(loading.IsDone);
        Assert.Equal("here", loading.GetAsset<Text>()?.Content);
        Assert.NotNull(AssetBundleManager.GetLoadedAssetBundle(At("late"), out error));
        Assert.Null(error);
    }

    [Fact]
    public void The_machine_gets_the_kind_of_archive_that_it_prefers()
    {
        // Start skips names with a dot when it packs, though it lists them, so the two variants
        // are packed below with contents that tell them apart.
        Start("icons.hd", "icons.sd", "plain");
        stage.Add("icons.hd", "icons.hd.txt", "sharp");
        stage.Add("icons.sd", "icons.sd.txt", "small");
        // The order is the preference: sd wins here, although hd is active too and stands first in
        // the list of archives.
        AssetBundleManager.ActiveVariants = ["sd", "hd"];
        Assert.Equal("small", BundleMemManager.Instance.getAssetByName<Text>("Icons")?.Content);
        AssetBundleManager.ActiveVariants = ["hd"];
        var loading = AssetBundleManager.LoadAssetAsync<Text>(At("icons"), "icons");
        stage.Host.StepUntil(loading.IsDone);
        Assert.Equal("sharp", loading.GetAsset<Text>()?.Content);
        // An archive without variants keeps its name.
        Assert.Equal(At("plain"), AssetBundleManager.RemapVariantName(At("plain")));
    }

    [Fact]
    public void A_copied_template_gives_its_archive_back_but_stays()
    {
        stage.Add("a.layout", "a node");
        Start();
        BundleMemManager.Instance.instantiateObj(BundleMemManager.Instance.getTemplateByName("a"), false);
        Assert.NotNull(AssetBundleManager.GetLoadedAssetBundle(At("a"), out _));
        // Fifteen steps of 0.2 make three seconds, after which the archive has been given back
        // while the template remains in the pool.
        for (int i = 0; i < 15; i++) stage.Host.Step(0.2f);
        Assert.Null(AssetBundleManager.GetLoadedAssetBundle(At("a"), out _));
        // The key is found in either case: the template was loaded as "a" and is asked for as "A".
        Assert.True(AssetBundleLoadManager.Instance.CheckHasTheKey("A"));
        AssetBundleLoadManager.Instance.UnLoadAssetBundleFromPool("a");
        Assert.False(AssetBundleLoadManager.Instance.CheckHasTheKey("a"));
    }

    [Fact]
    public void Only_what_other_maps_need_outlives_the_map()
    {
        var assets = BundleMemManager.Instance;
        // Registers one archive that other maps share and one that belongs to a boss, each with
        // its template, in the way a loaded scene would leave them.
        foreach (var (name, type) in ((string, EBundleType)[])[("common", EBundleType.eBundleCommon), ("boss", EBundleType.eBundleBoss)])
        {
            stage.Add(name, name + ".layout", name + " node");
            assets.addBundleItem(new() { bundleName = name, bundleType = type }, true, false);
            assets.addBundleByType(type);
            var archive = Pack.Open(Path.Combine(stage.Folder, At(name)))!;
            assets.addBundleToMem(name + ".trove", archive);
            // Names the archive along with the template, so that both can be dropped together when
            // the scene is freed.
            assets.addSceneTemplate(name, name + ".trove", archive.Load<Template>(name)!);
        }
        Assert.Equal(["boss.trove"], assets.getNeedFreeBundles());
        // The report is written before the scene is freed, while boss.trove still counts as
        // loaded.
        MemoryStatic.PrintMemInfo();
        Assert.Contains("loaded: boss.trove", new FileManager("MemBundleInfo.txt").Read());
        assets.FreeSceneBundles();
        Assert.Equal(["common.trove"], assets.AllSceneBundles.Keys);
        Assert.Equal(["common"], assets.sceneTemplates.Keys);
        // Being listed is not enough: the shared template itself must have survived the freeing.
        Assert.True(assets.sceneTemplates["common"].Exists);
    }

    [Fact]
    public void A_whole_file_goes_with_the_last_who_asked_for_it()
    {
        // The archive StreamingAssets holds the list of needs, here that icons needs paint.
        foreach (var (name, content) in ((string, string)[])[("StreamingAssets", "icons\tpaint"), ("icons", "i"), ("paint", "p")])
        {
            stage.Add(name, name + ".txt", content);
            // AssetsManager looks for bare file names directly in the folder, so each packed
            // archive is moved there and loses its ending.
            File.Move(Path.Combine(stage.Folder, At(name.ToLowerInvariant())), Path.Combine(stage.Folder, name));
        }
        var icon = Assert.Single(AssetsManager.LoadObjectDependencies("icons")!);
        // A request of its own for the paint, in other letters, besides the one that came through
        // the icons.
        var paint = Assert.Single(AssetsManager.LoadObjectsFromAB("PAINT")!);
        AssetsManager.ReleaseObjectDependencies("icons");
        // Releasing the icons frees them, but the paint stays for whoever asked for it directly.
        Assert.Equal((false, true), (icon.Exists, paint.Exists));
        AssetsManager.ReleaseObjectFromAB("paint");
        AssetsManager.ReleaseObjectFromAB("paint");
        Assert.False(paint.Exists);
        Assert.Null(AssetsManager.LoadObjectsFromAB("nothing"));
    }

    [Fact]
    public void A_first_scene_leads_to_the_game()
    {
        stage.Add("Scenes/InitLevel.layout", "level node");
        var way = new Node("way").Add<preload>();
        // The node of the preload component disappears once its work is done, so its end is the
        // signal to look at the scene.
        Assert.True(stage.Host.StepUntil(() => !way.Exists));
        Assert.Equal("InitLevel", Scenes.Current);
        Assert.Null(AssetBundleManager.GetLoadedAssetBundle(At("scenes/initlevel"), out _));
    }

    static string At(string name) => Folder + name + ".trove";

    /// <param name="needs">Lines with the short name of an archive and, behind tabs, the names of the archives that it needs.</param>
    void Start(params string[] needs)
    {
        // Collects the names on both sides of the tabs and packs each once, with its own name as
        // content. The paint is always added, so Start() without lines still has an archive to
        // pack.
        foreach (string name in needs.SelectMany(static n => n.Split('\t')).Append("paint").Where(static n => !n.Contains('.')).Distinct())
            stage.Add(name + ".txt", name);
        // Writes the list with full paths: "frame\tpaint" becomes
        // "assets/resources/frame.trove\tassets/resources/paint.trove".
        stage.Add("android.txt", string.Join('\n', needs.Select(static n => string.Join('\t', n.Split('\t').Select(At)))));
        var list = AssetBundleManager.Initialize();
        stage.Host.StepUntil(list.IsDone);
    }
}
