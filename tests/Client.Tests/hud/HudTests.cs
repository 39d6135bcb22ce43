/*
 * Checks what the HUD shows and how its buttons, panels, small map and chat strip react to the
 * player, to Escape and to passing time. Each test gets a fresh stage, which is disposed of
 * afterwards. Changes reach the HUD in two ways: through the realm, which takes game time until
 * the client knows them, or directly through the client's managers, properties and notifications.
 * Controls are looked up by their path below the camera, so a renamed node breaks the tests that
 * use it.
 */
using System.Numerics;
using static Client.Tests.HudStage;

namespace Client.Tests;

/// <summary>Tests the HUD of a player who has entered the world.</summary>
public sealed class HudTests : IDisposable
{
    const string Functions = "ui_main_new/top_right/allFunPanel/allFunction/";

    readonly HudStage stage = new();

    World world => stage.World;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_screen_shows_who_plays_and_follows_every_change()
    {
        Assert.Equal("青岚", Text("ui_main_new/top_left/player/playerName"));
        Assert.Equal($"{Me.getHP()}/{Me.getHPMax()}", Text("ui_main_new/top_left/HPandResource/Healt Bar_HP/Label"));
        // No frame runs between these setters and the checks, so each change has to reach the
        // label and the picture within the call itself.
        Me.setHPMax(400);
        Me.setHP(100);
        Assert.Equal("100/400", Text("ui_main_new/top_left/HPandResource/Healt Bar_HP/Label"));
        Assert.Equal(0.25f, Find("ui_main_new/top_left/HPandResource/Healt Bar_HP").Get<Image>().Fill);
        RiseTo(7);
        Assert.Equal("7", Text("ui_main_new/top_left/player/lbl_level"));
    }

    /// <summary>The buttons of features must appear with the player's level, each after its announcement, and must leave no gaps between
    /// them.</summary>
    [Fact]
    public void Features_appear_when_they_open()
    {
        Assert.Equal((true, false, false), (Shown("shop_btn"), Shown("Month"), Shown("ladder")));
        RiseTo(12);
        // Level 12 is enough for the ladder, but its button has to wait until the announcement is
        // closed.
        Assert.False(Shown("ladder"));
        Assert.True(world.Until(() => !UIManager.Instance.isWindowOpen(NewFunctionView.Window)));
        Assert.Equal((true, true, true), (Shown("shop_btn"), Shown("Month"), Shown("ladder")));
        // Neighbours lie 160 apart, so a gap would push the later buttons further left than these
        // places.
        Assert.Equal(new(-110, 10, 0), Find(Functions + "shop_btn").LocalPosition);
        Assert.Equal(new(-270, 10, 0), Find(Functions + "Month").LocalPosition);
        Assert.Equal(new(-430, 10, 0), Find(Functions + "ladder").LocalPosition);

        bool Shown(string name) => Find(Functions + name).Active;
    }

    [Fact]
    public void Escape_closes_windows_and_menus_before_it_offers_to_quit()
    {
        // Two layers are opened, first the menu and then the map. Escape must take them off one at
        // a time, the window before the menu, and offer to quit when neither is left.
        stage.Tap(Find("ui_main_new/bottom_right/btnShowFunc"));
        stage.Tap(Find("ui_miniMap/MiniMap"));
        Assert.True(world.Until(() => UIManager.Instance.isWindowOpen("ui_map"), 5));
        stage.Press(Key.Escape);
        Assert.Equal((false, false), (UIManager.Instance.isWindowOpen("ui_map"), UIManager.Instance.isWindowOpen("ui_dialog")));
        stage.Press(Key.Escape);
        Assert.Equal((false, false), (MainView.mainView!.visb, UIManager.Instance.isWindowOpen("ui_dialog")));
        stage.Press(Key.Escape);
        Assert.True(UIManager.Instance.isWindowOpen("ui_dialog"));
        // The question is a window too, so another Escape takes it back and leaves the HUD in
        // place.
        stage.Press(Key.Escape);
        Assert.False(UIManager.Instance.isWindowOpen("ui_dialog"));
        Assert.True(Find("ui_main_new").ActiveInTree);
    }

    /// <summary>Tests all hidden panels, also those that are added later. Two are left out: from the panel of cards the player has to pick one, and
    /// the locked screen needs its own button.</summary>
    [Fact]
    public void Escape_closes_each_panel_that_lies_on_the_screen_of_the_world()
    {
        // The result is stored in an array because the loop below changes the very flag by which
        // the panels are filtered.
        var hidden = HudWindows.SelectMany(name => Find(name).All<Panel>(inactive: true)).Select(panel => panel.Node)
            .Where(panel => !panel.Active && panel.GetOrNull<ScrollView>() is null && panel.Name is not ("bonus" or "ScreenLockPanel")).ToArray();
        // An empty search would let the loop pass without checking anything.
        Assert.NotEmpty(hidden);
        // The parent is switched on as well: a panel below an inactive parent is not active in the
        // tree, and its check would pass whatever Escape did.
        foreach (var panel in hidden)
        {
            (panel.Parent!.Active, panel.Active) = (true, true);
            stage.Press(Key.Escape);
            // The name stands on both sides so that a failure tells which panel stayed open.
            Assert.Equal((panel.Name, false, false), (panel.Name, panel.ActiveInTree, UIManager.Instance.isWindowOpen("ui_dialog")));
        }
    }

    /// <summary>Where the picture of the map ends, the player's mark must leave the middle of the small map. It must return there later.</summary>
    [Fact]
    public void The_small_map_stops_at_its_borders()
    {
        var map = MiniMap.Instance!;
        var (picture, mark) = (Find("ui_miniMap/MiniMap/Panel/Texture"), Find("ui_miniMap/MiniMap/Panel/self"));
        map.CalMapBound(new(10, 0, 10));
        Assert.Equal(0, mark.LocalPosition.Length(), 0.01);
        map.CalMapBound(new(0.5f, 0, 10));
        Assert.InRange(mark.LocalPosition.X, -100, -50);
        // Half the width less 100 puts the left edge of a centred picture at -100. The picture
        // stops there, and the mark has to move instead.
        Assert.Equal(picture.Get<Image>().Size.X / 2 - 100, picture.LocalPosition.X, 0.01);
        map.CalMapBound(new(10, 0, 10));
        Assert.Equal(0, mark.LocalPosition.Length(), 0.01);
    }

    [Fact]
    public void The_small_map_marks_every_person_once()
    {
        // Drawing the map must leave one mark for each person, also if marks were there before.
        // Inactive people are counted as well.
        MiniMap.Instance!.DisPlayMiniMap();
        int people = NPCManager.Instance.NPCLayer!.All<NPCAction>(inactive: true).Length;
        Assert.NotEqual(0, people);
        Assert.Equal(people, Find("ui_miniMap/MiniMap/Panel/Texture/npcNotices").All<MiniMapNoticeItem>().Length);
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
        // The panel has to close within the setter, as no frame runs before the check.
        monster.GetProperty()!.setHP(0);
        Assert.False(panel.Active);
    }

    [Fact]
    public void The_screen_locks_after_a_minute_without_the_player_and_his_own_lock_needs_the_button()
    {
        var panel = Find("ui_main_new/center/ScreenLockPanel");
        stage.Wait(50);
        // The key comes after 50 seconds and starts the minute again. After 59 more, 109 in all,
        // the screen is still open; two seconds later it is locked.
        stage.Press(Key.D8);
        stage.Wait(59);
        Assert.False(panel.Active);
        stage.Wait(2);
        Assert.True(panel.Active);
        // A key lifts this lock and still does its usual work, here asking for a potion at full
        // health.
        stage.Press(Key.Q);
        Assert.Equal((false, true), (panel.Active, stage.Told("HP_Is_Full")));
        stage.Wait(61);
        // Escape is used up by the unlocking, so it does not offer to quit as well.
        stage.Press(Key.Escape);
        Assert.Equal((false, false), (panel.Active, UIManager.Instance.isWindowOpen("ui_dialog")));
        stage.Wait(61);
        // The tap that unlocks must not pass through to the ground, or the player would walk away
        // from this place.
        var place = stage.Fight.Me.mirroPos;
        stage.Tap(panel.Find("mask"));
        stage.Wait(0.5f);
        Assert.Equal((false, place), (panel.Active, stage.Fight.Me.mirroPos));

        world.Stage.Host.Resize(800, 1000);
        stage.Wait(0.1f);
        // From here on the lock is the player's own. Taps on the mask, the potion key and Escape
        // leave it in place, and the button ends it.
        Send(MsgConstant.MSG_OPEN_LOCKINGPANEL);
        stage.Tap(panel.Find("mask"));
        // The button must stay within reach when a high window becomes a wide one.
        world.Stage.Host.Resize(1334, 750);
        // Another quiet minute must not turn the player's own lock into the kind that a touch
        // lifts.
        stage.Wait(61);
        stage.Tap(panel.Find("mask"));
        stage.Press(Key.D8);
        stage.Press(Key.Escape);
        Assert.Equal((true, false), (panel.Active, UIManager.Instance.isWindowOpen("ui_dialog")));
        // The host's tap is called directly because the stage's own would fail the test when
        // something covers the node, and being covered is what is expected here.
        Assert.False(world.Stage.Host.Tap(Find("ui_miniMap/MiniMap")));
        stage.Tap(panel.Find("Button_Deblocking"));
        Assert.False(panel.Active);
    }

    [Fact]
    public void Choosing_a_peaceful_player_calls_the_pet_off()
    {
        stage.Rise(5);
        Showcase.PreparedPets.CallFox(stage.Fight.OnRealm);
        var me = stage.Fight.Me;
        // Both the pet and a stranger have to be there before the choice can be tested, and each
        // takes its own time to appear.
        Assert.True(world.Until(() => me.m_kPet.Exists && PlayerManager.Instance.getNearestPNotSameTeam(me.mirroPos, out _) is not null, 120));
        var stranger = PlayerManager.Instance.getNearestPNotSameTeam(me.mirroPos, out _)!;
        // The pet gets an enemy first, so that the empty target below proves a change.
        me.m_kPet!.FightPropert!.SetLockedEnemy(MonsterManager.Instance.getAllMonsterList()[0]);
        me.FightPropert!.SetLockedEnemy(stranger);
        Assert.True(me.m_kPet.FightPropert.m_kLockedEnemy is null);

        stage.Tap(Find("ui_main_new/top_left/otherPlayerInfo/target"));
        Assert.True(world.Until(() => TopLeftView._topLeftView!.ShowsCheck, 2));
        Assert.StartsWith(stranger.GetProperty()!.GetName()!, Text("ui_main_new/top_left/playerCheck/Info/tips_Name"));
    }

    [Fact]
    public void Red_dots_follow_their_features_and_gather_on_the_buttons_that_fold()
    {
        // The order of these paths is the order of the values in each list below.
        string[] dots = ["left/taskAndTeam/table/Table1/notify", "bottom_right/funcNotify", "bottom/friend/notify", "top_right/showFunc/notify"];
        // The welcome letter for a new player lights the third dot. Gifts are waiting too, but their button has not appeared yet.
        Assert.Equal([false, false, true, false], Lit());
        RiseTo(3);
        Assert.True(world.Until(() => Find(Functions + "Month").Active, 20));
        // Emptying the letters is not enough by itself: the notification makes the third dot look
        // again and go out.
        EmailManager.Instance.Emails.Clear();
        Send(MsgConstant.MSG_FRIEND_NOTIFY);
        Assert.Equal([false, false, false, true], Lit());
        // One application lights two dots, that of the team and that of the button which gathers
        // it.
        TeamManager.Instance.teamApplyFlag = true;
        Send(MsgConstant.MSG_TEAM_APPLY_NOTICE);
        Assert.Equal([true, true, false, true], Lit());
        FriendManager.Instance.MyRecentChatList.Add(new() { isShowNotify = true });
        Send(MsgConstant.MSG_FRIEND_NOTIFY);
        // With these awards cleared and the month's state asked for again, the gathering dot at
        // the top goes out. The wait leaves time for the answer.
        SignInManager.Instance.FightPointAwardHash.Clear();
        SignInManager.Instance.AskMonthAward();
        stage.Wait(0.5f);
        Assert.Equal([true, true, true, false], Lit());
        // The test sends no notification after this flag; the dot has to follow it within a tenth
        // of a second.
        SignInManager.Instance.RetrieveFlag1 = 1;
        stage.Wait(0.1f);
        Assert.Equal([true, true, true, true], Lit());

        bool[] Lit() => Array.ConvertAll(dots, dot => Find("ui_main_new/" + dot).Active);
    }

    [Fact]
    public void Seven_buffs_are_shown_and_their_tips_count_down()
    {
        var row = Find("ui_main_new/top_left/FightBuff");
        Assert.False(row.Active);
        // Eight buffs are given, one more than the row shows. The first lasts 3 seconds and the
        // others 125, so exactly one runs out during the test.
        foreach (int buff in (int[])[1011, 1012, 1013, 1014, 1015, 1016, 1018, 1003]) stage.AddBuff(buff, buff == 1011 ? 3 : 125);
        // The icons are 33 apart, which puts the seventh at 6 * 33 = 198.
        Assert.Equal([0, 33, 66, 99, 132, 165, 198], row.Find("Scroll View/Grid").Children.Where(icon => icon.Active).Select(icon => icon.LocalPosition.X));

        stage.Tap(row);
        var grid = Find("ui_buff_tips/grid");
        // The tips list all eight buffs. What is left of the 125 seconds reads as two whole
        // minutes.
        Assert.Equal((8, "攻击提高30%", "[00fb3f]2分钟[-]"),
            (grid.Children.Length, grid.Children[0].Get<Label>("dec").Text, grid.Children[1].Get<Label>("value").Text));
        stage.Wait(3.5f);
        Assert.Equal(7, grid.Children.Length);
        stage.Tap(Find("ui_main_new/bottom/func/show"));
        Assert.False(UIManager.Instance.isWindowOpen(BuffTipsView.Window));
    }

    [Fact]
    public void The_mode_of_fighting_is_chosen_from_its_level_on_and_not_too_often()
    {
        var button = Find("ui_main_new/top_left/PVPstate");
        stage.Tap(button);
        Assert.True(stage.Told("pk_change_state_limit_level"));
        stage.Rise(Global.m_Pk_LimiteLevel);
        Choose(BATTLE_MODE.BM_CAMP);
        Assert.True(stage.Told("map_mode_tip_1"));
        // The refused choice has left the list open, so an entry can be tapped without opening the
        // list again.
        stage.Tap(button.Find("fightState/fightState_1"));
        Assert.True(world.Until(() => Text("ui_main_new/top_left/PVPstate/fightState_0") == "自由", 2));
        // This choice follows too soon after the last change. It is refused with the seconds still
        // to wait, the mode stays free, and the list closes.
        Choose(BATTLE_MODE.BM_PEASE);
        Assert.Contains(world.Texts, text => text.EndsWith("秒后才能切换攻击模式", StringComparison.Ordinal));
        Assert.Equal((BATTLE_MODE.BM_FREE, false), (Me.FightMode, button.Find("fightState").Active));

        void Choose(BATTLE_MODE mode)
        {
            stage.Tap(button);
            // The number of the mode is part of the node's name, so the enum and the names in the
            // window have to agree.
            stage.Tap(button.Find($"fightState/fightState_{(int)mode}"));
        }
    }

    [Fact]
    public void The_chat_strip_keeps_the_newest_lines_that_fit_and_no_gains()
    {
        for (int i = 1; i <= 30; i++) TalkManager.Instance.AddLine(new() { Type = EChatChanel.eChatChannel_World, Content = $"第{i}句话" });
        TalkManager.Instance.AddLine(new() { Type = EChatChanel.eChatChannel_System, Content = "获得了小还丹" });
        TalkManager.Instance.AddLine(new() { Type = EChatChanel.eChatChannel_Person, Content = "悄悄话" });
        Assert.Equal(4, Lines().Length);
        Assert.EndsWith("第30句话[-]", Lines()[0]);
        Send(MsgConstant.MSG_MAIN_CHAT_SHOW_MORE);
        Assert.InRange(Lines().Length, 8, 16);

        // The lines are sorted from the bottom up, so the first one is the newest.
        static string[] Lines() => [.. Find("ui_main_new/bottom/func/chat/TalkPanel/Grid").All<Label>()
            .OrderBy(line => line.Node.WorldPosition.Y).Select(line => line.Text)];
    }

    /// <summary>At another size, a line may need one row more or less. The supplies, which the long strip has raised, stay beside it.</summary>
    [Fact]
    public void The_lines_of_the_chat_strip_lie_below_each_other_after_a_change_of_size()
    {
        Send(MsgConstant.MSG_MAIN_CHAT_SHOW_MORE);
        // Lengths from 15 to 24 characters give lines on both sides of a wrapping width, so that a
        // new width can change their rows.
        for (int i = 15; i < 25; i++) TalkManager.Instance.AddLine(new() { Type = EChatChanel.eChatChannel_World, Content = new('说', i) });
        float besideChat = SuppliesBesideChat();
        world.Stage.Host.Resize(900, 1100);
        stage.Wait(0.1f);
        Assert.Equal(besideChat, SuppliesBesideChat(), 1f);
        // The places left by the change of size must equal those that a full update of the strip
        // gives.
        var changed = Places();
        Send(MsgConstant.MSG_MAIN_UPDATA_TALK);
        Assert.Equal(Places(), changed);

        static Vector3[] Places() => [.. Find("ui_main_new/bottom/func/chat/TalkPanel/Grid").Children.Select(line => line.LocalPosition)];
        static float SuppliesBesideChat() => Find("ui_main_new/bottom/supplies").LocalPosition.X - Find("ui_main_new/bottom/func").LocalPosition.X;
    }

    /// <summary>The HUD must not allocate memory in frames in which nothing happens.</summary>
    [Fact]
    public void A_quiet_frame_allocates_nothing()
    {
        stage.Rise(100);
        // A tap keeps the screen from locking itself while the frames are measured.
        stage.Tap(Find("ui_main_new/bottom/func/show"));
        // The wait lets movements and messages from the rise and the tap run out before anything
        // is measured.
        stage.Wait(3);
        Component[] parts = [.. HudWindows.SelectMany(name => Find(name).All<Component>()).Where(part => part.GetType().Namespace == nameof(Qinglan))];
        // This round is not counted. It takes the one-time costs, such as caches filled on first
        // use, out of the measurement that follows.
        foreach (var part in parts) BytesOfFrames(part);
        Assert.Empty(parts.Where(part => BytesOfFrames(part) > 0).Select(part => part.GetType().Name));

        static long BytesOfFrames(Component part)
        {
            // The counter covers this thread alone. Calling Update directly, 200 times, keeps the
            // host's own work out of the sum and ties each allocation to one component.
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 200; i++) part.Update();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }
}
