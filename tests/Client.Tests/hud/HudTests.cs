namespace Client.Tests;

/// <summary>A player enters the world and looks at its screen.</summary>
public sealed class HudTests : IDisposable
{
    const string Functions = "ui_main_new/top_right/allFunPanel/allFunction/";

    readonly World world = new();

    public HudTests()
    {
        world.Stage.Add("Models/missing.layout", "missing node +ClipPlayer\n  v_head node");
        world.Login();
        world.CreateRole("青岚");
        Assert.True(world.Until(() => Global.m_bInGame), string.Join("\n", world.Texts));
    }

    static CharacterProperty Me => CharacterPlayer.character_property;

    public void Dispose() => world.Dispose();

    [Fact]
    public void The_screen_shows_who_plays_and_follows_every_change()
    {
        Assert.Equal("青岚", Text("ui_main_new/top_left/player/playerName"));
        Assert.Equal($"{Me.getHP()}/{Me.getHPMax()}", Text("ui_main_new/top_left/HPandResource/Healt Bar_HP/Label"));
        Me.setHPMax(400);
        Me.setHP(100);
        Assert.Equal("100/400", Text("ui_main_new/top_left/HPandResource/Healt Bar_HP/Label"));
        Assert.Equal(0.25f, Find("ui_main_new/top_left/HPandResource/Healt Bar_HP").Get<Image>().Fill);
        RiseTo(7);
        Assert.Equal("7", Text("ui_main_new/top_left/player/lbl_level"));
    }

    /// <summary>Buttons come with the level, each when it has been announced, and leave no gaps between them.</summary>
    [Fact]
    public void Features_appear_when_they_open()
    {
        Assert.Equal((true, false, false), (Shown("shop_btn"), Shown("Month"), Shown("ladder")));
        RiseTo(12);
        Assert.False(Shown("ladder"));
        Assert.True(world.Until(() => !UIManager.Instance.isWindowOpen(NewFunctionView.Window)));
        Assert.Equal((true, true, true), (Shown("shop_btn"), Shown("Month"), Shown("ladder")));
        Assert.Equal(new(-110, 10, 0), Find(Functions + "shop_btn").LocalPosition);
        Assert.Equal(new(-270, 10, 0), Find(Functions + "Month").LocalPosition);
        Assert.Equal(new(-430, 10, 0), Find(Functions + "ladder").LocalPosition);

        bool Shown(string name) => Find(Functions + name).Active;
    }

    [Fact]
    public void A_button_without_a_window_tells_so()
    {
        Assert.True(world.Stage.Host.Tap(Find("ui_main_new/bottom_right/package")));
        Assert.True(world.Until(() => Scenes.Search("new_flow_msg") is not null || AnyText(LanguageManager.GetText("not_open")), 2));
    }

    [Fact]
    public void Escape_closes_windows_before_it_offers_to_quit()
    {
        Assert.True(world.Stage.Host.Tap(Find("ui_miniMap/MiniMap")));
        Assert.True(world.Until(() => UIManager.Instance.isWindowOpen("ui_map"), 5));
        Press(Key.Escape);
        Assert.Equal((false, false), (UIManager.Instance.isWindowOpen("ui_map"), UIManager.Instance.isWindowOpen("ui_dialog")));
        Press(Key.Escape);
        Assert.True(UIManager.Instance.isWindowOpen("ui_dialog"));
        Press(Key.Escape);
        Assert.False(UIManager.Instance.isWindowOpen("ui_dialog"));
        Assert.True(Find("ui_main_new").ActiveInTree);
    }

    /// <summary>The player's mark leaves the middle where the picture ends, and comes back.</summary>
    [Fact]
    public void The_small_map_stops_at_its_borders()
    {
        var map = MiniMap.Instance!;
        var (picture, mark) = (Find("ui_miniMap/MiniMap/Panel/Texture"), Find("ui_miniMap/MiniMap/Panel/self"));
        map.CalMapBound(new(10, 0, 10));
        Assert.Equal(0, mark.LocalPosition.Length(), 0.01);
        map.CalMapBound(new(0.5f, 0, 10));
        Assert.InRange(mark.LocalPosition.X, -100, -50);
        Assert.Equal(picture.Get<Image>().Size.X / 2 - 100, picture.LocalPosition.X, 0.01);
        map.CalMapBound(new(10, 0, 10));
        Assert.Equal(0, mark.LocalPosition.Length(), 0.01);
    }

    [Fact]
    public void The_target_is_shown_until_it_dies()
    {
        Assert.True(world.Until(() => MonsterManager.Instance.getAllMonsterList().Count > 0, 20));
        var monster = MonsterManager.Instance.getAllMonsterList()[0];
        var gate = Gate.instance;
        gate.sendNotification(MsgConstant.MSG_UPDATE_TARGET_INFO, monster);
        gate.sendNotification(MsgConstant.MSG_SHOW_OR_HIDE_TARGET, true);
        var panel = MainView.mainView!.SelectTargetByType(monster);
        Assert.Equal((true, monster.GetProperty()!.getHP()), (panel.Active, panel._hpBar.Value));
        monster.GetProperty()!.setHP(0);
        Assert.False(panel.Active);
    }

    /// <summary>What the screen does in every frame costs no memory.</summary>
    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        Component[] parts = [MainView.mainView!, ShortcutView._shortCutView!, MiniMap.Instance!, TopRightView._instance!, .. ShortcutView._shortCutView!.GetSkills()];
        Update(200);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Update(200);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Update(int times)
        {
            for (int i = 0; i < times; i++)
                foreach (var part in parts) part.Update();
        }
    }

    void RiseTo(int level)
    {
        Me.setLevel(level);
        EDispatcher.GetInstance().OnPlayerLevel();
    }

    void Press(Key key)
    {
        Input.Push(new(InputKind.Down, Key: key));
        world.Stage.Host.Step();
        Input.Push(new(InputKind.Up, Key: key));
        world.Stage.Host.Step();
    }

    static Node Find(string path) => UIManager.Instance.getRootTrans()!.Find("Camera/" + path);
    static string Text(string path) => Find(path).Get<Label>().Text;
    static bool AnyText(string text) => UIManager.Instance.getRootTrans()!.All<Label>().Any(label => label.Text.Contains(text));
}
