/*
 * Checks how BundleMemManager finds, loads, copies and frees assets, on a stage that is built anew
 * for each test and torn down by Dispose. A test first puts files on the stage, then asks the
 * manager by path and steps the host so that waiting callbacks and timers can run. Where
 * AssetBundleManager.Initialize is called, the files come first.
 */
namespace Client.Tests;

public sealed class AssetTests : IDisposable
{
    readonly ClientStage stage = new(keepsAssets: false);
    readonly BundleMemManager assets = BundleMemManager.Instance;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void All_who_wait_for_a_template_get_it_but_those_who_gave_up()
    {
        stage.Add("Npc/Smith.layout", "smith node");
        var got = new List<string>();
        // A named function, because stopLoadTemplate must get a delegate equal to the one given to
        // loadTemplate; a second lambda with the same body would not be equal.
        void GaveUp(Template? template) => got.Add("late");
        assets.loadTemplate("Npc/Smith", t => got.Add("first " + t?.Name));
        // Throws in the middle of the queue: the callback behind it must still run, and the
        // exception must end as the one complaint.
        assets.loadTemplate("Npc/Smith", _ => throw new InvalidOperationException("broken"));
        assets.loadTemplate("Npc/Smith", GaveUp);
        assets.loadTemplate("Npc/Smith", t => got.Add("second " + t?.Name));
        assets.stopLoadTemplate("Npc/Smith", GaveUp);
        // Nothing may have been told yet, since callbacks run in a later step and not inside
        // loadTemplate.
        Assert.Empty(got);
        stage.Host.StepUntil(() => got.Count > 1);
        Assert.Equal(["first smith", "second smith"], got);

        // The longer path in lower case leads to the template already loaded, so the callback runs
        // inside the call, without a step.
        assets.loadTemplate("Assets/Resources/npc/smith", t => got.Add("at once " + t?.Name));
        Assert.Equal("at once smith", got[^1]);
        Assert.Contains("broken", Assert.Single(stage.Complaints));
    }

    [Fact]
    public void Something_visible_stands_for_a_missing_model()
    {
        stage.Add("Models/missing.layout", "missing node");
        int told = 0;
        for (int i = 0; i < 3; i++)
        {
            Assert.Equal("missing", assets.getTemplateByName("Models/Prefab/Npc/nobody")?.Name);
            assets.loadTemplate("Models/Prefab/Npc/nobody", t => told += t?.Name == "missing" ? 1 : 0);
            stage.Host.Step();
        }
        Assert.Equal(3, told);
        Assert.Single(stage.Complaints);
        Assert.Null(assets.getTemplateByName("UI/Prefab/nothing"));
    }

    [Fact]
    public void An_asset_stays_while_it_has_copies_and_then_for_three_minutes()
    {
        stage.Add("a.layout", "a node");
        AssetBundleManager.Initialize();
        // Copy hands out a weak reference and keeps its strong one to itself, so no variable here
        // hides the template from the garbage collector.
        var template = Copy();
        Pass(400);
        Assert.True(Alive(template));
        assets.destoryInstantiate();
        Pass(60);
        Assert.False(Alive(template));

        WeakReference Copy()
        {
            var made = assets.getTemplateByName("a");
            assets.instantiateObj(made, bDestroy: true);
            return new(made);
        }
        static bool Alive(WeakReference asset)
        {
            Pack.ReleaseUnused();
            return asset.IsAlive;
        }
        void Pass(int seconds)
        {
            for (int i = 0; i < seconds; i++) stage.Host.Step(1);
        }
    }

    [Fact]
    public void Only_the_companions_of_the_player_outlive_the_map()
    {
        stage.Add("a.layout", "a node");
        var template = assets.getTemplateByName("a");
        // The second argument marks copies that go with the map. The tree goes, the window lacks
        // the mark, and the mount has it but is spared for its name.
        Node tree = assets.instantiateObj(template, true), mount = assets.instantiateObj(template, true), window = assets.instantiateObj(template, false);
        mount.Name = "mount";
        assets.destroyMapCopies();
        Assert.Equal([false, true, true], new[] { tree, mount, window }.Select(n => n.Exists));
    }

    /// <summary>While an update is being installed, and after the program itself has been updated, the program's own files must be used.</summary>
    [Theory]
    [InlineData(true, false, "downloaded")]
    [InlineData(false, false, "own")]
    [InlineData(true, true, "own")]
    public void Downloaded_files_replace_those_of_the_program(bool complete, bool check, string expected)
    {
        const string bundle = "assets/resources/note.trove";
        string own = Path.Combine(stage.Folder, bundle);
        stage.Add("note.txt", "downloaded");
        // Moves the first archive to the downloaded files; the program's own is then packed again
        // under the same path with another text.
        Files.Write(bundle, File.ReadAllBytes(own));
        File.Delete(own);
        stage.Add("note.txt", "own");
        // The list marks a finished download. The downloaded text wins only with the list present
        // and ResourceCheck off.
        if (complete) Files.Write("asset_config.assetbundle", "list"u8);
        CacheManager.GetInstance().ResourceCheck = check;
        AssetBundleManager.Initialize();
        Assert.Equal(expected, assets.getAssetByName<Text>("note")?.Content);
    }
}
