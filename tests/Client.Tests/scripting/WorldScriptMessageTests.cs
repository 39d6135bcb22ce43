/*
 * Sends script messages from the test realm to a player who stands in the world, and checks what
 * he then sees and what goes back to the server. Hear builds a message, sends it and lets time
 * pass, so the asserts behind it see its effect. Answers are read from the realm's log through
 * LastAction. Actions that the realm has no handler for raise a complaint there, which a test must
 * announce with Complaints.Expect before it causes one.
 */
using static Client.Tests.HudStage;

namespace Client.Tests;

/// <summary>Tests what the server's scripts do in the world in which the player stands.</summary>
public sealed class WorldScriptMessageTests : IDisposable
{
    const uint Scout = 10000021, City = 100000002, TreasureMap = 16000001;
    const int Boss = 3008;

    readonly HudStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_menu_that_comes_in_pieces_is_shown_whole_and_its_rows_send_their_actions()
    {
        stage.World.Complaints.Expect("nobody performs action 72");
        TalkToScout();
        // The text before the $ is the row that the player sees, and the part behind it is the
        // action that the row sends. Pieces with p3 = 0 are only gathered in LuaDatas. The one
        // with p3 = 3 closes the menu, shows it whole and empties the list.
        Hear(10, 3, text: "问路$71");
        Hear(10, 3, text: "买药$72");
        Assert.False(Shows("问路"));
        Hear(10, 3, 3, text: "告辞$73");
        Assert.True(Shows("问路") && Shows("告辞"));
        Assert.Empty(NPCManager.Instance.LuaDatas);
        // Rows are counted from 1 in the node names, so npc_task2 is the second piece and sends
        // 72.
        stage.Tap(NPCTaskDialogView.Instance!._taskList.Find("npc_task2"));
        Assert.Equal("72", LastAction);

        TalkToScout();
        Hear(10, 4);
        Assert.False(UIManager.Instance.isWindowOpen(NPCTaskDialogView.Window));
    }

    [Fact]
    public void A_question_ends_the_talk_and_its_answer_goes_to_the_script()
    {
        stage.World.Complaints.Expect("nobody performs action 74");
        TalkToScout();
        // The question must close the window of the talk itself, as the test does nothing else to
        // close it.
        Hear(17, 1, 1, text: "要过河吗$74");
        Assert.False(UIManager.Instance.isWindowOpen(NPCTaskDialogView.Window));
        Assert.True(Shows("要过河吗"));
        stage.Tap(UIManager.Instance.getUIFromMemory("ui_dialog")!.Find("sure/btn_sure"));
        Assert.Equal("74", LastAction);
        Hear(17, 2, 3, text: "HP_Is_Full");
        Assert.True(stage.Told("HP_Is_Full"));
    }

    [Fact]
    public void A_result_is_followed_by_the_way_to_the_city()
    {
        Hear(17, 4, 0, 3);
        // Together with the 0.3 seconds in Hear, the player must still be elsewhere after about
        // 2.3 seconds. The check of m_bInGame keeps a journey already under way from passing as
        // staying.
        stage.Wait(2);
        Assert.True(Global.m_bInGame && Me.getServerMapID() != City);
        Assert.True(stage.World.Until(() => Global.m_bInGame && Me.getServerMapID() == City, 10));
    }

    [Fact]
    public void A_boss_shows_itself_and_the_script_hears_when_that_is_over()
    {
        stage.World.Complaints.Expect("nobody performs action 75");
        ConfigDataManager.GetInstance().getMonsterConfig().getMonsterData(Boss)!.isTeXie = true;
        // Here the text is the action alone, without a $. The script hears it once the boss has
        // been shown, and the camera may take a little longer to be released.
        Hear(19, 1, Boss, 30, 30, "75");
        Assert.True(stage.World.Until(() => LastAction == "75", 30));
        Assert.True(stage.World.Until(() => !Global.m_bCameraCruise, 10));
    }

    [Fact]
    public void An_effect_stands_on_its_cell_for_its_time()
    {
        stage.World.Stage.Add("Effect/Prefab/Scene/omen.layout", "omen node");
        Hear(29, 2, 30, 20, 2, "Effect/Prefab/Scene/omen");
        Assert.Equal(MapCameras.Figure(PathGrid.Center(30, 20), 0), Omen()!.WorldPosition);
        // The last number of the message is the lifetime, 2 seconds. The effect is seen after 0.3
        // seconds and must be gone after 2.8.
        stage.Wait(2.5f);
        Assert.Null(Omen());

        static Node? Omen() => Scenes.Search("omen") ?? Scenes.Search("omen(Clone)");
    }

    [Fact]
    public void Only_the_named_player_gestures_and_he_stands_idle_when_the_fishing_ends()
    {
        var mind = stage.Fight.Me.GetAI();
        // No role has this id, so the gesture must leave the player's state alone. The same
        // message with his own id then takes effect.
        Hear(59, uint.MaxValue, text: "dead");
        Assert.NotEqual(CharacterAI.CHARACTER_STATE.CS_CASUAL, mind.GetCharacterState());
        Hear(59, (uint)Me.getRoleID(), text: "run");
        Assert.Equal((CharacterAI.CHARACTER_STATE.CS_CASUAL, true), (mind.GetCharacterState(), stage.Fight.Me.SG_animation!.Playing == "run"));
        Hear(18, 1);
        // With p2 = 0 the message ends the fishing that p2 = 1 began.
        Hear(18);
        Assert.Equal(Appear.BATTLE_STATE.BS_IDLE, stage.Fight.Me.GetState());
    }

    [Fact]
    public void An_item_is_used_only_if_the_bag_holds_one_of_the_kind()
    {
        var (mine, theirs) = MemoryLink.Pair();
        int sent = 0;
        theirs.Listen(_ => sent++, _ => { });
        // The item has to reach the bag while the stage's own link is still connected, so this
        // comes before the link is exchanged.
        stage.OnRealm.Give(new Realm.Goods(TreasureMap, 1));
        stage.Wait(0.2f);
        // Dial must be replaced before Connect, which then takes this end of the pair. Whatever
        // the client sends arrives at the other end, where it is counted.
        NetBase.Dial = _ => mine;
        NetBase.GetInstance().Close(true);
        NetBase.GetInstance().Connect("127.0.0.1", 1, false, false);
        while (NetBase.GetInstance().isConnecting) stage.Wait(0.05f);
        Assert.Equal([0, 1], [Requests(15), Requests(16)]);
        // Init empties the bag, so the same request for kind 16 that sent one frame before now
        // sends none.
        ItemManager.GetInstance().Init();
        Assert.Equal(0, Requests(16));

        int Requests(uint kind)
        {
            // The counter starts anew for each request. The message is parsed directly, without
            // the network, and the count is read without waiting, so it relies on the link
            // delivering within the send.
            sent = 0;
            new NotifyClientLuaMsg().ToObject(ScriptMessageTests.Message(69, 1, kind).ToFrame());
            return sent;
        }
    }

    /// <summary>
    /// Takes what follows the last "action " in the log, or null if there is none. The rest of the
    /// line is kept, so a comparison with a bare number needs that number to end the line.
    /// </summary>
    string? LastAction => stage.World.RealmLog.SelectMany(line => line.Split("action ").Skip(1)).LastOrDefault();

    void TalkToScout()
    {
        NPCManager.Instance.getNPCByID(Scout)!.showTaskDialog(false);
        Assert.True(stage.World.Until(() => NPCTaskDialogView.Instance is not null, 2));
        // The dialog's Instance can exist before its rows are ready to tap, so a little more time
        // passes here.
        stage.Wait(0.5f);
    }

    void Hear(uint type, uint p2 = 0, uint p3 = 0, uint p4 = 0, uint p5 = 0, string text = "")
    {
        stage.OnRealm.Send(ScriptMessageTests.Message(type, p2, p3, p4, p5, text));
        stage.Wait(0.3f);
    }
}
