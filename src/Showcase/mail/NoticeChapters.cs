/*
 * Queues the same notice on one of three chat channels, chosen by the sample, and then looks for
 * the window in which that channel shows it.
 */
using static Qinglan.CommonNoticeManager;

namespace Showcase;

static class NoticeChapters
{
    [Sample(CommonWindow, Stays = true)]
    static void Announcement(Playing game) => Notice(game, EChatChanel.eChatChannel_Announcement).See(CommonWindow);

    [Sample(LoudWindow, Stays = true)]
    static void Shout(Playing game) => Notice(game, EChatChanel.eChatChannel_Lound).See(LoudWindow);

    [Sample(TopWindow, Stays = true)]
    static void TopNotice(Playing game) => Notice(game, EChatChanel.eChatChannel_top).See(TopWindow);

    /// <summary>
    /// The wait comes after the queueing, so the caller's See looks for its window when the notice
    /// has had time to appear.
    /// </summary>
    static Playing Notice(Playing game, EChatChanel channel)
    {
        game.Enter(new(Level: 20));
        // It scrolls out of its strip.
        game.Complaints.Allow("panel/info is cut off");
        Instance.Queue(channel, "沈渊", 0, 9, "今夜戌时东市灯会，恭候各位少侠。");
        return game.Wait(2.5f);
    }
}
