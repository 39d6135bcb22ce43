/*
 * Follows letters from the realm to the window: they are read, claimed, deleted, left to expire,
 * and sent in greater number than the box holds. The realm sends them, the player taps, and the
 * checks compare the role's Mailbox with the client's labels and its EmailManager. Equip marks
 * prepared roles above level 1 as welcomed, so their boxes start empty and the chapters can count
 * their own letters. WelcomeAgain undoes this for the sample.
 */
using Realm;

namespace Showcase;

static class MailChapters
{
    const uint Pill = 2100001, Iron = ItemSteps.Iron;
    /// <summary>
    /// One button serves two ends: it claims the attachments of the open letter, and deletes a
    /// letter that has none left or has expired.
    /// </summary>
    const string Button = "Descrption/Button", Dot = "bottom/friend/notify";

    static List<Mail> MailsOf(Playing game) => game.OnRealm.Role.State<Mailbox>().Mails;

    /// <summary>Prepared roles above level 1 get no welcome mail.</summary>
    [Equips]
    static void Equip(Player player, PreparedRole role) => player.Role.State<Mailbox>().WasWelcomed = role.Level > 1;

    [Sample("ui_email")]
    static void Letters(Playing game) => game.Enter(new(Level: 20, With: player =>
    {
        WelcomeAgain(player);
        player.Server.SendMail(player.Role, "城门告示", "今夜宵禁取消，东市灯会照常举行。");
    })).Tap("bottom/friend").Tap("EmailList/Grid/0");

    [Chapter]
    static void ReadingMail(Playing game)
    {
        game.Enter(new()).See(Dot);
        var (me, server) = (game.OnRealm, game.Server);
        long pills = me.Role.Owns(Pill), gold = ItemSteps.Gold;
        game.Tap("bottom/friend").Read("2/2").Read("(2/99)").Picture("finds two letters of welcome");
        game.Tap("EmailList/Grid/0").Read("1/2").Read("x1000").Picture("reads the first");
        game.Tap(Button).Read("附件领取成功").Read("删 除").Check(me.Role.Owns(Pill) == pills + 10 && ItemSteps.Gold == gold + 1000);

        server.SendMail(me.Role, "铁匠的谢礼", "炉子修好了，这些铁你拿去。", [new(Iron, 5), Money.Gold(123_456)]);
        server.SendMail(me.Role, "城门告示", "今夜宵禁取消。");
        // Four letters are in the box. The claimed welcome and the notice without attachments go,
        // while the other welcome and the smith's letter stay, as they still hold something. That
        // leaves the two awaited next.
        game.Read("铁匠的谢礼").Tap("OneCancleButton").Picture("is asked before all is deleted").Tap("trueButton").Read("还有未领取的附件");
        game.Await(() => MailsOf(game).Count == 2).Gone("Descrption");
        game.Tap("allEmail/page").Gone("EmailList/Grid/0").Tap("allEmail/page");
        game.Tap("OneDrawButton").Await(() => me.Role.Owns(Iron) == 5).Gone("EmailList/Grid/1/state").Gone("tab4/tips").Picture("has taken all");
        game.Tap("btn_close").Gone(Dot);
        game.Tap("bottom/friend").Tap("tab4");
        server.SendMail(me.Role, "城门告示", "明日照常开市。");
        // The new letter is the third row, after the two already claimed, and must not open by
        // itself. Once it is read and deleted, none of the remaining two is unread, hence 0/2.
        game.Read("(3/99)").Gone("Descrption").Tap("EmailList/Grid/2").Tap(Button).Read("0/2").Tap("btn_close");

        // With nothing unread the window opens at the friends, so the tab must be tapped. Unread
        // letters made it open at the mail before.
        game.Restart().Tap("bottom/friend").Read("好   友").Tap("tab4").Read("0/2");
        game.Tap("OneCancleButton").Tap("trueButton").Read("(0/99)").Await(() => MailsOf(game).Count == 0).Picture("has an empty box");
    }

    [Chapter]
    static void LeavingMailTooLong(Playing game)
    {
        game.Enter(new(Level: 20));
        game.Server.SendMail(game.OnRealm.Role, "限时的礼物", "只留两个半小时。", [new(Iron, 5)], TimeSpan.FromHours(2.5));
        game.Server.SendMail(game.OnRealm.Role, "另一份礼物", "也只留两个半小时。", [new(Iron, 5)], TimeSpan.FromHours(2.5));
        game.Wait(1).Tap("bottom/friend").Read("2小时").Tap("btn_close");
        game.Skip(TimeSpan.FromHours(3)).Tap("bottom/friend").Tap("EmailList/Grid/0").Read("已过期").Read("删 除").Picture("comes too late");
        // Expired gifts no longer protect a letter. The first goes by its own button and the
        // second with all the rest, though nothing was claimed.
        game.Tap(Button).Read("(1/99)").Tap("OneCancleButton").Tap("trueButton").Read("(0/99)");
        game.Tap("btn_close").Gone(Dot).Check(game.OnRealm.Role.Owns(Iron) == 0);
    }

    [Chapter]
    static void LettingTheBoxOverflow(Playing game)
    {
        game.Enter(new(Level: 20)).Tap("bottom/friend").Tap("tab/tab4");
        // Five letters more than fit are sent. With a box of 99, i runs from 0 to 103, and the
        // eleven letters 0, 10 and so on up to 100 carry gold.
        for (int i = 0; i < MailRules.BoxSize + 5; i++)
            game.Server.SendMail(game.OnRealm.Role, $"第{i}封", "", i % 10 == 0 ? [Money.Gold(1)] : null);
        game.Read($"({MailRules.BoxSize}/{MailRules.BoxSize})");
        game.Await(() => EmailManager.Instance.Emails.Select(mail => (uint)mail.Id).SequenceEqual(MailsOf(game).Select(mail => mail.Id)));

        // The box cannot show all of these gifts. The others come as soon as the first are taken.
        for (int i = 0; i < MailRules.BoxSize; i++) game.Server.SendMail(game.OnRealm.Role, $"第{i}份礼", "", [Money.Gold(1)]);
        game.Await(() => EmailManager.Instance.Emails.TrueForAll(mail => mail.IsHaveAward)).Tap("OneDrawButton");
        // A letter without an award on the realm shows that the first gifts are taken. The pause
        // lets the others arrive before the second tap.
        game.Await(() => MailsOf(game).Exists(mail => !mail.HasAward)).Wait(1).Tap("OneDrawButton").Gone("tab4/tips");
        game.Check(MailsOf(game).TrueForAll(mail => !mail.HasAward) && !game.Texts.Contains(LanguageManager.GetText("-99990019")));
    }

    [Chapter]
    static void TakingMailWithAFullBag(Playing game)
    {
        game.Enter(new(Level: 20));
        var (me, server) = (game.OnRealm, game.Server);
        // Gives whole stacks until one is refused, which leaves no room for the chest.
        while (!me.Give(new Goods(Iron, Item.Of(server, Iron)!.StackSize)).Refused) { }
        server.SendMail(me.Role, "盘缠", "一点心意。", [Money.Gold(70)]);
        server.SendMail(me.Role, "包袱", "路上用得着。", [new(ItemSteps.Chest, 1)]);
        game.Wait(1).Tap("bottom/friend").Tap("EmailList/Grid/1");

        // Both mails are claimed by one button, and only the gold of the first can be taken, as the bag is full. This success must not mark the
        // second mail, which is open, as claimed.
        var open = EmailManager.Instance.SelectMail!;
        game.Tap("OneDrawButton").Read(LanguageManager.GetText("-99999927")).Await(() => ItemSteps.Gold == 70).Read("领 取");
        EmailManager.Instance.SuccessReceiveItem();
        game.Check(open.IsHaveAward && MailsOf(game) is [{ HasAward: false }, { HasAward: true }]);
    }

    static void WelcomeAgain(Player player)
    {
        // Equip sets this flag to keep the letters of welcome back, so it is cleared before
        // sending.
        player.Role.State<Mailbox>().WasWelcomed = false;
        WelcomeMail.Send(player);
    }
}
