/*
 * Checks the helpers that keep things for another use and let them go in time: PoolKeeperEX for
 * nodes, SourceManager for icons and UIAsyLoader for windows, along with TinyCamera and
 * FileManager. A group of nodes must exist before GetObject can take from it, made by PushData or
 * by LoadPool. A node returns through DestroyActiveObject, through its own PoolItemTime or through
 * BeyondTimeObject. Waiting is done by stepping the host, so minutes pass without delay.
 */
using System.Numerics;

namespace Client.Tests;

public sealed class PoolTests : IDisposable
{
    const string Effect = "Effect/Prefab/Common/effect_xiulian_01";

    readonly ClientStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Nodes_are_used_again_and_copied_only_when_all_are_out()
    {
        stage.Add(Effect + ".layout", "effect_xiulian_01 node");
        PoolKeeperEX.PushData("effects");
        // No node is free yet, so each call makes a copy, and each copy needs a name of its own.
        Node first = Take(), second = Take(), third = Take();
        Assert.Equal(3, new[] { first.Name, second.Name, third.Name }.Distinct().Count());
        PoolKeeperEX.DestroyActiveObject("effects", second);
        Assert.False(second.Active);
        // The returned node is handed out again and switched on, instead of a fourth copy being
        // made.
        Assert.True(Take() == second && second.Active);

        // After one node has been removed, the next one must not get a name that another node still has.
        PoolKeeperEX.RemoveObject("effects", first);
        Assert.True(Take().Exists && second.Exists && third.Exists);
        // An unknown group gives null and is not created on the way.
        Assert.Null(PoolKeeperEX.GetObject("nobody", Effect));

        Node Take() => PoolKeeperEX.GetObject("effects", Effect)!;
    }

    [Fact]
    public void Forgotten_nodes_come_back()
    {
        stage.Add("a.layout", "a node");
        PoolKeeperEX.PushData("g");
        Node forgotten = PoolKeeperEX.GetObject("g", "a")!, brief = PoolKeeperEX.GetObject("g", "a")!, followed = new("leader");
        // With a deadTime of 2 this node goes back by itself within the three seconds; the other
        // has none set here and stays out.
        brief.Get<PoolItemTime>().deadTime = 2;
        forgotten.Get<PoolItemTime>().setBind(followed);
        // The leader moves after the binding, so the position must be taken over during the steps
        // and not just once in setBind.
        followed.LocalPosition = new(1, 2, 3);
        Pass(3);
        Assert.Equal((true, false), (forgotten.Active, brief.Active));
        Assert.Equal(new Vector3(1, 2, 3), forgotten.WorldPosition);
        // After three seconds it is too early to call the node forgotten; after six the same call
        // takes it back.
        PoolKeeperEX.BeyondTimeObject();
        Assert.True(forgotten.Active);
        Pass(3);
        PoolKeeperEX.BeyondTimeObject();
        Assert.False(forgotten.Active);

        void Pass(int seconds)
        {
            for (int i = 0; i < seconds; i++) stage.Host.Step(1);
        }
    }

    [Fact]
    public void The_player_gets_his_effects_once_their_group_is_there()
    {
        foreach (string path in (string[])[Effect, "Effect/Prefab/Common/effect_xiulian_02", "UI/Prefab/Effect/FloatMsg/float_blood_num"])
            stage.Add(path + ".layout", Path.GetFileName(path) + " node");
        var host = new Node("host").Add<PoolDynamicCreatorManager>();
        int told = 0;
        PoolKeeperEX.onLoadOver = () => told++;
        host.Run(host.LoadPool());
        // Loading spreads over several steps. The nodes prepared in advance hang below the host,
        // and two of them show that the pool is filled.
        stage.Host.StepUntil(() => host.Node.All<PoolItemTime>(true).Length == 2);
        Assert.Equal(1, told);
        Assert.Equal("effect_xiulian_01(Clone)", PoolKeeperEX.GetObject(PoolKeeperEX.EFFECT, Effect)?.Name);
        host.Node.Destroy();
        // The nodes go with their host, and their group must go too, or GetObject would hand out
        // destroyed nodes.
        Assert.Null(PoolKeeperEX.GetObject(PoolKeeperEX.EFFECT, Effect));
    }

    [Fact]
    public void An_object_is_drawn_once_from_above()
    {
        var thing = new Node("thing") { LocalPosition = new(5, 0, 5) };
        var tiny = new Node("tiny").Add<TinyCamera>();
        var camera = tiny.Node.Get<Camera>();
        Assert.False(camera.Enabled);
        tiny.PreLoadObject(thing);
        Assert.True(camera.Enabled);
        // The object is placed half a unit in front of the lens. The comparison leaves room for
        // rounding.
        Assert.True(Vector3.Distance(thing.WorldPosition, tiny.Node.WorldPosition + tiny.Node.Forward / 2) < 0.001f);
        // Three steps are enough for one picture, after which the camera must have switched itself
        // off.
        for (int i = 0; i < 3; i++) stage.Host.Step();
        Assert.False(camera.Enabled);
    }

    [Fact]
    public void A_texture_goes_minutes_after_the_last_who_showed_it()
    {
        stage.Add("a", "a.png", ClientStage.Dot);
        var icons = SourceManager.Instance;
        var icon = icons.getTextByIconName("a", "/")!;
        // One holder lives on and the other is destroyed without releasing the icon. The dead one
        // must not count.
        Node shown = new("shown"), dead = new("dead");
        icons.InitTextureReference(icon, shown);
        icons.AddRetainObject(icon, dead);
        dead.Destroy();
        // One second more than five minutes. The icon still stays in the list, because a living
        // node shows it.
        stage.Host.Step(301);
        icons.UnloadTexture(false);
        Assert.Single(icons.IconList);
        icons.RemoveReleaseObject(icon, shown);
        // The waiting time has already passed, so the entry goes as soon as the last holder lets
        // go. The texture object itself still exists.
        icons.UnloadTexture(false);
        Assert.Empty(icons.IconList);
        Assert.True(icon.Exists);
    }

    [Fact]
    public void A_window_is_loaded_once_for_all_who_want_it()
    {
        stage.Add("w.layout", "w node");
        var got = new List<string>();
        var loader = UIAsyLoader.CreateLoader("window", "w");
        loader.StartLoad(_ => got.Add("first"));
        // The key "window" finds the loader already at work, so the other path is ignored and this
        // callback takes the place of the first. That is why the result is "last w" alone.
        UIAsyLoader.CreateLoader("window", "elsewhere").StartLoad(t => got.Add("last " + t?.Name));
        var closed = UIAsyLoader.CreateLoader("closed", "w");
        closed.StartLoad(_ => got.Add("closed"));
        UIAsyLoader.CloseLoader("closed");
        stage.Host.StepUntil(() => got.Count > 0);
        // One more step gives a callback that should have been cancelled the chance to show
        // itself.
        stage.Host.Step();
        Assert.Equal(["last w"], got);
        // A finished loader is not used again: the same key now gets a new one.
        Assert.NotSame(loader, UIAsyLoader.CreateLoader("window", "w"));
    }

    [Fact]
    public void Lines_are_added_to_a_text_file()
    {
        var file = new FileManager("notes.txt");
        Assert.Equal("", file.Read());
        // Each Write appends one line and its line break. The Chinese character checks that the
        // encoding survives writing and reading.
        file.Write("一");
        file.Write("two");
        Assert.Equal("一\ntwo\n", file.Read());
        file.Delete();
        file.Write("three");
        Assert.Equal("three\n", file.Read());
        Assert.Equal("", new FileManager("../key").Read());

        stage.Add("config", "path.txt", "1,2");
        // The files below Map come out of the config archive, so loadConfig has to run before a
        // reader can be opened.
        Assert.True(BundleMemManager.Instance.loadConfig());
        var lines = new FileManager("Map/path.txt");
        Assert.True(lines.InitReader());
        Assert.Equal("1,2", lines.streRead!.ReadLine());
        // A missing file is reported by false, so callers must look at the result before they
        // touch streRead.
        Assert.False(new FileManager("Map/none.txt").InitReader());
    }
}
