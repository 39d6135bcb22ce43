/*
 * Plays the chat as a player would: writing to its channels, sending faces, links, shouts,
 * whispers and voice messages, and following links. Other speakers are joined clients, who send
 * real requests through Send, or their roles on the realm, which speak through OnRealm. The
 * chapters compare the lines that TalkManager keeps with the labels on the screen. Several of them
 * check who gets the keys, the unfinished line or the game, when something interrupts the writing.
 * The helpers at the end find lines and tap links, and two of them are public so that other
 * showcases can use them.
 */
using Qinglan;
using Realm;

namespace Showcase;

static class ChatShowcase
{
    const uint Pill = 2100002, Boots = 10310130, Loudspeaker = ChatRules.Loudspeaker;
    /// <summary>
    /// Paths of nodes: the input of the open chat, the strip that shows the chat while it is closed
    /// and opens it when tapped, and the list of lines.
    /// </summary>
    const string Input = "Send/public/Input", Strip = "TextListBoard", Lines = "Content/list/grid";

    /// <summary>
    /// Read anew at each use, so no instance is held across a restart.
    /// </summary>
    static TalkManager Talk => TalkManager.Instance;
    /// <summary>
    /// The gold that the client shows, which follows the realm's with a delay. That is why a
    /// payment is awaited and not checked at once.
    /// </summary>
    static int Gold => CharacterPlayer.character_asset!.gold;

    [Sample("ui_chat")]
    static void Window(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 500, Items: [(Pill, 5), (Boots, 1), (Loudspeaker, 2)]));
        var other = game.Join(new(Name: "月下听风", Level: 32, Career: 2)).OnRealm;
        // Gives the speaker a decorated bubble, so that the window shows one beside the plain
        // ones.
        other.Role.Looks.ChatBubble = game.Server.Rows<DecorationRow>().First(row => row.Kind == DecorationKind.Bubble).Id;
        other.Say(ChatChannel.World, $"洞里的妖王太凶了#003 有人一起吗？带上{ChatLink.Item(Pill, "回春散")}，路上喝。");
        game.OnRealm.Say(ChatChannel.World, "算我一个#007");
        other.Say(ChatChannel.Map, "城门口集合#001");
        other.Say(ChatChannel.Recruiting, $"妖洞缺一位治疗 {ChatLink.Team(other.Role.Id, "申请入队")}");
        game.OnRealm.Tell("欢迎来到青岚，愿少侠一路顺风。");
        game.Tap(Strip);
    }

    [Sample("ui_facepanel")]
    static void Panel(Playing game)
    {
        game.Open("ui_chat").Tap("FaceButton");
        // The price of a line stands in the input only until the player writes.
        game.Complaints.Allow("has cost 10 of gold");
    }

    [Sample("ui_loud")]
    static void Loud(Playing game) => game.Open("ui_chat").Tap("Input/loud");

    [Sample("ui_call")]
    static void LoudHelp(Playing game) => game.Open("ui_loud").Tap("news");

    [Sample("ui_pingbi")]
    static void Shield(Playing game) => game.Enter(new(Level: 10)).Tap("func/pingbi");

    [Sample("ui_myNews")]
    static void News(Playing game) => game.Open("ui_pingbi").Tap("mynews");

    /// <summary>
    /// Follows one player from the level at which the world channel is closed to him through
    /// prices, the pause between lines, rumours, closed channels and commands.
    /// </summary>
    [Chapter]
    static void Talking(Playing game)
    {
        game.Enter(new(Level: 4, Gold: 25)).Press(Key.Enter).See("ui_chat");
        game.Check(!Playing.Shows("请输入内容"));
        var place = game.OnRealm.Role.Place;
        game.Tap("ui_chat/Table/Table2").Tap("ui_chat/Table/Table3").Tap("ui_chat/Table/lock").Tap("ui_chat/Table/lock");
        // Holding W while the input has the keys must neither move the role on the realm nor
        // change the channel.
        game.Write("大家好").Hold(Key.W, 0.5f).Check(game.OnRealm.Role.Place == place && Talk.SelectTable == Table.Table3);
        game.Tap("ui_chat/Table/Table2").Tap(Input).Press(Key.Enter).Read("5级开放此功能");
        game.Press(Key.Escape).Gone("ui_chat").RiseTo(20).Wait(3).Tap(Strip);
        int gold = Gold;
        // The second tap finds an input that has just been emptied. It must not send or charge
        // again, nor complain about an empty line: the gold falls by 10, not by 20.
        game.DoubleTap("Button_Send").Await(() => Heard("大家好") && Gold == gold - 10);
        game.Check(game.TextOf(Input) != "大家好" && !Playing.Shows("请输入内容"));
        game.Await(() => Talk.ShiJieContents[^1].Id != game.OnRealm.Role.Id).Picture("is answered on the world channel");
        // The refused line must not cost anything, so the gold stays 10 below the start.
        game.Type(Input, "再说一句").Tap("Button_Send").Read("每10秒只能说一次").Check(Gold == gold - 10);

        // The rumour switch is set before the chat is closed, and has to be still set when it is
        // opened again.
        game.Tap("yaoyan").Tap("ui_chat/Close").Tap(Strip).Type(Input, "听说城主怕猫").Tap("Button_Send").Await(() => Talk.YaoYanContents.Count == 2);
        // A rumour must not give its author away, so id, level and career are 0 and the name is a
        // general one. The menu behind the portrait is refused as well.
        game.Check(Talk.YaoYanContents[1] is { Id: 0, SenderLevel: 0, SenderCareer: 0, Sender: "神秘人" }).Picture("spreads a rumour");
        game.Tap(Shown(Talk.YaoYanContents[1].Content[..3]).Find("item1/top/headBg/icon")).Read("不愿透露身份");

        game.Tap("Table3").Type(Input, "有人组队吗#001").Tap("Button_Send").Await(() => Heard("有人组队吗"));
        game.Picture("talks on the map, with a bubble", settle: 0.3f).Tap("Table4").Read("请加入帮派后再使用此频道");
        // The refusal comes from the realm as a result code, and the text to expect is looked up
        // by the number of that code.
        game.Tap("Table3").Type(Input, "/gm gold 100").Tap("Button_Send").Read(LanguageManager.GetText($"{(int)Result.NotAllowed}"));
        game.Type(Input, "/sendlog").Tap("Button_Send").Read("日志上传失败");
        // The player is idle for more than a minute with a half-written line, and has to unlock
        // the screen. The letters that follow must join the old ones.
        game.Type(Input, "没说完").Wait(62).Unlock();
        game.Write("的话").Tap("ui_chat/Close").Picture("reads on in the strip").Tap(Strip).Check(game.TextOf(Input) == "没说完的话");
    }

    /// <summary>Two players side by side speak at the same time, and both speech bubbles can be read.</summary>
    [Chapter]
    static void TalkingAtOnce(Playing game)
    {
        var other = game.Enter(new(Level: 40)).Join(new(Name: "乙", Level: 20));
        // The client has to know the other player first, or there would be no figure to carry the
        // second bubble.
        game.Await(() => PlayerManager.Instance.getPlayerOther((int)other.Id) is not null);
        foreach (var one in (Realm.Player[])[other.OnRealm, game.OnRealm]) one.Say(ChatChannel.Nearby, "今晚东门集合，别忘了带药");
        game.Picture("talks at once with somebody beside him");
        // Collects the bubbles by their text, since residents may be talking nearby too. A
        // TalkHubble without a head panel is left out by OfType, which drops null.
        Image[] bubbles = [.. from panel in World.Roots.SelectMany(static root => root.All<TalkHubble>()).Select(one => one.headPanel).OfType<Node>()
                              where panel.Get<Label>("chat/Label").Text.StartsWith("今晚", StringComparison.Ordinal)
                              select panel.Get<Image>("chat")];
        game.Check(bubbles is [{ Alpha: 1 }, { Alpha: 1 }]);
        float apart = MathF.Abs(bubbles[0].Node.Parent!.LocalPosition.Y - bubbles[1].Node.Parent!.LocalPosition.Y);
        // Both bubbles have to be opaque, and their heights must differ by at least the height of
        // one, or they would overlap.
        game.Check(apart >= bubbles[0].Size.Y, $"{apart} is enough for {bubbles[0].Size.Y}");

        // Sixteen times six characters make a line of 96, long enough to wrap many times.
        game.OnRealm.Say(ChatChannel.Nearby, string.Concat(Enumerable.Repeat("别忘了带药，", 16)));
        game.Picture("says a lot below the buttons");
        game.Check(game.Me.Node.Get<TalkHubble>().headPanel?.Get<Image>("chat").Alpha == 1);
    }

    /// <summary>The player's line goes to the channel in which he writes it, although the game sends a call for mates to another channel meanwhile,
    /// and a wedding hides the chat.</summary>
    [Chapter]
    static void WritingToTheGuild(Playing game)
    {
        game.Enter(new(Level: 30, With: PreparedGuild.Lead)).Press(Key.Enter).Tap("ui_chat/Table/Table4").Write("今晚");
        // The call goes to another channel while 今晚 stands unfinished in the input. It must
        // neither send that text nor change where the finished line goes.
        game.Check(TeamPlatformManager.Instance.Shout(EChatChanel.eChatChannel_Group)).Write("守城").Press(Key.Enter);
        game.Await(() => Talk.BangPaiContents.Exists(static line => line.Content == "今晚守城")).Write("带上");
        // The interface is hidden with 带上 in the input, and a guild line arrives meanwhile.
        // Afterwards both the new line and the unfinished text must be there, so that 药 completes
        // 带上药.
        UIManager.Instance.OpenOrHideAllUI(false);
        game.OnRealm.Say(ChatChannel.Guild, "好");
        game.Wait(3);
        UIManager.Instance.OpenOrHideAllUI(true);
        game.Read("好").Write("药").Press(Key.Enter).Await(() => Talk.BangPaiContents.Exists(static line => line.Content == "带上药"));
        game.Press(Key.Escape).See(Strip);
    }

    /// <summary>The player falls while he is writing, and later loses his connection. What he types still goes into his line, until he taps something
    /// else.</summary>
    [Chapter]
    static void WritingThroughAFall(Playing game)
    {
        game.Enter(new(Level: 30, Map: PreparedRole.Meadow, With: PreparedGuild.Lead)).Press(Key.Enter).Tap("ui_chat/Table/Table4").Write("今晚");
        game.Slay().See("ui_revival");
        // The line is compared as a whole below, so pressing B must not leave a letter of its own
        // in it.
        game.Press(Key.B).Write("守城").Picture("writes on, though he has fallen").Press(Key.Enter);
        game.Await(() => Talk.BangPaiContents.Exists(static line => line.Content == "今晚守城")).Write("带");
        // Tapping the button that revives him takes the keys away from the chat, so W steers again
        // until Enter returns to the input.
        game.Tap("Btn_GoCity").Await(() => Playing.IsIn(PreparedRole.City)).Wait(1);
        var place = game.Me.mirroPos;
        game.Hold(Key.W, 0.5f).Check(game.Me.mirroPos != place).Press(Key.Enter).Write("上");
        // The second line is typed in three places: 带 beside the revival window, 上 in the city and
        // 药 after the connection is restored. It must arrive in one piece.
        NetBase.GetInstance().ReConnect();
        game.Wait(2).Await(() => Playing.IsInWorld).Write("药").Press(Key.Enter);
        game.Await(() => Talk.BangPaiContents.Exists(static line => line.Content == "带上药")).Tap("package").See("ui_bag");
        game.Gone("ui_chat").GoTo(PreparedRole.Meadow).Press(Key.Enter).Write("哎").Slay().See("ui_revival");
        // Escape closes the chat and leaves the revival window alone, as the player still has to
        // choose there.
        game.Write("呀").Wait(1).Press(Key.Escape).Gone("ui_chat").See("ui_revival");
    }

    [Chapter]
    static void CallingAnEnemy(Playing game)
    {
        game.Enter(new(Level: 40, Map: PreparedRole.Meadow)).Tap(Strip).Type(Input, "/cm").Tap("Button_Send");
        // The client receives the enemy some time after the command, so its node can't be tapped
        // before it exists.
        game.Await(() => CharacterPlayer.sPlayerMe!.m_kGMEnemy.Exists).Tap("ui_chat/Close").TapFigure(CharacterPlayer.sPlayerMe!.m_kGMEnemy!.Node);
        game.Read("118600/118600").Picture("chooses the enemy that a command has made");
    }

    [Chapter]
    static void ReadingBack(Playing game)
    {
        game.Enter(new(Level: 20)).Tap(Strip).Tap("ui_chat/Table/Table1");
        Tell(1000);
        // A thousand lines must not make a thousand nodes. Fewer than 30 exist at a time, and the
        // stored lines stop at MAXTALK + 1.
        game.Read("第1000条").Check(game.See(Lines).Children.Length < 30 && Talk.XiTongContents.Count == Talk.MAXTALK + 1);
        // Dragging away from the newest line locks the list, so that new lines don't move what he
        // reads. Turning the wheel back to the end releases it, and the longer drag locks it
        // again.
        game.Drag(Shown("第991条"), new(0, -100)).Await(() => Talk.IsLocked);
        Engine.Input.Push(new(InputKind.Wheel, new(0, -20)));
        game.Await(() => !Talk.IsLocked).Drag(Shown("第991条"), new(0, -250)).Await(() => Talk.IsLocked);
        Tell(60);
        // Of the 60 lines that arrive, the counter shows 50. Tapping it leads to the newest line
        // and unlocks the list.
        game.Await(() => game.TextOf("massage/title/Label") == "50").Picture("reads back while lines arrive");
        game.Tap("massage").Read("第60条").Gone("massage").Check(!Talk.IsLocked);

        void Tell(int lines)
        {
            // The numbers start at 1 in each round, so 第60条 is the newest line after the second.
            for (int i = 1; i <= lines; i++) game.OnRealm.Tell($"第{i}条消息");
        }
    }

    [Chapter]
    static void FacesAndLinks(Playing game)
    {
        game.Open("ui_facepanel").Tap("face2").Tap("face6").Check(game.TextOf(Input) == "#002#006").Picture("chooses faces");
        game.Tap("Button_Send").Gone("ui_facepanel").See("item2/talkbg/contentLabel/ui_face");
        Choose(game, "button9").TapText("问好").Await(() => Heard("各位大侠好"));
        Choose(game, "button3").TapText("抱拳").Await(() => Heard("向四方抱了抱拳"));
        // With a target set, the same gesture has another wording. The pet stands in for a person
        // beside him.
        TalkSendManager.Instance.wordTarget = game.Me.m_kPet;
        Choose(game, "button3").TapText("抱拳").Await(() => Heard("恭恭敬敬地拜见青岚的小狐狸。"));
        foreach (uint item in (uint[])[Pill, Boots])
        {
            string name = TalkManager.Plain(ItemTemplate.Of(item).name);
            // The cells are named after the item's instance id plus 6, so the instance that he
            // holds has to be looked up first.
            Choose(game, "button4").Tap($"item2/grid/{ItemManager.GetInstance().GetItemByTempId((int)item)!.instanceId + 6}");
            game.Await(() => Heard($"[url=4_{item}"));
            // The label holds the colour code as text before the name. Searching for both finds
            // the link and not the same word in plain text.
            TapLink(game, $"[009900][{name}").See("ui_tips");
            game.Check(TipsManager.Instance.Iteminfo!.Id == item).Picture($"opens the link to item {item}").Press(Key.Escape);
        }
        // His earlier lines are listed with the newest first: boots, pill, the bow to the pet, and
        // at place 3 the bow to everybody.
        Choose(game, "button6").Picture("finds his earlier lines").Tap("item6/grid/3");
        game.Gone("ui_facepanel").Check(game.TextOf(Input).Contains("抱了抱拳"));

        var other = game.Join(new(Name: "乙", Level: 30, Gold: 100));
        other.Send(new GCAskChat(EChatChanel.eChatChannel_World, $"点我<3_90200001_领奖><2_{TaskManager.Instance.TaskHash.Keys.Min()}_求助>"));
        // Two links were sent, but the client may keep just the one about the task. The pattern
        // fails if the other one is left in the list.
        game.Await(() => Talk.ShiJieContents[^1] is { Sender: "乙", LinkList: [{ fType: TalkFunctionType.Task }] });
        TapLink(game, "[求助").Read("任务求助").Picture("reads what another needs help with").Tap("ui_chat/help");
        // Another line arrives before the player lets go.
        var portrait = Playing.PointOf(Shown("点我").Find("item1/top/headBg/icon"));
        Engine.Input.Push(new(InputKind.Down, portrait));
        game.Wait(0.1f).OnRealm.Say(ChatChannel.World, "来了");
        game.Wait(0.1f);
        // The button is released at the point where it was pressed, although the new line may have
        // moved the portrait away. The menu must open nevertheless.
        Engine.Input.Push(new(InputKind.Up, portrait));
        game.Read("加入黑名单").Read("来了").Picture("opens the menu about a speaker");
    }

    /// <summary>Whatever happens while the player writes, his letters go into the line, and don't act as keys of the game.</summary>
    [Chapter]
    static void WritingOn(Playing game)
    {
        game.Enter(new(Level: 30, Gold: 500, Items: [(Pill, 1), (Boots, 1)]));
        new GCAskCreateTeam().Send();
        game.Press(Key.Enter).Write("我先").OnRealm.Travel(game.Server.Maps.EntranceOf(PreparedRole.Meadow)!);
        // The letters are typed while the loading screen covers the chat, and W, a key for
        // walking, is pressed in between.
        game.Wait(0.5f).Check(LoadingProgress._instance.Exists).Press(Key.W).Write("去草甸").Gone("LoadingPanel").Wait(1);
        var place = game.OnRealm.Role.Place;
        // The whole text is compared, so neither M nor the change of map may have added, lost or
        // sent anything.
        game.Press(Key.M).Write("等你们").Check(game.TextOf(Input) == "我先去草甸等你们").Picture("goes on writing in the next map");

        // Escape closes the panel with the faces first. The chat stays open and takes the letters
        // that follow.
        game.Tap("FaceButton").Tap("face2").Press(Key.Escape).Gone("ui_facepanel").Write("好吗").See("ui_chat");
        game.Tap("Table5").OnRealm.Team!.Disband();
        // The team is gone, but the line written for it stays, and the keys still belong to the
        // input: W must not move him.
        game.Wait(2).Hold(Key.W, 0.5f).Write("？").Check(game.TextOf(Input) == "我先去草甸等你们#002好吗？" && game.OnRealm.Role.Place == place);
        game.Press(Key.Enter).Wait(1).Picture("has no team any more").Tap("FaceButton").Tap("Table1").Press(Key.Escape).Gone("ui_facepanel");
        // The system's channel has no input. Enter must bring one back, and so must opening the
        // chat anew after it was closed there, which leads to Table3.
        game.Wait(2).Check(Playing.Find(Input) is null).Press(Key.Enter).See(Input);
        game.Tap("Table1").Press(Key.Escape).Gone("ui_chat").See(Strip);
        game.Press(Key.Enter).See(Input);
        game.Check(Talk.SelectTable == Table.Table3).Tap("Table2");

        // A phrase from the panel is sent at once, past the unfinished line, which has to be
        // intact at the end.
        Choose(game, "button9").TapText("问好").Await(() => Heard("各位大侠好"));
        var boots = Choose(game, "button4").See($"item2/grid/{ItemManager.GetInstance().GetItemByTempId((int)Boots)!.instanceId + 6}");
        var cells = boots.Parent!.Children;
        game.OnRealm.Pay(new Goods(Pill, 1));
        // The pill is used up and a loudspeaker arrives while the page is open. One more cell than
        // before means that the pill's cell stays and the new item is added, so nothing moves
        // under the player's finger.
        game.Give(Loudspeaker).Check(boots.Parent.Children.Length == cells.Length + 1).Picture("finds his things where they were");
        game.Tap(boots).Await(() => Heard($"[url=4_{Boots}")).Press(Key.Escape).Gone("ui_facepanel");
        TapLink(game, $"[009900][{TalkManager.Plain(ItemTemplate.Of(Boots).name)}").See("ui_tips");
        game.Press(Key.Escape).Gone("ui_tips").Write("！").Check(game.TextOf(Input) == "我先去草甸等你们#002好吗？！");
    }

    /// <summary>The player's last tap on the chat or on the world decides whether his keys write or steer. Answering a question in between does not
    /// change that.</summary>
    [Chapter]
    static void AnsweringBesideTheChat(Playing game)
    {
        game.Enter(new(Level: 30, Map: PreparedRole.Meadow)).Tap(Strip).Write("等").TapGround(PathGrid.Center(game.OnRealm.X + 2, game.OnRealm.Z)).Wait(1);
        // Runs once after a tap on the ground and once after a tap on the input. The dialog is
        // answered both times, and must give the keys back to whichever had them.
        foreach (bool plays in (bool[])[true, false])
        {
            if (!plays) game.Tap(Input).Write("我");
            UIManager.Instance.ShowDialog(eDialogSureType.eLuaDialog, "继续吗？");
            game.Wait(1).Hold("btn_cancel", 0.1f).Gone("ui_dialog");
            var place = game.Me.mirroPos;
            // Reads as (position changed) == plays: he has to move in the first round and stand
            // still in the second.
            game.Hold(Key.D, 0.5f).Check(game.Me.mirroPos != place == plays);
        }
        // No letter of the D that was held may be in the line, in either round.
        game.Write("们").Check(game.TextOf(Input) == "等我们");

        game.Join(new(Name: "乙", Level: 30)).OnRealm.Say(ChatChannel.World, "看看我");
        game.Tap("Table2").Read("看看我").Tap(Shown("看看我").Find("item1/top/headBg/icon")).Tap("playerInfo").TapText("查看技能").See("ui_skillInfo");
        // Looking at another player's skills is also just an interruption, so the line goes on
        // after the window is closed.
        game.Press(Key.Escape).Gone("ui_skillInfo").Write("吧").Check(game.TextOf(Input) == "等我们吧");
    }

    [Chapter]
    static void LinkingAPet(Playing game)
    {
        game.Open("ui_facepanel").Tap("button5").Tap("item5/grid/0").Await(() => Heard("[url=6_"));
        // The pet's name is taken from the link itself, since the label shows that name and not
        // the id.
        string name = Talk.Contents.Last(line => line.Content.Contains("[url=6_")).LinkList![0].url;
        TapLink(game, $"[0099cc][{name}").See("ui_pettrade/basedata");
        game.Picture("opens the link to his pet");
    }

    [Chapter]
    static void FollowingALinkInTheStrip(Playing game)
    {
        game.Enter(new(Level: 20)).Join(new(Name: "乙")).OnRealm.Say(ChatChannel.World, $"看看{ChatLink.Item(Pill, "回春散")}");
        var line = game.Read("回春散").See("TalkPanel/Grid").All<Label>().First(label => label.Text.Contains("看看"));
        // The last 春 lies inside the item's name, so the tap hits the link and not the words
        // before it.
        game.TapLetter(line, line.Text.LastIndexOf('春')).See("ui_tips");
    }

    [Chapter]
    static void FollowingLinksOfTheSystem(Playing game)
    {
        // The chat is opened by its key, as a tap on the strip could hit a link that a resident has just written.
        game.Enter(new(Level: 20)).Press(Key.Enter).Tap("ui_chat/Table/Table1");
        // The link carries the player's own id, which makes him the one who would get the flowers,
        // and that has to be refused.
        game.OnRealm.Tell($"有人收到了花 <11_{game.OnRealm.Role.Id}_送花>");
        TapLink(game.Read("有人收到了花"), "[送花").Read("不能给自己送花");
        var healer = NPCManager.Instance.NpcHash.Values.First(npc => npc.npcName.Contains("白芷"));
        game.OnRealm.Tell($"去找 <9_{healer.npcID}_药师>");
        TapLink(game.Read("去找"), "[药师").Wait(1);
        // The talk opens only when the windows are closed that the player has opened on the way. The open chat does not delay it.
        UIManager.Instance.openWindow("ui_bag");
        // Twenty seconds give him time to reach her. The talk must still be held back, because the
        // bag is open.
        game.Wait(20).Check(!Playing.Shows("买些药品"));
        UIManager.Instance.closeWindow("ui_bag");
        // He is put six units away from her with the chat open, to show that touching her figure
        // works beside it too.
        game.Read("买些药品").Press(Key.Escape).GoTo(PreparedRole.City, (game.OnRealm.X - 6, game.OnRealm.Z)).Press(Key.Enter).See("ui_chat");
        game.Picture("touches her beside the chat").TapFigure(healer._sceneNPC!).Read("买些药品");
    }

    [Chapter]
    static void TalkingInATeam(Playing game)
    {
        game.Enter(new(Level: 20)).Tap(Strip).Tap("ui_chat/Table/Table5").Read("请加入队伍后再使用此频道").Tap("ui_chat/Table/Table6");
        var leader = game.Join(new(Name: "乙", Level: 20));
        var outsider = game.Join(new(Name: "丙", Level: 20));
        leader.Send(new GCAskCreateTeam());
        leader.Send(new GCAskChat(EChatChanel.eChatChannel_Group, $"缺一位 {ChatLink.Team(leader.Id, "申请入队")}"));
        game.Await(() => Heard("缺一位"));
        // The link files an application and no more. Until the leader agrees, the team's channel
        // stays closed to him.
        TapLink(game, "[申请入队").Await(() => leader.OnRealm.Team!.Applicants.Count == 1).Tap("ui_chat/Table/Table5").Read("请加入队伍");
        leader.Send(new GCTeamAgreeApplyReq(game.OnRealm.Role.Id, agree: true));
        game.Read("是否跟随队长").Tap("btn_cancel");
        // A resident joins the team so that somebody is there to answer.
        leader.OnRealm.Team!.Admit(game.Server.Residents.Pick(1, 20).First());

        game.Type(Input, "大家好").Tap("Button_Send").Await(() => Heard("大家好"));
        // Id 0 is left out as it belongs to no player, and his own id because his own line doesn't
        // count as an answer.
        game.Await(() => Talk.DuiWuContents[^1] is { Id: not 0 } answer && answer.Id != game.OnRealm.Role.Id).Picture("is answered by his team");
        // The request is sent without the window, which shows that the realm itself turns down a
        // player who has no team.
        game.Check(outsider.Send(new GCAskChat(EChatChanel.eChatChannel_Team, "偷偷说一句")) != Result.Done);
    }

    [Chapter]
    static void CallingForHelpWithATask(Playing game)
    {
        game.Open(TaskView.Window).Tap("ui_task/help").Await(() => TeamManager.InTeam);
        // The call must carry exactly two links in this order, the task and then the team, so that
        // a reader can look at the one and join through the other.
        game.Await(() => Talk.ZuDuiContents.Exists(line => line.LinkList is [{ fType: TalkFunctionType.Task }, { fType: TalkFunctionType.Team }]));
    }

    [Chapter]
    static void TypingDebugCommands(Playing game)
    {
        game.Enter(new(Level: 20)).Tap(Strip).Type(Input, "/showfps").Tap("Button_Send").Read(" MB");
        // Commands are carried out and not spoken, so neither may appear among the lines.
        game.Type(Input, "/showcurpos").Tap("Button_Send").Wait(1.5f).Check(Global.isShowCurPos && !Heard("/show"));
    }

    [Chapter]
    static void Shouting(Playing game)
    {
        // The 25 diamonds pay for one loudspeaker and later for one shout without it. These cost
        // 20 together, so 5 are left, too few for another.
        game.Enter(new(Level: 20, Diamonds: 25)).Open(ShopManager.Window).Tap("Pages/Table4").Tap("Grid/0/0/Button_Buy");
        game.Tap("Button_BuyItem").Tap("SureDiamond").Await(() => game.OnRealm.Role.Owns(Loudspeaker) == 1).Press(Key.Escape);
        game.Gone(ShopManager.Window).Tap(Strip).Tap("Input/loud").Gone("ui_chat");
        game.Tap("news").Read("喊话须知").Tap("ui_call/close");
        // The seven characters of the text and the four of the face's code, #016, use 11 of 50,
        // which leaves 39.
        game.Type("ui_loud/input", "今晚攻城，速来").Tap("ui_loud/face").Tap("face16").Check(game.TextOf("Label1/value") == "39");
        game.Picture("writes a shout").Tap("ui_loud/button").Await(() => Heard("今晚攻城") && game.OnRealm.Role.Owns(Loudspeaker) == 0);
        game.Picture("has shouted").Tap(Strip).Tap("Input/loud").Type("ui_loud/input", "再喊一声").Tap("ui_loud/button").Read("道具不足");
        // After the loudspeaker is gone, the shout is refused until he chooses to pay with
        // diamonds.
        game.Wait(1).Tap("diomandBg").Tap("ui_loud/button").Await(() => Heard("再喊一声") && LoudManager.Diamonds == 5);
        game.Wait(1).Tap(Strip).Tap("Input/loud").Type("ui_loud/input", "没钱了").Tap("ui_loud/button").Read("灵玉不足");
        game.Restart().Check(LoudManager.Diamonds == 5 && game.OnRealm.Role.Owns(Loudspeaker) == 0);
    }

    [Chapter]
    static void Whispers(Playing game)
    {
        game.Enter(new(Level: 20));
        var other = game.Join(new(Name: "乙", Level: 30));
        var whisper = new GCAskChat(EChatChanel.eChatChannel_Person, "悄悄告诉你");
        whisper.SetWhisperName(game.OnRealm.Role.Name);
        other.Send(whisper);
        // A whisper is kept apart from the public lines, so Heard must not find it.
        game.Await(() => Talk.WhisperContents.Count == 1).Check(!Heard("悄悄告诉你"));
        new RequestRolesStatusList().Send();
        game.Await(() => Talk.StrangerListOnLine is [1]);
        FastOpenManager.Instance.OpenWhisper("乙");
        game.Await(() => Talk.WhisperName == "乙").Restart();
        // After the restart the whisper and the sender's level have to come from what was stored,
        // as nobody has whispered since.
        game.Check(Talk.WhisperContents is [{ Sender: "乙", Content: "悄悄告诉你" }] && FriendManager.Instance.MyRecentChatList is [{ Level: 30 }]);
        FastOpenManager.Instance.OpenWhisper("乙");
        game.Read("对方不在线");
    }

    [Chapter]
    static void Shielding(Playing game)
    {
        game.Enter(new(Level: 20)).OnRealm.Tell("一条系统消息");
        // Shielding hides the system's lines in the strip. They aren't deleted, as the last step
        // finds the same line in the open chat.
        game.Read("一条系统消息").Open("ui_pingbi").Tap("ui_pingbi/list/0").Check(!Playing.Shows("一条系统消息")).Picture("hides the system's lines");
        game.Tap("mynews").Gone("ui_pingbi").Hold("showButton", 0.5f).Gone("ui_myNews/show").Tap("ui_myNews/close").Gone("ui_myNews");
        game.Tap(Strip).Tap("ui_chat/Table/Table1").Read("一条系统消息");
    }

    [Chapter]
    static void SpeakingAloud(Playing game)
    {
        game.Enter(new(Level: 20, Gold: 100)).Tap(Strip).Await(() => VoiceChatManager.Instance._voiceNet.IsConnected);
        VoiceChatManager.Instance.Recorder.Feed = Hum;
        // Neither attempt may send anything: the first is too short, and the second ends with the
        // finger dragged off the button.
        game.Hold("Send/MC", 0.5f).Wait(1).Drag("Send/MC", "ui_chat/title").Wait(1).Check(!Heard("<v_"));
        // The numbers in the line are those of the clip and its length, so 3.3 seconds are given
        // as 3.
        game.Hold("Send/MC", 3.3f).Await(() => Heard("<v_0_3>")).Picture("has sent a voice message");
        string clip = Talk.getVoiceKey(0);

        // A client that does not have the recording gets it from the voice server.
        byte[] stored = game.Server.Service<VoiceServer>().Find(clip)!;
        var other = game.Join(new(Name: "乙", Level: 30, Gold: 100));
        // The recording is stored again under the other player's id, a key that this client has
        // never recorded itself.
        game.Server.Service<VoiceServer>().Keep($"{other.Id}_1", stored);
        other.Send(new GCAskChat(EChatChanel.eChatChannel_World, $"<v_{other.Id}_1_3>"));
        game.See("item1/ui_voice/NOTIFY");
        var player = VoiceChatManager.Instance.Player;
        game.Picture("is sent one").Tap("item1/ui_voice/talk").Await(() => player.bPlaying).Gone("item1/ui_voice/NOTIFY");
        double likeness = Likeness(player.Samples);
        // The music pauses while a voice is played, so that it can be understood, and has to
        // return afterwards.
        game.Check(likeness > 0.9, $"a likeness of {likeness:0.00} is enough").Check(!AudioManager.Instance.MusicActive);
        game.Await(() => !player.bPlaying && AudioManager.Instance.MusicActive);
        // Clip 2 was never stored. The player is told so, and the music must go on, as nothing is
        // played.
        other.OnRealm.Say(ChatChannel.World, $"<v_{other.Id}_2_3>");
        game.Tap(game.See("item1/ui_voice/NOTIFY").Parent!.Find("talk")).Read("语音已失效").Check(AudioManager.Instance.MusicActive);
        game.Tap("ui_chat/Close");
        other.OnRealm.Say(ChatChannel.World, $"<v_{other.Id}_1_3>");
        game.See("item/yuying");
        game.Picture("sees a voice in the strip");
    }

    /// <summary>The sound that is recorded: a rising tone. It stays above the low pitches, whose phase the codec shifts.</summary>
    static short Hum(int sample)
    {
        // The pitch is the derivative of the bracket, 400 + 60 * time: 460 Hz after one second and
        // 520 Hz after two. Because it keeps rising, a wrong delay doesn't fit as well as the
        // right one.
        double time = (double)sample / Speex.Rate, phase = Math.Tau * (400 * time + 30 * time * time);
        // The two amplitudes add up to at most 10,000, which is well within a short.
        return (short)(7000 * Math.Sin(phase) + 3000 * Math.Sin(2 * phase));
    }

    /// <summary>How well the played sound correlates with the recorded one, at the delay that fits best.</summary>
    static double Likeness(IReadOnlyList<short> heard) => Enumerable.Range(0, Speex.FrameSamples).Max(delay =>
    {
        // Compares the second from 1 s to 2 s and so avoids the start of the recording. The sound
        // heard must have at least 2 * Rate + FrameSamples - 1 samples, or the index runs past its
        // end.
        var pairs = Enumerable.Range(Speex.Rate, Speex.Rate).Select(i => (Said: (double)Hum(i), Heard: (double)heard[i + delay])).ToList();
        // Dividing by the energy of both makes the result independent of loudness: 1 is a perfect
        // match. Pure silence gives 0 / 0, which is not a number and fails the check for more than
        // 0.9.
        return pairs.Sum(p => p.Said * p.Heard) / Math.Sqrt(pairs.Sum(p => p.Said * p.Said) * pairs.Sum(p => p.Heard * p.Heard));
    });

    /// <summary>
    /// Searches the stored text, including markup such as [url=4_, and not what is drawn. An older
    /// line with the same words counts too, so a chapter has to wait for words that are new.
    /// </summary>
    static bool Heard(string words) => Talk.Contents.Exists(line => line.Content.Contains(words));

    /// <summary>Waits until the player may write to the channel again, and opens a page of the panel with faces and links.</summary>
    static Playing Choose(Playing game, string tab) => game.Wait(10).Tap("FaceButton").Tap(tab);

    /// <summary>
    /// Takes the last match, which is the newest line. It doesn't wait and throws if there is none,
    /// so callers first wait with Read or Heard.
    /// </summary>
    static Label LabelWith(string words, string lines = Lines) => Playing.Find(lines)!.All<Label>().Last(label => label.Text.Contains(words));

    /// <summary>
    /// Goes from the label up to the whole line, as the portrait and the bubble hang on that. Nodes
    /// that are switched off are passed over.
    /// </summary>
    static Node Shown(string words) => Playing.Find(Lines)!.Children.Last(line => line.Active && line.All<Label>().Contains(LabelWith(words)));

    /// <summary>
    /// Taps the last letter of the words, because their beginning can be a bracket or a colour code
    /// that isn't part of the visible name. For "[求助" found at index 10 that is 10 + 3 - 1 = 12,
    /// the letter 助.
    /// </summary>
    public static Playing TapLink(Playing game, string words, string lines = Lines) =>
        game.TapLetter(LabelWith(words, lines), LabelWith(words, lines).Text.IndexOf(words) + words.Length - 1);

    /// <summary>Waits for the first whisper, opens it, and taps the link in it.</summary>
    public static Playing FollowWhisper(this Playing game, string words, string link, float patience)
    {
        // The whisper is expected from the first entry of the list, so no other conversation may
        // stand above it. Patience limits the wait for its arrival.
        game.Await(() => Talk.WhisperContents.Count > 0, patience).Tap("bottom/friend").Tap("tab/tab1").Tap("Panel/list/Grid/0").Read(words);
        return TapLink(game.Picture("is invited in the chat"), link, "Panel_chat/Panel/grid");
    }
}
