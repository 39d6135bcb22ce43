/*
 * Buys goods over the server's web interface as a payment service would, and checks that only a
 * matching order pays, and only once. Ask without an order requests a new one, whose number comes
 * back as "data"; Ask with that number pays it. A state of 1 means accepted and 0 refused, with
 * the reason in "message".
 */
using Realm;
using Showcase;

namespace Client.Tests;

public sealed class PaymentTests : IDisposable
{
    const int Pack = 7;
    const uint Diamonds = 1000002;

    readonly Playing game = Playing.As(new(Level: 10));

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_order_is_given_only_for_the_true_price_to_the_owner_of_the_role()
    {
        // A wrong key spoils the signature itself. The next three requests are signed correctly
        // for the values they carry, so each must be refused by a later check.
        Assert.Contains("签名", Ask(key: "guessed").Text("message"));
        Assert.Contains("价格", Ask(money: "1.00").Text("message"));
        Assert.Contains("角色", Ask(otherAccount: true).Text("message"));
        Assert.Contains("角色", Ask(ticket: "guessed").Text("message"));
        Assert.Equal(1, Ask().Number("state"));
        // Opening an order must not hand out anything; the diamonds come with the payment.
        Assert.Equal(0, game.OnRealm.Role.Owns(Diamonds));
    }

    [Fact]
    public void An_order_pays_once_and_only_for_its_own_product()
    {
        string order = Ask().Text("data");
        Assert.Equal(0, Ask("invented").Number("state"));
        // The price fits the other product, so the refusal rests on the order being for a
        // different one. The order stays open, as the next line pays it.
        Assert.Equal(0, Ask(order, goods: Pack + 1, money: "30.00").Number("state"));
        Assert.Equal(1, Ask(order).Number("state"));
        Assert.Equal(0, Ask(order).Number("state"));
        Assert.Equal(60, game.OnRealm.Role.Owns(Diamonds));
    }

    [Fact]
    public void Two_open_orders_do_not_buy_the_fund_twice()
    {
        string first = Ask(goods: RechargeRules.GrowthFund, money: "68.00").Text("data");
        // Both orders are opened before either is paid, so the rule of one fund per role has to be
        // checked again at payment.
        string second = Ask(goods: RechargeRules.GrowthFund, money: "68.00").Text("data");
        Ask(first, RechargeRules.GrowthFund, "68.00");
        Assert.Contains("已购买", Ask(second, RechargeRules.GrowthFund, "68.00").Text("message"));
    }

    /// <summary>Asks the server for a new order, or pays the order that is named.</summary>
    WebAnswer Ask(string order = "", int goods = Pack, string money = "6.00", string? key = null, bool otherAccount = false,
        string? ticket = null)
    {
        // Adding one to the account while the role stays the same names an account that does not
        // own this role.
        long account = game.OnRealm.Session!.Account!.Id + (otherAccount ? 1 : 0), role = game.OnRealm.Role.Id;
        // The signature covers these fields in this fixed order. "99991" is the sdk 9999 followed
        // by svr_id 1, which must agree with the address below. The ticket is not part of it, so a
        // wrong ticket leaves the signature valid.
        string sign = Global.GetMd5Hash($"{order}99991{account}{role}{goods}{money}{key ?? game.Server.Options.SigningKey}");
        string url = $"http://127.0.0.1:{game.Server.WebPort}/{(order == "" ? "gmws/charge.php" : "game/payment")}?sdk=9999&svr_id=1"
            + $"&acc_id={account}&rol_id={role}&goods_id={goods}&pay_money={money}&app_bill={order}&sign={sign}"
            + $"&ticket={ticket ?? MainLogic.sMainLogic!.verifySign}";
        // The request runs on a pool thread while the test blocks for its result, so a failed
        // request surfaces as an AggregateException.
        return WebAnswer.Read(Task.Run(() => HttpRequest.Get(url)).Result)!;
    }
}
