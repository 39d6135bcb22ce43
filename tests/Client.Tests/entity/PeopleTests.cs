/*
 * Lets the player deal with NPCs on a client that is connected to a realm: walking up to them, the
 * ferry, fishing, task marks, their functions, idle behaviour and chat bubbles. An action starts
 * on the client, and the tests then run frames until a window, a text or a realm log line shows
 * the answer. Client and realm each keep the player's place, so Stand changes both. Shown waits
 * for an NPC's figure, which must exist before its action or clips are used, and Reads searches
 * the labels on the screen.
 */
using Realm;
using Rules;

namespace Client.Tests;

/// <summary>Tests the NPCs. The player has just arrived on the meadow, two cells from the scout.</summary>
public sealed class PeopleTests : IDisposable
{
    const uint Scout = 10000021, Angler = 10001084;

    /// <summary>
    /// xUnit creates the class anew for each test, so each has its own stage, which Dispose ends.
    /// </summary>
    readonly FightStage stage = new();

    static NPCManager People => NPCManager.Instance;
    static NPCTaskDialogView? Dialogue => NPCTaskDialogView.Instance;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_player_walks_to_whom_he_touches_from_afar_and_is_rowed_to_the_city()
    {
        Stand(20, 20);
        var angler = Shown(Angler);
        angler.Action!.OnClick();
        // The click alone opens nothing, because the player is still far away; the dialogue comes
        // when he has arrived.
        Assert.Null(Dialogue);
        Assert.True(stage.FramesUntil(() => Dialogue is not null) > 0);
        Assert.True(angler.checkDistanceTrigger);
        Assert.Same(angler, People.openNPC);
        Assert.True(stage.World.Stage.Host.Tap(Dialogue!._taskList.Find("npc_task1")));
        // The ride is over when the player is in the game again and the current map is the city,
        // 100000002.
        Assert.True(stage.World.Until(() => Global.m_bInGame && SceneManager.Instance.currentMapID == 100000002));
        Assert.Null(Dialogue);
        Assert.False(angler._NewUiNPC.Exists);
    }

    [Fact]
    public void Nobody_is_rowed_who_is_not_at_the_boat()
    {
        var before = stage.OnRealm.Role.Place;
        // Calls the realm directly, past the client's dialogue, to show that the realm checks the
        // distance itself and leaves the role's place as it was.
        Assert.Equal(Result.TooFar, Ferry.ToCity(stage.OnRealm, 0, 0));
        Assert.Equal(before, stage.OnRealm.Role.Place);
    }

    [Fact]
    public void Whoever_fishes_needs_a_place_nearby_and_a_rod_and_then_asks_for_his_catch()
    {
        // The action 4711 is made up for this test, so the complaint about it is announced
        // beforehand.
        stage.World.Complaints.Expect("nobody performs action 4711");
        var me = stage.Me;
        // Enters the idle clip under the name of the fishing clip, so that the player has
        // something to play when he fishes.
        me.SG_animation!.Add("action_diaoyu", Pack.BuiltIn.Load<Clip>(me.animation_path + "/idle")!);
        var water = new NPC { npcType = eNpcType.eLua_Fishing, actionId = 4711, npcPos = me.mirroPos + new System.Numerics.Vector3(4.1f, 0, 0) };
        Refused("距离太远");
        // 4.1 was too far, 3.1 is near enough. Now the missing rod is the reason, which shows that
        // the distance is checked first.
        water.npcPos.X -= 1;
        Refused("请先装备钓竿");
        BagManager.Instance.EquipData[eEquipPart.eGreatSword] = new() { templateId = 11021415, u32Durability = 1 };
        water.GoToFishing();
        // The water lies towards positive X, so the player has to turn that way.
        Assert.Equal((Appear.BATTLE_STATE.BS_FISHING, 1), (me.GetState(), me.getFaceDir().X));
        Assert.True(stage.World.Until(() => stage.World.RealmLog.Exists(line => line.EndsWith("action 4711", StringComparison.Ordinal)), 10));

        void Refused(string why)
        {
            water.GoToFishing();
            Assert.True(stage.FramesUntil(() => Reads(why), 120) >= 0);
            // A refusal must leave the player idle and not halfway into fishing.
            Assert.Equal(Appear.BATTLE_STATE.BS_IDLE, me.GetState());
        }
    }

    [Fact]
    public void The_most_pressing_task_is_marked()
    {
        var scout = Shown(Scout);
        // Takes the main task out of play, so that the two tasks added below decide the mark.
        TaskManager.Instance.MainTask = null;
        var (offered, taken) = (Add(1, eTaskState.eCanAccept), Add(2, eTaskState.eInProgress));
        foreach (string mark in (string[])["Tx_kejierenwu", "Tx_kewanchen", "Tx_weiwanchen"])
            stage.World.Stage.Add($"Effect/Prefab/UI/{mark}.layout", "mark node");
        Assert.Equal("Tx_kejierenwu", Mark());
        // A task for which the level is too low no longer counts as on offer.
        offered.notEnoughLevel = true;
        // Requests a mark while the last one is still loading.
        People.markNPCTag(scout);
        TaskManager.Instance.changeTaskState(taken, eTaskState.eFinish);
        Assert.Equal("Tx_kewanchen", Mark());
        // Tasks in the state eAward ask for nothing more from this NPC, so no mark may remain.
        foreach (var task in TaskManager.Instance.getTaskList(Scout)) task.taskState = eTaskState.eAward;
        Assert.Null(Mark());

        static Qinglan.Task Add(uint id, eTaskState state)
        {
            var task = TaskManager.Instance.TaskHash[id] = new() { taskID = id, acceptNPCID = Scout, submitNPCID = Scout };
            TaskManager.Instance.changeTaskState(task, state);
            return task;
        }

        string? Mark()
        {
            People.markNPCTag(scout);
            stage.FramesUntil(() => false, 10);
            // SingleOrDefault throws if two marks hang there, so this also catches a slow load
            // that adds its node to a newer one.
            return scout._markNameRoot?.Children.SingleOrDefault()?.Name;
        }
    }

    /// <summary>Calls each function of the NPCs for a player who has no team, guild, spouse or money.</summary>
    [Fact]
    public void Every_function_answers()
    {
        (int Type, int Feature, string Answer)[] cases =
        [
            (1, 401, "元宝不足"), (5, 0, "需要双人组队才能结婚"), (16, 0, "你不是队长，无法进入副本！"), (2, 412, "只有队长才可以预定婚礼"),
            (2, 416, "请与伴侣两人组队"), (3, 0, "您还没有加入帮派"),
            (2, 413, "你还没有结婚"), (2, 414, "你还没有结婚"), (2, 415, "金刚正在休息"), (2, 445, "您不是队长无法接取驱魔任务！"),
        ];
        CharacterPlayer.character_property.pkValue = 1;
        foreach (var (type, feature, answer) in cases)
        {
            // Waits until the same text from an earlier case is gone. Features 413 and 414 share
            // one answer, and the old text would otherwise pass for the new one.
            Assert.True(stage.World.Until(() => !Reads(answer)));
            NPCFunctionManager.Instance.showFunction(new() { type = type, functionid = feature });
            Assert.True(stage.FramesUntil(() => Reads(answer), 120) >= 0, $"{type}, {feature}");
        }
    }

    [Fact]
    public void People_work_rest_and_speak()
    {
        var scout = Shown(Scout);
        var clips = scout._sceneNPC!.Get<ClipPlayer>();
        var some = Pack.BuiltIn.Load<Clip>(stage.Me.animation_path + "/idle")!;
        foreach (string name in (string[])["idle", "casual"]) clips.Add(name, some);
        scout.Action!.PlayAnimi("idle");
        // Allows up to five lengths of the clip before the change to casual; the way back to idle
        // has to come within one length and a second.
        Assert.True(stage.World.Until(() => clips.Playing == "casual", 5 * some.Length + 1));
        Assert.True(stage.World.Until(() => clips.Playing == "idle", some.Length + 1));
        Assert.True(stage.World.Until(() => scout.chatter.Any(Reads), 40));
    }

    [Theory]
    [InlineData(13, true)]
    [InlineData(1, false)]
    public void What_another_player_says_nearby_stands_over_his_head_for_a_while(byte channel, bool bubble)
    {
        Role speaker = new() { Id = 9, Name = "苏晴", Career = 1, Sex = 0 };
        // The speaker must appear before his line arrives, so that there is a head for the bubble
        // to stand over.
        stage.OnRealm.Send(PlayerMessages.Appear(speaker, 34, 53, 10));
        stage.OnRealm.Send(ChatMessages.Line(speaker, (ChatChannel)channel, "看<6_12_小狐>"));
        stage.FramesUntil(() => TalkManager.Instance.Contents.Exists(line => line.Id == 9));
        var line = TalkManager.Instance.Contents.Single(line => line.Id == 9);
        // The part in angle brackets becomes a coloured link: the whole text is kept as its
        // address, and the last piece is shown.
        Assert.Equal(("苏晴", "看[url=6_12_小狐][0099cc][小狐][/u][-][/url]"), (line.Sender, line.Content));
        Assert.Equal(bubble, Scenes.Search("hubble_9") is not null);
        stage.FramesUntil(() => false, 200);
        // Holds for both channels: on one the bubble has ended after 200 frames, on the other
        // there was none.
        Assert.Null(Scenes.Search("hubble_9"));
    }

    static bool Reads(string text) => UIManager.Instance.getRootTrans()!.All<Label>().Any(label => label.Text.Contains(text));

    NPC Shown(uint id)
    {
        // Requires an NPC of the current map, since the result is used without a check for null.
        var npc = People.getNPCByID(id)!;
        Assert.True(stage.FramesUntil(() => npc._sceneNPC.Exists) >= 0);
        return npc;
    }

    void Stand(int x, int z)
    {
        // The realm measures distances from its own record, so moving the client alone would get
        // the player refused as too far away.
        stage.OnRealm.Role.Place = stage.OnRealm.Role.Place with { X = x, Z = z };
        stage.Me.PutOnCell(x, z);
    }
}
