/*
 * Checks the rules for mails, notices and red packets without a stage or a server: each test calls
 * the rule itself and compares the value it returns or the list it fills. The tests share no
 * state, so they can run in any order.
 */
namespace Client.Tests;

public class MailAndNoticeTests
{
    [Theory]
    [InlineData(0, "已过期")]
    [InlineData(3599, "1小时")]
    [InlineData(7200, "2小时")]
    [InlineData(86400, "1天")]
    public void A_mail_tells_the_time_left(int seconds, string text) => Assert.Equal(text, EmailDisplayMail.ShowTime(seconds));

    [Theory]
    [InlineData(9999, "x9999")]
    [InlineData(10000, "x1万")]
    [InlineData(123456789, "x1亿")]
    public void Large_attachments_are_shortened(int count, string text) => Assert.Equal(text, EmailDisplayAward.AmountText(count));

    [Fact]
    public void Attachments_come_in_order_and_malformed_pairs_are_left_out()
    {
        // Of the pairs, "x,1" has no numeric ID and "10" has no count, so both are dropped.
        // "11,12,13" keeps its first two numbers, and the empty piece after the last bar adds
        // nothing.
        var mail = new EmailInfo(1, "", "", honour: 3, gold: 1, diamon: 0, crystal: 4, binDiamond: 2, itemid: 77, itemnum: 5, isblind: true,
            awardItem: "8,9|x,1|10|11,12,13|", false, false, 0, 0);

        // The zero for diamon yields no award. Value2 is 1 for binDiamond and for the item sent
        // with isblind, and 0 for the listed pairs.
        Assert.Equal([(1000003, 3, 0), (1000001, 1, 0), (1000004, 4, 0), (1000002, 2, 1), (77, 5, 1), (8, 9, 0), (11, 12, 0)],
            mail.Awards().Select(award => (award.Id, award.Value, award.Value2)));
    }

    [Theory]
    [InlineData("Ab1中!", 106)]
    [InlineData("\u4E00\u4E01\u9FA5", 60)]
    public void The_width_of_a_notice_is_estimated(string text, int width) => Assert.Equal(width, CommonNoticeView.Fenli(text));

    /// <summary>
    /// In "537" the 7 passes the 3 but stops behind the 5 at the head, which gives "573".
    /// </summary>
    [Theory]
    [InlineData("537", "573")]
    [InlineData("597", "597")]
    [InlineData("19", "19")]
    public void A_notice_passes_lower_ones_but_never_the_first(string arriving, string queued)
    {
        List<NoticeMsgVo> queue = [];
        foreach (char order in arriving) CommonNoticeManager.InsertByOrder(queue, new() { Order = (byte)order });

        Assert.Equal(queued, string.Concat(queue.Select(notice => (char)notice.Order)));
    }

    [Theory]
    [InlineData(100, 100)]
    [InlineData(101, 100)]
    [InlineData(100, 20)]
    [InlineData(1000, 20)]
    public void A_red_packet_is_split_whole_and_leaves_nobody_empty(int diamonds, int shares)
    {
        // If one share took too much, a later one would find nothing left and fail the range
        // check. With 100 diamonds for 100 shares, each must be exactly 1.
        for (int seed = 0; seed < 200; seed++)
        {
            var (random, left) = (new Random(seed), diamonds);
            for (int waiting = shares; waiting > 0; waiting--)
            {
                int share = RedPacketRules.NextShare(left, waiting, random);
                Assert.InRange(share, 1, left);
                left -= share;
            }
            Assert.Equal(0, left);
        }
    }
}
