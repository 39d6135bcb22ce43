/*
 * Tests what the host keeps and tidies up when it ends and begins again: preferences, files, nodes
 * and the events of App. Stage.Restart stands between the two lives of the host in these tests,
 * and what was stored before it is read after it.
 */
using System.Text;

namespace EngineTests;

public sealed class HostTests : IDisposable
{
    readonly Stage stage = new();
    public void Dispose() => stage.Dispose();

    [Fact]
    public void Preferences_outlive_the_host_and_a_damaged_file_is_kept_aside()
    {
        Prefs.Set("volume", 0.25f);
        Prefs.Set("name", "青岚");
        stage.Restart();
        // Asking for a text as a number gives the fallback 7, not an error.
        Assert.Equal((0.25f, "青岚", 7), (Prefs.Get("volume", 1f), Prefs.Get("name", ""), Prefs.Get("name", 7)));
        // Cuts the file off in the middle. The next start must fall back to defaults, still be
        // able to save, and leave the broken content in a file beside it.
        Files.Write("prefs.json", "{ half a fi"u8);
        stage.Restart();
        Assert.Equal(1f, Prefs.Get("volume", 1f));
        Prefs.Set("volume", 0.5f);
        stage.Restart();
        Assert.Equal(0.5f, Prefs.Get("volume", 1f));
        string kept = Assert.Single(Directory.GetFiles(Files.Folder, "prefs.json.damaged-*"));
        Assert.Equal("{ half a fi", File.ReadAllText(kept));
        Assert.Contains(stage.Complaints, c => c.Contains("prefs.json is damaged"));
    }

    [Fact]
    public void Files_stay_in_their_folder()
    {
        Files.Write("a/b.txt", "text"u8);
        Assert.Equal("text", Encoding.UTF8.GetString(Files.Read("a/b.txt")!));
        Assert.Null(Files.Read("none"));
        // Climbing out, an absolute path, climbing out after going down, and an empty path are all
        // refused with an exception, while a missing file gives just null.
        foreach (string path in (string[])["../x", "/etc/passwd", "a/../../x", ""])
            Assert.Throws<ArgumentException>(() => Files.Read(path));
    }

    [Fact]
    public void At_the_end_the_game_still_has_its_singletons_while_nodes_go()
    {
        var order = new List<string>();
        App.Quitting += () => order.Add("quitting");
        App.Reset += () => order.Add("reset");
        // The component notes its own end, which has to come after Quitting and before Reset.
        new Node("a").Add<Last>(l => l.Told = order);
        stage.Restart();
        Assert.Equal(["quitting", "destroyed", "reset"], order);
    }

    [Fact]
    public void Another_thread_may_end_it_and_the_next_one_begins()
    {
        _ = new Node("a");
        // Ends the host on a thread that did not start it. The restart then has to cope with a
        // host that is already gone, and nodes can be made again on this thread.
        var end = new Thread(stage.Host.Dispose);
        end.Start();
        end.Join();
        stage.Restart();
        _ = new Node("b");
    }

    sealed class Last : Component
    {
        public List<string> Told = [];
        public override void OnDestroy() => Told.Add("destroyed");
    }
}
