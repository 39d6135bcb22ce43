/*
 * Shows announcements scrolling in three strips, each with a window of its own, and checks their
 * order and their halting. The samples go through Notice, which repeats its text nine times so
 * that the strip is still there to be seen. The chapter fills the strips at once and then waits
 * for one text to give way to the next, so its waits must follow the order of the queue.
 */
using Realm;
using static Qinglan.CommonNoticeManager;

namespace Showcase;

static class NoticeChapters
{
    const string Scrolling = "panel/info";

    [Sample(CommonWindow, Stays = true)]
    static void Announcement(Playing game) => Notice(game, ChatChannel.Announcement).See(CommonWindow);

    [Sample(LoudWindow, Stays = true)]
    static void Shout(Playing game) => Notice(game, ChatChannel.Loudspeaker).See(LoudWindow);

    [Sample(TopWindow, Stays = true)]
    static void TopNotice(Playing game) => Notice(game, ChatChannel.Top).See(TopWindow);

    [Chapter]
    static void HearingAnnouncements(Playing game)
    {
        var server = game.Enter(new(Level: 20)).Server;
        string Common() => game.TextOf($"{CommonWindow}/{Scrolling}");
        // This text starts at once and scrolls twice. Of those waiting behind it, order 9 comes
        // next and order 1 last. The text of order 5 would come between them, but has no repeats
        // and must be skipped, or the later check for 城门 would meet it instead.
        server.Announce("东市灯会即将开始#001", ChatChannel.Announcement, repeats: 2);
        server.Announce("城门照常开放", ChatChannel.Announcement, order: 1);
        server.Announce("没有人会看到这一句", ChatChannel.Announcement, order: 5, repeats: 0);
        server.Announce("山贼来袭，速速回城", ChatChannel.Announcement, order: 9);
        server.Announce("青岚城今夜不设宵禁#002", ChatChannel.Top, repeats: 2);
        game.OnRealm.Say(ChatChannel.Loudspeaker, "灯会见#003");
        game.Read("东市灯会").Await(() => Playing.Find(LoudWindow) is not null && Playing.Find(TopWindow) is not null);
        game.Picture("reads three strips at once", settle: 2);

        // Neither Escape nor another window ends the announcements. The first scrolls twice, and then the most urgent of the others follows.
        game.Tap("package").Press(Key.Escape).Gone("ui_bag").Wait(2).Check(Playing.Find(TopWindow) is not null && Common().StartsWith("东市"));
        game.Gone(TopWindow).Await(() => !Common().StartsWith("东市")).Check(Common().StartsWith("山贼"));
        game.Await(() => !Common().StartsWith("山贼")).Check(Common().StartsWith("城门"));
        game.Gone(CommonWindow).Gone(LoudWindow);

        server.Announce("脚本可以让它停下", ChatChannel.Announcement);
        var label = game.Wait(1).See($"{CommonWindow}/{Scrolling}");
        Instance.StopTween();
        var halted = label.LocalPosition;
        game.Wait(6).Check(label.LocalPosition == halted);
        // Without this the text would stay halted, and neither would the window go nor the list
        // become empty.
        Instance.ResumeTween();
        game.Gone(CommonWindow).Check(Instance.CommonMsgList.Count == 0);
    }

    static Playing Notice(Playing game, ChatChannel channel)
    {
        game.Enter(new(Level: 20)).Server.Announce("今夜戌时东市灯会，恭候各位少侠。", channel, repeats: 9);
        // The text scrolls through its strip, so it is cut off at times.
        game.Complaints.Allow($"{Scrolling} is cut off");
        return game.Wait(2);
    }
}
