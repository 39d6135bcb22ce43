/*
 * Has the player give a precious book, receive and thank for a gift in return, and send a flower
 * to a resident. Taps do the player's part, while the results are read from the roles on the
 * server.
 */
using Qinglan;
using static Realm.PreciousGifts;

namespace Showcase;

/// <summary>Samples and chapters of gifts from one player to another.</summary>
static class GiftShowcase
{
    const uint Flower = 34000001;

    [Sample(ShopZSFitemView.Window)]
    static void Gift(Playing game) => game.Enter(new(Level: 20, Items: [(Book, 1)])).Tap("package").TapItem(Book).TapText("使用");

    [Chapter]
    static void GivingAndThanking(Playing game)
    {
        game.Enter(new(Level: 20, Items: [(Book, 1), (Flower, 1)])).Open(ShopZSFitemView.Window).Picture("holds a precious book");
        game.Tap("Btn_Sprite").See("Friends_bangpai/nobody");
        game.Tap("btn_zsnearby").Picture("chooses who shall have it").Tap("Grid/0/btn_invite").Read("您将赠送").Confirm().Read("礼物已送给");
        // The receiver is whoever the client has chosen in the list, so his role is looked up by
        // that id.
        var receiver = game.Server.Roles.Find(BagManager.Instance.zsPlayerId)!;
        game.Check(receiver.Owns(Pills.DoubleExperience) == 1 && game.OnRealm.Role.Owns(Book) == 0);
        // The book is gone, so a second confirmation must leave the receiver with one pill.
        game.Tap("Grid/0/btn_invite").Confirm().Wait(0.2f).Check(receiver.Owns(Pills.DoubleExperience) == 1);

        game.Tap("Friends_bangpai/btn_close").Press(Key.Escape).Gone("ui_bag").Tap("TipFlollows/bg");
        game.Read("送给你一份珍贵的礼物").Picture("gets a gift in return").Tap("Btn_Thanks").Tap("Btn_Close_Friends");
        game.Restart().Check(game.OnRealm.Role.Owns(Pills.DoubleExperience) == 1);
        game.Befriend(game.Residents(3));
        game.Tap("package").TapItem(Flower).TapText("使用").Read("赠送鲜花");
        // Three residents are friends already, so only the fourth is added. The open list must
        // grow by itself to row 3, counted from 0.
        game.Befriend(game.Residents(4)[3..]).Sees("Friends_bangpai/list/Grid/3");
        var giver = game.Server.Residents.Pick(1, 30).First();
        // The resident needs a book of his own before he can give it.
        giver.Give(new Realm.Goods(Book));
        game.Check(Give(giver, game.OnRealm.Role.Id, Book) == Realm.Result.Answered).Tap("Grid/0/btn_invite").Tap("option1");
        game.Await(() => game.OnRealm.Role.Owns(Flower) == 0).Press(Key.Escape).Press(Key.Escape).Tap("TipFlollows/bg").Read(giver.Role.Name);
    }
}
