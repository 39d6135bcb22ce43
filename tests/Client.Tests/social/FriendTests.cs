/*
 * Checks the hearts of a friendship, the marks of unread whispers, and what the realm and the
 * client do with applications and gifts. Apart from the hearts, each test starts a game, and most
 * let a second player join who acts through the realm. The client's side is read from the shared
 * FriendManager, so answers that travel are awaited before they are checked.
 */
using Showcase;

namespace Client.Tests;

public class FriendTests
{
    static FriendManager Friends => FriendManager.Instance;

    /// <summary>
    /// The rows stand on both sides of the bounds: 1499 gives no heart and 1500 one, 4999 one and
    /// 5000 two.
    /// </summary>
    [Theory]
    [InlineData(1499u, 0), InlineData(1500u, 1), InlineData(4999u, 1), InlineData(5000u, 2), InlineData(10000u, 3)]
    public void Hearts_follow_the_friendship(uint friendship, int hearts) => Assert.Equal(hearts, FriendRules.Hearts(friendship));

    [Fact]
    public void The_count_of_unread_partners_follows_their_list()
    {
        using var game = Playing.As(new(Level: 20));
        // Of 侠0 to 侠24 the last 21 stay, so the list begins with 侠4. Adding 侠10 again moves it to
        // the end and leaves the count at 21.
        for (int i = 0; i < 25; i++) Friends.AddChatList(new() { Name = $"侠{i}" });
        Friends.AddChatList(new() { Name = "侠10" });
        Assert.Equal((21, 21, "侠4", "侠10"), (Friends.MyChatList.Count, Friends.NewMsgNum, Friends.MyChatList[0].Name, Friends.MyChatList[^1].Name));

        Friends.MarkRead("侠7");
        // The second call must change nothing: the count goes from 21 to 20, not to 19.
        Friends.MarkRead("侠7");
        Assert.Equal(20, Friends.NewMsgNum);
    }

    [Fact]
    public void A_whisper_stays_marked_until_its_lines_are_on_show()
    {
        using var game = Playing.As(new(Level: 20));
        var other = game.Join(new(Name: "阿乙", Level: 20));
        // Chooses the other player, as a tap on his head in the chat does.
        Friends.SelectWhisper = new() { Name = "阿乙" };
        foreach (string line in (string[])["在吗", "少侠留步"])
        {
            Realm.Chat.Whisper(other.OnRealm, game.OnRealm, line);
            // Asks for exactly one entry with its mark set, so a second line from the same partner
            // must not add another. In the second round this must hold although MarkRead was
            // called before.
            game.Await(() => Friends.MyRecentChatList is [{ isShowNotify: true }]);
            Friends.MarkRead("阿乙");
        }

        game.Befriend([other.OnRealm.Role]).OpenFriends();
        Realm.Chat.Whisper(other.OnRealm, game.OnRealm, "又是我");
        game.See($"{game.RowOf(other.OnRealm.Role)}/notify");
    }

    [Fact]
    public void An_application_does_not_take_over_an_open_question()
    {
        using var game = Playing.As(new(Level: 20));
        var other = game.Join(new(Name: "阿乙", Level: 20));
        (Friends.currentKillMeId, Friends.currentKillMeName) = (other.Id, "阿乙");
        RevivalView.RememberAsEnemy();
        other.Send(new RequestApplyMakeFriendByName(game.OnRealm.Role.Name));
        // Waits until the application has arrived while the older question is open. Confirm must
        // still answer that question, which makes 阿乙 an enemy.
        game.Await(Friends.CheckIsRecord).Confirm().Await(() => Friends.CheckIsMyEnemy("阿乙"));
    }

    [Fact]
    public void Nobody_becomes_a_friend_or_gets_a_gift_of_the_shop_unasked()
    {
        using var game = Playing.As(new(Level: 20));
        var (other, me) = (game.Join(new(Name: "阿乙", Level: 20, Diamonds: 999)), game.OnRealm.Role.Id);
        // An offer that may be given away, so that the refusal below is about the missing
        // friendship and not about the goods.
        var offer = game.Server.Rows<Realm.ShopRow>().First(row => row.Donate == 1);
        // Accepts an application that was never made. The result must be a real refusal, so the
        // negative value Answered does not count.
        Assert.True(other.Send(new GCAskAddFriend(GCAskAddFriend.FriendSendType.Ok, (int)me)) is < 0 and not Realm.Result.Answered);
        Assert.Equal(Realm.Friendships.NotAFriend, other.Send(new ReqShopFriendSong(me, (uint)offer.Id, 1)));
    }
}
