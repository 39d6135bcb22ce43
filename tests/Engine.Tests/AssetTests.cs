/*
 * Tests how assets in zip files with the ending .trove are found, loaded, requested and freed.
 * xUnit makes a new instance of the class for each test, so each gets its own Stage, whose folder
 * takes the packs and whose Complaints collect the faults that were told. A test first writes its
 * packs with Bundle or BundlePicture, then reads them through AssetPack, at once or by a request.
 * Requests end when the host steps, or in one test when Uploads advances. Letter and LetterKind
 * add an asset that depends on a Text.
 */
using System.IO.Compression;
using System.Runtime.CompilerServices;
using System.Text;
using SkiaSharp;

namespace EngineTests;

public sealed class AssetTests : IDisposable
{
    readonly Stage stage = new();
    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Writes a pack with the given entries and makes its folder if need be. The archive is
    /// complete only when it is disposed at the end of the method, so a test can read it as soon as
    /// this returns.
    /// </summary>
    void Bundle(string path, params (string Entry, string Text)[] entries)
    {
        string file = Path.Combine(stage.Folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        using var zip = new ZipArchive(File.Create(file), ZipArchiveMode.Create);
        foreach (var (entry, text) in entries)
        {
            // Disposed in each round, as an archive in Create mode allows only one open entry at a
            // time.
            using var stream = zip.CreateEntry(entry).Open();
            stream.Write(Encoding.UTF8.GetBytes(text));
        }
    }

    /// <summary>
    /// Unlike Bundle, this does not make the folder, so the caller has to create assets/resources
    /// first.
    /// </summary>
    void BundlePicture(string name)
    {
        using var points = new SKBitmap(1, 1);
        using var zip = ZipFile.Open(Path.Combine(stage.Folder, "assets/resources", name + ".trove"), ZipArchiveMode.Create);
        using var stream = zip.CreateEntry(name + ".png").Open();
        points.Encode(stream, SKEncodedImageFormat.Png, 100);
    }

    /// <summary>An asset that needs another one: the text that its file names. In the same way a template needs its pictures.</summary>
    sealed class Letter(Text? seal) : Asset
    {
        public readonly Text? Seal = seal;
    }

    /// <summary>
    /// Loads a letter in two stages: Decode turns the bytes into the name of the seal, and Finish
    /// looks up the Text of that name. The text "torn" stands for a damaged file.
    /// </summary>
    sealed class LetterKind() : AssetKind<Letter, string>(".letter")
    {
        protected override string Decode(AssetSource source)
        {
            string seal = Encoding.UTF8.GetString(source.Bytes);
            if (seal == "torn") throw new InvalidDataException("a torn letter");
            // Names the dependency while decoding, so that the Text is there by the time Finish
            // looks for it.
            source.Needs<Text>(seal);
            return seal;
        }

        protected override Letter Finish(string data) => new(AssetPack.Find<Text>(data));
    }

    [Fact]
    public void Content_is_found_by_path_whatever_its_case_and_made_once()
    {
        // The byte order mark at the start must not show up in Content.
        Bundle("assets/resources/ui/hello.trove", ("hello.txt", "\uFEFF你好"));
        // With several entries in a pack, the path goes on with the name of the entry: Config/map
        // is Map.xml in config.trove. A pack with one entry answers to its own path, as ui/hello
        // does.
        Bundle("assets/resources/config.trove", ("Item.xml", "<a/>"), ("Map.xml", "<b/>"));
        var text = AssetPack.BuiltIn.Load<Text>("UI/Hello");
        Assert.Equal("你好", text!.Content);
        Assert.Same(text, AssetPack.BuiltIn.Load<Text>("ui/hello"));
        Assert.Equal("<b/>", AssetPack.BuiltIn.Load<Text>("Config/map")!.Content);
        Assert.Equal(["config", "ui/hello"], AssetPack.BuiltIn.Names);
        Assert.Empty(stage.Complaints);
    }

    [Fact]
    public void Missing_and_damaged_assets_are_told_once_and_give_null()
    {
        Bundle("assets/resources/a.trove", ("a.letter", "torn"));
        Bundle("assets/resources/b.trove", ("b.txt", "text"));
        File.WriteAllText(Path.Combine(stage.Folder, "assets/resources/c.trove"), "no zip file");
        // The second round must add no complaint: ten loads leave five, and the two calls of Open
        // below add one each, which makes the seven that are checked.
        for (int i = 0; i < 2; i++)
            foreach (string path in (string[])["a", "b", "c", "d", "../../a"])
                Assert.Null(AssetPack.BuiltIn.Load<Letter>(path));
        // The same damaged file is told again here, because opening a pack has a message of its
        // own, "cannot be read" instead of "cannot be used".
        Assert.Null(AssetPack.Open("assets/resources/c.trove"));
        Assert.Null(AssetPack.Open("none.trove"));
        Assert.Collection(stage.Complaints,
            a => Assert.EndsWith("a.trove cannot be used: a torn letter", a),
            b => Assert.Equal("no Letter \"b\", only b.txt", b),
            c => Assert.Contains("c.trove cannot be used: ", c),
            d => Assert.Equal("no Letter \"d\"", d),
            e => Assert.Equal("no Letter \"../../a\"", e),
            f => Assert.Contains("c.trove cannot be read: ", f),
            g => Assert.EndsWith("none.trove", g));
    }

    [Fact]
    public void An_image_and_its_copies_show_a_texture_once_it_is_loaded_unless_another_was_chosen()
    {
        Directory.CreateDirectory(Path.Combine(stage.Folder, "assets/resources"));
        foreach (string name in (string[])["late", "later"]) BundlePicture(name);
        var (waiting, changed) = (new Node("waiting").GetOrAdd<Image>(), new Node("changed").GetOrAdd<Image>());
        foreach (var image in (Image[])[waiting, changed]) image.ShowWhenLoaded(AssetPack.BuiltIn.Request<Texture>("late"));
        // Copied while the texture is still on its way, so the copy has to inherit the wait and
        // not just the empty picture.
        var copy = waiting.Node.Clone(null).Get<Image>();
        // Replaces the first choice. When both textures arrive, "late" must not overwrite "later",
        // in whichever order they come.
        changed.ShowWhenLoaded(AssetPack.BuiltIn.Request<Texture>("later"));
        Assert.Null(waiting.Texture);
        stage.Host.Step();
        Assert.Equal("late late later", $"{waiting.Texture?.Name} {copy.Texture?.Name} {changed.Texture?.Name}");
    }

    [Fact]
    public void Requests_end_at_the_next_step_and_follow_their_owners()
    {
        Bundle("assets/resources/letter.trove", ("letter.letter", "seal"));
        Bundle("assets/resources/seal.trove", ("seal.txt", "x"));
        var (told, owner) = (new List<string>(), new Node("owner"));
        var letter = AssetPack.BuiltIn.Request<Letter>("letter");
        // A handler that throws must neither keep the next ones from being called nor go
        // unnoticed: it ends up as the one complaint.
        letter.Then(_ => throw new InvalidOperationException("a handler fails"));
        letter.Then(l => told.Add(l!.Seal!.Content));
        letter.Then(_ => told.Add("told after its owner's end"), owner);
        // The owner goes before the letter is loaded, so the handler tied to it must stay silent.
        owner.Destroy();
        Assert.False(letter.Done);
        stage.Host.Step();
        Assert.Equal(["x"], told);
        // On a request that is done, Then calls the handler at once, without another step.
        letter.Then(l => told.Add(l!.Name));
        Assert.Equal(["x", "letter"], told);
        Assert.Same(letter.Result, AssetPack.BuiltIn.Load<Letter>("letter"));
        Assert.Equal(["InvalidOperationException: a handler fails"], stage.Complaints);
    }

    [Fact]
    public void In_real_time_an_asset_comes_after_what_it_needs()
    {
        Bundle("assets/resources/letter.trove", ("letter.letter", "seal"));
        Bundle("assets/resources/seal.trove", ("seal.txt", "x"));
        var letter = AssetPack.BuiltIn.Request<Letter>("letter");
        // No host steps here, so the loop itself has to advance Uploads until the request is done.
        // The limit of 20 seconds turns a hang into a failure.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Uploads.Advance(all: false);
            return letter.Done;
        }, TimeSpan.FromSeconds(20)));
        Assert.Equal("x", letter.Result!.Seal!.Content);
    }

    [Fact]
    public void An_opened_pack_takes_its_assets_along_when_destroyed()
    {
        Bundle("more/Some.trove", ("one/First.txt", "1"), ("two/Second.txt", "2"));
        var request = AssetPack.Request("more/Some.trove");
        stage.Host.Step();
        var pack = request.Result!;
        // The absolute path leads to the same pack as the relative one in the request.
        Assert.Same(pack, AssetPack.Open(Path.Combine(stage.Folder, "more/Some.trove")));
        Assert.Equal(["one/First", "two/Second"], pack.Names);
        // The file name alone finds the entry two/Second, again whatever its case.
        var text = pack.Load<Text>("second")!;
        Assert.Equal("2", text.Content);
        pack.Destroy();
        Assert.False(text.Exists);
        Assert.Null(pack.Load<Text>("second"));
    }

    [Fact]
    public void What_nobody_uses_frees_itself_when_asked_or_after_a_while()
    {
        int freed = 0;
        Apart(() => _ = new Leftover(() => freed++));
        Bundle("assets/resources/a.trove", ("a.txt", "a"));
        var unused = new WeakReference(null);
        Apart(() => unused.Target = AssetPack.BuiltIn.Load<Text>("a"));
        GC.Collect();
        // A collection alone must not free the text, since the pack still holds it. Only
        // ReleaseUnused makes it let go.
        Assert.True(unused.IsAlive);
        AssetPack.ReleaseUnused();
        Assert.False(unused.IsAlive);
        Assert.Equal(1, freed);
        Apart(() => unused.Target = AssetPack.BuiltIn.Load<Text>("a"));
        // One step of 61 seconds is long enough for the pack to drop the text by itself. The
        // collection afterwards is still needed to clear the weak reference.
        stage.Host.Step(61);
        GC.Collect();
        Assert.False(unused.IsAlive);

        // Makes the call in a method of its own, so that no forgotten local variable keeps the object alive.
        [MethodImpl(MethodImplOptions.NoInlining)]
        static void Apart(Action call) => call();
    }
}
