/*
 * Puts two mails into a role's mailbox on the first call of Send, after which the mailbox's
 * WasWelcomed flag stops any repetition.
 */
namespace Realm;

static class WelcomeMail
{
    /// <summary>Sends the welcome mails, once to each role.</summary>
    public static void Send(Player player)
    {
        var (server, role, box) = (player.Server, player.Role, player.Role.State<Mailbox>());
        if (box.WasWelcomed) return;
        box.WasWelcomed = true;
        server.SendMail(role, "欢迎来到青岚", "少侠可算到了！城主让我捎来盘缠和伤药，跑了一路，一样没少。还有个礼包码 QL88，在福利里能换东西。\n\n——信使·飞燕",
            [Money.Gold(1000), new Goods(Medicines.HealthPotion, 10) { Bound = true }, new Goods(Medicines.ManaPotion, 10)]);
        // Expires 259,200 seconds after it is sent, whereas the mail above has no expiry.
        server.SendMail(role, "客栈的见面礼", "新来的客官都有一份，不必客气。只替你留三天，过时可就不候啦！\n\n——客栈掌柜·花四娘",
            [Money.Of(eGoldType.zuanshi, 20)], keptFor: TimeSpan.FromDays(3));
    }
}
