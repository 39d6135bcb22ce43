/*
 * Plays through giving flowers and gifts, and checks afterwards what the windows show and what the
 * roles on the realm hold. A method first calls Enter to prepare a player with a level and items,
 * then chains taps and reads, so a step depends on the screen that the step before it left. The
 * methods share no fields, and each can be changed without the others.
 */
using Qinglan;
using Realm;

namespace Showcase;

static class FlowerShowcase
{
    [Sample(FlowerSendView.Window)]
    static void Flowers(Playing game)
    {
        game.Enter(new(Level: 20, Items: [(FriendRules.Flower, 6)]));
        var friend = game.Residents(1)[0];
        game.Befriend([friend]).OpenFriends().Tap($"{game.RowOf(friend)}/Button_more").Tap("btn_flower");
    }

    [Chapter]
    static void GivingFlowers(Playing game)
    {
        game.Enter(new(Level: 20, Diamonds: 40, Items: [(FriendRules.Flower, 6)])).Open(FlowerSendView.Window);
        var (role, friend) = (game.OnRealm.Role, game.Server.RolesOf(game.OnRealm.Role.Contacts.Friends.Keys)[0]);
        game.Tap("option1").Read("对你赠送的鲜花表示感谢").Check(role.FriendshipWith(friend) == 10);
        // One flower went with option1, so five are left and option2 lacks 9 - 5 = 4. They cost 20
        // of the 40 diamonds, which leaves 20 and no flowers.
        game.Tap("option2").Read("是否花费20灵玉赠送9只鲜花").Picture("lacks four of nine flowers").Tap("btn/present").Read("九朵花");
        game.Picture("lets petals fall").Check(role.Owns(eGoldType.zuanshi) == 20 && role.Owns(FriendRules.Flower) == 0);
        game.Tap("input/tip").Read("友好度提高10点").Tap("option3").Tap("btn/present").Read("灵玉不足").Tap("btn/cancel");
        game.Give(FriendRules.Flower, 99).Type("input/msg", "一生一世").Tap("option3").Read("满城飞花！一生一世");
        // 109 is 1 + 9 + 99 flowers. The second text is typed but not sent, so that the window
        // opened by btn_giveback can prove that it was kept.
        game.Check(game.TextOf("weekFlower/num") == "109").Type("input/msg", "来日方长").Tap("closeFlower");
        game.TapBlindly("ui_email/Background/label_title").Gone("Panel_More").Tap("ui_email/btn_close");

        game.Tap("Tip_Icon/tip").Read($"{friend.Name}赠送给你1朵鲜花").Picture("gets a flower back").Tap("btn_giveback");
        game.Check(game.TextOf("input/msg") == "来日方长").Tap("closeFlower").Gone("Tip_Icon");
        // At ten points each, the 109 flowers make 1090, and the flower that came back accounts
        // for the last ten.
        game.Restart().Check(game.OnRealm.Role.FriendshipWith(friend) == 1100);
    }

    /// <summary>The game is closed before the residents have returned the player's gifts, so their gifts come by mail.</summary>
    [Chapter]
    static void ClosingTheGameAfterAGift(Playing game)
    {
        game.Enter(new(Level: 20, Items: [(FriendRules.Flower, 9), (PreciousGifts.Book, 1)])).Open(FlowerSendView.Window).Tap("option2").Read("九朵花");
        PreciousGifts.Give(game.OnRealm, game.Residents(1)[0].Id, PreciousGifts.Book);
        // Read from the realm after the restart, because the mails are due only once the game has
        // been closed.
        var mails = game.Restart().OnRealm.Role.State<Mailbox>().Mails;
        game.Check(mails.Exists(mail => mail.Title == "远方的鲜花")).Check(mails.Exists(mail => mail is { Title: "远方的礼物", Attachments: [_] }));
    }

    /// <summary>Two players have sent gifts. The button thanks the player whom the notice shows, not the last one who sent a gift.</summary>
    [Chapter]
    static void ThankingTwoGivers(Playing game)
    {
        game.Enter(new(Level: 20));
        Guest[] givers = [.. from name in (string[])["阿甲", "阿乙"] select game.Join(new(Name: name, Level: 20, Items: [(PreciousGifts.Book, 1)]))];
        foreach (var giver in givers) PreciousGifts.Give(giver.OnRealm, game.OnRealm.Role.Id, PreciousGifts.Book);
        // The newer gift is shown first, so the second tap ends on 阿甲, who gave first.
        game.Tap("TipFlollows/bg").Read("阿乙").Picture("has got two gifts").Tap("TipFlollows/bg").Read("阿甲").Gone("TipFlollows/bg");
        game.Tap("Btn_Thanks").Await(() => TalkManager.Instance.WhisperContents is [{ Receiver: "阿甲" }]);
        // The automatic thanks must not change the channel to which the player's next line goes.
        game.Check(TalkManager.Instance.SendType != EChatChanel.eChatChannel_Person);
        game.Tap("Btn_AddFri").Await(() => givers[0].OnRealm.Role.Contacts.Applicants.Count == 1);
    }
}
