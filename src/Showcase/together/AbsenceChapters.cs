/*
 * Lets eleven other players each send the player something while he is logged out, then checks
 * that his client names them all once he is back. One table pairs a sender's name with his
 * request, and the preparations pick senders by their index in it, so its order must not change
 * alone. The preparations run before the relogin, the requests only inside its callback.
 */
using Qinglan;
using Realm;
using static Qinglan.GCAskAddFriend;

namespace Showcase;

static class AbsenceChapters
{
    /// <summary>After his login, the player finds everything that others have sent him while he was away, with their names.</summary>
    [Chapter]
    static void ComingBackToNews(Playing game)
    {
        game.Enter(new(Level: 40));
        var (me, offer) = (game.OnRealm.Role, game.Server.Rows<ShopRow>().First(row => row.Donate == 1));
        (string Sender, Func<Guest, ClientRequest> Request)[] deeds =
        [
            ("阿花", _ => new GCGiveFlowerReq(me.Id, true, EFlowerSendType.eType_Ninetynine, "一路平安")),
            ("阿友", _ => new RequestApplyMakeFriendByName(me.Name)),
            ("阿徒", _ => new GSMasterARequest(eMasterABaseOptType.eApprentice, me.Name)),
            ("阿别", _ => new GSMasterARequest(eMasterABaseOptType.eDeleMaster, me.Name)),
            ("阿礼", sender => new GiveItemReq(me.Id, "", sender.OnRealm.Role.Bag.Stacks.First(at => at.Value.Item == FriendRules.Flower).Key, 1)),
            ("阿力", _ => new GCAskAddFriend(FriendSendType.SendAward, (int)me.Id)),
            ("阿店", _ => new ReqShopFriendSong(me.Id, (uint)offer.Id, 1)),
            ("阿拒", _ => new GCAskAddFriend(FriendSendType.Not, (int)me.Id)),
            ("阿允", _ => new GCAskAddFriend(FriendSendType.Ok, (int)me.Id)),
            ("阿辞", _ => new GSMasterARequest(eMasterABaseOptType.eRecruit_Reject, me.Name)),
            ("阿帮", _ => new GCAskGuildApplyAgree(me.Id, GuildApplyAgree.AGREE)),
        ];
        var senders = deeds.Select(deed => game.Join(new(Name: deed.Sender, Level: 20, Diamonds: 9999, Items: [(FriendRules.Flower, 1)]))).ToList();
        // The end of a range is excluded: 4..7 takes 阿礼, 阿力 and 阿店, whose deeds are done as
        // friends.
        game.Befriend(senders[4..7].Select(one => one.OnRealm.Role));
        // 阿拒 and 阿允 answer an application, so the player must already be among their applicants.
        foreach (var asked in senders[7..9]) asked.OnRealm.Role.Contacts.Applicants.Add(me.Id);
        senders[9].OnRealm.Role.Mentorship.Applications[me.Id] = eMasterABaseOptType.eRecruit;
        var guild = game.Server.Guilds.Found(senders[10].OnRealm.Role, "阿帮");
        game.Server.Guilds.Admit(guild, senders[10].OnRealm.Role, Office.Leader);
        guild.Applicants.Add(me.Id);
        // The player is the master here, so that 阿别 has a master to leave.
        Mentoring.Join(game.Server, me, senders[3].OnRealm.Role);
        game.Relogin(meanwhile: () =>
        {
            foreach (var (sender, deed) in senders.Zip(deeds)) game.Check(sender.Send(deed.Request(sender)) is Result.Answered or Result.Done, deed.Sender);
        });

        game.Wait(1).See("bottom/friend/notify");
        var (friends, masters) = (FriendManager.Instance, JiangHuManager.Instance);
        // A friend counts only while IsCanReceive is set; otherwise his mere place in the friend
        // list would pass for news.
        string news = string.Join('|', EmailManager.Instance.Emails.Select(mail => mail.Content)
            .Concat(friends.RecordFriendList.Concat(friends.MyFriendList.Where(friend => friend.IsCanReceive)).Select(one => one.Name))
            .Concat(masters.ApplyVoList.Select(one => one.MasterName)));
        foreach (var (sender, _) in deeds) game.Check(news.Contains(sender), $"{sender} is named in {news}");
        game.Tap("bottom/friend").TapText("远方的鲜花").Read("一路平安").Picture("reads of flowers that came while he was away");
    }
}
