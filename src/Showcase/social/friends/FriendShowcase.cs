/*
 * Plays the life of a friendship through the friends window: finding friends, whispering,
 * exchanging stamina and gifts, falling out, renaming, visiting and fighting together. Each method
 * enters with a fresh player and gets others either as residents, who answer by themselves, or as
 * joined guests, for whom the method sends the requests. Steps run in order on one screen, and
 * checks compare the client's managers with the roles on the realm. Where a request needs time to
 * arrive, Await must come before the step that relies on it.
 */
using Qinglan;
using Realm;
using static Qinglan.GCAskAddFriend;

namespace Showcase;

static class FriendShowcase
{
    const uint Flower = FriendRules.Flower;

    /// <summary>
    /// Path of the grid that holds the chat lines. KnowingARenamedFriend drags in it and searches
    /// its labels to tell which lines are displayed, as opposed to merely stored.
    /// </summary>
    const string Lines = "Panel_chat/Panel/grid";

    /// <summary>
    /// Asks for the instance at each use, so no reference is kept across a Restart or from one
    /// chapter to the next.
    /// </summary>
    static FriendManager Friends => FriendManager.Instance;

    [Sample(UiNameConst.ui_friend)]
    static void FriendList(Playing game)
    {
        game.Enter(new(Level: 30, Items: [(Flower, 3)]));
        // Pairs each of the four residents with one friendship value, so the list shows friends
        // from 40 up to 12000 points.
        foreach (var (role, friendship) in game.Residents(4).Zip([40, 1600, 5200, 12000])) game.Befriend([role], friendship);
        game.OpenFriends().Tap("Grid/friend/Grid/0");
    }

    [Chapter]
    static void MakingFriends(Playing game)
    {
        // Level 11 is one below the required level, so the button answers with a message naming
        // level 12 and the panel stays away.
        game.Enter(new(Level: 11)).OpenFriends().Picture("has no friends yet").Tap("btn_addFriend").Read("12级").Gone("Panel_Add_Friend");
        // Rows count from zero, so seeing row 5 means that six players are recommended.
        game.Tap("ui_email/btn_close").RiseTo(12).Wait(6).OpenFriends().Tap("btn_addFriend").See("Grid_addFrend/5");
        // The name must be taken before the tap, because a player who has become a friend gives up
        // his row to somebody else.
        string first = Friends.FriendVouchList[0].Name;
        game.Picture("is recommended some players").Tap("Grid_addFrend/0/btn_Vouch_Add").Picture("asks one of them").Tap("btn_Add_Friend_Sure");
        game.Read($"{first}成为了您的好友").Check(game.TextOf("Grid_addFrend/0/Label_Friend_Name") != first).Tap("Button_refresh").Read("推荐太频繁");
        string[] seen = [.. Friends.FriendVouchList.Select(one => one.Name)];
        // The button has just refused to refresh so soon, so the request is sent directly. The six
        // new names must not include any from the list before it.
        new RecommendFriendReq().Send();
        game.Await(() => Friends.FriendVouchList.Count == 6 && !Friends.FriendVouchList.Exists(one => seen.Contains(one.Name)), what: "six others");

        game.Await(() => Friends.RecordFriendList.Count == 2).Tap("Button_OpenAddList").Picture("is asked by two others");
        // Row 0 is refused first and the second applicant then moves up into it. So the second tap
        // on row 0 accepts entry 1, whose name has to be read beforehand.
        string accepted = Friends.RecordFriendList[1].Name;
        game.Tap("List/0/btn_NotReceive").TapBlindly("List/0/btn_Receive").Read($"{accepted}成为了您的好友").Read("暂时没有人申请").Tap("Button_CloseAddList");

        var other = game.Join(new(Name: "柳如烟", Level: 20));
        game.Type("_inputAddFriend", "无此人").Press(Key.Enter).Read("没有找到这位侠客");
        game.Type("_inputAddFriend", "柳如烟").Tap("btn_souSuo").Gone("Grid_addFrend/5").Tap("Button_Add_Friend_True");
        // The application must have reached her before she refuses it, or there would be nothing
        // to answer.
        game.Await(() => other.OnRealm.Role.Contacts.Applicants.Count == 1);
        other.Send(new GCAskAddFriend(FriendSendType.Not, (int)game.OnRealm.Role.Id));
        game.Read("拒绝了您的好友申请").Tap("Button_Apply_Record").Tap("tabs/Table2").Read("不同意与你结为好友").Picture("reads the log");

        other.Send(new RequestApplyMakeFriendByName(game.OnRealm.Role.Name));
        game.Read("柳如烟申请加您为好友").Picture("hears of her application").Tap("tabs/Table1").See("Grid/0/Record_Button_Agree");
        game.Picture("finds her application").Tap("All_Agree").Read("柳如烟成为了您的好友");
        game.Tap("Shenqing_Close").Type("_inputAddFriend", "柳如烟").Tap("btn_souSuo").Read("已经是您的好友");
        // She has applied first, so the player's own application makes them friends at once,
        // without an answer from her.
        game.Join(new(Name: "沈青萝", Level: 20)).Send(new RequestApplyMakeFriendByName(game.OnRealm.Role.Name));
        game.Type("_inputAddFriend", "沈青萝").Tap("btn_souSuo").Tap("Button_Add_Friend_True").Read("沈青萝成为了您的好友");
        // The four are the recommended player, the accepted applicant, 柳如烟 and 沈青萝. The guest is
        // still a friend after the restart, but is no longer online.
        game.Restart().OpenFriends().Read("好友:4/").Check(Friends.CheckIsMyFriend("柳如烟") && !Friends.FindFriend("柳如烟")!.IsOnline);
        game.Picture("has four friends").Tap("tab/tab1").Gone("Grid/friend/Grid/0").Tap("tab/tab2").See("Grid/friend/Grid/3");
    }

    [Chapter]
    static void Whispering(Playing game)
    {
        game.Enter(new(Level: 20));
        var friend = game.Residents(1)[0];
        // The greeting does not count as new, since tapping the row has opened the conversation
        // that contains it.
        game.Befriend([friend], 600).OpenFriends().Tap(game.RowOf(friend)).Read("久仰大名").Read("相知").Check(Friends.NewMsgNum == 0);
        game.Tap("tab/tab2").Read("久仰大名");
        // Three lines are the friend's greeting, the player's whisper and the friend's answer.
        game.Type("Send/Input", "在吗").Tap("Button_Send").Await(() => TalkManager.Instance.WhisperContents.Count == 3);
        game.Check(game.TextOf("Send/Input") != "在吗").Picture("whispers with a friend");
        // The player selects another contact before his whisper has arrived. It must still go to the friend.
        var talk = TalkManager.Instance;
        game.Wait(3).Check(Friends.slsend("改天聊"));
        talk.WhisperName = "路人甲";
        game.Await(() => talk.WhisperContents.Exists(line => line.Content == "改天聊" && line.Receiver == friend.Name));
        talk.WhisperName = friend.Name;
        // The whisper and its answer raise the count from 3 to 5. The face is left unsent in the
        // friend's input field, for the check on the stranger's field further down.
        game.Await(() => talk.WhisperContents.Count == 5, what: "his answer").Tap("FaceButton").Picture("looks for a face").Tap("face2").Tap("ui_facepanel/bg");

        var stranger = game.Join(new(Name: "路人甲", Level: 20));
        stranger.OnRealm.Whisper(game.OnRealm, "少侠留步");
        game.See("tab/tab1/tips");
        game.Tap("tab/tab1").Picture("sees who has written").TapText("路人甲").Read("少侠留步").Read("不要轻信陌生人").Gone("tab/tab1/tips");
        // A face is written into the field as text with a '#', so finding one here would mean that
        // two contacts share a draft.
        game.Check(!game.TextOf("Send/Input").Contains('#'), "the face was meant for the friend");

        // A whisper stays unread while another tab is open. The contact's menu also leads to the whisper.
        game.Tap("tab/tab4");
        stranger.OnRealm.Whisper(game.OnRealm, "还在吗");
        game.See("tab/tab1/tips");
        Friends.WriteTo(Friends.MyRecentChatList.Find(one => one.Name == "路人甲")!);
        game.Read("还在吗").Gone("tab/tab1/tips").Gone("tab/tab2/tips");
        stranger.Leave();
        // The stranger has left, so the whisper is refused and its text has to remain in the
        // field.
        game.Wait(2).Type("Send/Input", "后会有期").Tap("Button_Send").Read("不在线").Check(game.TextOf("Send/Input") == "后会有期");

        game.Restart().OpenFriends().Tap(game.RowOf(friend)).Read("在吗").Tap("topInfo/delete").Tap("Button_Delete_Chat_Agree");
        // The friend's lines are gone after the deletion, while those of the stranger may stay.
        // TrueForAll also accepts an empty list.
        game.Check(TalkManager.Instance.WhisperContents.TrueForAll(line => line.Sender == "路人甲")).Tap("btn_mySpace").Picture("finds his recent contacts");
    }

    [Chapter]
    static void StaminaAndGifts(Playing game)
    {
        game.Enter(new(Level: 20, Items: [(Flower, 1)]));
        var friends = game.Residents(3);
        var (role, row) = (game.OnRealm.Role, game.Befriend(friends).OpenFriends().RowOf(friends[0]));
        // Taken before anything is collected, so that the five points of one gift can be measured
        // against it.
        int stamina = role.Owns(eGoldType.tili);
        game.Tap("Button_Get_All").Read("没有可领取");
        game.Tap($"{row}/Button_more").Picture("opens the card of a friend").Tap("Button_Set_TiLi").See("Normal_Set_TiLi");
        game.Tap("Btns/Button_Set").Picture("chooses a gift").Tap("Grid/0/send").Read("友好度+10").Tap("Grid/0/send").Read("您的道具不足").Tap("giftClose");
        game.Tap($"{row}/Button_Get").Read("领取:1/").Check(role.Owns(eGoldType.tili) == stamina + 5);
        // The single flower brought ten of these twenty points. The second attempt to send one
        // failed for lack of flowers and must add nothing.
        game.Check(Friends.FindFriend(friends[0].Name)!.FriendShip == 20);

        // The residents return the player's gift of stamina, even if he closes the game at once.
        game.Tap("Button_Set_All").Read("赠送:3/").Restart().OpenFriends().Picture("has stamina waiting").Tap("Button_Get_All").Read("领取:3/");
        game.Read("赠送:3/").Tap("Button_Set_All").Read("今日已赠送所有好友");
        game.Tap($"{row}/Button_more").See("Normal_Set_TiLi");
        // A new day sets the counter back to 0 while the card is still open, and the card must
        // offer its button again. One gift from the card and two from the list make 3.
        game.Skip(TimeSpan.FromDays(1)).Read("赠送:0/").Tap("Button_Set_TiLi").Read("赠送:1/").Press(Key.Escape).OpenFriends();
        game.Tap("Button_Set_All").Read("赠送:3/");
    }

    [Chapter]
    static void FallingOut(Playing game)
    {
        game.Enter(new(Level: 40));
        // One name is the beginning of the other, so a lookup by part of a name would hit the
        // wrong player.
        var (li, lin) = (game.Join(new(Name: "小李", Level: 40)), game.Join(new(Name: "小李子", Level: 40)));
        var former = game.Join(new(Name: "苏四", Level: 40));
        game.Befriend([lin.OnRealm.Role, li.OnRealm.Role, former.OnRealm.Role]);
        ShowMenuOf("小李");
        game.Tap("playerCheck/Btns/deleteFriend").Read("是否删除好友小李？");
        // The menu moves to 小李子 while the question about 小李 is still open. Agreeing must delete
        // the player named in the question, not the one selected last.
        ShowMenuOf("小李子");
        game.Tap("playerCheck_mask").Tap("Button_Delete_Agree");
        game.Read("已删除好友小李").Check(Friends.CheckIsMyFriend("小李子"));
        game.Befriend([li.OnRealm.Role]).Wait(3).OpenFriends().Tap(game.RowOf(former.OnRealm.Role));
        // The friendship ends from the other side while his conversation is open. The player then
        // sees the warning about strangers, but no message that he has deleted somebody.
        former.Send(new GCAskAddFriend(FriendSendType.DeleteFriend, (int)game.OnRealm.Role.Id));
        game.Read("不要轻信陌生人").Check(!Playing.Shows("已删除好友")).Tap(game.RowOf(li.OnRealm.Role));
        game.Check(Friends.CurrentSelectTarget?.Name == "小李");

        game.Tap($"{game.RowOf(li.OnRealm.Role)}/btn_Tips").Picture("opens the menu about a friend").Tap("Btns/deleteFriend");
        game.Read("是否删除好友小李？").Picture("is asked first").Confirm().Read("已删除好友小李");
        // Deleting ends the friendship for both. The wait gives the message about it time to go,
        // since the check after the next deletion would otherwise find the old text.
        game.Check(!li.OnRealm.Role.IsFriendOf(game.OnRealm.Role)).Befriend([li.OnRealm.Role]).Wait(4);
        li.Send(new GCAskAddFriend(FriendSendType.DeleteFriend, (int)game.OnRealm.Role.Id));
        game.Await(() => !Friends.CheckIsMyFriend("小李")).Wait(0.5f).Check(!Playing.Shows("已删除好友"), "the other has ended it this time");
        // 苏四 and 小李 are no longer friends, so row 0 can only be 小李子.
        game.Tap("Grid/friend/Grid/0/btn_Tips").Tap("Btns/blackList").Confirm().Read("已将小李子加入黑名单");
        game.Check(game.TextOf("btn_blackList/count") == "1");
        foreach (var channel in (ChatChannel[])[ChatChannel.Nearby, ChatChannel.Loudspeaker]) lin.OnRealm.Say(channel, "听得见吗");
        game.Wait(1).Check(!Playing.Shows("听得见吗"));
        uint me = game.OnRealm.Role.Id;
        var whisper = new GCAskChat(EChatChanel.eChatChannel_Person, "听得见吗");
        whisper.SetWhisperName(game.OnRealm.Role.Name);
        // Whispers, team invitations, items and flowers each go through a request of their own, so
        // the refusal is checked for each one.
        foreach (ClientRequest request in (ClientRequest[])[whisper, new GCTeamInviteReq(me, ""), new GiveItemReq(me, "", 0, 1),
                     new GCGiveFlowerReq(me, true, EFlowerSendType.eType_One, "")])
            game.Check(lin.Send(request) == Friendships.IsIgnored, $"{request} is refused");

        (Friends.currentKillMeId, Friends.currentKillMeName) = (li.Id, "小李");
        RevivalView.RememberAsEnemy();
        game.Confirm().Await(() => Friends.CheckIsMyEnemy("小李"));
        game.Restart().OpenFriends().Tap("Grid/btn_chouRen").Picture("lists his enemy").Tap("btn_chouRen/Grid/0/btn_Tips").Tap("deleteEnemy");
        game.Tap("Grid/btn_blackList").Tap("btn_blackList/Grid/0/btn_Tips").Tap("Btns/blackList").Confirm().Read("移出黑名单");
        game.Await(() => game.OnRealm.Role.Contacts is { Enemies: [], Ignored: [] });

        // Opens the menu about a player standing nearby. It waits until the client knows him,
        // locks him as the target and sends the message that shows the menu. The menu follows the
        // locked target, so the lock must come first.
        void ShowMenuOf(string name)
        {
            game.Await(() => PlayerManager.Instance.getPlayerOther(name) is not null);
            CharacterPlayer.sPlayerMe!.FightPropert!.m_kLockedEnemy = PlayerManager.Instance.getPlayerOther(name);
            Gate.Send(MsgConstant.MSG_SHOW_OR_HIDE_CHECK);
            game.See("playerCheck/Btns/deleteFriend");
        }
    }

    /// <summary>After a friend has changed his name, he is listed only once among the contacts, and his earlier whispers can still be read.</summary>
    [Chapter]
    static void KnowingARenamedFriend(Playing game)
    {
        game.Enter(new(Level: 40));
        var friend = game.Join(new(Name: "小李", Level: 20, Items: [(RenamingRules.Card, 1)]));
        // Apprentice, teammate and friend at once: the name is held in several places, and the new
        // one has to reach each of them.
        Mentoring.Join(game.Server, game.OnRealm.Role, friend.OnRealm.Role);
        new Team(game.OnRealm).Admit(friend.OnRealm);
        game.Befriend([friend.OnRealm.Role]).OpenFriends().Tap(game.RowOf(friend.OnRealm.Role));
        // Twelve lines give the player something to scroll through, so that dragging takes him
        // away from the newest one.
        for (int i = 1; i <= 12; i++) friend.OnRealm.Whisper(game.OnRealm, $"第{i}句");
        game.Read("第12句").Drag(Playing.Find(Lines)!.Children.First(line => line.Active), new(0, -300)).Wait(1);
        friend.Send(new C2S_470 { name = "老李" });
        friend.OnRealm.Whisper(game.OnRealm, "我是小李");
        game.Await(() => Friends.MyRecentChatList is [{ Name: "老李" }]).Wait(1).Picture("reads older lines");
        game.Check(TeamManager.Instance.HasMember("老李") && game.OnRealm.Role.State<TitleState>().Held.Exists(title => title.Naming == "老李"));
        game.Check(!TalkManager.Instance.DuiWuContents.Exists(line => line.Content.Contains("老李加入")), "nobody new has come into the team");
        // The new line is stored but not displayed while he reads older ones. His own whisper then
        // brings the list back to the end, where both can be read.
        game.Check(!Playing.Find(Lines)!.All<Label>().Any(label => label.Text.Contains("我是小李")), "he reads on");
        game.Check(TalkManager.Instance.WhisperContents.TrueForAll(line => line.Sender == "老李")).Type("Send/Input", "认出你了").Tap("Button_Send");
        game.Read("认出你了").Read("我是小李").Tap("tab/tab3").Tap("list/0/head").Tap("btn_task").Read("老李").Tap("PrivateChat").Read("认出你了");
    }

    [Chapter]
    static void CallingOnAFriend(Playing game)
    {
        game.Enter(new(Level: 40, With: player => PreparedGuild.Lead(player)));
        var guest = game.Join(new(Name: "小李", Level: 25));
        var host = game.Residents(1)[0];
        // The host gets level 90 because his menu must offer JoinHome, which is missing from the
        // menu of the guest at level 25.
        game.Server.Residents.RaiseLevel(host, 90);
        game.Befriend([guest.OnRealm.Role, host]).OpenFriends();
        game.Tap($"{game.RowOf(guest.OnRealm.Role)}/btn_Tips").Gone("JoinHome").Tap("btnInviteFriendInToGangs");
        // The last argument is the answer to the invitation: 0 declines, and 1 further down
        // accepts.
        guest.Send(new C2S_449(game.OnRealm.Role.Id, 0, 0));
        game.Read("小李婉拒了入帮邀请").Wait(10).Tap($"{game.RowOf(guest.OnRealm.Role)}/btn_Tips").Tap("btnInviteFriendInToGangs");
        game.Wait(1).Check(guest.Send(new C2S_449(game.OnRealm.Role.Id, 0, 1)) == Result.Answered && guest.OnRealm.Guild == game.OnRealm.Guild);
        // Waiting for deleteFriend proves that the menu is open. Without it, the missing
        // invitation button could just mean that nothing is shown yet.
        game.Wait(1).Tap($"{game.RowOf(guest.OnRealm.Role)}/btn_Tips").See("deleteFriend");
        game.Check(Playing.Find("btnInviteFriendInToGangs") is null).Tap("playerCheck_mask");

        game.Tap($"{game.RowOf(host)}/btn_Tips").Tap("JoinHome").Await(() => game.OnRealm.Instance is HouseRooms);
        game.AwaitMap(game.OnRealm.Role.Place.Map).Gone("ui_email").Gone("playerCheck");
    }

    [Chapter]
    static void SideBySide(Playing game)
    {
        game.Enter(new(Level: 30));
        var (role, friend) = (game.OnRealm.Role, game.Residents(1)[0]);
        // Measured before the team exists, as the base for both later comparisons.
        int alone = role.Value(eFighintPropertyCate.eFPC_PDefense);
        (friend.Looks.Portrait, friend.Looks.PortraitFrame) = (AppearanceSamples.FoxPortrait, AppearanceSamples.PetalFrame);
        var head = game.Befriend([friend], 10000).OpenFriends().Tap($"{game.RowOf(friend)}/Button_more").See("Panel_More/head").Get<PlayerHead>();
        game.Check(head.Face!.Sprite == IconOf(friend.Looks.Portrait) && head.Frame!.Sprite == IconOf(friend.Looks.PortraitFrame)).Tap("btn_ruDui");
        // Teamed with this friend of 10000 points, the player has five percent more defence. The
        // division drops fractions: 1010 would become 1060.
        game.Await(() => game.OnRealm.Team?.Members.Count == 2).Check(role.Value(eFighintPropertyCate.eFPC_PDefense) == alone * 105 / 100);
        TeamManager.Instance.quitTeam();
        game.Await(() => role.Value(eFighintPropertyCate.eFPC_PDefense) == alone);

        static string IconOf(uint decoration) => ZhuangBanManager.Instance.GetZhuangBanVoById((int)decoration)!.IconName;
    }

    [Chapter]
    static void HuntingWithAFriend(Playing game)
    {
        // Both stand on the same map and join one team before the strike, and the friendship must
        // then have grown on the client and in the friend's own role.
        var friend = game.Enter(new(Level: 20, Map: PreparedRole.Meadow)).Join(new(Name: "小李", Level: 20, Map: PreparedRole.Meadow));
        new Team(game.OnRealm).Admit(friend.OnRealm);
        game.Befriend([friend.OnRealm.Role]);
        ActivityShowcase.StrikeAll(game);
        game.Await(() => Friends.FindFriend("小李")!.FriendShip > 0).Check(friend.OnRealm.Role.FriendshipWith(game.OnRealm.Role) > 0);
    }
}
