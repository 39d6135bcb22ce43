/*
 * Checks the overlays that special fights and messages of the server lay over the HUD. Each test
 * sets the managers that a window reads, opens the window or sends a message, lets the stage run
 * for some seconds and then reads nodes by their path. Tests that need a special map go through
 * OpenIn, which changes the kind of the current map instead of travelling. The state has to be in
 * place before the window opens, and texts that depend on the clock are compared without their
 * last digit.
 */
using static Client.Tests.HudStage;

namespace Client.Tests;

/// <summary>Tests what special maps and the server's scripts show on top of the world.</summary>
public sealed class OverlayTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new object for each test case, so each gets a stage of its own, which
    /// Dispose ends.
    /// </summary>
    readonly HudStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_count_down_runs_on_its_own_map_only_and_closes_the_windows_at_its_end()
    {
        var (fight, windows) = (FightManager.Instance, UIManager.Instance);
        (fight.MapID, fight.time) = (1, 65);
        // The fight belongs to map 1, which is not the map of the player, so the window opens
        // without the clock although 65 seconds are set.
        windows.openWindowUI("ui_fight", null);
        stage.Wait(0.1f);
        Assert.False(Find("ui_fight/Top/Time_Function").Active);
        fight.MapID = (uint)Me.getServerMapID();
        Send(MsgConstant.MSG_FIGHT_SCENE_TIME_SHOW);
        Assert.Equal("01:05", Text("ui_fight/Top/Time_Function/Label"));
        // 65 - 6.5 leaves 58.5 seconds, which the label shows as 00:58.
        stage.Wait(6.5f);
        Assert.Equal("00:58", Text("ui_fight/Top/Time_Function/Label"));
        windows.openWindowUI("ui_setting", null);
        // Together with the 6.5 seconds above this makes 65.5, just past the end of the 65
        // seconds. The settings were opened during the count, so their closing comes from its end.
        stage.Wait(59);
        Assert.False(windows.isWindowOpen("ui_setting"));
    }

    [Fact]
    public void The_words_of_a_boss_fade_and_each_side_has_its_bar()
    {
        UIManager.Instance.openWindowUI("ui_fight", null);
        Send(MsgConstant.MSG_FIGHT_DISPLAY_BOSS_TIPS, "擅闯者死");
        Assert.True(Shows("擅闯者死"));
        stage.Wait(5);
        Assert.False(Shows("擅闯者死"));

        // Trees 7 and 8 belong to the two sides and share the maximum of 900. The message about
        // tree 9 belongs to neither, so it must not change a bar: 7 * 100 gives 700/900 and 8 *
        // 100 gives 800/900.
        var battle = BattltprotectLifeTree.Instance;
        (battle._myTreeID, battle._otherTreeID, battle._lifeTreeHp) = (7, 8, 900);
        foreach (int tree in (int[])[7, 8, 9]) Send(MsgConstant.MSG_FIGHT_UPDATE_LIFE_TREE_HP, new List<int> { tree, tree * 100 });
        Assert.Equal(["700/900", "800/900"], Find("ui_fight/Top/Tree_Function").All<HealthBar>(inactive: true).Select(bar => bar.Label!.Text));
    }

    [Theory]
    [InlineData(20, "[ff0000]00:09:5")]
    [InlineData(31, null)]
    public void A_war_shows_the_points_and_counts_down_to_its_close(int minute, string? left)
    {
        // The count runs towards 20:30. From 20:20 a little less than ten minutes are left, while
        // at 20:31 the close has passed and there is no fifth label.
        stage.World.Server.Clock = new(2026, 12, 22, 20, minute, 0, DateTimeKind.Local);
        // The client counts by its own copy of the server's time, so it has to be set again after
        // the clock of the server was moved.
        Global.SetServerTime(stage.World.Server.UnixTime);
        (GuildWarManager.Instance.minePoint, GuildWarManager.Instance.otherPoint) = (30, 150);
        (GuildWarManager.Instance.redguildname, GuildWarManager.Instance.blueguildname) = ("青云", "长风");
        OpenIn(MapCate.GuildWar);
        // A negative number must not reach the label: after the update it still shows the 30
        // points from the opening.
        GuildWarManager.Instance.minePoint = -1;
        Send(MsgConstant.MSG_FIGHT_UPDATE_GUILD_WAR_POINT);
        stage.Wait(2);
        var texts = Find("ui_fight/Top/guild_Function").All<Label>().Select(label => label.Text).ToArray();
        Assert.Equal(["30/200", "青云", "150/200", "长风"], texts[..4]);
        // The last digit depends on the moment at which the window has opened.
        Assert.Equal(left, texts.ElementAtOrDefault(4)?[..^"8[-]".Length]);
    }

    [Fact]
    public void The_end_of_a_fight_in_the_arena_only_forbids_more_blows()
    {
        // The kind of the map decides what the end of the time does. Here the settings stay open
        // and only the skill area is blocked, whereas the count down in the first test closes the
        // windows.
        OpenIn(MapCate.Arena);
        Assert.True(Find("ui_fight/Top_Right/Hand_Function").Active);
        UIManager.Instance.openWindowUI("ui_setting", null);
        Send(MsgConstant.MSG_FIGHT_ARENA_START_FIGHT);
        stage.Wait(3.2f);
        Assert.Equal(60u, FightManager.Instance.time);
        Send(MsgConstant.MSG_FIGHT_STOP_TIME);
        Assert.True(UIManager.Instance.isWindowOpen("ui_setting") && stage.World.Main.m_SkillArea!.isTimeOverCanNotFight);
    }

    [Fact]
    public void The_tower_names_its_floor_and_shows_the_gain_when_the_time_is_over()
    {
        // Both numbers are set before the window opens, as the label with the floor is read right
        // after that. The tower id 20007 appears as floor 7, and the pattern lets other characters
        // stand around the digit.
        SceneManager.Instance.GetCurMapData()!.id = 300200010;
        Global.cur_TowerId = 20007;
        OpenIn(MapCate.Single);
        Assert.Matches("【地狱】.*第 .*7.* 关", Text("ui_fight/Top/TowerWave/Label"));
        Send(MsgConstant.MSG_FIGHT_STOP_TIME);
        stage.Wait(0.2f);
        Assert.True(UIManager.Instance.isWindowOpen(UIGoldCalculate.Window));
    }

    [Fact]
    public void An_offer_of_power_sends_the_action_of_the_chosen_currency()
    {
        // The realm has nobody to perform these two actions and complains about each, so both
        // complaints are announced before the buttons are tapped.
        stage.World.Complaints.Expect("nobody performs action 7");
        stage.World.Complaints.Expect("nobody performs action 8");
        // The frame names action 7 for the first button and 8 for the second. The bar in the text
        // separates the lines of the message.
        stage.OnRealm.Send(new FrameWriter(eG2CType.GS_NotifyClientLuaMsg).U32(53).U32(7).U32(8).U32(0).U32(0).U16(40).Text("第一行|第二行", 40));
        stage.Wait(0.2f);
        Assert.Equal("第一行\n第二行\n", Text("ui_ZhanLiGuWu/message"));
        stage.Tap(Find("ui_ZhanLiGuWu/Btn_YuanBao/Background"));
        stage.Tap(Find("ui_ZhanLiGuWu/Btn_LingYu/Background"));
        // Cuts the number out of each line of the log that names an action. Only the last two
        // count, so earlier actions do not matter.
        Assert.Equal(["7", "8"], stage.World.RealmLog.SelectMany(line => line.Split("action ").Skip(1)).TakeLast(2));
        // While the player fights by hand, the window stays open, so that he can read it. Any other press beside the window closes it, and still has
        // its own effect.
        stage.Tap(Find("ui_shortcut/Bottom_Right/Skill_Function/Skill_Attack"));
        stage.Tap(Find("joystick/place/base"));
        Assert.True(ZhanLiGuWu.instance.Exists);
        var more = Find("ui_main_new/bottom/func/show");
        stage.Tap(more);
        Assert.False(ZhanLiGuWu.instance.Exists);
        Assert.NotEqual(default, more.LocalAngles);
    }

    [Fact]
    public void Goals_and_the_time_that_is_left_come_from_the_server()
    {
        // The first goal stands at 12 of 10 and is shown capped, as 10/10. The second is of
        // another kind and shows what is missing, 10 - 3 = 7. Of the text "山贼|12|30" only the part
        // before the first bar is shown.
        stage.OnRealm.Send(new FrameWriter(eG2CType.G2C_GSNotifySceneCount).U8(1).Text("黑风洞", 400).U8(2)
            .I32(1).I32(1).I32(12).I32(10).Text("山贼|12|30", 200).I32(2).I32(2).I32(3).I32(10).Text("头目", 200));
        // 3725 seconds are 1 hour, 2 minutes and 5 seconds. Half a second passes before the check,
        // so the last digit is left open there.
        stage.OnRealm.Send(new FrameWriter(eG2CType.s2c_911).U32(0).U32(Global.getServetTime() + 3725));
        stage.Wait(0.5f);
        Assert.Equal(["山贼", "10/10", "头目", "7"], Find("ui_main_new/top_right/UI_FuBenMuBiao/Content/list/Grid").All<Label>().Select(label => label.Text));
        Assert.StartsWith("剩余时间 01:02:0", Text("ui_main_new/top_right/labTotalTime"));
    }

    /// <summary>Opens the window as on a map of this kind, by changing the kind of the meadow.</summary>
    void OpenIn(MapCate kind)
    {
        // The kind must change before the window opens, and the short wait lets the window fill
        // its parts before a test reads them.
        SceneManager.Instance.GetCurMapData()!.mapCate = kind;
        UIManager.Instance.openWindowUI("ui_fight", null);
        stage.Wait(0.1f);
    }
}
