/*
 * Checks how rewards travel by mail: what does not fit in the bag, what comes while a role is
 * offline, and how mails expire, pile up and join. Mails are made on the server's side and looked
 * at in the role's mailbox, while taking and removing go through the client's requests and give
 * the result the realm sends back. Each test has its own Customer, whose bag has two free places.
 */
using System.Text;
using static RealmTests.Customer;

namespace RealmTests;

public sealed class MailTests : IDisposable
{
    readonly Customer customer = new();

    Server Server => customer.Server;
    List<Mail> Mails => customer.Role.State<Mailbox>().Mails;

    public void Dispose() => customer.Dispose();

    [Fact]
    public void What_does_not_fit_comes_by_mail_as_it_was_and_can_be_taken_once()
    {
        var sword = new Goods(Sword) { Bound = true, Equipment = new() { StrengthenLevel = 7 } };
        // Twenty ores make two stacks of ten and fill both free places, so the sword goes by mail.
        customer.Me.Grant(new(Ore, 20), sword);
        uint id = Assert.Single(Mails).Id;
        Assert.Equal((Result.BagFull, Result.MailHasAward), (Take(id), Remove(id)));

        customer.Me.Pay(Goods.At(1, 5));
        // The order matters: the sword is taken once, the second try is refused, and then the
        // empty mail can be removed, which brings no result message.
        Assert.Equal((Result.Done, Result.AlreadyClaimed, null), (Take(id), Take(id), Remove(id)));
        Assert.Equal(sword, customer.Role.Bag[1]);
        Assert.Empty(Mails);
    }

    [Fact]
    public void An_offline_role_finds_its_mail_at_the_next_login()
    {
        var session = customer.Me.Session!;
        customer.Me.Leave();
        // The session is freed by hand so that the same link can enter again below.
        session.Player = null;
        // The 52 pills make six stacks, with the gold seven attachments. Six go in the first mail,
        // the last two pills in a second one.
        Server.SendMail(customer.Role, "一二三四五六七八九十", "text", [Money.Gold(5), new(Pill, 52) { Bound = true }]);
        Player.Enter(session, customer.Role);

        byte[] list = Assert.Single(customer.Client.Read(), message => message.Id == eG2CType.G2C_NotifyEMailList).Body;
        Assert.Equal((4 + 2 * 413, 2), (list.Length, BitConverter.ToInt32(list)));
        byte[] mail = list[4..];
        // Ten characters would fill all 30 bytes of the title, so nine are kept and a zero ends
        // it. The first attachment stands at 294 and 298, the other five in the text at 303.
        Assert.Equal(("一二三四五六七八九", "11,10|11,10|11,10|11,10|1000001,5"), (Text(4, 30), Text(303, 100)));
        Assert.Equal((11, 10, 1, 0), (BitConverter.ToInt32(mail, 294), BitConverter.ToInt32(mail, 298), mail[302], mail[403]));

        string Text(int at, int width) => Encoding.UTF8.GetString(mail, at, width).TrimEnd('\0');
    }

    [Fact]
    public void An_expired_mail_gives_nothing()
    {
        Server.SendMail(customer.Role, "", "", [Money.Gold(5)], TimeSpan.FromSeconds(3));
        // Read before the time is up, while the mail is surely in the box.
        uint id = Mails[0].Id;
        Server.Step(3);
        Assert.Equal(Result.NoSuchMail, Take(id));
    }

    [Fact]
    public void A_full_box_drops_letters_but_never_an_award()
    {
        Server.SendMail(customer.Role, "letter", "");
        // Runs once more than the box has room for. The letter gives way, but the awards all stay,
        // one above the size.
        for (int i = 0; i <= MailRules.BoxSize; i++) Server.SendMail(customer.Role, "award", "", [Money.Gold(1)]);
        Assert.Equal(Enumerable.Repeat("award", MailRules.BoxSize + 1), Mails.Select(mail => mail.Title));
    }

    [Fact]
    public void Many_small_gifts_fill_few_mails()
    {
        for (int i = 0; i < 100; i++) Server.SendMail(customer.Role, "gift", "from lan", [new(Pill)], joins: true);
        Server.SendMail(customer.Role, "gift", "from ju", [new(Pill)], joins: true);
        // Six stacks of ten fill a mail, so 100 gifts make 60 and 40. The last has another text
        // and is not joined.
        Assert.Equal([60, 40, 1], Mails.Select(mail => mail.Attachments.Sum(goods => goods.Count)));
        Assert.All(Mails, mail => Assert.InRange(mail.Attachments.Max(goods => goods.Count), 1, 10));
    }

    Result? Take(uint id) => customer.Ask(new FrameWriter(eC2GType.C2G_AskGetEMailPrize).U32(id).U8(0));
    Result? Remove(uint id) => customer.Ask(new FrameWriter(eC2GType.C2G_AskRemoveEMail).U32(id));
}
